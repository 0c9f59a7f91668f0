/*
 * Wraps a picture and two labels, so that templates and pages can set them as one plate. Created
 * makes room for the picture once, from its width at that time; a later change of size does not
 * move the labels.
 */
using SkiaSharp;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Profile;

/// <summary>A plate with a value, what it says, and for some a picture.</summary>
public sealed class StatisticsFact : Component
{
    private const float IconGap = 12;

    [Node] private readonly Picture _icon;
    [Node] private readonly Label _caption;
    [Node] private readonly Label _value;

    /// <summary>The key of the caption; in templates this is "text".</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        set => _caption.Key = value;
    }

    public string Value
    {
        get => _value.Text;
        set => _value.Text = value;
    }

    [PictureName]
    public string Icon
    {
        set => _icon.Name = value;
    }

    public float IconSize
    {
        set
        {
            // Moves by half the growth, 10 for a change from 40 to 60, so that a centred icon
            // keeps its left edge. It needs the old width and so precedes the new size.
            _icon.Object.X += (value - _icon.Width) / 2;
            _icon.Size = new(value);
        }
    }

    public SKColor IconColor
    {
        set => _icon.Color = value;
    }

    public SKColor ValueColor
    {
        set => _value.Color = value;
    }

    protected override void Created()
    {
        foreach (var label in _icon.Name.Length > 0 ? [_caption, _value] : Array.Empty<Label>())
        {
            // The right edge stays put whatever the pivot: with an icon of 40, the label loses 52
            // in width and moves by 52 at pivot 0, 26 at 0.5 and 0 at 1.
            label.Object.X += (_icon.Width + IconGap) * (1 - label.Pivot.X);
            label.Width -= _icon.Width + IconGap;
        }
    }
}
