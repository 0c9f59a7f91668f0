/*
 * Shows one list of goods at a time, for the tab that is chosen. The lists belong to the game
 * manager, so they outlast the popup, and only an empty one is asked for. Started, and later each
 * tap on a tab, goes through InitItemList, which draws what is there and sends the request;
 * CBApiStoreList stores the answer and draws again. The free refill goes its own way, by packet:
 * Started asks for its state and OnLobbyPacket passes it on.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Store.Offers;
using Skivo.Client.Web;
using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Store;

/// <summary>Sells chips and gems, and has the free refill. A tab's list is asked for once in a run.</summary>
public sealed class StorePopup : PopupBase, ILobbyListener
{
    private const float DealerWay = 240, DealerTime = 0.5f;
    private const int LargestPile = 6;

    [Node] private readonly TabBar _tabs;
    [Node] private readonly WellList _list;
    [Node] private readonly SceneObject _failure;
    [Node] private readonly Box _card;
    [Node] private readonly Picture _pile;
    [Node] private readonly SceneObject ska_dealer;
    [Node] private readonly FreeRefill freeRefill;

    /// <summary>
    /// Until Started has run, a change of tab asks for nothing; Started then asks once for the tab
    /// that stands.
    /// </summary>
    private bool _isStarted;

    /// <summary>The tabs, by the numbers that the service knows them by.</summary>
    public enum StoreType
    {
        ChipStore = 5,
        DiaStore = 6,
    }

    /// <summary>
    /// Read from the tab bar each time, so it can change between a request and its answer.
    /// </summary>
    public StoreType curType => _tabs.Chosen == 0 ? StoreType.ChipStore : StoreType.DiaStore;

    public override void ClosePopup()
    {
        base.ClosePopup();
        // The run-in may still be under way if the store is closed at once, so it is stopped
        // before the way out begins.
        ska_dealer.StopTweens();
        ska_dealer.MoveToX(-DealerWay, DealerTime).By(Curve.QuadIn);
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is LMSC_FreeRefillGetRes state)
        {
            freeRefill.SetPopup(state.bRemainFreeRefillCount);
        }
    }

    // Whoever opens the store chooses the tab first, so that only one list is asked for.
    protected override void Started()
    {
        _isStarted = true;
        ska_dealer.X = -DealerWay;
        ska_dealer.MoveToX(0, DealerTime).By(Curve.ExpoOut);
        App.SendPacketManager.Send_LMCS_FreeRefillGetReq();
        InitItemList();
    }

    private void ShowChips() => _tabs.Chosen = 0;

    private void ShowGems() => _tabs.Chosen = 1;

    // A table's box about missing chips has led here.
    private void OfferCheerUp()
    {
        var lobby = App.LobbyManager;
        if (lobby.RunsSale(Define.eGameSale_Cheerup) && !lobby.WasCheeredUp)
        {
            // Set before the request goes out, so that a second box about missing chips doesn't
            // ask again, whatever the answer.
            lobby.WasCheeredUp = true;
            App.WebApiManager.AskOffer(this, WebApiManager.SalesType.CheerUp)
                .Then(reply => App.PopupManager.CreatePopup<SalePopup>(PopupManager.Popup_Type.CheerUpPopup).SetInfo(ScenarioItemInfo.Read(reply)));
        }
    }

    private void OnTapButton(SceneObject tab)
    {
        // The tab that is left is told as well.
        if (_isStarted && tab.Get<Toggle>()!.IsChecked)
        {
            InitItemList();
        }
    }

    /// <summary>
    /// Draws the list at hand, even an empty one, which also clears a failure note left by the
    /// other tab. An empty list is then requested, so a tab whose request failed is tried again the
    /// next time it is chosen.
    /// </summary>
    private void InitItemList()
    {
        var (type, isChips) = (curType, curType == StoreType.ChipStore);
        _card.Style = Stage.Resources.Styles.Get<BoxStyle>(isChips ? "card-violet" : "card-blue");
        _pile.Name = isChips ? "pile_chips4" : "pile_gems4";
        OnRegisterItemList(hasFailed: false);
        if (ListOf(type).Count == 0)
        {
            var build = App.GlobalDefine;
            App.WebApiManager.Ask(
                this, eWebReqAddressType_StoreList,
                $"SiteKey={build.iSiteKey}&MallType={(int)type}&ClientVer={build.iBundleVersion}&LangType={(int)build.eLanguage}&Platform={build.iPlatform}")
                .WithIndicator().OneAtATime(type).Then(answer => CBApiStoreList(type, answer["Cash"]), _ => CBApiStoreList(type, []));
        }
    }

    /// <summary>
    /// The type is the one that was asked for. If the player has changed tabs meanwhile, the goods
    /// are stored but not drawn. A failed request comes here with no goods and so looks the same as
    /// an empty answer: both show the failure note.
    /// </summary>
    private void CBApiStoreList(StoreType type, IEnumerable<Json> goods)
    {
        var list = ListOf(type);
        list.Clear();
        list.AddRange(goods.Select(Payment_ItemInfo.Read));
        if (type == curType)
        {
            OnRegisterItemList(hasFailed: list.Count == 0);
        }
    }

    private void OnRegisterItemList(bool hasFailed)
    {
        var (type, list) = (curType, ListOf(curType));
        _failure.SetActive(hasFailed);
        // The pile shrinks by one for each item with more chips, but not below 1: with none larger
        // it is 6, with two larger 4, and with seven larger 1. Equal amounts get equal piles.
        _list.Show<itemInApp, Payment_ItemInfo>(list, (row, item) =>
            row.SetPayment_ItemInfo(item, type, Math.Max(1, LargestPile - list.Count(other => other.realPaidChip > item.realPaidChip))));
    }

    private List<Payment_ItemInfo> ListOf(StoreType type) => type == StoreType.ChipStore ? App.GameManager._listChipPayment : App.GameManager._listDiaPayment;
}
