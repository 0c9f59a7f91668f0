/*
 * Turns an open client table into a TableSight, the form in which the house tells of a table. Read
 * takes money, cards and running clocks from the seat boxes, while CardsAt and Middle go to
 * wherever each kind of game keeps its cards. Nothing is changed on the table.
 */
using Skivo.Client.Games;
using Skivo.Client.Games.Betting;
using Skivo.Client.Games.Blackjack;
using Skivo.Client.Games.OpenFace;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.House.Games;
using static Skivo.Cards.CardDefine;

namespace Skivo.Client.Tests.Evenings;

/// <summary>Reads an open table as the house tells of one.</summary>
internal static class SeenTable
{
    public static TableSight Read(BaseGame table)
    {
        // There may be more boxes than seats, so the rest are cut off. Money and cards follow the
        // order of the boxes, but clocks are listed by server seat number.
        SeatBox[] boxes = [.. ((SeatedGame)table).Players.Boxes.Take(table.SeatCount)];
        return new(
            [.. boxes.Select(box => box.lUserMoney)], [.. boxes.Select(box => CardsAt(table, box))], Middle(table),
            [.. boxes.Where(box => box.Clock is { Left: > 0, IsLocked: false }).Select(box => (int)box.bServerSeatNum)], 0);
    }

    /// <summary>
    /// In open face a slot found in Places reads as 0, and a seat without a board gives no cards.
    /// Elsewhere a shown card numbered 0 reads as CX_CARD_BLANK.
    /// </summary>
    private static byte[] CardsAt(BaseGame table, SeatBox box) => table switch
    {
        OFCGame game => ((UserManager)game.Players).UserAt(box.bServerSeatNum)?.Board is { } board
            ? [.. Enumerable.Range(0, OFCBoard.Hand).Select(slot => board.Places.Contains(slot) ? (byte)0 : board.CardAt(slot))] : [],
        BlackJackGame game => [.. ((BlackJackUserSlot)game.Players).Users[box.bServerSeatNum].Box.Hands.SelectMany(hand => Bytes(hand.Row))],
        _ => [.. box.Object.Get<SeatHand>()!.Hand.Where(card => card.IsShown).Select(card => card.bCardNum is 0 ? CX_CARD_BLANK : card.bCardNum)],
    };

    private static byte[] Middle(BaseGame table) => table switch
    {
        BlackJackGame game => [.. Bytes(game.Object.GetBelow<BlackJackCardDispenser>()!.Row).Where(card => card != 0)],
        BettingGame => [.. table.Object.GetBelow<TableCard>()?.lTableCard.Where(card => card.IsOpen).Select(card => card.bCardNum) ?? []],
        _ => [],
    };

    private static IEnumerable<byte> Bytes(CardRow row) => row.Cards.Select(card => card.bCardNum);
}
