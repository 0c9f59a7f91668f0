/*
 * Turns an amount into a name that lists chips from the bottom up, and draws such a name. NameOf
 * works without the drawing half; SizeOf and Draw read the colour characters back and share
 * HeightOf, so size and drawing agree. Draw goes from the lowest chip to the top one, because each
 * chip covers most of the one below.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>
/// Chips on the felt, seen at a slant: "stack_" and the colour of each chip from the bottom, 0 to 9, or c for the club's.
/// </summary>
public sealed class ChipStack : IPictureFamily
{
    private const string Start = "stack_";
    /// <summary>
    /// Limits NameOf only: SizeOf and Draw take longer names, and Collages uses stacks of up to
    /// eight.
    /// </summary>
    private const int Highest = 6;
    /// <summary>
    /// Half the width and half the height of a chip's oval face, and the height of its side.
    /// </summary>
    private const float Wide = 15, High = 8.5f, Thick = 4.6f;

    // No two chips lie quite over each other.
    private static readonly float[] Shifts = [0, 0.9f, -0.7f, 0.5f, -0.4f, 0.8f, -0.9f, 0.3f];

    /// <summary>The picture of an amount: the largest chips at the bottom, and never more than six.</summary>
    public static string NameOf(long amount, bool isClub = false)
    {
        Span<char> chips = stackalloc char[Highest];
        var count = 0;
        // Takes the largest value that still fits, again and again: 1,130 gives "stack_5321". What
        // is left after six chips is dropped, so 999 gives "stack_433332" with 74 unshown, and
        // zero or less gives an empty name.
        for (var i = ChipColors.Values.Count - 1; i >= 0; i--)
        {
            for (; amount >= ChipColors.Values[i] && count < Highest; amount -= ChipColors.Values[i])
            {
                chips[count++] = isClub ? 'c' : (char)('0' + i);
            }
        }

        return count == 0 ? "" : $"{Start}{chips[..count]}";
    }

    public SKSize? SizeOf(string name) =>
        name.StartsWith(Start, StringComparison.Ordinal) && name.Length > Start.Length && name.AsSpan(Start.Length).IndexOfAnyExcept("0123456789c") < 0
            ? new SKSize(38, HeightOf(name.Length - Start.Length))
            : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        var chips = name.AsSpan(Start.Length);
        var height = HeightOf(chips.Length);
        canvas.Scale(size.Width / 38, size.Height / height);
        // Keeps 3 units free at the bottom, into which the shadow reaches by 2.5.
        height -= 3;
        canvas.DrawOval(19, height - High + 1.5f, 17, 9.5f, pen.Fill(SKColors.Black.WithAlpha(90)));
        for (var i = 0; i < chips.Length; i++)
        {
            var colors = chips[i] == 'c' ? ChipColors.Club : ChipColors.All[chips[i] - '0'];
            DrawChip(canvas, pen, colors, 17 + Shifts[i % Shifts.Length], height - High - (Thick * (i + 1)), i == chips.Length - 1);
        }
    }

    /// <summary>
    /// One oval, the sides of the chips, and 5 units of margin, 2 above and 3 below.
    /// </summary>
    private static float HeightOf(int count) => (High * 2) + (Thick * count) + 5;

    private static void DrawChip(SKCanvas canvas, Pen pen, ChipColors colors, float x, float y, bool isTop)
    {
        using (var edge = SKPath.ParseSvgPathData($"M{x - Wide} {y}v{Thick}a{Wide} {High} 0 0 0 {Wide * 2} 0v{-Thick}Z"))
        {
            canvas.DrawPath(edge, pen.Fill(colors.Edge));
        }

        foreach (var (from, width) in stackalloc[] { (-10.2f, 4f), (-2f, 4.4f), (6.6f, 4f) })
        {
            // The notch follows the curve of the rim at both its ends; its straight upper line
            // lies inside the oval and is covered by the face drawn next.
            var (left, right) = (Rim(from), Rim(from + width));
            using var notch = SKPath.ParseSvgPathData($"M{x + from} {y + left}l{width} {right - left}v{Thick}l{-width} {left - right}Z");
            canvas.DrawPath(notch, pen.Fill(colors.Notch.WithAlpha(235)));
        }

        canvas.DrawOval(x, y, Wide, High, pen.Fill(colors.Face));
        if (!isTop)
        {
            return;
        }

        using (var dashes = SKPathEffect.CreateDash([5.2f, 4.6f], 0))
        {
            var ring = pen.Stroke(colors.Notch, 3);
            ring.PathEffect = dashes;
            canvas.DrawOval(x, y, Wide - 2, High - 1.2f, ring);
            // Takes the effect off the paint before it is disposed, so that no later stroke with
            // this paint uses it.
            ring.PathEffect = null;
        }

        canvas.DrawOval(x, y, Wide - 5, High - 3, pen.Fill(colors.Face));
        canvas.DrawOval(x, y, Wide - 5, High - 3, pen.Stroke(colors.Edge, 1));
        canvas.DrawOval(x, y - 0.2f, Wide - 0.4f, High - 0.4f, pen.Stroke(SKColors.White.WithAlpha(90), 0.8f));
    }

    /// <summary>
    /// How far the rim lies below the middle of the oval at x: 8.5 at 0, 6.8 at 9 and 0 at 15. The
    /// maximum keeps an x beyond the rim from giving NaN.
    /// </summary>
    private static float Rim(float x) => MathF.Sqrt(Math.Max(0, 1 - (x * x / Wide / Wide))) * High;
}
