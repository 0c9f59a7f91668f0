/*
 * Arranges one to five stacks on an area of 96 by 96, the last digit of the name choosing the row
 * of Piles. The stacks are drawn by a ChipStack of its own at their natural size, and the canvas
 * does the scaling.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>Stacks of chips won as a prize: "prize_chips1", a single one, to "prize_chips4".</summary>
internal sealed class ChipPile : IPictureFamily
{
    private const string Start = "prize_chips";

    // Name, left, bottom and size of each stack, the ones at the back first.
    private static readonly (string Name, float X, float Y, float Size)[][] Piles =
    [
        [("stack_5555", 24, 78, 1.3f)],
        [("stack_66666", 6, 70, 1.2f), ("stack_555", 44, 82, 1.2f)],
        [("stack_666666", 26, 58, 1.1f), ("stack_5555", 4, 80, 1.1f), ("stack_777", 50, 84, 1.1f)],
        [("stack_888888", 6, 58, 1.05f), ("stack_777777", 48, 58, 1.05f), ("stack_55555", 2, 84, 1.05f), ("stack_6666", 28, 90, 1.05f), ("stack_444", 56, 82, 1.05f)],
    ];

    private readonly ChipStack _stacks = new();

    public SKSize? SizeOf(string name) =>
        name.Length == Start.Length + 1 && name.StartsWith(Start, StringComparison.Ordinal) && name[^1] is >= '1' and <= '4' ? new SKSize(96, 96) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        canvas.Scale(size.Width / 96, size.Height / 96);
        foreach (var (stack, x, y, scale) in Piles[name[^1] - '1'])
        {
            var own = _stacks.SizeOf(stack)!.Value;
            canvas.Save();
            // Y is the bottom of a stack, while drawing starts at its top. Four chips are 40.4
            // high, at scale 1.3 about 52.5, so a bottom of 78 puts the top near 25.5.
            canvas.Translate(x, y - (own.Height * scale));
            canvas.Scale(scale);
            _stacks.Draw(canvas, stack, own);
            canvas.Restore();
        }
    }
}
