using System.Numerics;
using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>
/// Many small pictures, each with values of its own out of the ranges given. They follow from their number alone,
/// so that an effect looks the same each time and can be stopped anywhere.
/// </summary>
public sealed class SparksPart : EffectPart
{
    /// <summary>How many there are.</summary>
    public int Count { get; init; } = 20;

    /// <summary>When they appear.</summary>
    public Vector2 Born { get; init; }

    /// <summary>How long they last.</summary>
    public Vector2 Life { get; init; } = Vector2.One;

    /// <summary>Where they start, right of the middle.</summary>
    public Vector2 X { get; init; }

    /// <summary>Where they start, below the middle.</summary>
    public Vector2 Y { get; init; }

    /// <summary>The way that they go, in degrees with the clock; 0 is up.</summary>
    public Vector2 Way { get; init; } = new(0, 360);

    /// <summary>Units a second.</summary>
    public Vector2 Speed { get; init; }

    /// <summary>By how much they get faster downwards each second.</summary>
    public float Fall { get; init; }

    /// <summary>Their size: 1 is that of the picture.</summary>
    public Vector2 Scale { get; init; } = Vector2.One;

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; init; }

    /// <summary>The opacity over a life from 0 to 1.</summary>
    public Track Alpha { get; init; } = Track.Parse("0 1, 0.6 1, 1 0");

    /// <summary>The tints, in turn.</summary>
    public SKColor[] Colors { get; init; } = [];

    internal override void Draw(IEffectGround ground, float time, float length, bool isLooped)
    {
        if (ground.Resources.Pictures.Find(Picture) is not { } picture)
        {
            return;
        }

        for (var i = 0; i < Count; i++)
        {
            var age = time - Of(Born, i, 0);
            if (age < 0 && isLooped)
            {
                age += length;
            }

            var life = age / Of(Life, i, 1);
            if (life is < 0 or >= 1)
            {
                continue;
            }

            var (sin, cos) = MathF.SinCos(Of(Way, i, 2) * MathF.PI / 180);
            var way = Of(Speed, i, 3) * age;
            var place = new SKPoint(Of(X, i, 4) + (sin * way), Of(Y, i, 5) - (cos * way) + (Fall * age * age / 2));
            var color = Colors.Length > 0 ? Colors[i % Colors.Length] : Color;
            ground.MovingPicture(picture, place, Of(Scale, i, 6), Of(Spin, i, 7) * age, color.WithAlpha((byte)(color.Alpha * Math.Clamp(Alpha.At(life), 0, 1))));
        }
    }

    // A value out of the range: evenly spread, and without a visible order between the values of one spark.
    private static float Of(Vector2 range, int spark, int value)
    {
        if (range.X == range.Y)
        {
            return range.X;
        }

        var hash = (((uint)spark * 2654435761u) ^ ((uint)(value + 1) * 2246822519u)) * 3266489917u;
        hash = (hash ^ (hash >> 15)) * 668265263u;
        return range.X + ((range.Y - range.X) * ((hash >> 8) / (float)(1 << 24)));
    }
}
