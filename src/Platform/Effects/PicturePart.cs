using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>A picture that moves, grows, turns and fades.</summary>
public sealed class PicturePart : EffectPart
{
    /// <summary>How far right of the middle.</summary>
    public Track X { get; init; } = Track.Constant(0);

    /// <summary>How far below the middle.</summary>
    public Track Y { get; init; } = Track.Constant(0);

    /// <summary>The size: 1 is that of the picture.</summary>
    public Track Scale { get; init; } = Track.Constant(1);

    /// <summary>The turn in degrees, with the clock.</summary>
    public Track Turn { get; init; } = Track.Constant(0);

    /// <summary>The opacity.</summary>
    public Track Alpha { get; init; } = Track.Constant(1);

    /// <summary>How many of it stand evenly around the middle: many small ones cost far less than one picture of the whole ring.</summary>
    public int Around { get; init; } = 1;

    internal override void Draw(IEffectGround ground, float time, float length, bool isLooped)
    {
        var alpha = Math.Clamp(Alpha.At(time), 0, 1);
        if (alpha <= 0 || ground.Resources.Pictures.Find(Picture) is not { } picture)
        {
            return;
        }

        for (var i = 0; i < Around; i++)
        {
            var place = SKMatrix.CreateRotationDegrees(360f * i / Around).MapPoint(X.At(time), Y.At(time));
            ground.MovingPicture(picture, place, Scale.At(time), Turn.At(time), Color.WithAlpha((byte)(Color.Alpha * alpha)));
        }
    }
}
