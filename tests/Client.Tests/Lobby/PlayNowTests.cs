/*
 * Checks how LobbyManager picks tables for a player. The search for a table and the choice of
 * practice blinds are static and work on plain values. The list of tables that can be added needs
 * a client, which is filled through ListMessages in the order options, tables, Quarmel blinds,
 * Quarmel tables.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Tests.Core;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Lobby;

public sealed class PlayNowTests
{
    private const byte Holdem = 1, Blackjack = 12;

    // Each table: number, entry fee, players of six, game.
    public static TheoryData<long, (int Number, long Fee, byte Players, byte Kind)[], int> Cases => new()
    {
        { 1_000, [(1, 600, 3, Holdem)], 1 },
        { 1_000, [(1, 900, 3, Holdem), (2, 500, 3, Holdem)], 2 },
        { 1_000, [(1, 900, 3, Holdem), (2, 600, 3, Holdem)], 1 },
        { 1_000, [(1, 100, 0, Holdem), (2, 900, 1, Holdem)], 2 },
        { 1_000, [(1, 100, 0, Holdem)], 1 },
        { 1_000, [(1, 100, 0, Blackjack), (2, 100, 1, Holdem)], 1 },
        { 1_000, [(1, 2_000, 0, Blackjack), (2, 100, 0, Holdem), (3, 100, 1, Holdem)], 2 },
        { 1_000, [(1, 100, 6, Holdem), (2, 100, 7, Holdem), (3, 1_100, 1, Holdem)], 0 },
    };

    /// <summary>
    /// An expected 0 means that no table was found, as in the last case, where two tables are full
    /// and the third costs 1,100 of 1,000. With equal company, a fee of 500 out of 1,000 is
    /// preferred to 900, but 600 is not. A table with a player beats an empty one, except where
    /// blackjack is in the list: there the empty table wins, even if blackjack itself is too dear.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void It_goes_where_others_are_and_leaves_some_money(long money, (int Number, long Fee, byte Players, byte Kind)[] tables, int expected) =>
        Assert.Equal(expected, LobbyManager.RecommendSearchRoom(money, [.. tables.Select(Table)])?.iTableNo ?? 0);

    [Fact]
    public void Practice_takes_the_largest_blinds_that_leave_money_or_else_the_smallest()
    {
        MS_MC_BLIND_INFO[] options = [Blinds(3, 100), Blinds(2, 50), Blinds(1, 10)];
        // The buy-in is 50 big blinds: 100 would take all of the 5,000, while 50 takes 2,500 and
        // leaves the rest. With 1 chip nothing can be paid, so the smallest blinds are taken, and
        // without options there is no choice.
        Assert.Equal(2, LobbyManager.RecommendSearchRoomPractice(5_000, options)!.wBlindPotionNo);
        Assert.Equal(1, LobbyManager.RecommendSearchRoomPractice(1, options)!.wBlindPotionNo);
        Assert.Null(LobbyManager.RecommendSearchRoomPractice(1, []));

        static MS_MC_BLIND_INFO Blinds(ushort number, long blind) => new() { wBlindPotionNo = number, n64BigBlind = blind, wSuiteBuyinMulti = 50 };
    }

    [Fact]
    public void Tables_can_be_added_where_the_player_is_not_yet()
    {
        using var client = new KnownClient();
        var (app, lobby) = (client.App, client.App.LobbyManager);
        // The two seeds lie on either side of the limit for small stakes: table 1 with 250,000
        // goes when the Quarmel list is complete, table 2 with 250,001 stays.
        ListMessages.Apply(app, new LMSC_TableOptionList { table_option = [Option(1, 250_000), Option(2, 250_001)] });
        ListMessages.Apply(app, new LMSC_TableList { bSendAll = Piece.First, tables = [Listed(1, 1), Listed(2, 2), Listed(3, 2)] });
        // Table 3 is left out because it is passed as one where the player already is.
        Assert.Equal([1, 2], lobby.GetExceptEnterTableList(Holdem, long.MaxValue, [3]).Select(table => table.iTableNo).Order());

        // The complete Quarmel list takes the place of Hold'em for small stakes.
        ListMessages.Apply(app, new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [new() { wBlindPotionNo = 1, bGameType = 1, n64BigBlind = 200 }] });
        ListMessages.Apply(app, new LMSC_TABLELIST_INFO { bSendAll = Piece.First | Piece.Last, arrTableInfo = [new() { wTableNo = 9, wTableOptionNo = 1 }] });
        // Quarmel table 9 appears as 4009. With only 1 chip, as in the next check, no table is
        // left.
        Assert.Equal([2, 4009], lobby.GetExceptEnterTableList(Holdem, long.MaxValue, [3]).Select(table => table.iTableNo).Order());
        Assert.Empty(lobby.GetExceptEnterTableList(Holdem, 1, []));

        static MS_TableOption Option(ushort number, long seed) => new() { wTableOptionNo = number, bSINo = Holdem, n64SeedMoney = seed };
        static MS_TableInfo Listed(ushort number, ushort option) => new() { info_h = new MS_TableInfo_H { wTableNo = number, wTableOptionNo = option } };
    }

    // Open-face tables have the entry fee that their option names; the game plays no part in the search but for blackjack.
    private static GameTable Table((int Number, long Fee, byte Players, byte Kind) table) => new(
        new MS_TableInfo { info_h = new MS_TableInfo_H { wTableNo = (ushort)table.Number, bMaxSeat = 6 }, info_m = new MS_TableInfo_M { bSeatCount = table.Players } },
        table.Kind == Blackjack
            ? new MS_TableOption { bSINo = Blackjack, n64SeedMoney = table.Fee, wBuyInLimitMin = 1 }
            : new MS_TableOption { bSINo = 6, n64TableMoney = table.Fee });
}
