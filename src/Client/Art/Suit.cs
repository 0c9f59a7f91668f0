/*
 * Draws a suit of cards from a vector path in a box of 100 by 100. The paths are parsed once and
 * shared by the records of both lists, so nobody who gets a Shape may change or dispose it. Static
 * fields are set in the order they stand in: colours and paths must stay above the lists, or the
 * records would be made with null shapes and empty colours.
 */
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>A suit of the deck: its shape in a box of 100, and its colour, plain and darker.</summary>
internal sealed record Suit(char Letter, SKPath Shape, SKColor Ink, SKColor Shade)
{
    private static readonly SKColor Black = new(0xFF1C2733), BlackShade = new(0xFF0A1119);
    private static readonly SKColor Red = new(0xFFD62F3F), RedShade = new(0xFFA81829);

    private static readonly SKPath Club = SKPath.ParseSvgPathData("M50 6C62 6 71 15 71 27C71 32 69 37 66 41C68 40 71 40 73 40C85 40 94 49 94 61C94 73 85 82 73 82C65 82 58 78 54 71C55 82 59 90 67 95L33 95C41 90 45 82 46 71C42 78 35 82 27 82C15 82 6 73 6 61C6 49 15 40 27 40C29 40 32 40 34 41C31 37 29 32 29 27C29 15 38 6 50 6Z");
    private static readonly SKPath Heart = SKPath.ParseSvgPathData("M50 91C23 69 7 50 7 31C7 17 17 8 29 8C38 8 46 13 50 22C54 13 62 8 71 8C83 8 93 17 93 31C93 50 77 69 50 91Z");
    private static readonly SKPath Diamond = SKPath.ParseSvgPathData("M50 4C59 21 72 37 87 50C72 63 59 79 50 96C41 79 28 63 13 50C28 37 41 21 50 4Z");
    private static readonly SKPath Spade = SKPath.ParseSvgPathData("M50 5C58 23 92 39 92 62C92 75 82 83 72 83C64 83 57 79 54 71C55 82 59 90 67 95L33 95C41 90 45 82 46 71C43 79 36 83 28 83C18 83 8 75 8 62C8 39 42 23 50 5Z");

    /// <summary>The four suits in their two colours.</summary>
    public static readonly IReadOnlyList<Suit> TwoColors =
    [
        new('c', Club, Black, BlackShade), new('h', Heart, Red, RedShade), new('d', Diamond, Red, RedShade), new('s', Spade, Black, BlackShade),
    ];

    /// <summary>The suits that change their colour in a deck of four colours.</summary>
    public static readonly IReadOnlyList<Suit> FourColors =
    [
        new('c', Club, new(0xFF178A4C), new(0xFF0C6434)), new('d', Diamond, new(0xFF1F70D1), new(0xFF124F9C)),
    ];

    /// <summary>
    /// The point x, y is the upper left corner of the box and size its side: at size 20 the scale
    /// is 0.2, and the box's middle lands at x + 10, y + 10. A stroke's width is scaled too. The
    /// colour is the paint's, not Ink or Shade.
    /// </summary>
    public void Draw(SKCanvas canvas, float x, float y, float size, SKPaint paint)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 100);
        canvas.DrawPath(Shape, paint);
        canvas.Restore();
    }
}
