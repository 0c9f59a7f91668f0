/*
 * Sends hands and board cards to a table on a headless screen and checks which cards are shown,
 * where they end and when the deal gives its lock back. Each test builds its own SeatTable, raises
 * events on Slot and Board, and moves time on with Screen.Run, because cards travel as motions.
 * Deal builds the packet of hands; Cards and Count read the result back from the seats. A card
 * number of 0 stands for no card, and Back for one whose face is unknown.
 */
using System.Numerics;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Tests.Seats;

public sealed class DealTests
{
    private const byte Back = 128, AceOfHearts = 14, QueenOfHearts = 25;

    [Fact]
    public void Cards_go_round_from_the_dealers_left_and_give_the_lock_back_when_they_are_out()
    {
        using var table = new SeatTable(9, mySeat: 2, players: 3);
        // With the dealer on seat 8 of 9 the round starts at seat 0, so the six cards go to seats
        // 0 1 2 0 1 2. Seat 3 has zeros and takes no turn.
        table.Slot.bDealer = 8;
        table.Slot.EvtUserCard_SetCard(Deal([Back, Back], [Back, Back], [AceOfHearts, QueenOfHearts], [0, 0]));
        Assert.Equal("1 0 0", Count(table));
        table.Screen.Run(0.06);
        Assert.Equal("1 1 0", Count(table));
        table.Screen.Run(0.1);
        // After 0.16 seconds in all, four cards are out: one full round and the first card of the
        // second. The lock is held until the sixth.
        Assert.Equal("2 1 1", Count(table));
        Assert.Equal(0, table.Unlocks);
        table.Screen.Run(0.16);
        Assert.Equal("2 2 2", Count(table));
        Assert.Equal(1, table.Unlocks);

        table.Screen.Run(0.5);
        Assert.Equal(["ha", "hq"], Cards(table, 2).Select(card => card.View.Picture));
        Assert.All(Cards(table, 0).Concat(Cards(table, 1)), card => Assert.False(card.Card.IsFaceUp));
    }

    [Fact]
    public void A_deal_without_cards_takes_no_time()
    {
        using var table = new SeatTable(9, players: 0);
        // No Screen.Run follows: with no card to wait for, the lock has to come back within this
        // call.
        table.Slot.EvtUserCard_SetCard(Deal([0, 0]));
        Assert.Equal(1, table.Unlocks);
    }

    /// <summary>However a motion ends, by itself, by another one or because the table is switched off.</summary>
    [Theory]
    [InlineData(1.2, false)]
    [InlineData(0.03, true)]
    [InlineData(0.15, true)]
    [InlineData(0.28, true)]
    public void Every_card_ends_exactly_on_its_place(double seconds, bool isSwitchedOff)
    {
        using var table = new SeatTable(6, mySeat: 3);
        table.Slot.EvtUserCard_SetCard(Deal([Back, Back], [Back, Back], [Back, Back], [AceOfHearts, QueenOfHearts], [Back, Back], [Back, Back]));
        table.Board.EvtTableCard_Flop([1, 2, 3], ME_RunItTwice.NONE);
        table.Board.EvtTableCard_River(5, ME_RunItTwice.SECOND_TIME);
        // 1.2 seconds let the motions end by themselves; the shorter times break them off at
        // different stages when the table is switched off.
        table.Screen.Run(seconds);
        if (isSwitchedOff)
        {
            table.Root.SetActive(false);
        }

        // Hidden objects are included because the table itself may be off by now. The check for an
        // empty array is needed since Assert.All passes on one.
        var shown = table.Root.AllBelow<Card>(includeHidden: true).Where(card => card.IsShown).ToArray();
        Assert.NotEmpty(shown);
        Assert.All(shown, card =>
        {
            Assert.Equal((Vector2.Zero, Vector2.One, 0f), (card.Object.Position, card.Object.Scale, card.Object.Rotation));
            Assert.Equal(card.Object.Parent!.Widget!.Size, card.Object.Widget!.Size);
            Assert.Equal(card.bCardNum != Back, card.IsFaceUp);
        });
    }

