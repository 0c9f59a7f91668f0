using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>Takes the pictures of an effect: to draw them, or to find out how far they reach.</summary>
internal interface IEffectGround
{
    Resources Resources { get; }

    /// <summary>Takes a picture around a point, larger and turned with the clock.</summary>
    void MovingPicture(NamedPicture picture, SKPoint middle, float larger, float turn, SKColor tint);
}
