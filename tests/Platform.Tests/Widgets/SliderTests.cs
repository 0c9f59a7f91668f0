/*
 * Moves a Slider by code, pointer, wheel and keys, and empties a ProgressBar over time. The slider
 * is 400 wide around x = 0, so a value v puts its knob at 400 * v - 200, which the drags count on.
 * Heard gives the calls since it was last read, so a comparison covers just the steps before it.
 */
using System.Numerics;
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

public sealed class SliderTests : IDisposable
{
    private readonly Bench _bench = new("""
        <Slider name="bet" size="400 28" value="0.5" change="OnChange" press="OnPress" release="OnRelease">
          <Button name="plus" at="right -60 0" size="36 36" click="StepUp"/>
        </Slider>
        <ProgressBar name="bar" at="top 0 10" size="100 8"/>
        """);

    private Slider Slider => _bench.Get<Slider>("bet");

    [Fact]
    public void Real_changes_are_told_also_those_made_by_code()
    {
        Slider.Change.Add(new Handler(_ => _bench.Witness.Calls.Add("second")));
        Slider.Value = 0.5f;
        Assert.Equal("", _bench.Heard);
        // Cut to 1, so that setting 1 below is no change and only one round of calls is told.
        Slider.Value = 2;
        Assert.Equal(1, Slider.Value);
        Slider.Value = 1;
        Assert.Equal("change:bet second", _bench.Heard);
        Slider.Value = float.NaN;
        Assert.Equal(0, Slider.Value);
        _bench.Witness.Calls.Clear();

        // An inactive slider takes the value but tells nobody.
        Slider.Object.SetActive(false);
        Slider.Value = 0.3f;
        Assert.Equal(0.3f, Slider.Value);
        Assert.Equal("", _bench.Heard);
    }

    [Fact]
    public void The_knob_follows_the_pointer_as_it_was_taken()
    {
        _bench.Screen.Drag(new Vector2(5, 0), new Vector2(105, 0), steps: 1);
        // Taken 5 beside its middle, the knob keeps that distance: 100 of 400 pixels add 0.25.
        Assert.Equal(0.75f, Slider.Value, 0.001f);
        Assert.Equal("press:bet change:bet release:bet", _bench.Heard);

        // The knob is at 100, so the press at -100 first brings it there, and the drag then takes
        // the value down to 0, which makes two changes.
        _bench.Screen.Drag(new Vector2(-100, 0), new Vector2(-900, 0), steps: 1);
        Assert.Equal("press:bet change:bet change:bet release:bet", _bench.Heard);
        Assert.Equal(0, Slider.Value);

        Slider.IsEnabled = false;
        _bench.Screen.Drag(new Vector2(0, 0), new Vector2(50, 0));
        Assert.Equal("", _bench.Heard);
    }

    [Fact]
    public void Keys_and_the_wheel_move_it_by_a_step()
    {
        // Starts on the button plus, outside the slider's own -200 to 200, and neither moves the
        // knob nor counts as a click.
        _bench.Screen.Drag(new Vector2(240, 0), new Vector2(250, 0));
        Assert.Equal(0.5f, Slider.Value);
        _bench.Screen.Click("plus");
        Assert.Equal(0.55f, Slider.Value, 0.001f);

        Slider.Value = 0.5f;
        Slider.Step = 0.1f;
        _bench.Screen.Point(Slider.Object);
        _bench.Stage.Input.TurnWheel(2);
        Assert.Equal(0.7f, Slider.Value, 0.001f);
        _bench.Screen.Press(Key.Tab);
        _bench.Screen.Press(Key.Minus);
        _bench.Screen.Press(Key.Left);
        // Minus and Left each take 0.1 off 0.7.
        Assert.Equal(0.5f, Slider.Value, 0.001f);
        _bench.Screen.Press(Key.End);
        Assert.Equal(1, Slider.Value);
    }

    [Fact]
    public void A_gauge_empties_evenly_and_tells_its_end()
    {
        var bar = _bench.Get<ProgressBar>("bar");
        var ended = false;
        bar.EmptyIn(4).Then(() => ended = true);
        _bench.Screen.Run(1);
        Assert.Equal(0.75f, bar.Value, 0.02f);
        _bench.Screen.Run(3.1);
        Assert.Equal(0, bar.Value);
        Assert.True(ended);

        bar.EmptyIn(4);
        // Setting a value ends the emptying.
        bar.Value = 0.9f;
        _bench.Screen.Run(1);
        Assert.Equal(0.9f, bar.Value);
    }

    public void Dispose() => _bench.Dispose();
}
