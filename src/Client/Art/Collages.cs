/*
 * Composes pictures from lists of pieces, each of them another picture of the store with a middle,
 * a width, a turn and perhaps a rim. The small factory methods at the end build the pieces of All,
 * once, when the class is initialised. Draw then only walks through the list for the name and
 * paints piece over piece, so the order in All decides what hides what. That is how coins and gems
 * come to lie inside the chest, between its lid and its front.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>
/// Pictures that are put together from others. Piles grow with the amount: "pile_chips1" to 6, "pile_gems1" to 6 and
/// "pile_tickets1" to 4. "host" is the owl of the store, standing still.
/// </summary>
internal sealed class Collages(PictureStore store) : IPictureFamily
{
    /// <summary>
    /// Static fields are initialised from top to bottom, and All uses this size and the rims
    /// through Whole, Coin, Gem and Ticket. Below All, the size would still be zero and the rims
    /// null when the pieces are built.
    /// </summary>
    private static readonly SKSize PileSize = new(120, 96), HostSize = new(260, 300);

    // What parts a piece from its like behind it, in the units of its picture.
    private static readonly Rim CoinRim = new("M2 21.2A19.6 19.6 0 1 1 41.2 21.2A19.6 19.6 0 1 1 2 21.2Z", new(0x4D000000), 0);
    private static readonly Rim GemRim = new("M13 7H35L45 19L24 43L3 19Z", new(0xFF0B5676), 2);
    private static readonly Rim TicketRim = new("M1 18.4L41.7 8.2L43.4 15A4 4 0 0 0 45.3 22.8L47 29.6L6.3 39.8L4.6 33A4 4 0 0 0 2.7 25.2Z", new(0xFF9A5D12), 1.4f);

    // The pieces at the back come first.
    private static readonly Dictionary<string, Piece[]> All = new()
    {
        ["pile_chips1"] = [Stack(48, 72, '5', 4, 1.5f), Coin(78, 64, 44)],
        ["pile_chips2"] = [Stack(62, 60, '6', 6, 1.3f), Stack(36, 76, '5', 4, 1.3f), Coin(82, 68, 42)],
        ["pile_chips3"] = [Stack(46, 58, '4', 7, 1.2f), Stack(80, 62, '6', 5, 1.2f), Stack(28, 78, '5', 4, 1.2f), Coin(66, 72, 40)],
        ["pile_chips4"] =
        [
            Stack(60, 54, '9', 8, 1.1f), Stack(30, 62, '4', 6, 1.1f), Stack(90, 62, '6', 6, 1.1f), Stack(20, 82, '1', 3, 1.1f), Stack(100, 82, '2', 3, 1.1f),
            Coin(60, 70, 44), Spark(100, 14, 14),
        ],
        ["pile_chips5"] = [Whole("sack_brown"), Stack(20, 82, '4', 5, 1), Stack(102, 80, '6', 4, 1), Coin(86, 79, 28), Spark(100, 20, 14)],
        ["pile_chips6"] =
        [
            Whole("chest_lid"), Coin(42, 38, 26, '4'), Coin(79, 38, 26, '6', 20), Coin(60, 32, 32), Coin(32, 47, 20, '1'), Coin(88, 47, 20, '2'), Whole("chest_front"),
            Stack(15, 84, '9', 5, 0.9f), Stack(105, 84, '5', 4, 0.9f), Spark(106, 18, 16), Spark(14, 30, 10),
        ],
        ["pile_gems1"] = [Gem(60, 54, 72), Spark(88, 24, 12)],
        ["pile_gems2"] = [Gem(80, 58, 52, 16), Gem(46, 56, 66, -10), Spark(94, 26, 12)],
        ["pile_gems3"] = [Gem(28, 66, 46, -20), Gem(92, 66, 46, 20), Gem(60, 54, 72), Spark(94, 22, 14)],
        ["pile_gems4"] = [Gem(36, 40, 44, -24), Gem(86, 40, 44, 24), Gem(20, 72, 38, -16), Gem(100, 72, 38, 16), Gem(60, 56, 74), Spark(60, 12, 16)],
        ["pile_gems5"] = [Whole("sack_violet"), Gem(22, 74, 38, -18), Gem(96, 72, 42, 16), Spark(100, 22, 14)],
        ["pile_gems6"] =
        [
            Whole("chest_lid"), Gem(40, 38, 32, -20), Gem(81, 38, 32, 20), Gem(60, 32, 44), Whole("chest_front"),
            Gem(16, 77, 30, -16), Gem(104, 76, 32, 16), Spark(106, 18, 16), Spark(14, 30, 10),
        ],
        ["pile_tickets1"] = [Ticket(60, 52, 84, 0)],
        ["pile_tickets2"] = [Ticket(56, 42, 78, -12), Ticket(64, 60, 80, 8)],
        ["pile_tickets3"] = [Ticket(52, 36, 74, -22), Ticket(60, 48, 76, -2), Ticket(66, 64, 78, 16)],
        ["pile_tickets4"] = [Ticket(46, 36, 70, -36), Ticket(56, 40, 72, -16), Ticket(64, 52, 76, 2), Ticket(68, 68, 78, 20), Spark(106, 16, 16)],
        ["host"] = [new("host_wing", 181, 203, 160), new("host_body", 120, 216, 200), new("host_head", 120, 78, 150)],
    };

    /// <summary>
    /// All names but "host" share the size of the piles, so another picture of a different size
    /// needs a case here.
    /// </summary>
    public SKSize? SizeOf(string name) => !All.ContainsKey(name) ? null : name == "host" ? HostSize : PileSize;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        var own = SizeOf(name)!.Value;
        canvas.Scale(size.Width / own.Width, size.Height / own.Height);
        foreach (var piece in All[name])
        {
            // A piece whose picture the store does not find is left out, and the rest is still
            // drawn.
            if (store.Find(piece.Picture) is not { } picture)
            {
                continue;
            }

            canvas.Save();
            canvas.Translate(piece.X, piece.Y);
            canvas.RotateDegrees(piece.Turn);
            canvas.Scale(piece.Width / picture.Size.Width);
            // Read from the last step back: the picture's middle goes to the origin, is scaled to
            // the piece's width, turned, and moved to X and Y. The height follows from the
            // picture's own proportions.
            canvas.Translate(-picture.Size.Width / 2, -picture.Size.Height / 2);
            // The rim is drawn after the transforms, so it turns and scales with its piece, and
            // before the picture, so that only what sticks out remains visible. The coin's disc is
            // as large as the chip but 1.6 further right and 1.2 lower, which leaves a dark
            // crescent.
            if (piece.Rim is { } rim)
            {
                using var path = SKPath.ParseSvgPathData(rim.Outline);
                canvas.DrawPath(path, rim.Width > 0 ? pen.Stroke(rim.Color, rim.Width) : pen.Fill(rim.Color));
            }

            picture.Draw(canvas, picture.Size);
            canvas.Restore();
        }
    }

    // A stack is placed by the middle of its lowest chip.
    private static Piece Stack(float x, float y, char color, int count, float scale) =>
        new("stack_" + new string(color, count), x + (2 * scale), y + ((0.5f - (2.3f * count)) * scale), 38 * scale);

    /// <summary>
    /// The colour is the digit in the names of ChipPictures, so the default is "chip_5". The
    /// default turn tilts a coin slightly to the left.
    /// </summary>
    private static Piece Coin(float x, float y, float width, char color = '5', float turn = -12) => new("chip_" + color, x, y, width, turn, CoinRim);

    private static Piece Gem(float x, float y, float width, float turn = 0) => new("obj_gem", x, y, width, turn, GemRim);

    private static Piece Ticket(float x, float y, float width, float turn) => new("obj_ticket", x, y, width, turn, TicketRim);

    private static Piece Spark(float x, float y, float width) => new("fx_spark", x, y, width);

    /// <summary>
    /// Centred and as wide as the whole pile, so sack, lid and front need no position of their own
    /// and the two parts of the chest meet if their pictures share one frame.
    /// </summary>
    private static Piece Whole(string picture) => new(picture, PileSize.Width / 2, PileSize.Height / 2, PileSize.Width);

    /// <summary>A picture around a middle.</summary>
    private sealed record Piece(string Picture, float X, float Y, float Width, float Turn = 0, Rim? Rim = null);

    /// <summary>A line behind a piece; one without a width is filled.</summary>
    private sealed record Rim(string Outline, SKColor Color, float Width);
}
