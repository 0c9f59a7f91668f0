/*
 * Checks how pictures are filled, tinted, mirrored and fitted, and how seldom they have to be
 * painted anew. Halves paints a picture that is red on the left and blue on the right, so a
 * sampled pixel tells which side it came from. Add places such a picture in the middle of the
 * screen, and ColorsAt draws the stage and reads pixels around that middle. The later tests watch
 * the cache's DrawnCount and Bytes, which tell real painting from reuse of a kept picture.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Pictures;

public sealed class PictureTests : IDisposable
{
    private readonly HeadlessScreen _screen = new();

    public PictureTests() => _screen.Stage.Resources.Pictures.Add(new Halves());

    private Picture Add(float size = 100)
    {
        var picture = _screen.Stage.Root.AddChild("picture").Add<Picture>();
        picture.Name = "halves";
        picture.Size = new Vector2(size);
        return picture;
    }

    /// <summary>
    /// Points are offsets from the middle of the 1280 by 720 image, with y downwards as in pixels,
    /// unlike positions on the stage. The short run lets changes take effect before drawing.
    /// </summary>
    private SKColor[] ColorsAt(params (int X, int Y)[] points)
    {
        _screen.Run(0.1);
        using var image = _screen.Draw();
        using var pixels = SKBitmap.FromImage(image);
        return [.. points.Select(point => pixels.GetPixel(640 + point.X, 360 + point.Y))];
    }

    /// <summary>
    /// The letters stand for upper left, upper right, lower left and lower right. A bar fills from
    /// the left, a column from the bottom and a ring clockwise from the top. Fills above 1 count as
    /// full; those below 0 and NaN count as empty.
    /// </summary>
    [Theory]
    [InlineData(FillShape.Bar, 0.25f, "X...")]
    [InlineData(FillShape.Column, 0.5f, "..XX")]
    [InlineData(FillShape.Ring, 0.25f, ".X..")]
    [InlineData(FillShape.Ring, 0.5f, ".X.X")]
    [InlineData(FillShape.Ring, 1f, "XXXX")]
    [InlineData(FillShape.Ring, 7f, "XXXX")]
    [InlineData(FillShape.Bar, -1f, "....")]
    [InlineData(FillShape.Bar, float.NaN, "....")]
    public void Only_the_filled_part_shows(FillShape shape, float fill, string shown)
    {
        var picture = Add();
        picture.FillShape = shape;
        picture.Fill = fill;

        // The first corner lies further out, so that a quarter of a bar reaches it and no other.
        var colors = ColorsAt((-40, -20), (20, -20), (-20, 20), (20, 20));

        Assert.Equal(shown, string.Concat(colors.Select(color => color == SKColors.Black ? '.' : 'X')));
    }

    [Fact]
    public void A_tint_multiplies_and_a_mirror_swaps_the_sides()
    {
        var picture = Add();
        picture.Color = new SKColor(128, 128, 128);
        // Each channel is multiplied: 255 × 128 / 255 leaves 128, and 0 stays 0.
        Assert.Equal([new SKColor(128, 0, 0), new SKColor(0, 0, 128)], ColorsAt((-20, 0), (20, 0)));

        picture.IsMirrored = true;
        picture.Color = SKColors.White;
        Assert.Equal([SKColors.Blue, SKColors.Red], ColorsAt((-20, 0), (20, 0)));
    }

    [Fact]
    public void A_picture_keeps_its_proportions_on_request()
    {
        var picture = Add();
        picture.Size = new Vector2(200, 100);
        Assert.Equal(SKColors.Red, ColorsAt((-80, 0))[0]);

        picture.KeepsProportions = true;
        // The picture is 40 by 40, so in 200 by 100 it shrinks to 100 by 100 and reaches from -50
        // to 50; -80 is now outside.
        Assert.Equal([SKColors.Black, SKColors.Red], ColorsAt((-80, 0), (-40, 0)));

        picture.FitToPicture();
        Assert.Equal(new Vector2(40), picture.Size);
    }

    [Fact]
    public void A_missing_picture_is_reported_once_and_an_empty_name_is_fine()
    {
        var logged = new List<string>();
        _screen.Stage.Log.Written += (_, text) => logged.Add(text);
        // Two drawings ask for the missing name twice, yet one problem is noted and logged.
        Add().Name = "nowhere";
        Add().Name = "";
        _screen.Draw().Dispose();
        _screen.Draw().Dispose();

        Assert.Equal(["there is no picture \"nowhere\""], _screen.Stage.Resources.Problems);
        Assert.Equal(_screen.Stage.Resources.Problems, logged);
    }

    [Fact]
    public void A_picture_at_rest_is_drawn_once_and_a_growing_one_a_few_times()
    {
        var picture = Add();
        var cache = _screen.Stage.Resources.Pictures.Cache;
        for (var i = 0; i < 20; i++)
        {
            _screen.Run();
            _screen.Draw().Dispose();
        }

        Assert.Equal(1, cache.DrawnCount);

        for (var i = 0; i < 60; i++)
        {
            // The scale takes 60 values from 1 to nearly 2. Painting at most six times in all
            // means that a kept picture also serves sizes near its own.
            picture.Object.Scale = new Vector2(1 + (i / 60f));
            _screen.Run();
            _screen.Draw().Dispose();
        }

        Assert.InRange(cache.DrawnCount, 2, 6);
    }

    [Fact]
    public void A_picture_too_large_to_be_kept_is_drawn_once_too()
    {
        Add(90_000);
        // The seam between red and blue must still be in the middle although the picture is far
        // larger than the screen.
        Assert.Equal([SKColors.Red, SKColors.Blue], ColorsAt((-100, 0), (100, 0)));
        _screen.Draw().Dispose();
        Assert.Equal(1, _screen.Stage.Resources.Pictures.Cache.DrawnCount);
    }

    [Fact]
    public void Three_hundred_pictures_at_rest_cost_a_frame_neither_drawing_nor_memory()
    {
        for (var i = 0; i < 300; i++)
        {
            // The sizes 40, 41 and 42 take turns, so 300 pictures need three paintings. They stand
            // in 12 lines of 25.
            Add(40 + (i % 3)).Object.Position = new Vector2((i % 25 * 48) - 600, (i / 25 * 56) - 300);
        }

        _screen.Run(0.1);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        // The first two drawings fill the cache and whatever else is set up on first use, so the
        // third shows the cost of a frame at rest. The surface is made beforehand to keep its own
        // memory out of the count.
        _screen.Stage.Draw(surface.Canvas);
        _screen.Stage.Draw(surface.Canvas);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _screen.Stage.Draw(surface.Canvas);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(3, _screen.Stage.Resources.Pictures.Cache.DrawnCount);
    }

    [Fact]
    public void Kept_pictures_stay_within_their_limit()
    {
        var cache = new PictureCache(limit: 100_000);
        var picture = new NamedPicture("any", new SKSize(50, 50), static (_, _) => { });
        // Fifty different scales are asked for, and the size is checked after each one, so the
        // limit may not be passed even for a moment between calls.
        for (var i = 1; i <= 50; i++)
        {
            Assert.NotNull(cache.Get(picture, new SKSize(50, 50), SKMatrix.CreateScale(1 + (i / 100f), 1)));
            Assert.InRange(cache.Bytes, 1, 100_000);
        }

        // Even at one byte a pixel, 500 by 500 needs 250,000 bytes, more than the whole limit, so
        // the cache gives null instead of keeping it.
        Assert.Null(cache.Get(picture, new SKSize(500, 500), SKMatrix.Identity));
    }

    public void Dispose() => _screen.Dispose();

    /// <summary>Red on the left, blue on the right.</summary>
    private sealed class Halves : IPictureFamily
    {
        public SKSize? SizeOf(string name) => name == "halves" ? new SKSize(40, 40) : null;

        /// <summary>
        /// Drawing starts at 0, 0 and follows the given size, so the seam falls at half the width.
        /// </summary>
        public void Draw(SKCanvas canvas, string name, SKSize size)
        {
            using var paint = new SKPaint { Color = SKColors.Red };
            canvas.DrawRect(0, 0, size.Width / 2, size.Height, paint);
            paint.Color = SKColors.Blue;
            canvas.DrawRect(size.Width / 2, 0, size.Width / 2, size.Height, paint);
        }
    }
}
