using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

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
        Assert.Equal(new Vector2(190, -80), key.Position);
        Assert.Equal(new Vector2(-190, 80), number.Position);
        var width = number.Widget!.Width;
        number.Get<Label>()!.Text = "1,200,000";
        Assert.True(number.Widget.Width > width * 1.3f);
        Assert.Equal(new Vector2(-190, 80), number.Position);
    }

    public void Dispose() => _screen.Dispose();
}
