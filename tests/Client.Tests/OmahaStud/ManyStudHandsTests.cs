/*
 * Plays twenty hands of stud in each of two kinds, with the player in the last of five seats. At
 * the start of each hand it compares the client's stacks, felt and cards with what the house's
 * table holds.
 */
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OmahaStud;

public sealed class ManyStudHandsTests : HoldemTest
{
    [Theory]
    [InlineData(MD_CLIENTTYPE_SC)]
    [InlineData(MD_CLIENTTYPE_SC_HL)]
    public async Task No_chip_is_lost_and_nothing_is_left_over(int kind)
    {
        var table = OpenTable(5, [0, 1, 2, 3], kind: kind);
        Player.Change(chips: 100_000_000_000);
        FrameTime = 1.0 / 10;
        await GoAsync(table);
        await SitDownAsync(4);

        // Seeding with the kind makes the choice of keys repeatable.
        var (random, ante) = (new Random(kind), table.Stakes.SmallBlind);
        await PlayAsync(20, keys => keys.Contains("_objCheck") && random.Next(4) > 0 ? "_objCheck" : keys[random.Next(keys.Length)], () =>
        {
            // A seat pays no more than it has: with 500 left and an ante of 2,000 it pays 500.
            long[] antes = [.. HeldAt(table).Select(held => Math.Min(held, ante))];
            Assert.Equal(HeldAt(table), Stacks.Zip(antes, (stack, paid) => stack + paid));
            Assert.Equal((antes.Sum(), antes.Sum()), (OnTheFelt, Total));
            // Three cards for a seat that paid, none for one without chips.
            Assert.Equal(antes.Select(paid => paid > 0 ? 3 : 0), Slot.lUser.Select(user => user.Cards.Hand.Count(card => card.IsShown)));
            Assert.DoesNotContain(Slot.lUser, user => user.IsFold || user.Winner.IsWinner);
        });

        Assert.Empty(Faults);
    }

    // The antes follow the start of a hand at once: the table first stands still while the open card is chosen.
    protected override Func<uint> HandNumberAt(BaseGame table)
    {
        // The number is passed on only while the chooser is open; otherwise the last one stands,
        // starting at 0. So a new hand counts as begun when its open card is being chosen.
        var (number, chooser, last) = (base.HandNumberAt(table), table.Object.FindAnywhere("_SelectOpenCard")!, 0u);
        return () => last = chooser.IsActive ? number() : last;
    }
}
