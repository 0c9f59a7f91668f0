using System.Numerics;

namespace Skivo.Platform.Widgets;

/// <summary>A label with a background that is as large as the text and its margins.</summary>
public sealed class UILabelBG : Label
{
    private Widget? _sprBG = null;
    private int _paddingLeft = 0;
    private int _paddingRight = 0;
    private int _paddingTop = 0;
    private int _paddingBottom = 0;

    protected internal override void Created() => FitBackground();

    protected override void Resized(Vector2 oldSize)
    {
        base.Resized(oldSize);
        FitBackground();
    }

    private void FitBackground()
    {
        if (_sprBG != null)
        {
            _sprBG.Size = Size + new Vector2(_paddingLeft + _paddingRight, _paddingTop + _paddingBottom);
        }
    }
}
