using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>How text looks.</summary>
public sealed record TextStyle
{
    /// <summary>The family; letters that it lacks come from other fonts.</summary>
    public string Font { get; init; } = "Inter";

    /// <summary>The size of the letters.</summary>
    public float Size { get; init; } = 14;

    /// <summary>The height of a line; without one it follows the size.</summary>
    public float Line { get; init; }

    /// <summary>From 100 (thin) over 400 (regular) and 700 (bold) to 900.</summary>
    public int Weight { get; init; } = 400;

    /// <summary>The colour of the letters.</summary>
    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>Space added after each letter.</summary>
    public float Spacing { get; init; }

    /// <summary>Whether all digits are equally wide, so that a running number does not tremble.</summary>
    public bool Tabular { get; init; }

    /// <summary>Whether the letters lean.</summary>
    public bool Italic { get; init; }

    /// <summary>The colour of a line around the letters; none when transparent.</summary>
    public SKColor Outline { get; init; }

    /// <summary>How far that line reaches out of the letters.</summary>
    public float OutlineWidth { get; init; } = 1;

    /// <summary>Shadows and glows of the letters, the first on top.</summary>
    public ShadowStyle[] Shadows { get; init; } = [];

    /// <summary>How far outline and shadows reach out of the letters.</summary>
    internal float Reach
    {
        get
        {
            var reach = OutlineWidth;
            foreach (var shadow in Shadows)
            {
                reach = MathF.Max(reach, shadow.Blur + MathF.Abs(shadow.Down));
            }

            return reach;
        }
    }

    /// <summary>The height of a line in units.</summary>
    internal float LineHeight => Line > 0 ? Line : MathF.Ceiling(Size * 1.3f);
}
