/*
 * Keeps the table filter in LobbyManager's _GameStageFlag, where game, stakes, empty and full
 * tables each have their own bits. Each handler hands its part and the new value to Change, which
 * tells the TableTab above only when the flags really differ. ResetWithGameKind sets the game bits
 * directly and tells nobody.
 */
using Skivo.Client.Core;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using static Skivo.Client.Lobby.Rooms.TableFilter;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The bar over the table list: game, stakes, and whether empty and full tables are listed.</summary>
public sealed class LobbyFilterManager : AppComponent
{
    /// <summary>
    /// In the order of the entries in the stakes box, whose index picks from here.
    /// </summary>
    private static readonly TableFilter[] Stake = [Stakes, Major, Minor];

    /// <summary>
    /// Runs parallel to the keys of the game box; both must be changed together.
    /// </summary>
    private TableFilter[] _games = [AllGames];

    [Node]
    private SelectBox selectbox_Game = null!, selectbox_Stake = null!;

    [Node]
    private Switch toggle_EmptyTable = null!, toggle_FullTable = null!;

    /// <summary>Offers the variants of a tab's game, and chooses all of them. Stakes and switches stay.</summary>
    public void ResetWithGameKind(byte bTabKind)
    {
        (_games, selectbox_Game.Keys) = bTabKind switch
        {
            Define.LOBBY_TAB_HOLDEM => (
                [AllGames, Normal, Special, SixPlus],
                ["UI_ALL_GAMES", "STRING_FILTERTITLE_NOLIMIT", "STRING_FILTERTITLE_ANTE", "STRING_FILTERTITLE_SIXPLUS"]),
            Define.LOBBY_TAB_OFC => (
                new[] { Normal | Special, Normal, Special },
                new[] { "UI_ALL_GAMES", "STRING_STATIC_KIND_OFC", "STRING_KIND_PRO_OFC" }),
            _ => ([Normal], ["UI_ALL_GAMES"]),
        };
        // The old tab's game bits are cleared first, as the new tab may not offer them. With the
        // flag already set, choosing entry 0 changes nothing in Change.
        App.LobbyManager._GameStageFlag = (App.LobbyManager._GameStageFlag & ~AllGames) | _games[0];
        selectbox_Game.Index = 0;
        selectbox_Game.IsEnabled = _games.Length > 1;
    }

    public void OnSelectGame() => Change(AllGames, _games[selectbox_Game.Index]);

    public void OnSelectStake() => Change(Stakes, Stake[selectbox_Stake.Index]);

    public void OnClickEmptyTable() => Change(Empty, toggle_EmptyTable.IsChecked ? Empty : 0);

    public void OnClickFullTable() => Change(Full, toggle_FullTable.IsChecked ? Full : 0);

    protected override void Created()
    {
        App.LobbyManager._GameStageFlag = All;
        selectbox_Stake.Index = 0;
    }

    /// <summary>
    /// The value must lie within the part, or it would set bits of another one. Choosing Minor
    /// clears the Stakes bits and sets Minor, while games and switches stay; a value of 0 only
    /// clears.
    /// </summary>
    private void Change(TableFilter part, TableFilter value)
    {
        var flags = (App.LobbyManager._GameStageFlag & ~part) | value;
        if (flags != App.LobbyManager._GameStageFlag)
        {
            App.LobbyManager._GameStageFlag = flags;
            Object.GetAbove<TableTab>()!.OnChangeGameStage();
        }
    }
}
