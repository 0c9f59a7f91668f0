using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The cloth of the felt: crossed threads five units apart, turned by 35 degrees.</summary>
internal static class Weave
{
    // As the slope is 7 : 10, the pattern repeats after a square of 5 x the root of 149, drawn once and laid side by side.
    public static void Draw(SKCanvas canvas, Pen pen, SKRect box)
    {
        const int Threads = 10, Slope = 7;
        const float Period = 61.03f;
        var scale = canvas.TotalMatrix.ScaleX;
        var pixels = Math.Max(1, (int)MathF.Round(Period * scale));
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(pixels / Period);
        using var threads = new SKPathBuilder();
        for (var i = -Slope; i <= Threads + Slope; i++)
        {
            var at = i * Period / Threads;
            threads.MoveTo(0, at - (Period * Slope / Threads));
            threads.LineTo(Period, at);
            threads.MoveTo(at, 0);
            threads.LineTo(at - (Period * Slope / Threads), Period);
        }

        using var path = threads.Detach();
        surface.Canvas.DrawPath(path, pen.Stroke(SKColors.Black.WithAlpha(26), 1));
        using var tile = surface.Snapshot();
        canvas.DrawRect(box, pen.Fill(tile.ToShader(
            SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Nearest), SKMatrix.CreateScale(1 / scale, 1 / scale))));
    }
}
