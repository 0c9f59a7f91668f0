/*
 * Sends lobby messages through ListMessages.Apply to the app of a KnownClient and checks which
 * table rows its DataHelper then holds. One group of tests covers the Velora list, GameTableList,
 * the other the Quarmel list, QMGameTableList, whose amounts and numbers are converted on the way
 * in. Options or blinds are sent before the tables that name them, because a table with an unknown
 * option gets no row. xUnit makes a new instance for each test, so no list outlives its test.
 */
using Skivo.Client.Core.Lists;
using Skivo.Platform.Diagnostics;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Core;

public sealed class TableListTests : IDisposable
{
    /// <summary>
    /// A table with this option type is left out of GetTableList but can still be found by its
    /// number, as table 13 shows.
    /// </summary>
    private const byte Secret = 8;

    private readonly KnownClient _client = new();

    private GameTableList Tables => _client.App.DataHelper.Find<GameTableList>()!;

    /// <summary>
    /// The mark after the call checks nothing at run time: before a first list this is null, which
    /// one test asserts.
    /// </summary>
    private QMGameTableList QuarmelTables => _client.App.DataHelper.Find<QMGameTableList>()!;

    /// <summary>
    /// With a seed of 1,000, kind 1 expects 100 and 80 times the seed, and kind 107 expects 80 and
    /// 40 times. Kind 12 has a lowest limit of 50, which gives 50 * 1,000 for both. Kinds 6 and 108
    /// take the table's own money, 7,777, whatever the seed.
    /// </summary>
    [Theory]
    [InlineData(1, 1_000, 0, 100_000, 80_000)]
    [InlineData(12, 1_000, 50, 50_000, 50_000)]
    [InlineData(6, 1_000, 0, 7_777, 7_777)]
    [InlineData(108, 1_000, 0, 7_777, 7_777)]
    [InlineData(107, 1_000, 0, 80_000, 40_000)]
    public void The_buy_in_depends_on_the_game(byte kind, long seed, ushort lowest, long buyIn, long enterFee)
    {
        var row = new GameTable(new MS_TableInfo_H(), new MS_TableOption { bSINo = kind, n64SeedMoney = seed, wBuyInLimitMin = lowest, n64TableMoney = 7_777 });

        Assert.Equal((buyIn, enterFee), (row.lDefaltBuyin, row.EnterFee));
    }

    [Fact]
    public void Velora_tables_follow_whole_lists_pieces_and_single_changes()
    {
        Apply(new LMSC_TableOptionList { table_option = [Option(1, kind: 1), Option(2, kind: 9), Option(3, kind: 7), Option(4, kind: 1, seed: 99)] });
        // Only table 10 is to be listed, once, and its repetition is logged. Table 14 names option
        // 99, which doesn't exist. Table 11, of kind 9, is missing now but is listed when the last
        // piece brings it again.
        Apply(new LMSC_TableList { bSendAll = Piece.First, tables = [Table(10, 1), Table(10, 1), Table(11, 2), Table(12, 3), Table(13, 1, Secret), Table(14, 99)] });
        Assert.Equal([10], Numbers());
        Assert.Contains(_client.Log, line => line == (LogKind.Error, "Error Same Key TableNo:10(Same Info - SINo:1)"));

        Apply(new LMSC_TableList { bSendAll = Piece.Last, tables = [Table(11, 2), Table(13, 1, Secret)] });
        Assert.Equal([10, 11], Numbers());
        Assert.NotNull(Tables.Find(13));

        // Table 20 is added, while 21 fails for its unknown option. The later messages for 77 must
        // pass without effect, since there is no such table.
        Apply(new LMSC_AddTable { table_info_h = new MS_TableInfo_H { wTableNo = 20, wTableOptionNo = 1 }, bGSNo = 7 });
        Apply(new LMSC_AddTable { table_info_h = new MS_TableInfo_H { wTableNo = 21, wTableOptionNo = 99 } });
        Apply(new LMSC_MiddleTableInfo { wTableNo = 20, table_info_m = new MS_TableInfo_M { bSeatCount = 5 } });
        Apply(new LMSC_MiddleTableInfo { wTableNo = 77 });
        Apply(new LMSC_DelTable { wTableNo = 10 });
        Apply(new LMSC_DelTable { wTableNo = 77 });
        Assert.Equal([11, 20], Numbers());
        Assert.Equal((7, 5), (Tables.Find(20)!.bGSNo, Tables.Find(20)!.bSeatCount));

        // Both flags together make a whole list in one message, so an empty one removes 11 and 20.
        Apply(new LMSC_TableList { bSendAll = Piece.First | Piece.Last });
        Assert.Empty(Numbers());
    }

