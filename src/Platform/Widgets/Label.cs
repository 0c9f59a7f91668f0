using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>
/// Shows a text. A label has the size of its text, known as soon as the text is set. One that was given a size keeps it:
/// it breaks lines where it is high enough for several, and what has no room is drawn smaller or cut.
/// </summary>
public partial class Label : Widget, ILanguageTarget
{
    private static readonly TextStyle Normal = new();

    private TextStyle _style = Normal;
    private TextAlign _align;
    private SKColor? _ownColor;
    private SKColor? _ownOutline;

    /// <summary>How the text looks.</summary>
    public TextStyle Style
    {
        get => _style;
        set => Lay(ref _style, value);
    }

    /// <summary>The colour of the letters: that of the style until another is set.</summary>
    public override SKColor Color
    {
        get => _ownColor ?? _style.Color;
        set => Set(ref _ownColor, value);
    }

    /// <summary>The colour of the line around the letters: that of the style until another is set; transparent draws none.</summary>
    public SKColor Outline
    {
        get => _ownOutline ?? _style.Outline;
        set => Set(ref _ownOutline, value);
    }

    /// <summary>Where the lines stand in a wider label.</summary>
    public TextAlign Align
    {
        get => _align;
        set => Set(ref _align, value);
    }

    protected internal override SKRect DrawnBounds
    {
        get
        {
            // Letters of other scripts may reach over their line.
            var (bounds, reach) = (Bounds, (_style.Size / 4) + _style.Reach);
            bounds.Inflate(reach, reach);
            return bounds;
        }
    }

    private Vector2 Anchor
    {
        get
        {
            var hold = Placement?.Hold ?? Pivot;
            return _align == TextAlign.Auto ? hold : hold with { X = ((int)_align - 1) / 2f };
        }
    }

    /// <summary>The address of the link at a point of the screen.</summary>
    public string? LinkAt(Vector2 point)
    {
        var local = Object.FromWorld(point);
        return _block?.LinkAt(local with { Y = -local.Y }, Bounds, Anchor);
    }

    protected internal override void Draw(Painter painter) => _block?.Draw(painter, Bounds, Anchor, Color, Outline);
}
