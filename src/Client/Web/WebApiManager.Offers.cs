using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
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

    public void CBApiScenarioInfo(CDownManagerItem item)
    {
        App.Log.Info("CBApiScenarioInfo => " + item.Text);
        if (item.Json is not { } reply || reply["ReturnCode"].Int != 0)
        {
            return;
        }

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

    public void CBApiFailScenarioInfo() => App.Log.Info("CBApiFailScenarioInfo");

    /// <summary>Asks for the offer to players who have just reached a level.</summary>
    public void ApiScenarioItem_Levelup()
    {
        var (build, level) = (App.GlobalDefine, App.DataHelper.Find<MS_DBLoginInfo4>()?.bUserLevel ?? 0);
        var query = WebQuery.Of(
            $"USN={App.GlobalData.g_iMyUserNo}&SiteKey={build.iSiteKey}&LangType={(int)build.eLanguage}&Platform={build.iPlatform}&SalesType=3&GameType=0&UserValue={level}&ClientVersion={build.iBundleVersion}");
        App.DownManager.Add(
            EDownManagerType.API, GetWebUrl(eWebReqAddressType.eWebReqAddressType_PaymentProductScenarioItem_Get, query), false,
            this, nameof(CBApiScenarioItem_Levelup), nameof(CBApiFailScenarioItem_Levelup));
    }

    public void CBApiScenarioItem_Levelup(CDownManagerItem item)
    {
        App.Log.Info("CBApiScenarioItem Levelup => " + item.Text);
        if (item.Json is not { } reply)
        {
            return;
        }

        if (reply["ReturnCode"].Int is not 0 and var code)
        {
            App.Log.Error($"Error api_PaymentProductScenarioItem_get Code -{code}");
            return;
        }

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

    public void CBApiFailScenarioItem_Levelup()
    {
    }
}
