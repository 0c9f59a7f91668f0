using Skivo.Platform.Drawing;

namespace Skivo.Platform.Widgets;

/// <summary>A rectangle drawn by a style: fill, corners, edges and shadows.</summary>
public class Box : Widget
{
    private BoxStyle? _style;

    /// <summary>How the box looks; without a style it draws nothing.</summary>
    public BoxStyle? Style
    {
        get => _style;
        set => Set(ref _style, value);
    }

    protected internal override void Draw(Painter painter)
    {
        if (Style != null)
        {
            painter.Box(Bounds, Style);
        }
    }
}
