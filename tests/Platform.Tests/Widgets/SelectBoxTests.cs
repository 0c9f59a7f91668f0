/*
 * Drives a SelectBox with three entries by pointer, keyboard and code, and compares its value, its
 * unfolded state and the change calls that the bench heard. ClickEntry works out the place of an
 * entry from the corners of the list, so the list must be unfolded before it is called.
 */
using System.Numerics;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

public sealed class SelectBoxTests : IDisposable
{
    private readonly Bench _bench = new("""
        <Button name="elsewhere" at="top 0 60" size="100 44" click="OnClick"/>
        <SelectBox name="stake" size="160 36" change="OnChange" plain="All|Low|High" index="0"/>
        <Panel name="cover" at="center 0 100" size="200 100" layerDepth="500" touchable="true"/>
        """);

    private SelectBox Box => _bench.Get<SelectBox>("stake");

    [Fact]
    public void The_list_unfolds_over_everything_and_takes_clicks_only_when_open()
    {
        _bench.Screen.Click("stake");
        Assert.True(Box.IsUnfolded);
        // Three entries of 40, with 14 above and 14 below them, make 148.
        Assert.Equal(new Vector2(160, 148), Box.List.Size);

        // Comes right after the unfolding, so the entry does not take it yet.
        ClickEntry(2);
        Assert.Equal("All", Box.Value);

        _bench.Screen.Run(0.4);
        ClickEntry(2);
        Assert.Equal("High", Box.Value);
        Assert.Equal("change:stake", _bench.Heard);
        _bench.Screen.Run(0.4);
        Assert.False(Box.List.Object.IsActive);
    }

    [Fact]
    public void A_press_elsewhere_and_Escape_close_it()
    {
        Box.Unfold(atOnce: true);
        _bench.Screen.Run(0.5);
        _bench.Screen.Click("elsewhere");
        Assert.False(Box.IsUnfolded);

        Box.Unfold();
        _bench.Screen.Press(Key.Escape);
        Assert.False(Box.IsUnfolded);
    }

    [Fact]
    public void The_keyboard_chooses()
    {
        _bench.Stage.Input.FocusOn(Box.Object);
        _bench.Screen.Press(Key.Down);
        _bench.Screen.Press(Key.Enter);
        Assert.Equal("Low", Box.Value);
        Assert.False(Box.IsUnfolded);
    }

    [Fact]
    public void The_value_is_one_of_the_entries_or_none()
    {
        Assert.Equal("", _bench.Heard);
        Box.Value = "High";
        Assert.Equal(2, Box.Index);
        // A text that is no entry leaves index -1 and an empty value, and is told as a change too.
        Box.Value = "Highest";
        Assert.Equal((-1, ""), (Box.Index, Box.Value));
        Assert.Equal("change:stake change:stake", _bench.Heard);
    }

    public void Dispose() => _bench.Dispose();

    private void ClickEntry(int index)
    {
        var corners = Box.List.WorldCorners();
        // Entry 2 is met 14 + 80 + 20 = 114 below the top, in the middle of its 40.
        _bench.Stage.Input.MovePointer(new Vector2(corners[1].X + 30, corners[1].Y - 14 - (40 * index) - 20));
        _bench.Stage.Input.PressPointer();
        _bench.Stage.Input.ReleasePointer();
    }
}
