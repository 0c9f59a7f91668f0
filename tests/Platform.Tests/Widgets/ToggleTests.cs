/*
 * Checks what toggles tell when they change by click or by code, and how those that share a group
 * number switch each other off. The bench's template has group 3 with one tab on and one inactive,
 * and a lone tab in group 4 that must stay as it is. Heard is emptied by reading, so an empty text
 * means that nothing was told since the last look.
 */
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Platform.Tests.Widgets;

public sealed class ToggleTests : IDisposable
{
    private readonly Bench _bench = new("""
        <Switch name="alone" at="top 0 10" change="OnChange" onMark="lamp"/>
        <Node name="lamp" size="5 5"/>
        <Tab name="a" at="left 0 0" size="80 48" group="3" on="true" change="OnChange"/>
        <Tab name="b" at="left 100 0" size="80 48" group="3" change="OnChange"/>
        <Tab name="c" at="left 200 0" size="80 48" group="3" change="OnChange" active="false"/>
        <Tab name="other" at="left 300 0" size="80 48" group="4" on="true" change="OnChange"/>
        """);

    [Fact]
    public void Every_change_is_told_once_unless_it_is_silent()
    {
        var toggle = _bench.Get<Toggle>("alone");
        var lamp = _bench.Stage.Root.FindAnywhere("lamp")!;
        Assert.False(lamp.IsActive);

        _bench.Screen.Click("alone");
        Assert.True(toggle.IsChecked);
        Assert.True(lamp.IsActive);
        toggle.IsChecked = false;
        toggle.IsChecked = false;
        // The click and the first false are told; the second false changes nothing.
        Assert.Equal("change:alone change:alone", _bench.Heard);

        // Lights the lamp without a call.
        toggle.SetSilently(true);
        Assert.True(lamp.IsActive);
        Assert.Equal("", _bench.Heard);
    }

    [Fact]
    public void One_of_a_group_is_on()
    {
        Assert.Equal("", _bench.Heard);
        // Tab a is on and a click may not switch it off, so nothing changes.
        _bench.Screen.Click("a");
        Assert.Equal("", _bench.Heard);

        _bench.Screen.Click("b");
        // The one that goes off is told before the one that comes on.
        Assert.Equal("change:a change:b", _bench.Heard);
        Assert.Equal("b", Toggle.SelectedOf(_bench.Stage, 3)?.Object.Name);
        Assert.Equal("other", Toggle.SelectedOf(_bench.Stage, 4)?.Object.Name);

        _bench.Get<Toggle>("b").AllowsNone = true;
        _bench.Screen.Click("b");
        Assert.Equal("change:b", _bench.Heard);
        Assert.Null(Toggle.SelectedOf(_bench.Stage, 3));
    }

    [Fact]
    public void A_hidden_panel_has_its_groups_to_itself()
    {
        using var bench = new Bench("""
            <TickBox name="shown" group="3" on="true"/>
            <Panel name="panel" active="false"><TickBox name="x" group="3" on="true"/><TickBox name="y" group="3"/></Panel>
            """);
        // Switches x off inside the hidden panel but leaves shown on, though all three have group
        // 3.
        bench.Get<Toggle>("y").IsChecked = true;
        Assert.False(bench.Get<Toggle>("x").IsChecked);
        Assert.True(bench.Get<Toggle>("shown").IsChecked);
    }

    [Fact]
    public void What_it_starts_with_can_be_set_until_it_is_shown()
    {
        var hidden = _bench.Get<Toggle>("c");
        // Tab c is inactive and takes the start value; b below has been shown, so the same
        // assignment leaves it off.
        hidden.StartsOn = true;
        Assert.True(hidden.IsChecked);
        Assert.Equal("", _bench.Heard);

        var shown = _bench.Get<Toggle>("b");
        shown.StartsOn = true;
        Assert.False(shown.IsChecked);
    }

    public void Dispose() => _bench.Dispose();
}
