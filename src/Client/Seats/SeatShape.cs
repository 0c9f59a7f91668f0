using System.Numerics;

namespace Skivo.Client.Seats;

/// <summary>Where the pieces of a seat box stand, seen from its middle.</summary>
public sealed record SeatShape
{
    /// <summary>The photo on the left, with room for cards beside it.</summary>
    public static SeatShape Left { get; } = new() { Photo = new(-46, 23), Clock = new(-46, 44) };

    /// <summary>The photo on the right.</summary>
    public static SeatShape Right { get; } = new() { Photo = new(46, 23), Clock = new(46, 44) };

    /// <summary>My own seat in front of a poker table, with room for large cards.</summary>
    public static SeatShape Wide { get; } = new()
    {
        Size = new(256, 158),
        Photo = new(-88, 11),
        PhotoSize = 72,
        Clock = new(-88, 55),
        PlateY = -54,
        PlateSize = new(256, 50),
        IsOneLine = true,
        BubbleBeside = new(-140, 12),
    };

    /// <summary>What takes presses.</summary>
    public Vector2 Size { get; init; } = new(152, 102);

    public required Vector2 Photo { get; init; }

    public float PhotoSize { get; init; } = 56;

    /// <summary>Where the seconds stand.</summary>
    public required Vector2 Clock { get; init; }

    public float PlateY { get; init; } = -26;

    public Vector2 PlateSize { get; init; } = new(152, 46);

    /// <summary>The name stands beside the chips, not over them.</summary>
    public bool IsOneLine { get; init; }

    /// <summary>Where a bubble ends that must keep off the cards; without it bubbles stand on the plate.</summary>
    public Vector2? BubbleBeside { get; init; }

    /// <summary>The photo over the middle of the plate, for games whose cards lie elsewhere.</summary>
    public static SeatShape Upright(float photoSize, Vector2 plateSize)
    {
        // The plate covers the photo's lowest edge.
        var photo = new Vector2(0, (plateSize.Y / 2) - 3);
        return new SeatShape
        {
            Size = plateSize + new Vector2(0, photoSize),
            Photo = photo,
            PhotoSize = photoSize,
            Clock = photo + new Vector2(0, (photoSize / 2) + 8),
            PlateY = -photoSize / 2,
            PlateSize = plateSize,
        };
    }
}
