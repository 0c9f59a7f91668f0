using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The outline of a table on a screen of 1280 x 720, its middle and half size, and what is printed on its felt.</summary>
internal sealed record TableShape(float X, float Y, float HalfWidth, float HalfHeight, Func<float, string> Outline, bool HasLine = false, float? LogoY = null, string Print = "")
{
    /// <summary>The tables by the end of their picture's name.</summary>
    public static readonly IReadOnlyDictionary<string, TableShape> All = new Dictionary<string, TableShape>
    {
        [""] = Oval(332, 530, 246, 0.74f) with { HasLine = true, LogoY = 444 },
        ["_ofc"] = Oval(346, 624, 286, 0.88f) with { LogoY = 244 },
        ["_blackjack"] = new(640, 300, 524, 250, HalfMoon, Print: "M400 228Q640 256 880 228M400 270Q640 298 880 270"),
    };

    /// <summary>The outline, so many units further inside.</summary>
    public SKPath Inside(float distance) => SKPath.ParseSvgPathData(Outline(distance));

    // Four curves through the middles of the sides; the handles say how square it is, an ellipse has 55 %.
    private static TableShape Oval(float middle, float halfWidth, float halfHeight, float handle) => new(640, middle, halfWidth, halfHeight, distance =>
    {
        var (w, h) = (halfWidth - distance, halfHeight - distance);
        var (left, right, top, bottom) = (640 - w, 640 + w, middle - h, middle + h);
        var (x, y) = (handle * w, handle * h);
        return $"M640 {top}C{640 + x} {top} {right} {middle - y} {right} {middle}C{right} {middle + y} {640 + x} {bottom} 640 {bottom}"
            + $"C{640 - x} {bottom} {left} {middle + y} {left} {middle}C{left} {middle - y} {640 - x} {top} 640 {top}Z";
    });

    private static string HalfMoon(float distance)
    {
        var (left, right, top, bottom) = (116 + distance, 1164 - distance, 76 + distance, 588 - distance);
        var corner = Math.Max(12, 44 - distance);
        var side = top + 300 - (distance * 0.4f);
        return $"M{left + corner} {top}H{right - corner}Q{right} {top} {right} {top + corner}C{right} {side} {980 - (distance * 0.3f)} {bottom} 640 {bottom}"
            + $"C{300 + (distance * 0.3f)} {bottom} {left} {side} {left} {top + corner}Q{left} {top} {left + corner} {top}Z";
    }
}
