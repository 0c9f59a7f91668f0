using Skivo.Client.Core.Records;
using Skivo.Client.Lobby;
using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Store.Wheel;

/// <summary>
/// What the service says of the player's wheel, the countdown on its key, and a spin from the press to the new state. It stands on
/// the lobby's root, since all that goes on while the wheel's page is hidden.
/// </summary>
public sealed class LuckyWheel : AppComponent, ILobbyPart
{
    // The service counts in whole minutes.
    private const int EarlyMinutes = 2;

    [Node] private readonly Label lblLobbyTimer;
    [Node] private readonly TopUserInfo _TopProfile;

    /// <summary>The state is another, or the key has been taken or freed.</summary>
    public event Action? Changed;

    /// <summary>The service has drawn a prize. Whoever shows it calls <see cref="EndSpin"/> afterwards.</summary>
    public event Action<WheelPrize>? Won;

    public HourlyBonusTableData? hourlyBonusTableData { get; private set; }

    /// <summary>The last answer about the state was good.</summary>
    public bool isLoaded { get; private set; }

    public int myGrade { get; private set; }

    /// <summary>The step that the player has reached.</summary>
    public int itemCount { get; private set; }

    /// <summary>The gems that a spin costs while none is free.</summary>
    public int nextDiaValue { get; private set; }

    public bool isFreeSpin { get; private set; }

    /// <summary>From the press until the state after it is known.</summary>
    public bool spinning { get; private set; }

    /// <summary>Whether the wheel can be used. If not, the player is told, and the service is asked again.</summary>
    public bool IsReady()
    {
        if (!isLoaded)
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_HOURLYBONUS_NOEVENT"));
            Load();
        }

        return isLoaded;
    }

    public void Spin()
    {
        if (spinning || !IsReady() || App.DataHelper.Find<MS_DBLoginInfo4>() is not { } player)
        {
            return;
        }

        var isFree = isFreeSpin;
        if (!isFree && player.n64Diamond < nextDiaValue)
        {
            App.PopupManager.TellMissingGems();
            return;
        }

        // The new balance may come before the answer, and would give the prize away.
        player.n64Diamond -= isFree ? 0 : nextDiaValue;
        _TopProfile.UpdateUserState();
        spinning = _TopProfile.isMenualAccountUpdate = true;
        App.WebApiManager.Ask(this, eWebReqAddressType_HourlyBonusItem_Set, $"USN={App.GlobalData.g_iMyUserNo}&PlayType={(isFree ? 1 : 2)}")
            .Booking().Then(reply => CBApiSetHourlyBonusItem(reply, isFree), CBApiSetHourlyBonusItemFail);
        App.AudioManager.SetSound(78);
        Changed?.Invoke();
    }

    /// <summary>The player knows how the spin has ended.</summary>
    public void EndSpin()
    {
        _TopProfile.isMenualAccountUpdate = false;
        if (Object.IsActive)
        {
            _TopProfile.UpdateUserState();
            App.SendPacketManager.Send_LMCS_UserTicketListReq();
            Load();
        }
    }

    /// <summary>Takes the prizes of all grades; false when some are missing.</summary>
    public bool TakeTables(Json reply) => (hourlyBonusTableData = HourlyBonusTableData.Read(reply)) != null;

    /// <summary>Takes a good answer about the state.</summary>
    public void CBApiGetHourlyBonus(Json reply)
    {
        (myGrade, itemCount, nextDiaValue) = (reply["UserGrade"].Int, reply["ItemCount"].Int, reply["NextDiaValue"].Int);
        (isLoaded, isFreeSpin, spinning) = (true, false, false);
        StopRoutine(nameof(CountDown));
        StartRoutine(CountDown(Stage.Clock.GetUtcNow().AddMinutes(Math.Max(0, reply["FreeTimeCount"].Int))));
        Changed?.Invoke();
    }

    void ILobbyPart.OnLobbyOpened(bool isFirst) => Load();

    private void Load()
    {
        if (hourlyBonusTableData == null)
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_HourlyBonusItemInfo_Get).OneAtATime(this).Then(reply =>
            {
                if (TakeTables(reply))
                {
                    Load();
                }
            });
        }
        else
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_HourlyBonusInfo_Get, $"USN={App.GlobalData.g_iMyUserNo}")
                .OneAtATime(this).Then(CBApiGetHourlyBonus, _ => CBApiGetHourlyBonusFail());
        }
    }

    private void CBApiGetHourlyBonusFail()
    {
        StopRoutine(nameof(CountDown));
        (isLoaded, spinning, lblLobbyTimer.Text) = (false, false, "");
        Changed?.Invoke();
    }

    private void CBApiSetHourlyBonusItem(Json reply, bool wasFree)
    {
        App.TrackingManager.Track_Event(wasFree ? TrackingID.BONUS_HOURLYSPIN : TrackingID.BONUS_HOULRYSPIN_BUY);
        Won?.Invoke(WheelPrize.GetItemNum(hourlyBonusTableData!, myGrade, itemCount, reply["ItemType"].Int, reply["ItemCount"].Text.Replace("\"", "", StringComparison.Ordinal)));
    }

    // The spin may have counted all the same: the state tells.
    private void CBApiSetHourlyBonusItemFail(WebFailure failure)
    {
        App.PopupManager.TellFailure(failure);
        EndSpin();
    }

    // The clock is looked at each second, since a longer wait would stand still while the machine sleeps.
    private IEnumerator<Wait> CountDown(DateTimeOffset remainTime)
    {
        for (var shown = 0L; (long)(remainTime - Stage.Clock.GetUtcNow()).TotalMinutes is >= EarlyMinutes and var minutes;)
        {
            if (minutes != shown)
            {
                (shown, lblLobbyTimer.Text) = (minutes, $"{minutes / 60:D2}:{minutes % 60:D2}");
            }

            yield return Wait.Seconds(1);
        }

        (isFreeSpin, lblLobbyTimer.Text) = (true, App.StringPack.GetString("STRING_LOBBY_ROOMLIST_ITEM_JOIN"));
        Changed?.Invoke();
    }
}
