using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>Finds the rectangle that an effect draws on, as it is at one time.</summary>
internal sealed class EffectReach(Resources resources) : IEffectGround
{
    public Resources Resources => resources;

    /// <summary>All that was taken; empty at first.</summary>
    public SKRect Bounds { get; private set; }

    public void MovingPicture(NamedPicture picture, SKPoint middle, float larger, float turn, SKColor tint)
    {
        if (larger > 0 && tint.Alpha > 0)
        {
            // However it is turned.
            var reach = new SKPoint(picture.Size.Width, picture.Size.Height).Length / 2 * larger;
            var place = new SKRect(middle.X - reach, middle.Y - reach, middle.X + reach, middle.Y + reach);
            Bounds = Bounds.IsEmpty ? place : SKRect.Union(Bounds, place);
        }
    }
}
