using System.Numerics;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>How a rectangle looks.</summary>
public sealed record BoxStyle
{
    /// <summary>One colour, or several that run into each other.</summary>
    public SKColor[] Fill { get; init; } = [];

    /// <summary>Where each colour stands, from 0 to 1; evenly spread when left out.</summary>
    public float[] Stops { get; init; } = [];

    /// <summary>The way from the first colour to the last.</summary>
    public FillDirection Direction { get; init; }

    /// <summary>The middle of a radial fill, as parts of width and height.</summary>
    public Vector2 Center { get; init; } = new(0.5f);

    /// <summary>How far a radial fill reaches, as parts of width and height.</summary>
    public Vector2 Reach { get; init; } = new(0.5f);

    /// <summary>The colour of rays and of the glow around their middle, where they are strongest; none when transparent.</summary>
    public SKColor Rays { get; init; }

    /// <summary>Where the rays come from, as parts of width and height.</summary>
    public Vector2 RaysFrom { get; init; } = new(0.5f);

    /// <summary>The radius of the corners; at most half the height, which makes a pill.</summary>
    public float Corner { get; init; }

    /// <summary>The line along the inside of the whole edge.</summary>
    public SKColor Edge { get; init; }

    /// <summary>How wide that line is.</summary>
    public float EdgeWidth { get; init; } = 1;

    /// <summary>The light on the upper edge of a raised surface, 1 unit high.</summary>
    public SKColor TopEdge { get; init; }

    /// <summary>The darker foot that a key stands on.</summary>
    public SKColor Lip { get; init; }

    /// <summary>How much of the foot can be seen.</summary>
    public float LipHeight { get; init; } = 3;

    /// <summary>Shadows that fall into the box.</summary>
    public ShadowStyle[] Inside { get; init; } = [];

    /// <summary>Shadows and glows around the box, the first on top.</summary>
    public ShadowStyle[] Shadows { get; init; } = [];

    /// <summary>Makes all colours of the surface brighter or darker: 1 leaves them.</summary>
    public float Light { get; init; } = 1;

    /// <summary>How far the shadows reach out of the box, in units.</summary>
    internal float ShadowReach
    {
        get
        {
            var reach = 0f;
            foreach (var shadow in Shadows)
            {
                reach = Math.Max(reach, shadow.Reach);
            }

            return reach;
        }
    }

    /// <summary>Whether the surface changes only from top to bottom, apart from its sides.</summary>
    internal bool IsEvenAcross => (Fill.Length < 2 || Direction == FillDirection.Down) && Rays.Alpha == 0;

    /// <summary>How far corners, edge and inner shadows reach in from each side, in units.</summary>
    internal float SideReach => Corner + EdgeWidth + Inside.Select(shadow => shadow.Reach).DefaultIfEmpty().Max();

    /// <summary>True for a rectangle of one colour and nothing else.</summary>
    internal bool IsPlain =>
        Fill.Length == 1 && Corner == 0 && Light == 1 && Rays.Alpha == 0
        && Edge.Alpha == 0 && TopEdge.Alpha == 0 && Lip.Alpha == 0 && Inside.Length == 0 && Shadows.Length == 0;
}
