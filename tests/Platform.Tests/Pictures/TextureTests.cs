/*
 * Checks how downloaded bytes become a Texture, and how TextureView and FlipBook show pictures on
 * a headless screen. The drawing test changes one property at a time and lets Colors run a frame,
 * draw it and read two pixels. Plain stands for the game's own pictures and paints lime, while
 * encoded textures are red and blue, so a colour tells which source was drawn.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Pictures;

public sealed class TextureTests : IDisposable
{
    private readonly HeadlessScreen _screen = new();

    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    [InlineData(SKEncodedImageFormat.Webp)]
    public async Task A_downloaded_picture_is_read_and_made_smaller(SKEncodedImageFormat format)
    {
        // The longer side falls from 400 to 100, a quarter, and the other follows from 200 to 50,
        // so the proportions are kept.
        var texture = await Texture.DecodeAsync(Encode(400, 200, format), longestSide: 100);

        Assert.Equal((100, 50), (texture!.Width, texture.Height));
    }

    [Fact]
    public void Only_pictures_of_a_sane_size_are_read()
    {
        Assert.Equal(2, Texture.Decode(Bmp(2, 2))!.Width);
        // Only the header claims 30,000 by 30,000; the file has 16 bytes of pixels. The refusal
        // has to be a null, as for bytes that are no picture and for no bytes at all, and not an
        // exception.
        Assert.Null(Texture.Decode(Bmp(30_000, 30_000)));
        Assert.Null(Texture.Decode("<html>not found</html>"u8.ToArray()));
        Assert.Null(Texture.Decode([]));
    }

    [Fact]
    public void The_default_stands_in_until_there_is_a_texture()
    {
        _screen.Stage.Resources.Pictures.Add(new Plain());
        var view = _screen.Stage.Root.AddChild("view").Add<TextureView>();
        view.Size = new Vector2(100);
        view.Default = "plain";
        Assert.Equal([SKColors.Lime, SKColors.Lime], Colors());

        // At 300 by 100 in a square widget of 100, the texture keeps its scale and loses its
        // sides: columns 100 to 199 remain, which are red. Were it squeezed to fit, the corner
        // would be blue.
        var texture = Texture.Decode(Encode(300, 100, SKEncodedImageFormat.Png));
        view.Texture = texture;
        Assert.Equal([SKColors.Red, SKColors.Red], Colors());
        Assert.Same(texture, view.Texture);

        // The corner point lies about 68 from the middle (48 across and 48 up), outside a circle
        // of radius 50, so the black background shows there.
        view.IsRound = true;
        Assert.Equal([SKColors.Red, SKColors.Black], Colors());

        view.Texture = null;
        Assert.Equal([SKColors.Lime, SKColors.Lime], Colors());
    }

    [Fact]
    public void A_flip_book_shows_twenty_pictures_a_second_and_begins_again()
    {
        _screen.Stage.Resources.Pictures.Add(new Plain());
        var book = _screen.Stage.Root.AddChild("book").Add<FlipBook>();
        book.Prefix = "page";
        var seen = new List<string>();
        // Sixty frames should bring about twenty changes, one in three frames. Only a name that
        // differs from the last one is noted, and the range allows for one picture more or less at
        // the ends.
        for (var i = 0; i < 60; i++)
        {
            _screen.Run();
            if (seen.Count == 0 || seen[^1] != book.Name)
            {
                seen.Add(book.Name);
            }
        }

        Assert.InRange(seen.Count, 19, 21);
        Assert.Equal(["page1", "page2", "page3", "page1"], seen[..4]);
    }

    public void Dispose() => _screen.Dispose();

    /// <summary>The colours of the middle and of a corner of the widget.</summary>
    private SKColor[] Colors()
    {
        // A frame has to pass first so that the changes are taken up. The widget of 100 sits
        // around (640, 360), so its corner is at (590, 310) and the second point lies 2 inside it.
        _screen.Run();
        using var image = _screen.Draw();
        using var pixels = SKBitmap.FromImage(image);
        return [pixels.GetPixel(640, 360), pixels.GetPixel(592, 312)];
    }

    /// <summary>Red in the middle third, blue beside it.</summary>
    private static byte[] Encode(int width, int height, SKEncodedImageFormat format)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Blue);
        bitmap.Erase(SKColors.Red, new SKRectI(width / 3, 0, width * 2 / 3, height));
        using var data = bitmap.Encode(format, 90);
        return data.ToArray();
    }

    private static byte[] Bmp(int width, int height)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("BM"u8);
        // The 13 numbers of 4 bytes follow the two letters and make up the 54 bytes of a BMP
        // header: file size, offset of the pixels, header length, width, height, then one plane
        // and 24 bits packed into one number.
        foreach (var value in new[] { 54 + 16, 0, 54, 40, width, height, 1 | (24 << 16), 0, 16, 0, 0, 0, 0 })
        {
            writer.Write(value);
        }

        // Enough for 2 by 2 pixels: a row takes 6 bytes, filled up to 8, and there are two rows.
        writer.Write(new byte[16]);
        return file.ToArray();
    }

    private sealed class Plain : IPictureFamily
    {
        /// <summary>
        /// There is no "page4", and this is what makes a flip book with the prefix "page" go back
        /// to "page1".
        /// </summary>
        public SKSize? SizeOf(string name) => name is "plain" or "page1" or "page2" or "page3" ? new SKSize(10, 10) : null;

        public void Draw(SKCanvas canvas, string name, SKSize size) => canvas.Clear(SKColors.Lime);
    }
}
