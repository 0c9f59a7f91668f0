/*
 * Fills a lobby with two tables for each of several games, one at high and one at low stakes, and
 * checks which of them a tab lists under a filter and how they are sorted. The constructor sends
 * everything through ListMessages.Apply, options before the tables that name them. Since a table
 * bears the number of its option, the expected numbers tell both game and stakes: 8 is game 8 at
 * high stakes, 108 the same at low ones.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Tests.Core;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Lobby.Rooms.TableFilter;

namespace Skivo.Client.Tests.Lobby;

public sealed class FilterTests : IDisposable
{
    /// <summary>
    /// These lie on either side of the border between the stakes, which Cases checks from both
    /// directions.
    /// </summary>
    private const long High = 250_001, Low = 250_000;

    private readonly KnownClient _client = new();
    private readonly ProcessLobby _process;

    public FilterTests()
    {
        var app = _client.App;
        _process = app.Stage.Root.AddChild("lobby").Add<ProcessLobby>();
        app.GameManager.SetGameMoneyBalanceInfo(1, 1);

        // The number of an option is that of its game; 100 more stand for low stakes.
        MS_TableOption[] options = [.. new byte[] { 1, 3, 6, 8, 10, 12, 14 }.SelectMany(kind => new[]
        {
            new MS_TableOption { wTableOptionNo = kind, bSINo = kind, n64SeedMoney = High },
            new MS_TableOption { wTableOptionNo = (ushort)(100 + kind), bSINo = kind, n64SeedMoney = Low },
        })];
        ListMessages.Apply(app, new LMSC_TableOptionList { table_option = options });
        ListMessages.Apply(app, new LMSC_TableList { bSendAll = Piece.First | Piece.Last, tables = [.. options.Select(option => Table(option.wTableOptionNo))] });
        ListMessages.Apply(app, new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [new() { wBlindPotionNo = 1, bGameType = 1, n64BigBlind = 200, bMaxSeat = 6 }] });
        // This table comes from the second kind of list. Its number 1 is also used by a table of
        // the first kind, and the expected results have it as 4001.
        ListMessages.Apply(app, new LMSC_TABLELIST_INFO { bSendAll = Piece.First | Piece.Last, arrTableInfo = [new() { wTableNo = 1, wTableOptionNo = 1, bEnteredCount = 3 }] });
    }

    /// <summary>
    /// Each filter takes flags away from All. Without Major only low stakes remain, among them
    /// 4001; with Special as the only game flag, the Hold'em tab keeps just 8 and 108. Taking
    /// Special away leaves the OFC tab as it is.
    /// </summary>
    public static TheoryData<int, TableFilter, int[]> Cases => new()
    {
        { Define.LOBBY_TAB_HOLDEM, All, [1, 8, 14, 108, 114, 4001] },
        { Define.LOBBY_TAB_HOLDEM, All & ~Major, [108, 114, 4001] },
        { Define.LOBBY_TAB_HOLDEM, All & ~Minor, [1, 8, 14] },
        { Define.LOBBY_TAB_HOLDEM, (All & ~AllGames) | Special, [8, 108] },
        { Define.LOBBY_TAB_OMAHA, All, [3, 103] },
        { Define.LOBBY_TAB_OFC, All & ~Special, [6, 106] },
        { Define.LOBBY_TAB_BLACKJACK, All, [12, 112] },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_tab_lists_its_game_at_the_wanted_stakes(int tab, TableFilter filter, int[] expected) =>
        Assert.Equal(expected, _process.FilteredList(filter, tab).Select(table => table.iTableNo).Order());

    [Fact]
    public void Empty_and_full_tables_can_be_left_out()
    {
        // Tables start with two of six seats taken, so they are neither empty nor full until a
        // test changes that.
        _client.App.LobbyManager.FindTable(3)!.bSeatCount = 0;
        Assert.Equal([103], _process.FilteredList(All & ~Empty, Define.LOBBY_TAB_OMAHA).Select(table => table.iTableNo));
        // Table 3 is still empty here and stays in the list, because only Full is left out this
        // time.
        _client.App.LobbyManager.FindTable(103)!.bSeatCount = 6;
        Assert.Equal([3], _process.FilteredList(All & ~Full, Define.LOBBY_TAB_OMAHA).Select(table => table.iTableNo));
    }

    [Fact]
    public void Large_blinds_come_first_then_the_usual_games_then_the_fullest_tables()
    {
        var tables = _process.FilteredList(All, Define.LOBBY_TAB_HOLDEM);
        tables.Find(table => table.iTableNo == 14)!.bSeatCount = 5;
        // A second table of game 8, with more players, so that two rows differ in nothing but how
        // full they are.
        tables.Add(new GameTable(Table(8), new MS_TableOption { bSINo = 8, n64SeedMoney = High }) { bSeatCount = 5 });
        tables.Sort(ProcessLobby.Quick_Sort);
        // Stakes come before the game and the game before the players: 14 with five players stays
        // behind 8 with two, and fullness decides only between the two tables numbered 8.
        Assert.Equal([(1, 2), (8, 5), (8, 2), (14, 5), (108, 2), (114, 2), (4001, 3)], tables.Select(table => (table.iTableNo, (int)table.bSeatCount)));
    }

    public void Dispose() => _client.Dispose();

    private static MS_TableInfo Table(ushort option) =>
        new() { info_h = new MS_TableInfo_H { wTableNo = option, wTableOptionNo = option, bMaxSeat = 6 }, info_m = new MS_TableInfo_M { bSeatCount = 2 } };
}
