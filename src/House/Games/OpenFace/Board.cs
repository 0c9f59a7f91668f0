using Skivo.Cards;
using static Skivo.Cards.OpenFaceRows;

namespace Skivo.House.Games.OpenFace;

/// <summary>A player's three rows, each packed to the left. A placement makes a new board.</summary>
public sealed class Board
{
    private readonly byte[][] _rows;

    private Board(ReadOnlySpan<byte> slots)
    {
        _rows = new byte[RowCount][];
        for (var row = 0; row < RowCount; row++)
        {
            _rows[row] = [.. slots[SlotsOf(row)].ToArray().Where(card => card != 0)];
            _rows[row].CopyTo(Slots, SlotsOf(row).Start.Value);
        }
    }

    public static Board Empty { get; } = new(new byte[SlotCount]);

    /// <summary>As the wire has them: bottom row first, 0 for an empty slot.</summary>
    public byte[] Slots { get; } = new byte[SlotCount];

    public int Count => _rows.Sum(row => row.Length);

    public bool IsFull => Count == SlotCount;

    public bool IsFouled => IsFull && OpenFaceRows.IsFouled(_rows[Bottom], _rows[Middle], _rows[Top]);

    public byte[] this[int row] => _rows[row];

    public int Royalty(int row) => IsFouled ? 0 : Points(row, _rows[row]);

    /// <summary>Whether dealt cards may lie there for now: in the hand or on free slots, and no more of them than are placed.</summary>
    /// <param name="positions">For each dealt card its slot, counted from 1; 0 is the hand.</param>
    public bool HasRoomFor(byte[] positions)
    {
        byte[] taken = [.. positions.Where(position => position != 0)];
        return taken.Length <= ToPlace(positions.Length) && taken.Distinct().Count() == taken.Length
            && taken.All(position => position <= SlotCount && Slots[position - 1] == 0);
    }

    /// <summary>With the dealt cards at positions that it <see cref="HasRoomFor"/>.</summary>
    public Board With(byte[] deal, byte[] positions)
    {
        byte[] slots = [.. Slots];
        foreach (var (card, position) in deal.Zip(positions).Where(placed => placed.Second != 0))
        {
            slots[position - 1] = card;
        }

        return new Board(slots);
    }

    /// <summary>The board that a player has sent, if each row has kept its cards and just the right number of the dealt ones have come.</summary>
    public Board? Accept(byte[] deal, byte[] slots)
    {
        var next = new Board(slots);
        return next.Count == Count + ToPlace(deal.Length) && deal.Count(slots.Contains) == ToPlace(deal.Length)
            && _rows.Zip(next._rows).All(row => row.First.All(row.Second.Contains)) ? next : null;
    }

    /// <summary>The positions of cards that fill the free slots as they come, from the bottom up.</summary>
    public byte[] InOrder(int cards) =>
    [
        .. Enumerable.Range(1, SlotCount).Where(position => Slots[position - 1] == 0).Select(position => (byte)position).Take(ToPlace(cards)),
        .. new byte[cards - ToPlace(cards)],
    ];
}
