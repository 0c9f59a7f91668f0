using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A short word on a small coloured ground, such as a tag, a mark or a counter. It is as wide as its text.</summary>
public class Pill : Widget, ILanguageTarget
{
    private static readonly PillStyle Unstyled = new();

    private readonly Caption _caption = new();
    private PillStyle _style = Unstyled;

    /// <summary>Its kind.</summary>
    public PillStyle Style
    {
        get => _style;
        set
        {
            _style = value;
            Fit();
        }
    }

    /// <summary>The key of the text; in templates this is "text".</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        get => _caption.Key;
        set
        {
            _caption.Key = value;
            Fit();
        }
    }

    /// <summary>The text shown.</summary>
    public string Text
    {
        get => _caption.TextIn(Stage.Resources);
        set
        {
            _caption.Set(value);
            Fit();
        }
    }

    /// <summary>A text that needs no translation, for templates.</summary>
    public string Plain
    {
        get => Text;
        set => Text = value;
    }

    public override bool FindsOwnSize => true;

    protected internal override SKRect DrawnBounds => Bounds.Grown(_style.Box.ShadowReach);

    void ILanguageTarget.FollowLanguage() => Fit();

    protected internal override void Destroyed() => _caption.Dispose();

    protected internal override void Draw(Painter painter)
    {
        painter.Box(Bounds, _style.Box, Color);
        _caption.Draw(painter, Bounds, 0.5f, _style.Color);
    }

    private void Fit()
    {
        var text = _caption.Lay(Stage.Resources, _style.Text).X;
        Size = new Vector2(Math.Max(_style.Height, text + (2 * _style.Padding)), _style.Height);
        Changed();
    }
}
