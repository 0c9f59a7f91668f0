using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Web;

/// <summary>The store's offers after the login.</summary>
public sealed partial class WebApiManager
{
    private const uint LevelUp = 4, Tournament = 8;

    /// <summary>The services don't answer this any more, so nothing is asked.</summary>
    public void ApiScenarioInfo()
    {
    }

    /// <summary>Takes a good answer about the offers that the service runs.</summary>
    public void CBApiScenarioInfo(Json reply)
    {
        App.Log.Info($"CBApiScenarioInfo => {reply}");
        var (lobby, seconds) = (App.LobbyManager, reply["LevelUpOffer_LimitSecond"].Int);
        lobby._dateLimitTimeLevelUp = App.Stage.Clock.GetUtcNow().AddSeconds(seconds);
        lobby._lLimitTimeTournament = reply["TournamentOffer_Second"].Int;
        lobby.SetSaleFlag((uint)(reply["StarterPack"].Int + (2 * reply["CheerUpOffer"].Int) + (LevelUp * reply["LevelUpOffer"].Int)));

        var own = (uint)(reply["StarterPack_UserYN"].Int + (Tournament * reply["TournamentOffer_UserYN"].Int));
        if (seconds > 0)
        {
            ApiScenarioItem_Levelup();
            own += LevelUp;
        }

        lobby.AddUserSaleFlag(own);
        if (lobby.IsCurrnetSaleFlag(1))
        {
            App.PopupManager.CreatePopup(PopupManager.Popup_Type.StarterPackPopup, PopupManager.Popup_ActionType.ScaleAction);
        }
    }

    /// <summary>Asks for the offer to players who have just reached a level.</summary>
    public void ApiScenarioItem_Levelup()
    {
        var (build, level) = (App.GlobalDefine, App.DataHelper.Find<MS_DBLoginInfo4>()?.bUserLevel ?? 0);
        Ask(
            this, eWebReqAddressType.eWebReqAddressType_PaymentProductScenarioItem_Get,
            $"USN={App.GlobalData.g_iMyUserNo}&SiteKey={build.iSiteKey}&LangType={(int)build.eLanguage}&Platform={build.iPlatform}&SalesType=3&GameType=0&UserValue={level}&ClientVersion={build.iBundleVersion}")
            .Then(CBApiScenarioItem_Levelup, CBApiFailScenarioItem_Levelup);
    }

    private void CBApiScenarioItem_Levelup(Json reply)
    {
        App.Log.Info($"CBApiScenarioItem Levelup => {reply}");
        App.LobbyManager._LevelupEventSaleInfo = new ScenarioItemInfo
        {
            strImgUrl = reply["ImageUrl"].Text,
            strProductId = reply["ProductId"].Text,
            fPrice = (float)reply["Price"].Double,
            lBaseValue = reply["BaseValue"].Long,
            lTotalValue = reply["TotalValue"].Long,
            iBonusPer = reply["BonusPercent"].Int,
            lTicketBuyinMoney = reply["TicketBuyInMoney"].Long,
            dwOpenLeftTime = (uint)reply["OpenLeftTime"].Int,
            iOfferLevel = reply["ItemUserLevel"].Int,
        };
        App.LobbyManager._dateLimitTimeLevelUp = App.Stage.Clock.GetUtcNow().AddSeconds(reply["OpenLeftTime"].Int);
    }

    private void CBApiFailScenarioItem_Levelup(WebFailure failure)
    {
        if (failure.IsRefusal)
        {
            App.Log.Error($"Error api_PaymentProductScenarioItem_get Code -{failure.Code}");
        }
    }
}
