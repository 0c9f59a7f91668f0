using Skivo.Platform.Drawing;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>A picture that stands before its ground and casts a shadow on it: the cup, a pile, the host.</summary>
public sealed class RaisedPicture : Picture
{
    private const float Down = 8;

    private (string Of, string Name) _shadow = ("", "");

    protected override SKRect DrawnBounds => SKRect.Inflate(Bounds, Shadows.Reach, Shadows.Reach + Down);

    protected override void Draw(Painter painter)
    {
        if (_shadow.Of != Name)
        {
            _shadow = (Name, Name.Length > 0 ? Shadows.Start + Name : "");
        }

        var below = SKRect.Inflate(Bounds, Shadows.Reach, Shadows.Reach);
        below.Offset(0, Down);
        painter.Picture(_shadow.Name, below, SKColors.White);
        base.Draw(painter);
    }
}
