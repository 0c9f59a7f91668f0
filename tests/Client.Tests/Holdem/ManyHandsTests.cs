/*
 * Plays many random hands at tables of several kinds and checks after each that client and house
 * agree on the chips and that bets, board, folds and all-in marks are cleared away.
 */
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Holdem;

public sealed class ManyHandsTests : HoldemTest
{
    [Theory]
    [InlineData(9, Family.Velora, VLDefine.MD_CLIENTTYPE_HO, 100)]
    [InlineData(6, Family.Quarmel, VLDefine.MD_CLIENTTYPE_HO, 50)]
    [InlineData(6, Family.Velora, VLDefine.MD_CLIENTTYPE_OH, 30)]
    [InlineData(6, Family.Velora, VLDefine.MD_CLIENTTYPE_AN_OH, 20)]
    [InlineData(5, Family.Velora, VLDefine.MD_CLIENTTYPE_AN_HO, 50)]
    public async Task No_chip_is_lost_and_nothing_is_left_over(int seats, Family family, int kind, int hands)
    {
        var table = OpenTable(seats, [.. Enumerable.Range(0, seats - 1)], family, kind);
        Player.Change(chips: 100_000_000_000);
        FrameTime = 1.0 / 15;
        await GoAsync(table);
        await SitDownAsync(seats - 1);

        // The seed is the number of seats, so a case draws the same random numbers each run. The
        // sum stays 0 until a first hand has ended.
        var (random, all) = (new Random(seats), 0L);
        await PlayAsync(hands + 1, Answer, () =>
        {
            Assert.Equal(HeldAt(table), Stacks);
            Assert.Equal((0, 0), (OnTheFelt, Board.Length));
            Assert.DoesNotContain(Slot.lUser, user => user.IsFold || user.IsAllinBattleEffect());
            all = Stacks.Sum();
        });

        Assert.Empty(Faults);

        string Answer(string[] keys)
        {
            // Chips only change places while a hand is played.
            Assert.True(keys.Contains("_btnOk") || all == 0 || Stacks.Sum() + OnTheFelt == all);
            // Checks three times out of four when possible, so that more hands reach the later
            // rounds.
            return keys.Contains("_objCheck") && random.Next(4) > 0 ? "_objCheck" : keys[random.Next(keys.Length)];
        }
    }
}
