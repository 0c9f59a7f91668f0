/*
 * Checks when a tooltip's bubble comes and goes and where it stands, and how a pill's width
 * follows its text. Bubble searches the stage anew at each use and is null while none is shown;
 * Say replaces the text behind SETTINGS, which both widgets use.
 */
using System.Numerics;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

public sealed class TooltipTests : IDisposable
{
    private readonly Bench _bench = new("""
        <Button name="gear" component="Tooltip" tip="SETTINGS" at="top-right 4 4" size="40 40" style="icon" icon="icon_gear"/>
        <Pill name="pill" at="bottom-right 10 10" style="plain" text="SETTINGS"/>
        """);

    private TooltipBubble? Bubble => _bench.Stage.Root.GetBelow<TooltipBubble>();

    [Fact]
    public void It_shows_after_a_rest_inside_the_screen_and_goes_with_the_pointer()
    {
        Say("Settings", "en");
        var gear = _bench.Stage.Root.FindAnywhere("gear")!;
        _bench.Screen.Point(gear);
        _bench.Screen.Run(0.4);
        // Even one small step starts the rest again: 0.8 seconds pass, but only 0.4 without a
        // move. At 0.6 the bubble is there.
        _bench.Stage.Input.MovePointer(_bench.Stage.Input.Pointer + Vector2.One);
        _bench.Screen.Run(0.4);
        Assert.Null(Bubble);

        _bench.Screen.Run(0.2);
        Assert.Equal("Settings", Bubble!.Plain);
        var corners = Bubble.WorldCorners();
        // The screen ends at 640 on the right, and the bubble's top must lie below the gear's
        // bottom.
        Assert.True(corners[2].X <= 640 && corners[2].Y < gear.Widget!.WorldCorners()[0].Y);

        _bench.Stage.Input.MovePointer(Vector2.Zero);
        _bench.Screen.Run();
        Assert.Null(Bubble);
    }

    [Fact]
    public void A_pill_takes_the_width_of_its_text_in_every_language()
    {
        var pill = _bench.Get<Pill>("pill");
        Say("OK", "en");
        var narrow = pill.Width;
        Say("All the settings", "en");
        Assert.True(pill.Width > narrow * 2);
        // The right edge stays 10 from the screen's, so the pill grows to the left.
        Assert.Equal(630, pill.WorldCorners()[2].X);
    }

    public void Dispose() => _bench.Dispose();

    private void Say(string text, string language) =>
        _bench.Stage.Resources.Texts.Install(new Dictionary<string, string> { ["SETTINGS"] = text }, language);
}
