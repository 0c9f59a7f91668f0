/*
 * Checks how labels are placed, translated, wrapped, fitted, searched for links and drawn, on a
 * screen that has no window. The tests put labels on the stage of one headless screen, change
 * their properties and read back sizes, positions or drawn pixels. Translated texts go through the
 * resources of that same screen, so a language installed there reaches its labels. xUnit creates
 * the class anew for every test, so neither texts nor templates pass from one test to the next.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Text;

public sealed class LabelTests : IDisposable
{
    private readonly HeadlessScreen _screen = new(new Resources());

    private TextTable Texts => _screen.Stage.Resources.Texts;

    [Fact]
    public void A_label_in_a_corner_grows_away_from_it()
    {
        Texts.Install(new Dictionary<string, string> { ["OK"] = "Join the table" }, "en");
        _screen.Stage.Resources.Templates.Add("x.xml", """
            <Template name="X" size="400 200">
              <Label name="key" text="OK" at="bottom-right 10 20"/>
              <Label name="number" plain="1,200" at="top-left 10 20"/>
            </Template>
            """);
        var built = _screen.Stage.Instantiate("X");
        var (key, number) = (built.Find("key")!, built.Find("number")!);

        Assert.Equal("Join the table", key.Get<Label>()!.Text);
        // The origin is the middle and y points up, so the bottom right corner of the 400 by 200
        // template is (200, -100). Insets of 10 and 20 lead inwards to (190, -80), and from the
        // top left corner to (-190, 80).
        Assert.Equal(new Vector2(190, -80), key.Position);
        Assert.Equal(new Vector2(-190, 80), number.Position);
        var width = number.Widget!.Width;
        // A longer text must widen the label while its position stays, because the position is the
        // anchored corner and not the middle.
        number.Get<Label>()!.Text = "1,200,000";
        Assert.True(number.Widget.Width > width * 1.3f);
        Assert.Equal(new Vector2(-190, 80), number.Position);
    }

    [Fact]
    public void Labels_with_a_key_follow_the_language_even_when_hidden_or_put_aside()
    {
        Texts.Install(new Dictionary<string, string> { ["OK"] = "Join" }, "en");
        // The first label gets no key and must keep its own text. The others have the key and are
        // in turn shown, hidden and taken off the stage while the language changes.
        Label[] labels = [AddLabel(), AddLabel(), AddLabel(), AddLabel()];
        foreach (var label in labels.AsSpan(1))
        {
            label.Key = "OK";
        }

        labels[0].Text = "Mika";
        labels[2].Object.SetActive(false);
        labels[3].Object.SetParent(null);
        Texts.Install(new Dictionary<string, string> { ["OK"] = "테이블에 참가" }, "ko");
        labels[3].Object.SetParent(_screen.Stage.Root);

        Assert.Equal(["Mika", "테이블에 참가", "테이블에 참가", "테이블에 참가"], labels.Select(label => label.Text));
        // The hidden label must also have been measured again, not merely given the new text.
        Assert.Equal(labels[1].Size, labels[2].Size);
    }

    [Fact]
    public void Even_lines_leave_no_word_alone_and_break_none()
    {
        var label = AddLabel();
        // Wrapping at 200 gives the width and height to compare with. Even lines may make the
        // label narrower, by a fifth at least, but may not add a line.
        label.Wrap = 200;
        label.Text = "The page is open in your browser now";
        var (wide, height) = (label.Width, label.Height);
        label.IsEven = true;
        Assert.Equal(height, label.Height);
        Assert.InRange(label.Width, wide / 2, wide * 0.8f);

        label.Text = "Unextraordinarinesses, or";
        // The room is 8 less than the text needs, so the short last word has to move down. Evening
        // out the two lines by width alone would cut through the long word and leave a label far
        // narrower than 100.
        label.Wrap = label.Width - 8;
        Assert.True(label.Width > 100, "a word was broken");
    }

    [Theory]
    [InlineData(200, 20, TextFit.Ellipsis, false, 14)]
    [InlineData(60, 20, TextFit.Ellipsis, true, 14)]
    [InlineData(60, 40, TextFit.Ellipsis, false, 14)]
    [InlineData(85, 20, TextFit.Shrink, false, 12.6f)]
    [InlineData(40, 20, TextFit.Shrink, true, 11.2f)]
    public void A_given_size_is_kept(float width, float height, TextFit fit, bool isCut, float size)
    {
        var label = AddLabel();
        label.Style = new TextStyle { Size = 14, Line = 20 };
        label.Fit = fit;
        label.Text = "Join the table";
        label.Size = new Vector2(width, height);

        Assert.Equal(isCut, label.IsCut);
        Assert.Equal(new Vector2(width, height), label.Size);
        var drawn = DrawnArea();
        // The lower bound makes the test fail when nothing is drawn, as an empty area would
        // satisfy the upper one.
        Assert.True(drawn.Width <= width && drawn.Width > width * 0.3f, $"{drawn} in {width}");
        Assert.Equal(size, label.DrawnStyle!.Size, 0.01f);
    }

    [Fact]
    public void A_link_is_found_at_its_own_letters_alone()
    {
        var label = AddLabel();
        label.Text = "first\nsee [url=https://x.y]rules[/url] now";
        label.Object.Position = new Vector2(100, 50);
        // A quarter of the height below the middle is the centre of the second line. That line is
        // the longer one, so its ends lie at the edges of the label: "see" on the left, "now" on
        // the right and the link in the middle.
        var (left, right, lower) = (label.Object.X - (label.Width / 2), label.Object.X + (label.Width / 2), label.Object.Y - (label.Height / 4));

        Assert.Equal("https://x.y", label.LinkAt(new Vector2(100, lower)));
        // Half the height further up is the centre of the first line, at the same x as the link.
        Assert.Null(label.LinkAt(new Vector2(100, lower + (label.Height / 2))));
        Assert.Null(label.LinkAt(new Vector2(left + 3, lower)));
        Assert.Null(label.LinkAt(new Vector2(right - 3, lower)));
    }

    [Fact]
    public void Standing_labels_allocate_nothing()
    {
        for (var i = 0; i < 20; i++)
        {
            AddLabel().Text = $"[FF0000]Pot[-] {i}";
        }

        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        // What is made on first use has to exist before counting starts, so one round of frames
        // and one drawing come first. The surface is created early for the same reason.
        _screen.Run(0.1);
        _screen.Stage.Draw(surface.Canvas);
        // This counter covers the current thread alone, so work on other threads does not disturb
        // the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        _screen.Stage.Frame();
        _screen.Stage.Draw(surface.Canvas);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    public void Dispose() => _screen.Dispose();

    private Label AddLabel() => _screen.Stage.Root.AddChild("label").Add<Label>();

    /// <summary>
    /// Finds the smallest rectangle around all pixels with a red value above 40, which relies on a
    /// background darker than that. The result stays empty if there are none.
    /// </summary>
    private SKRectI DrawnArea()
    {
        using var image = _screen.Draw();
        using var pixels = SKBitmap.FromImage(image);
        var area = SKRectI.Empty;
        for (var y = 0; y < pixels.Height; y++)
        {
            for (var x = 0; x < pixels.Width; x++)
            {
                if (pixels.GetPixel(x, y).Red > 40)
                {
                    // The first pixel replaces the empty area, because a union with a rectangle at
                    // 0, 0 would stretch the result to the top left corner.
                    area = area.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(area, SKRectI.Create(x, y, 1, 1));
                }
            }
        }

        return area;
    }
}
