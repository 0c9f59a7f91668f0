using Skivo.Client.Seats.Betting;
using Skivo.Client.Table;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Offers;

/// <summary>Offers chips to everybody in a tournament's break. Once closed it can be opened again from the betting bar.</summary>
public sealed class AddOnPopup : ChipsOffer
{
    private EventBetButtonController? Bar => Object.GetAbove<BaseGame>()?.Object.GetBelow<EventBetButtonController>();

    /// <summary>It stands for a whole break.</summary>
    protected override bool CanWait => true;

    /// <summary>Opens the offer.</summary>
    public void SetPopup(int iServerID)
    {
        Open(iServerID);
        AskAgain();
        ShowPrice("UI_ADDON_FOR", Info.lTournamentAddonMoney, Info.lTournamentAddonChips);
        Bar?.AddOn = Object;
    }

    /// <summary>The offer stands for so many seconds; while that time runs, the first word counts. The server tells when it no longer sells.</summary>
    public void OnRemainTime(uint dwTime)
    {
        if (!IsCounting)
        {
            StartCountdown(dwTime);
        }
    }

    /// <summary>
    /// Takes the offer. The table closes the popup when the chips have come; however long that takes, a second click must not buy
    /// them twice.
    /// </summary>
    public void OnClickConfirm()
    {
        App.SendPacketManager.Send_MPCS_MoreChipsReq(ServerID, VLDefine_T.MD_RAB_ADDON);
        _btnOk.IsEnabled = false;
    }

    /// <summary>The server has refused, and the offer stands.</summary>
    public void AskAgain() => _btnOk.IsEnabled = true;

    public override void ClosePopup()
    {
        base.ClosePopup();
        Bar?.ShowAddOn(true);
    }

    /// <summary>The offer has been taken, or is over: it can't be opened again.</summary>
    public void Withdraw()
    {
        base.ClosePopup();
        Bar?.ShowAddOn(false);
    }
}
