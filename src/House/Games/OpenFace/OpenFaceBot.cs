using System.Numerics;
using Skivo.Cards;
using static Skivo.Cards.OpenFaceRows;

namespace Skivo.House.Games.OpenFace;

/// <summary>Places cards for invented players, and for people who have gone. It sees only what its seat may see.</summary>
public sealed class OpenFaceBot(Random random)
{
    private const int Futures = 32, Tries = 4, StrongestBottoms = 40;
    private const int QueensOnTop = 7;
    private const double Foul = -4, Fantasyland = 10, TakenTop = 0.2;

    /// <summary>For each dealt card its slot, counted from 1; 0 for one that is put aside.</summary>
    /// <param name="seen">All cards that the seat knows to be gone.</param>
    public byte[] Place(Board board, byte[] deal, ulong seen)
    {
        var rows = deal.Length > SlotCount ? Arrange(deal) : Choose(board, deal, seen | CardMask.Of(deal) | CardMask.Of(board.Slots));
        var positions = new byte[deal.Length];
        for (var row = 0; row < RowCount; row++)
        {
            var position = SlotsOf(row).Start.Value + board[row].Length;
            foreach (var i in Enumerable.Range(0, deal.Length).Where(i => (rows[row] & CardMask.Of(deal[i])) != 0))
            {
                positions[i] = (byte)++position;
            }
        }

        return positions;
    }

    /// <summary>What a full board is good for, roughly in points against one opponent.</summary>
    private static double Worth(ulong bottom, ulong middle, ulong top)
    {
        var between = HandEvaluator.Strength(middle);
        if (HandEvaluator.Strength(top) > between || between > HandEvaluator.Strength(bottom))
        {
            return Foul;
        }

        var onTop = Points(Top, top);
        return Points(Bottom, bottom) + Points(Middle, middle) + onTop + (onTop >= QueensOnTop ? Fantasyland : 0) + Kind(bottom) + Kind(middle) + Kind(top);

        // Better kinds of hands win more rows.
        static double Kind(ulong row) => 0.25 * BitOperations.Log2((uint)HandEvaluator.Category(row));
    }

    /// <summary>All ways to take so many of the cards.</summary>
    private static IEnumerable<ulong> Subsets(ulong cards, int count)
    {
        if (count == 0)
        {
            yield return 0;
            yield break;
        }

        for (; BitOperations.PopCount(cards) >= count; cards &= cards - 1)
        {
            foreach (var others in Subsets(cards & (cards - 1), count - 1))
            {
                yield return others | (1UL << BitOperations.TrailingZeroCount(cards));
            }
        }
    }

    /// <summary>In fantasyland nothing is left to chance.</summary>
    private static ulong[] Arrange(byte[] deal)
    {
        var cards = CardMask.Of(deal);
        var best = (
            from bottom in Subsets(cards, RoomOf(Bottom)).OrderByDescending(row => HandEvaluator.Strength(row)).Take(StrongestBottoms)
            from middle in Subsets(cards & ~bottom, RoomOf(Middle)).OrderByDescending(row => HandEvaluator.Strength(row)).Take(StrongestBottoms)
            from top in Subsets(cards & ~bottom & ~middle, RoomOf(Top))
            select (bottom, middle, top)).MaxBy(rows => Worth(rows.bottom, rows.middle, rows.top));
        return [best.bottom, best.middle, best.top];
    }

    private static ulong Filled(ulong row, int room, ulong[] cards, ref int next)
    {
        while (BitOperations.PopCount(row) < room)
        {
            row |= cards[next++];
        }

        return row;
    }

    // The better of a few blind draws stands for the choice that later rounds leave.
    private static double Promise(ulong[] rows, ulong[][] draws) => draws.Max(cards =>
    {
        var next = 0;
        return Worth(
            Filled(rows[Bottom], RoomOf(Bottom), cards, ref next), Filled(rows[Middle], RoomOf(Middle), cards, ref next), Filled(rows[Top], RoomOf(Top), cards, ref next));
    });

    // Blind draws love a top row that is safely full of small cards; a player keeps it open for a pair while cards are still to come.
    private static double Crowded(ulong top) => Points(Top, top) > 0 ? 0 : TakenTop * Math.Max(0, BitOperations.PopCount(top) - 1);

    /// <summary>Of all placements the one that does best when the board is filled with cards that may still come.</summary>
    private ulong[] Choose(Board board, byte[] deal, ulong seen)
    {
        ulong[] unseen = [.. Subsets(CardMask.Deck & ~seen, 1)];
        var missing = SlotCount - board.Count - ToPlace(deal.Length);
        ulong[][][] futures = [.. Enumerable.Range(0, missing == 0 ? 1 : Futures).Select(_ => Enumerable.Range(0, Tries).Select(_ => Draw()).ToArray())];
        return (
            from placed in Subsets(CardMask.Of(deal), ToPlace(deal.Length))
            from bottom in Additions(Bottom, placed)
            from middle in Additions(Middle, placed & ~bottom)
            let top = placed & ~bottom & ~middle
            where BitOperations.PopCount(top) <= Free(Top)
            select new[] { bottom | CardMask.Of(board[Bottom]), middle | CardMask.Of(board[Middle]), top | CardMask.Of(board[Top]) })
            .MaxBy(rows => futures.Average(draws => Promise(rows, draws)) - (missing * Crowded(rows[Top])))!;

        int Free(int row) => RoomOf(row) - board[row].Length;

        IEnumerable<ulong> Additions(int row, ulong cards) => Enumerable.Range(0, Free(row) + 1).SelectMany(count => Subsets(cards, count));

        ulong[] Draw()
        {
            random.Shuffle(unseen);
            return unseen[..missing];
        }
    }
}
