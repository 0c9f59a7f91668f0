/*
 * Checks when and where a button in a row accepts a click after the row has slid in, changed its
 * item or come anew. The tests place the pointer, change the row, let frames run, then click and
 * read the bench's Heard, which is emptied by reading. The waits pass in the screen's own time, so
 * the order of Run and Click decides what is heard.
 */
using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

/// <summary>Which presses count: what has just come takes none that was meant for what was there before.</summary>
public sealed class PressTests : IDisposable
{
    private readonly Bench _bench = new("""
        <Button name="under" size="300 60" click="OnClick"/>
        <Node name="row" size="300 60"><Button name="key" size="300 60" text="A" click="OnClick"/></Node>
        """);

    private SceneObject Row => _bench.Screen.Find("row");

    [Theory]
    [InlineData(true, 0.3)]
    [InlineData(false, 0.78)]
    public void A_row_that_slides_in_along_its_line_is_ready_when_it_seems_to_be_and_a_popup_once_it_has_stood_there(bool isRow, double ready)
    {
        var (row, key, time) = (Row, _bench.Get<Button>("key"), 0.0);
        // Hiding and showing it makes the row one that has just come.
        row.SetActive(false);
        row.SetActive(true);
        if (isRow)
        {
            row.Shift = new Vector2(-1280, 0);
            row.ShiftTo(Vector2.Zero, 0.5f).By(Curve.ExpoOut);
        }
        else
        {
            row.X = -1280;
            row.MoveToX(0, 0.5f).By(Curve.ExpoOut);
        }

        // The limit of two seconds ends the loop if the key never becomes ready, and the range
        // below then fails.
        for (; !_bench.Stage.Input.CanClick(key) && time < 2; time += 1.0 / 60)
        {
            _bench.Screen.Run();
        }

        Assert.InRange(time, ready - 0.03, ready + 0.03);
    }

    [Theory]
    [InlineData(0, "click:key")]
    [InlineData(-160, "")]
    public void What_is_still_on_its_way_takes_a_press_only_where_it_will_stand(float x, string heard)
    {
        // The key is 300 wide, so it is seen from -290 to 10 but will stand from -150 to 150: 0
        // lies in both, -160 only in the first.
        Row.Shift = new Vector2(-140, 0);
        _bench.Stage.Input.MovePointer(new Vector2(x, 0));
        Assert.Equal("key", _bench.Stage.Input.Hovered!.Name);
        Click();
        Assert.Equal(heard, _bench.Heard);
    }

    [Fact]
    public void A_row_with_another_item_takes_clicks_as_soon_after_the_program_was_held_up()
    {
        _bench.Screen.Clock.Advance(TimeSpan.FromSeconds(5));
        _bench.Screen.Run();
        _bench.Screen.Point(Row);
        Row.StandFor(1);
        Click();
        Assert.Equal("click:key", _bench.Heard);

        _bench.Screen.Run(1);
        // Item 2 takes the place of item 1, so a click at once is lost and one 0.35 seconds later
        // counts.
        Row.StandFor(2);
        Row.StandFor(2);
        Click();
        Assert.Equal("", _bench.Heard);
        _bench.Screen.Run(0.35);
        Click();
        Assert.Equal("click:key", _bench.Heard);
    }

    [Theory]
    [InlineData("it is gone")]
    [InlineData("the next item has moved up")]
    [InlineData("the key says something else")]
    public void Whoever_clicks_on_does_not_mean_what_the_first_click_has_brought_there(string change)
    {
        _bench.Screen.Point(Row);
        Click();
        if (change == "it is gone")
        {
            Row.SetActive(false);
        }
        else if (change == "the next item has moved up")
        {
            Row.StandAnew();
        }
        else
        {
            _bench.Get<Button>("key").Key = "B";
        }

        _ = _bench.Heard;
        // All three clicks are lost, the last of them 0.82 seconds after the change, although a
        // pause of 0.35 is enough afterwards.
        foreach (var pause in new[] { 0.42, 0.2, 0.2 })
        {
            _bench.Screen.Run(pause);
            Click();
            Assert.Equal("", _bench.Heard);
        }

        _bench.Screen.Run(0.35);
        Click();
        // With the row gone the click reaches the button under it, so only the start of the text
        // is fixed.
        Assert.StartsWith("click:", _bench.Heard);
    }

    [Fact]
    public void Whoever_goes_on_clicking_is_heard_in_the_end()
    {
        _bench.Screen.Point(Row);
        Click();
        Row.StandAnew();
        _ = _bench.Heard;
        // Nine clicks 0.2 seconds apart last 1.8 seconds. None leaves the pause of 0.35 that helps
        // in the test above, so the wait must also end under steady clicking.
        for (var click = 0; click < 9; click++)
        {
            _bench.Screen.Run(0.2);
            Click();
        }

        Assert.StartsWith("click:", _bench.Heard);
    }

    [Fact]
    public void A_key_that_rests_takes_no_click_until_it_has_rested()
    {
        var key = _bench.Get<Button>("key");
        _bench.Screen.Point(Row);
        key.Rest(3);
        // Enabling the key does not cut its rest short.
        key.IsEnabled = true;
        _bench.Screen.Run(2.9);
        Click();
        Assert.Equal((ControlState.Disabled, ""), (key.State, _bench.Heard));
        _bench.Screen.Run(0.2);
        Click();
        Assert.Equal((ControlState.Hover, "click:key"), (key.State, _bench.Heard));
    }

    public void Dispose() => _bench.Dispose();

    private void Click()
    {
        _bench.Stage.Input.PressPointer();
        _bench.Stage.Input.ReleasePointer();
    }
}