    [Fact]
    public void Changes_before_the_first_list_do_nothing()
    {
        // The arrays carry an entry where one is needed, so that a handler has something to work
        // on. The list with only the last flag continues a list that was never begun, and so must
        // not create one.
        ZN_PK_HEADER[] changes =
        [
            new LMSC_DelTable(), new LMSC_DelGs(), new LMSC_AddTable(), new LMSC_TableOptionChange(), new LMSC_BLINDOPTION_CHANGE { arrBlindInfo = [new()] },
            new LMSC_TABLELIST_CHANGE { arrTableInfo = [new()] }, new LMSC_TABLELIST_DEL { arrTableNo = [1] }, new LMSC_TABLEDETAIL_RES(), new LMSC_SportsEventListAdd(),
            new LMSC_TableList { bSendAll = Piece.Last, tables = [Table(1, 1)] }, new LMSC_TLChangeState(), new LMSC_SportsOddsUpdate(), new LMSC_TABLE_ENTERED { arrTableEntered = [new()] },
        ];

        Assert.All(changes, Apply);
        Assert.Null(_client.App.DataHelper.Find<GameTableList>());
        Assert.Null(QuarmelTables);
    }

    [Fact]
    public void Quarmel_blinds_are_converted_once_however_they_arrive()
    {
        _client.App.GameManager.SetGameMoneyBalanceInfo(1, 10);

        Apply(new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [Blind(1, 200), Blind(2, 9)] });
        Apply(new LMSC_BLINDOPTION_INFO { bSendAll = Piece.Last, arrBlindInfo = [Blind(3, 50)] });
        // Of five blinds three remain: one of the two nines and the one of kind 3 are missing. The
        // balance of 1 to 10 turns 200 into 2,000, and converting twice would show as 20,000.
        Apply(new LMSC_BLINDOPTION_CHANGE { arrBlindInfo = [Blind(4, 9), Blind(5, 100, kind: 3)] });

        Assert.Equal([2_000, 500, 90], _client.App.DataHelper.Find<QMTableOptions>()!.GetOptionList().Select(option => option.n64BigBlind));
    }

    [Fact]
    public void Quarmel_tables_follow_whole_lists_pieces_and_single_changes()
    {
        _client.App.GameManager.SetGameMoneyBalanceInfo(1, 1);
        Apply(new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [Blind(1, 125)] });
        Apply(new LMSC_TABLELIST_INFO { bSendAll = Piece.First, arrTableInfo = [Quarmel(7), Quarmel(8, option: 99)] });
        Apply(new LMSC_TABLELIST_INFO { bSendAll = Piece.Last, arrTableInfo = [Quarmel(9)] });
        Assert.Equal([4007, 4009], QuarmelTables.Tables.Keys.Order());
        // The blinds are halved in whole numbers: 125 / 2 is 62, and twice 62 is 124. The fee of
        // 5,000 is 40 times the 125 that was sent.
        Assert.Equal((62, 124, 5_000), (QuarmelTables.Find(4007)!.SBlindMoney, QuarmelTables.Find(4007)!.BBlindMoney, QuarmelTables.Find(4007)!.EnterFee));

        // A change both updates and adds: 7 gets its 3 players, 12 is new, and 13 fails for its
        // option. The empty first piece that follows must leave the rows in place.
        Apply(new LMSC_TABLELIST_CHANGE { arrTableInfo = [Quarmel(7, players: 3), Quarmel(12), Quarmel(13, option: 99)] });
        Apply(new LMSC_TABLE_ENTERED { arrTableEntered = [new() { wTableNo = 9, bEnteredCount = 4 }, new() { wTableNo = 55 }] });
        Apply(new LMSC_TABLELIST_INFO { bSendAll = Piece.First });
        Assert.Equal([(4007, 3), (4009, 4), (4012, 0)], QuarmelTables.GetTableList().Select(row => (row.iTableNo, (int)row.bSeatCount)).Order());

        // Messages carry the plain number and the list is keyed by 4,000 more, so 7 removes 4007.
        // The unknown 55 is passed over.
        Apply(new LMSC_TABLELIST_DEL { arrTableNo = [7, 55] });
        Assert.Equal([4009, 4012], QuarmelTables.Tables.Keys.Order());
    }

    public void Dispose() => _client.Dispose();

    private static MS_TableOption Option(ushort number, byte kind, long seed = 1_000) => new() { wTableOptionNo = number, bSINo = kind, n64SeedMoney = seed };

    private static MS_TableInfo Table(ushort number, ushort option, byte type = 0) =>
        new() { info_h = new MS_TableInfo_H { wTableNo = number, wTableOptionNo = option, bOptionType = type } };

    private static MS_MC_BLIND_INFO Blind(ushort number, long blind, byte kind = 1) => new() { wBlindPotionNo = number, n64BigBlind = blind, bGameType = kind };

    private static MS_MC_TABLE_INFO Quarmel(ushort number, ushort option = 1, byte players = 0) =>
        new() { wTableNo = number, wTableOptionNo = option, bEnteredCount = players };

    /// <summary>
    /// Apply must return true even for a message that changes nothing.
    /// </summary>
    private void Apply(ZN_PK_HEADER message) => Assert.True(ListMessages.Apply(_client.App, message));

    private IEnumerable<int> Numbers() => Tables.GetTableList().Select(row => row.iTableNo).Order();
}
