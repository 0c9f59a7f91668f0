/*
 * Draws a team's crest from nothing but its name, so the same name gives the same picture. NameOf
 * trims the team and puts the prefix before it; SizeOf answers for names with that prefix, and
 * Draw cuts it off again to choose colours, pattern and initial from what is left.
 */
using System.Globalization;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The crests of teams: colours, pattern and letter follow from the team's name.</summary>
public sealed class Crests(Resources resources) : IPictureFamily
{
    private const string Start = "crest_", Shield = "M24 2L43 7V24C43 35 35 42 24 47C13 42 5 35 5 24V7Z";

    private static readonly TextStyle Type = new() { Font = "Inter Display", Size = 23, Weight = 800 };

    private static readonly (uint Light, uint Dark)[] Colors =
    [
        (0xFFD6454F, 0xFF8E2230), (0xFF3B8FD6, 0xFF1C4F83), (0xFF2FA56C, 0xFF15603E), (0xFFE89A2E, 0xFF9A5A12),
        (0xFF8459D6, 0xFF4C2F8E), (0xFF17AFA6, 0xFF0A6662), (0xFFDD5F92, 0xFF8F2F58), (0xFF62788D, 0xFF2C3C4C),
    ];

    // Stripes, sash, quarters, chevron and band.
    private static readonly string[] Patterns =
        ["M13 0H20V48H13ZM28 0H35V48H28Z", "M0 34L48 2V18L0 50Z", "M0 0H24V24H48V48H24V24H0Z", "M0 6L24 22L48 6V20L24 36L0 20Z", "M0 15H48V32H0Z"];

    public bool HasTexts => true;

    /// <summary>The picture of a team.</summary>
    public static string NameOf(string team) => Start + team.Trim();

    public SKSize? SizeOf(string name) => name.StartsWith(Start, StringComparison.Ordinal) ? new SKSize(48, 48) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        var team = name[Start.Length..];
        // The sum of the character codes chooses both colours and pattern: "AB" gives 65 + 66 =
        // 131, so 131 % 8 = 3 takes the fourth colour pair and 131 % 5 = 1 the sash. A change to
        // the length of either table can give existing teams another crest.
        var number = team.Aggregate(0, (sum, letter) => sum + letter);
        var (light, dark) = Colors[number % Colors.Length];
        using var pen = new Pen();
        using var shield = SKPath.ParseSvgPathData(Shield);
        using var pattern = SKPath.ParseSvgPathData(Patterns[number % Patterns.Length]);
        canvas.Scale(size.Width / 48, size.Height / 48);
        canvas.Save();
        canvas.ClipPath(shield, antialias: true);
        canvas.DrawPaint(pen.Fill(new SKColor(light)));
        canvas.DrawPath(pattern, pen.Fill(new SKColor(dark)));
        canvas.DrawRect(24, 0, 24, 48, pen.Fill(new SKColor(0x2408121C)));
        canvas.Restore();
        canvas.DrawPath(shield, pen.Stroke(BrandMark.Cream, 2.2f));
        // A whole text element is taken, so that a letter with a combining accent or a surrogate
        // pair is not cut.
        using var initial = new TextLine(resources.Fonts, StringInfo.GetNextTextElement(team).ToUpperInvariant(), Type);
        initial.Draw(canvas, 24, 23.2f, pen.Fill(new SKColor(0xFFFFFDF8)));
    }
}
