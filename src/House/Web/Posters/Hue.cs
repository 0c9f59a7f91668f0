using SkiaSharp;

namespace Skivo.House.Web.Posters;

/// <summary>The ground of a poster: its colour under the lamp and at the edge.</summary>
internal readonly record struct Hue(SKColor Lamp, SKColor Edge)
{
    public static Hue Violet => new(0xFF6660BD, 0xFF242152);

    public static Hue Green => new(0xFF2E8C70, 0xFF0D3F32);

    public static Hue Blue => new(0xFF2F7DB0, 0xFF0D3152);

    public static Hue Wine => new(0xFFA83E57, 0xFF431121);

    public static Hue Amber => new(0xFFB8703F, 0xFF4C2611);
}