    [Fact]
    public void The_next_deal_may_begin_while_the_last_cards_are_being_collected()
    {
        using var table = new SeatTable(6, players: 2);
        table.Slot.EvtUserCard_Setting(0, [Back, Back]);
        table.Board.EvtTableCard_Setting(3, 7, ME_RunItTwice.NONE);
        table.Screen.Run(0.5);
        table.Slot.EvtUser_StageClear();
        table.Board.EvtTalbeCard_Clear();
        // No time has passed since the clearing, so the cards must count as gone at once, whatever
        // their pictures still do.
        Assert.DoesNotContain(table.Root.AllBelow<Card>(), card => card.IsShown || card.bCardNum != 0);

        table.Screen.Run(0.1);
        table.Slot.EvtUserCard_SetCard(Deal([Back, Back], [Back, Back]));
        table.Screen.Run(1);
        Assert.Equal("2 2 0", Count(table));
        // A collecting motion that outlived the new deal would leave these cards off their place
        // or faded. Board place 3 got no new card and has to end invisible.
        Assert.All(Cards(table, 0), card => Assert.Equal((Vector2.Zero, 1f), (card.Card.Object.Position, card.View.Alpha)));
        Assert.Equal(0, table.Board.lTableCard[3].Object.Widget!.Alpha);
    }

    [Fact]
    public void A_fold_hides_others_cards_and_greys_mine_and_only_known_hands_are_opened()
    {
        using var table = new SeatTable(6, mySeat: 3);
        table.Slot.EvtUserCard_Setting(3, [AceOfHearts, QueenOfHearts]);
        table.Slot.EvtUserCard_Setting(0, [Back, Back]);
        table.Slot.EvtUser_SetBet(3, VLDefine.MD_BTN_FOLD);
        table.Slot.EvtUser_SetBet(0, VLDefine.MD_BTN_FOLD);
        table.Screen.Run(1);
        Assert.Equal([true, true], Cards(table, 3).Select(card => card.Card.IsShown && card.View.Color.Red < 255));
        // Both shown cards are mine, so the count over the whole table proves that those of seat 0
        // are gone.
        Assert.Equal(2, table.Root.AllBelow<Card>().Count(card => card.IsShown));

        table.Slot.EvtUser_StageClear();
        table.Board.EvtTalbeCard_Clear();
        Assert.DoesNotContain(table.Root.AllBelow<Card>(), card => card.IsShown || card.bCardNum != 0);
    }

    [Fact]
    public void A_card_that_both_boards_share_is_lit_where_it_lies()
    {
        using var table = new SeatTable(9);
        table.Board.EvtTableCard_Setting(0, 10, ME_RunItTwice.NONE);
        table.Board.EvtTableCard_Setting(4, 11, ME_RunItTwice.FIRST_TIME);
        table.Board.EvtTableCard_Setting(4, 12, ME_RunItTwice.SECOND_TIME);
        table.Board.EvtTableCard_SetDarkAll();
        // Second-board cards lie at 5 + place. That board has no card of its own at 5, so the
        // light falls on the shared card at 0, while 9 is its own last card, 5 + 4. Number 12 is
        // on neither board and ends as a line in the log.
        table.Board.EvtTableCard_SetLight(5);
        table.Board.EvtTableCard_SetLight(9);
        table.Board.EvtTableCard_SetLight(12);
        table.Screen.Run(0.5);
        Assert.Equal([0, 9], Enumerable.Range(0, 10).Where(i => table.Board.lTableCard[i].Object.Get<CardView>()!.Light == 1));
        Assert.Contains(table.Log, line => line.Contains("no card 12"));
    }

    /// <summary>
    /// Pads the packet to nine seats whatever the size of the table, so Deal([0, 0]) gives nine
    /// hands of zeros.
    /// </summary>
    private static MPSC_HO_DealtCardInfo Deal(params byte[][] hands) => new()
    {
        rPCard = [.. Enumerable.Range(0, 9).Select(seat => new ZGS_HO_PCARD { bCard = seat < hands.Length ? hands[seat] : [0, 0] })],
    };

    private static string Count(SeatTable table) => string.Join(' ', Enumerable.Range(0, 3).Select(seat => Cards(table, seat).Count(card => card.Card.IsShown)));

    private static IEnumerable<(Card Card, CardView View)> Cards(SeatTable table, int seat) =>
        table.Slot.lUser[seat].Cards.Hand.Select(card => (card, card.Object.Get<CardView>()!));
}
