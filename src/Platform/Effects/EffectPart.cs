using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>One thing that an effect shows. How it looks depends on the time alone.</summary>
public abstract class EffectPart
{
    /// <summary>The name of the picture.</summary>
    public string Picture { get; init; } = "";

    /// <summary>The tint.</summary>
    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>Hands over what it shows at a time, in units around the effect's middle, y down.</summary>
    internal abstract void Draw(IEffectGround ground, float time, float length, bool isLooped);
}
