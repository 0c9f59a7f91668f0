using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Social.Notices;
using Skivo.Client.Store.Attendance;
using Skivo.Client.Store.Banners;
using Skivo.Client.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using static Skivo.Client.Shell.PopupManager;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Store;

/// <summary>
/// Opens the one popup that may come by itself after a login: the welcome of a new account, or else the daily bonus, or else a
/// banner, or else the notice board. It waits until the player is busy with nothing, and ends with the lobby.
/// </summary>
public sealed class LoginGreeting : AppComponent, ILobbyPart
{
    private const double LookAgain = 0.25;

    private bool IsCalm => Object.GetBelow<LobbyPages>()!.IsRoomPage && App.PopupManager.LoadingCount == 0 && !App.NetworkManager.Tables.IsJoining
        && !Stage.Input.IsPressing && !Stage.Root.AllBelow<IBackTarget>().Any(open => open.IsOpen);

    void ILobbyPart.OnLobbyOpened(bool isFirst)
    {
        if (!isFirst)
        {
            return;
        }

        App.WebApiManager.ApiScenarioInfo();
        if (App.DataHelper.Find<UserID>() is { } login && App.LobbyManager.NewAccounts.Remove(login.id))
        {
            var chips = App.GlobalData.GetTotalAccount(-1);
            Greet(() => App.PopupManager.CreatePopup<WelcomePopup>(Popup_Type.WelcomMoneyPopup).SetFreeChip(chips));
        }
        else
        {
            App.GlobalData._isRewardToday = false;
            AttendanceState.Ask(App, this, collects: false).Then(CBApiDailyBonus, _ => ApiOpeningPopup());
        }
    }

    private void CBApiDailyBonus(Json reply)
    {
        var state = AttendanceState.Take(App, reply);
        if (!App.GlobalData._isRewardToday)
        {
            ApiOpeningPopup();
            return;
        }

        Greet(() =>
        {
            // The player may have found his own way to it meanwhile.
            if (App.GlobalData._isRewardToday)
            {
                DailyBonusPopup.Open(App, state);
            }
        });
    }

    private void ApiOpeningPopup()
    {
        // These banners don't come in Korean.
        var language = App.GlobalDefine.eLanguage == E_LANGUAGE.eLanguage_Kor ? "EN" : App.GlobalDefine.LangCode();
        App.WebApiManager.Ask(this, eWebReqAddressType_OpeningBannerPopup, $"Position=1&Lang={language}&SiteKey={App.GlobalDefine.iSiteKey}")
            .Then(CBApiOpeningPopup, CBApiFailOpeningPopup);
    }

    private void CBApiOpeningPopup(Json reply)
    {
        if (reply["Banner"].Select(EventBannerInfo.Read).FirstOrDefault(banner => OpeningPopup.IsDue(App, banner)) is { } due)
        {
            Greet(() => App.PopupManager.CreatePopup<OpeningPopup>(Popup_Type.OpeningPopup).OnCreate(due));
        }
        else
        {
            OpenNotices();
        }
    }

    private void CBApiFailOpeningPopup(WebFailure failure)
    {
        if (failure.IsRefusal)
        {
            Greet(() => App.PopupManager.TellFailure(failure));
        }
        else
        {
            OpenNotices();
        }
    }

    // A board with nothing on it stays away.
    private void OpenNotices()
    {
        if (!Notice.IsHiddenToday(App))
        {
            NoticeService.AskForList(App, this)?.Then(answer =>
            {
                if (NoticeService.ReadList(answer).Count > 0)
                {
                    Greet(() => App.PopupManager.CreatePopup<Notice>());
                }
            });
        }
    }

    private void Greet(Action open) => StartRoutine(WhenCalm(open));

    private IEnumerator<Wait> WhenCalm(Action open)
    {
        do
        {
            yield return Wait.Seconds(LookAgain);
        }
        while (!IsCalm);

        open();
    }
}
