using System.Numerics;
using Skivo.Cards;
using Skivo.Client.Table.Cards;
using Skivo.Protocol.Ofc;

namespace Skivo.Client.Games.OpenFace;

/// <summary>Where a seat's pieces stand at one of the table's three places, seen from the middle of the screen.</summary>
public sealed record OFCLayout
{
    /// <summary>Between the cards of a board, and of a hand.</summary>
    public const float BoardGap = 4, HandGap = 6;

    /// <summary>In front, upper left and upper right.</summary>
    public static IReadOnlyList<OFCLayout> All { get; } =
    [
        new()
        {
            Seat = At(376, 504.5f), Dealer = At(292, 537), Fantasy = At(376, 574), NextFantasy = At(912, 358),
            Board = At(640, 456), CardWidth = 60, Hand = At(640, 659), HandCardWidth = 64, HandEnd = At(784, 0).X,
            Notes = At(812, 0).X, Columns = [At(996, 0).X, At(1044, 0).X], Total = At(1126, 456),
        },
        new()
        {
            Seat = At(92, 202.5f), Dealer = At(92, 282), Fantasy = At(92, 128), NextFantasy = At(92, 128),
            Board = At(296, 208.6f), CardWidth = 48, Hand = At(230, 348), HandCardWidth = 34,
            Notes = At(436, 0).X, Columns = [At(566, 0).X, At(612, 0).X], Total = At(589, 104),
        },
        new()
        {
            Seat = At(1188, 202.5f), Dealer = At(1188, 282), Fantasy = At(1188, 128), NextFantasy = At(1188, 128),
            Board = At(984, 208.6f), CardWidth = 48, Hand = At(1070, 348), HandCardWidth = 34,
            Notes = At(844, 0).X, Columns = [At(714, 0).X, At(668, 0).X], Total = At(691, 104),
        },
    ];

    /// <summary>Where the cards come from.</summary>
    public static Vector2 Deck { get; } = At(640, 210);

    /// <summary>A hand of fantasyland lies across the table, over the others' boards.</summary>
    public static Vector2 LongHand { get; } = At(660, 262);

    public required Vector2 Seat { get; init; }

    public required Vector2 Dealer { get; init; }

    public required Vector2 Fantasy { get; init; }

    public required Vector2 NextFantasy { get; init; }

    /// <summary>The middle of the middle row.</summary>
    public required Vector2 Board { get; init; }

    public required float CardWidth { get; init; }

    /// <summary>The middle of the hand, unless that would take it beyond <see cref="HandEnd"/>.</summary>
    public required Vector2 Hand { get; init; }

    public required float HandCardWidth { get; init; }

    public float HandEnd { get; init; } = float.MaxValue;

    /// <summary>Where the rows' names begin, on the side of the board.</summary>
    public required float Notes { get; init; }

    /// <summary>The scores of the seat's first and second comparison.</summary>
    public required float[] Columns { get; init; }

    public required Vector2 Total { get; init; }

    public float RowY(int row) => Board.Y + ((row - OpenFaceRows.Middle) * (MathF.Round(CardWidth * CardView.HighPerWide) + BoardGap));

    public Vector2 SlotAt(int row, int column) => new(Board.X + ((column - (OpenFaceRows.RoomOf(row) / 2)) * (CardWidth + BoardGap)), RowY(row));

    public Vector2 HandAt(int index, int count)
    {
        var step = HandCardWidth + HandGap;
        var middle = count > VLDefineOFC.OFC_MAX_HCARD ? LongHand : Hand with { X = Math.Min(Hand.X, HandEnd - (((count * step) - HandGap) / 2)) };
        return middle + new Vector2((index - ((count - 1) / 2f)) * step, 0);
    }

    private static Vector2 At(float left, float top) => new(left - 640, 360 - top);
}
