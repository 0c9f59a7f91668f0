/*
 * Compares drawn pixels to check that boxes are sharp, blend evenly and look the same whether they
 * are drawn directly or copied from a kept picture. Some tests draw a template on a headless
 * screen with the real styles, others use BoxImage, BoxArtist and BoxImages directly. The cache of
 * kept pictures works in rounds of Begin, Get and Clean, and its test follows that order.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Widgets;

public sealed class BoxTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    [InlineData(1920, 1080)]
    [InlineData(1707, 960)]
    [InlineData(2560, 1440)]
    public void Edges_are_sharp_at_every_scale(int width, int height)
    {
        var resources = RealContent.Load();
        // The odd size puts edges between pixels unless they are aligned: on a screen 1280 wide
        // the left one would be at 640 + 7 - 50.5 = 596.5.
        resources.Templates.Add("x.xml", """<Template name="X"><Box at="center 7 3" size="101 33" style="entry-hover"/></Template>""");
        using var screen = new HeadlessScreen(resources, width, height);
        screen.Stage.Instantiate("X");
        screen.Run(1);
        using var picture = SKBitmap.FromImage(screen.Draw());
        // The row and the column through the middle of the picture both cross the box, which is
        // moved by less than half its size.
        var row = Enumerable.Range(0, width).Select(x => picture.GetPixel(x, height / 2)).Distinct();
        var column = Enumerable.Range(0, height).Select(y => picture.GetPixel(width / 2, y)).Distinct();
        // The two colours are the background and the box. A blurred edge would add a third.
        Assert.Equal(2, row.Union(column).Count());
    }

    [Fact]
    public void On_the_way_between_two_looks_nothing_gets_darker_than_both()
    {
        var resources = RealContent.Load();
        resources.Templates.Types.Add(typeof(BoxTests).Assembly);
        resources.Templates.Add("x.xml", """<Template name="X"><HalfWay at="center -100 0" size="80 40"/><Box at="center 100 0" size="80 40" style="icon-key"/></Template>""");
        using var screen = new HeadlessScreen(resources);
        screen.Stage.Instantiate("X");
        screen.Run(1);
        using var picture = SKBitmap.FromImage(screen.Draw());
        // The boxes are 40 high around y = 360, so these rows also take in ten above and below,
        // where a shadow could differ.
        for (var y = 330; y < 390; y++)
        {
            // Both boxes have the same size and height on the screen, and their middles are at 640
            // - 100 and 640 + 100, so the two pixels correspond.
            var (way, end) = (picture.GetPixel(540, y), picture.GetPixel(740, y));
            Assert.InRange(Math.Abs(way.Red - end.Red) + Math.Abs(way.Green - end.Green) + Math.Abs(way.Blue - end.Blue), 0, 3);
        }
    }

    [Theory]
    [InlineData("popup", 1, 880, 600)]
    [InlineData("well", 1.5f, 1223, 564)]
    [InlineData("quiet", 2, 501, 80)]
    [InlineData("pill", 1, 700, 20)]
    [InlineData("row-brass", 1, 800, 58)]
    public void A_wide_box_that_is_copied_from_slices_shows_no_seams(string name, float scale, int width, int height)
    {
        var style = RealContent.Load().Styles.Get<BoxStyle>(name);
        // Builds the picture that is copied from slices, while the artist below draws the same box
        // in one piece as the measure.
        using var kept = new BoxImage(style, scale, width, height);
        using var sliced = SKBitmap.FromImage(kept.Image);
        using var whole = new SKBitmap(sliced.Info);
        using var canvas = new SKCanvas(whole);
        // The picture has a margin around the box for its shadows, so the box drawn directly must
        // start at the same offset.
        using var artist = new BoxArtist(style, scale, SKRect.Create(kept.Margin, kept.Margin, width, height));
        canvas.Clear();
        // Shadows come first because the surface has to cover them.
        artist.DrawShadows(canvas);
        artist.DrawSurface(canvas);

        // The grain may differ, and a few pixels on the curve of a corner: a seam would be as high as the box.
        Assert.InRange(sliced.Bytes.Zip(whole.Bytes).Count(pair => Math.Abs(pair.First - pair.Second) > 2), 0, height - 1);
    }

    [Fact]
    public void A_large_box_that_has_grown_is_as_sharp_as_one_that_never_moved()
    {
        // Shows a box growing over eight frames and returns the last picture. From 0.1 the scales
        // are 0.1, 0.4, 0.7 and then 1, and from 1 they do not change.
        byte[] After(float firstScale)
        {
            var resources = RealContent.Load();
            resources.Templates.Add("x.xml", """<Template name="X" widget="Box" size="880 600" style="popup"/>""");
            using var screen = new HeadlessScreen(resources);
            var box = screen.Stage.Instantiate("X");
            for (var frame = 0; frame < 8; frame++)
            {
                box.Scale = new(Math.Min(1, firstScale + (frame * 0.3f)));
                screen.Run();
                // Every step is drawn, so that pictures kept for a smaller scale have a chance to
                // be reused wrongly later.
                screen.Draw().Dispose();
            }

            using var picture = SKBitmap.FromImage(screen.Draw());
            return picture.Bytes;
        }

        // The bytes must be equal without any allowance, so even slight blur from a stretched
        // picture fails.
        Assert.True(After(0.1f).AsSpan().SequenceEqual(After(1)));
    }

    [Fact]
    public void Kept_pictures_go_when_they_are_no_longer_shown()
    {
        var styles = RealContent.Load().Styles;
        using var images = new BoxImages();
        images.Begin(0);
        images.Get(styles.Get<BoxStyle>("go"), 1, 100, 44);
        images.Get(styles.Get<BoxStyle>("main"), 1, 100, 44);
        // The same style, scale and size give the same object, so the count below stays at two.
        Assert.Same(images.Get(styles.Get<BoxStyle>("go"), 1, 100, 44), images.Get(styles.Get<BoxStyle>("go"), 1, 100, 44));
        images.Clean();
        Assert.Equal(2, images.Count);

        // After a long rest the frame that is drawn first keeps what it shows.
        images.Begin(600);
        // Asking for "go" before cleaning marks it as shown in this frame. "main" is not asked for
        // again and goes.
        images.Get(styles.Get<BoxStyle>("go"), 1, 100, 44);
        images.Clean();
        Assert.Equal(1, images.Count);
    }
}

/// <summary>
/// Draws a box halfway between two looks that hardly differ, so the result has to match the plain
/// style. Two layers at half strength would not do: together they cover 0.5 + 0.5 * 0.5 = 0.75 of
/// what lies behind.
/// </summary>
internal sealed class HalfWay : Widget
{
    protected internal override void Draw(Painter painter)
    {
        var look = painter.Resources.Styles.Get<BoxStyle>("icon-key");
        painter.Box(Bounds, look, look with { Light = 1.001f }, 0.5f);
    }
}
