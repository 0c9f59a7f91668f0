using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Effects;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Core.Define;

namespace Skivo.Client.Store.Offers;

/// <summary>The key at the tables that leads to the most pressing offer, and without one to the store.</summary>
public sealed class TableStoreKey : AppComponent, IOfferKey, IGameScenePart
{
    // From one key to the next, and how many a table has at most.
    private const float KeyStep = 48;
    private const int MostKeys = 3;

    private const string Trophy = "trophy", Starter = "starter", LevelUp = "levelup", Chip = "chip";

    [Node] private readonly SceneObject _trKey;
    [Node] private readonly SceneObject btn_TableStore;
    [Node] private readonly Effect _saStore;
    [Node] private readonly Picture _sprEventTimeBG;
    [Node] private readonly UILabelTime _lblGameEventTime;

    public void ShowOffer()
    {
        var lobby = App.LobbyManager;
        var (state, end) = lobby.IsEventTournaOffered ? (Trophy, lobby.EventTournaStart)
            : lobby.IsCurrnetSaleFlag(eGameSale_StartPack) ? (Starter, null)
            : lobby.IsCurrnetSaleFlag(eGameSale_Levelup) ? (LevelUp, lobby._dateLimitTimeLevelUp)
            : (Chip, default(DateTimeOffset?));

        // It moves once for what is new: a table at rest is not drawn.
        if (_saStore.Current != state)
        {
            _saStore.Play(state);
        }

        btn_TableStore.Get<Tooltip>()!.Tip = state switch
        {
            Trophy => "STRING_STATIC_TOURNAMENT",
            Starter => "UI_STARTER_PACK",
            LevelUp => "UI_LEVEL_UP_OFFER",
            _ => "UI_STORE",
        };
        _sprEventTimeBG.Object.SetActive(end != null);
        if (end is { } moment)
        {
            _sprEventTimeBG.Name = state == Trophy ? "lobby_to_bg" : "lobby_lv_bg";
            _lblGameEventTime.Object.Widget!.Color = Stage.Resources.Styles.Color(state == Trophy ? "cream" : "brass-ink");
            _lblGameEventTime.CountTo(moment);
        }
    }

    // It closes up to the table's own keys. A tournament's place key is as wide as two.
    void IGameScenePart.OnTableShown(BaseGame table) => _trKey.X = table.IsTournament ? 0 : KeyStep * (MostKeys - table.TopKeys);

    private void OnClickGameEventButton()
    {
        switch (_saStore.Current)
        {
            case Trophy:
                App.LobbyManager.ShowEventTourna();
                break;
            case Starter:
                App.PopupManager.CreatePopup(PopupManager.Popup_Type.StarterPackPopup);
                break;
            case LevelUp:
                App.PopupManager.CreatePopup(PopupManager.Popup_Type.LevelUpPopup);
                break;
            default:
                App.PopupManager.ShowStore();
                App.TrackingManager.Track_Event(TrackingID.TABLE_CASHIER);
                break;
        }
    }
}
