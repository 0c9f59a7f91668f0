using System.Numerics;
using Skivo.Client.Table.Cards;

namespace Skivo.Client.Seats.Poker;

/// <summary>Where a card lies, seen from the middle of its seat: its place, width and angle.</summary>
public readonly record struct CardSpot(Vector2 Place, float Width, float Turn = 0);

/// <summary>The places of a seat's cards: two for Hold'em, four for Omaha, seven for stud.</summary>
public static class SeatCards
{
    /// <summary>The cards of a stud hand that everybody sees.</summary>
    public const int FirstOpen = 2, LastOpen = 5;

    /// <summary>From one open Omaha or stud card of another player to the next: far enough for the suit to be told.</summary>
    public const float Step = 34;

    // The lower edge of my cards, just behind my plate, and the left edge of the first one.
    private const float OwnBottom = -33, OwnLeft = -40;

    // Those of my stud cards that the others see stand out of the row.
    private const float OwnOpenRise = 3, OwnHiddenDrop = 6;

    /// <summary>The width of another player's open cards.</summary>
    public const float FaceWidth = 44;

    private const float BackWidth = 42, FaceMiddle = 26, BackMiddle = 25.6f;

    /// <summary>My own cards, which are always seen.</summary>
    public static CardSpot Own(int index, int count)
    {
        var (width, step) = count switch { 2 => (80f, 88f), 4 => (72f, 38f), _ => (60f, 30f) };
        var bottom = OwnBottom + (count <= 4 ? 0 : index is >= FirstOpen and <= LastOpen ? OwnOpenRise : -OwnHiddenDrop);
        return new CardSpot(new Vector2(OwnLeft + (width / 2) + (index * step), bottom + (width * CardView.HighPerWide / 2)), width);
    }

    /// <summary>Another player's cards beside his picture: backs, or faces at the showdown.</summary>
    /// <param name="index">Which card.</param>
    /// <param name="count">How many a hand has.</param>
    /// <param name="isLeft">Whether the picture stands to the left of the cards.</param>
    /// <param name="isOpen">Whether the faces are to be read.</param>
    public static CardSpot Other(int index, int count, bool isLeft, bool isOpen)
    {
        // Stud hands show some of their cards all the time.
        if (isOpen || count > 4)
        {
            var step = count == 2 ? 46 : Step;
            var x = isLeft ? 8 + (index * step) : -8 - ((count - 1 - index) * step);
            return new CardSpot(new Vector2(x, FaceMiddle), FaceWidth);
        }

        var (gap, turn) = count == 2 ? (22f, 6.5f) : (14f, 6f);
        var fromMiddle = index - ((count - 1) / 2f);
        var middle = isLeft ? 31 : -31;
        return new CardSpot(
            new Vector2(middle + (fromMiddle * gap), BackMiddle - (fromMiddle * fromMiddle * 1.2f)), BackWidth, -fromMiddle * turn * (count == 2 ? 2 : 1));
    }
}
