using System.Diagnostics.Contracts;
using Skivo.Client.Core.Records;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.Define;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Web;

/// <summary>Which offers the service runs, and what each of them sells.</summary>
public sealed partial class WebApiManager
{
    /// <summary>The offers, by the numbers that the service knows them by.</summary>
    public enum SalesType
    {
        StarterPack = 1,
        CheerUp = 2,
        LevelUp = 3,
        Tournament = 4,
    }

    private int Level => App.DataHelper.Find<MS_DBLoginInfo4>()?.bUserLevel ?? 0;

    private FormattableString PlayerKeys =>
        $"USN={App.GlobalData.g_iMyUserNo}&SiteKey={App.GlobalDefine.iSiteKey}&LangType={(int)App.GlobalDefine.eLanguage}&Platform={App.GlobalDefine.iPlatform}";

    /// <summary>Asks which offers there are, where the settings say that the service expects it.</summary>
    public void ApiScenarioInfo()
    {
        if (App.Settings.Offers)
        {
            const eWebReqAddressType Kind = eWebReqAddressType_PaymentProductScenarioInfo_Get;
            Ask(this, Kind, $"{PlayerKeys}&ClientVersion={App.GlobalDefine.iBundleVersion}").Replacing(Kind).Then(CBApiScenarioInfo);
        }
    }

    /// <summary>Takes a good answer about the offers that the service runs.</summary>
    public void CBApiScenarioInfo(Json reply)
    {
        App.Log.Info($"CBApiScenarioInfo => {reply}");
        uint Bit(string key, uint bit) => reply[key].Int != 0 ? bit : 0;
        var (lobby, seconds) = (App.LobbyManager, reply["LevelUpOffer_LimitSecond"].Int);
        lobby._dateLimitTimeLevelUp = App.Stage.Clock.GetUtcNow().AddSeconds(seconds);
        lobby._lLimitTimeTournament = reply["TournamentOffer_Second"].Int;
        lobby.SetSaleFlag(Bit("StarterPack", eGameSale_StartPack) | Bit("CheerUpOffer", eGameSale_Cheerup)
            | Bit("LevelUpOffer", eGameSale_Levelup) | Bit("TournamentOffer", eGameSale_Tourna));
        lobby.AddUserSaleFlag(Bit("StarterPack_UserYN", eGameSale_StartPack) | Bit("TournamentOffer_UserYN", eGameSale_Tourna));
        if (seconds > 0)
        {
            ApiScenarioItem_Levelup(level: null);
        }
    }

    /// <summary>Asks for the offer to players who have reached a level, and opens it; with a level given, only if it is for that one.</summary>
    public void ApiScenarioItem_Levelup(int? level) => AskOffer(this, SalesType.LevelUp).Replacing(SalesType.LevelUp).Then(
        reply =>
        {
            var (lobby, offer) = (App.LobbyManager, ScenarioItemInfo.Read(reply));
            if (offer.iOfferLevel == (level ?? offer.iOfferLevel))
            {
                (lobby._LevelupEventSaleInfo, lobby._dateLimitTimeLevelUp) = (offer, App.Stage.Clock.GetUtcNow().AddSeconds(offer.dwOpenLeftTime));
                lobby.AddUserSaleFlag(eGameSale_Levelup);
            }
        },
        failure =>
        {
            if (failure.IsRefusal)
            {
                App.Log.Error($"Error api_PaymentProductScenarioItem_get Code -{failure.Code}");
            }
        });

    /// <summary>Begins the question what an offer sells; <see cref="ScenarioItemInfo.Read"/> reads its answer.</summary>
    [Pure]
    public WebQuestion AskOffer(object asker, SalesType type) => Ask(
        asker, eWebReqAddressType_PaymentProductScenarioItem_Get,
        $"{PlayerKeys}&SalesType={(int)type}&GameType={(type == SalesType.Tournament ? 1 : 0)}&UserValue={(type == SalesType.LevelUp ? Level : 0)}&ClientVersion={App.GlobalDefine.iBundleVersion}");
}
