/*
 * Tests what is built around a Label: a countdown, a background that fits itself to the text, and
 * a check for texts that are too long. Time passes only through Run on the headless screen, so a
 * minute takes no real waiting. The tests compare sizes with those of the label itself and not
 * with fixed numbers, because the width of a text depends on the font.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Text;

public sealed class LabelPartsTests : IDisposable
{
    private readonly HeadlessScreen _screen = new(new Resources());

    /// <summary>
    /// 90,061 seconds are 86,400 + 3600 + 60 + 1, so one day, one hour, one minute and one second.
    /// Less than nothing is shown as zero.
    /// </summary>
    [Theory]
    [InlineData(90061, 0, "1.01:01:01")]
    [InlineData(90061, 2, "1.01:00:59")]
    [InlineData(3, 1, "00:00:02")]
    [InlineData(3, 30, "00:00:00")]
    [InlineData(-5, 0, "00:00:00")]
    public void Time_runs_down_to_zero(long seconds, int later, string expected)
    {
        var label = _screen.Stage.Root.AddChild("time").Add<Label>();
        var time = label.Object.Add<UILabelTime>();
        // Lets the clock run before the time is set, so that a countdown from the start of the
        // screen instead of from SetTime would be found out.
        _screen.Run(5);
        time.SetTime(seconds);
        var width = label.Width;
        // Goes just past the full second. A part of a second counts as a whole one: 3 - 1.02
        // leaves 1.98, shown as 2.
        _screen.Run(later + 0.02);
        Assert.Equal(expected, label.Text);
        // The label must not change its width while the digits change.
        Assert.Equal(width, label.Width);
    }

    [Fact]
    public void Time_runs_on_while_its_label_is_hidden()
    {
        var label = _screen.Stage.Root.AddChild("time").Add<Label>();
        label.Object.Add<UILabelTime>().SetTime(600);
        label.Object.SetActive(false);
        // Nothing updates the hidden label for this minute, yet 600 - 60 = 540 seconds must show
        // at once when it is back.
        _screen.Run(60);
        label.Object.SetActive(true);
        Assert.Equal("00:09:00", label.Text);
    }

    [Fact]
    public void A_background_goes_with_the_text()
    {
        _screen.Stage.Resources.Templates.Add("x.xml", """
            <Template name="X" size="400 200">
              <Box name="back"/>
              <UILabelBG name="text" plain="Hi" _sprBG="back" _paddingLeft="10" _paddingRight="20" _paddingTop="4" _paddingBottom="6"/>
            </Template>
            """);
        var built = _screen.Stage.Instantiate("X");
        var (back, label) = (built.Find("back")!.Widget!, built.Find("text")!.Get<Label>()!);
        // 10 + 20 to the sides and 4 + 6 above and below make the 30 and 10.
        Assert.Equal(label.Size + new Vector2(30, 10), back.Size);

        var before = back.Width;
        label.Text = "Hi there,\neverybody";
        Assert.Equal(label.Size + new Vector2(30, 10), back.Size);
        Assert.True(back.Width > before);
    }

    [Fact]
    public void Texts_without_room_are_found_in_each_language()
    {
        Dictionary<string, string> english = new() { ["OK"] = "OK", ["JOIN"] = "Join" };
        Dictionary<string, string> korean = new() { ["OK"] = "확인했습니다", ["JOIN"] = "테이블에 참가" };
        _screen.Stage.Resources.Templates.Add("x.xml", """
            <Template name="X" size="400 200">
              <Panel name="key" size="60 40"><Label name="own" text="OK" at="center"/></Panel>
              <Label name="fixed" text="JOIN" at="left" size="40 20"/>
              <Label name="free" text="OK" at="bottom" active="false"/>
            </Template>
            """);
        var built = _screen.Stage.Instantiate("X");

        var found = LabelCheck.Find(built, [("en", english), ("ko", korean)]);
        // English fits everywhere. In Korean "own" is too wide for its panel of 60 and "fixed" for
        // its own 40, while "free" has the same text as "own" but the template's 400 around it.
        Assert.Equal([("ko", "X/key/own"), ("ko", "X/fixed")], found.Select(problem => (problem.Language, problem.Label)));
    }

    public void Dispose() => _screen.Dispose();
}
