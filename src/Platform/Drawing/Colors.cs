using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>Small helps with colours.</summary>
internal static class Colors
{
    /// <summary>The colour in another light: 1 leaves it, more is brighter.</summary>
    public static SKColor Lit(this SKColor color, float light)
    {
        byte Part(byte part) => (byte)Math.Clamp((part * light) + 0.5f, 0, 255);
        return light == 1 ? color : new SKColor(Part(color.Red), Part(color.Green), Part(color.Blue), color.Alpha);
    }

    /// <summary>The colour on the way to another one.</summary>
    public static SKColor Toward(this SKColor from, SKColor to, float part)
    {
        byte Mix(byte a, byte b) => (byte)Math.Clamp(float.Lerp(a, b, part) + 0.5f, 0, 255);
        return part <= 0 ? from : part >= 1 ? to : new SKColor(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue), Mix(from.Alpha, to.Alpha));
    }
}
