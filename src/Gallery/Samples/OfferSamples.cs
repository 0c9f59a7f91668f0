/*
 * Fills the dialogs that ask a player to buy in, rebuy, add on or insure. Prepare puts the account
 * balance and the tournament prices for one server number into the app, because the rebuy and
 * add-on dialogs get no prices from Fill. Each sample's Fill then hands its own dialog the
 * remaining figures.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Seats.Offers;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

/// <summary>Shows a question about money.</summary>
internal abstract class OfferSample(string template) : ISample
{
    protected const int Server = 1;

    public string Template => template;

    public void Prepare(App app)
    {
        app.DataHelper.FindOrNewInstance<MS_DBLoginInfo4>().n64TotalAccount = 1_284_500_000;
        var info = app.GameManager.FindBaseGameInfo(Server);
        (info.lTournamentRebuyMoney, info.lTournamentRebuyChips) = (50_000_000, 10_000);
        (info.lTournamentAddonMoney, info.lTournamentAddonChips) = (50_000_000, 15_000);
    }

    public abstract void Fill(App app, SceneObject built);
}

internal sealed class BuyinSample() : OfferSample(nameof(Buyin))
{
    /// <summary>
    /// The third figure repeats the balance that Prepare stores, 1,284,500,000, so the two have to
    /// be changed together.
    /// </summary>
    public override void Fill(App app, SceneObject built) => built.Get<Buyin>()!.SetBuyinData(
        3, 2_000_000, 1_284_500_000, 200_000_000, 40_000_000, 400_000_000, Define.eMoneyType.MONEY_NONE, Server);
}

internal sealed class RebuySample() : OfferSample(nameof(RebuyPopup))
{
    public override void Fill(App app, SceneObject built) => built.Get<RebuyPopup>()!.SetPopup(Server, 7, 3, 30);
}

internal sealed class AddOnSample() : OfferSample(nameof(AddOnPopup))
{
    public override void Fill(App app, SceneObject built)
    {
        built.Get<AddOnPopup>()!.SetPopup(Server);
        built.Get<AddOnPopup>()!.OnRemainTime(300);
    }
}

internal sealed class InsuranceSample() : OfferSample(nameof(InsurancePopup))
{
    /// <summary>
    /// The three rates are shares of one whole: 0.8163 + 0.1592 + 0.0245 = 1.
    /// </summary>
    public override void Fill(App app, SceneObject built) => built.Get<InsurancePopup>()!.SetPayAndGuarantee(
        Server, 0.8163f, 0.1592f, 0.0245f, 12_400_000, 73_000_000, 15, [14, 25], [52, 39], () => { });
}
