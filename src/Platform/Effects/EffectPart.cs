using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>One thing that an effect shows. How it looks depends on the time alone.</summary>
public abstract class EffectPart
{
    /// <summary>The name of the picture.</summary>
    public string Picture { get; init; } = "";

    /// <summary>The tint.</summary>
    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>Draws it as it is at a time, in units around the effect's middle, y down.</summary>
    internal abstract void Draw(Painter painter, float time, float length, bool isLooped);
}
