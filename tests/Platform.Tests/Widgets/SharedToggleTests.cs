/*
 * Builds toggles from templates and checks which of their child objects show after clicks or
 * assignments. Covered are a tick that waits while its button is disabled, a loop of pictures, and
 * a bar with at most one active element. Callbacks write down what they were told, while Element
 * builds the bar's elements and Caption names them in the results.
 */
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Platform.Tests.Widgets;

public sealed class SharedToggleTests
{
    [Fact]
    public void A_disabled_tick_stays_and_goes_when_the_button_can_be_used_again()
    {
        using var bench = new Bench("""
            <Button name="away" component="UIToogleButton" size="80 40" _isStartCheck="true">
              <Box name="_sprMark" size="10 10"/><Box name="_sprDisable" size="80 40" alpha="0"/>
            </Button>
            """);
        var (button, mark, cover) = (bench.Get<UIToogleButton>("away"), bench.Get<Widget>("_sprMark"), bench.Get<Widget>("_sprDisable"));
        Assert.True(button.Check);

        button.isEnable = false;
        button.Check = false;
        // The new value is held back: the tick still reads true, with its mark and the cover both
        // visible.
        Assert.Equal((true, 1, 1), (button.Check, mark.Alpha, cover.Alpha));
        Assert.False(button.Object.Widget!.Touchable);

        button.isEnable = true;
        // Enabling the button applies the value that was set meanwhile.
        Assert.Equal((false, 0, 0), (button.Check, mark.Alpha, cover.Alpha));
    }

    [Fact]
    public void A_loop_goes_through_its_pictures_and_begins_again()
    {
        using var bench = new Bench("""
            <Button name="loop" component="UIToggleLoop" startIndex="2" size="80 40" click="OnChange">
              <Node name="sprToggleGroup[0]"/><Node name="sprToggleGroup[1]"/><Node name="sprToggleGroup[2]"/>
            </Button>
            """);
        var loop = bench.Get<UIToggleLoop>("loop");
        var shown = new List<string> { Shown() };
        // Notes the picture's name only if it is already the one shown when the callback comes; a
        // call before the switch would put "another one" in the list.
        loop.onClick_Change = picture => shown.Add(picture.Name == Shown() ? picture.Name : "another one");
        for (var i = 0; i < 3; i++)
        {
            bench.Screen.Click("loop");
        }

        Assert.Equal(["sprToggleGroup[2]", "sprToggleGroup[0]", "sprToggleGroup[1]", "sprToggleGroup[2]"], shown);

        // Fails unless exactly one picture is active.
        string Shown() => Assert.Single(loop.Object.Children, child => child.IsActive).Name;
    }

    [Theory]
    [InlineData(false, "a b - a", "a b b a")]
    [InlineData(true, "a b b a", "a b a")]
    public void A_bar_has_one_active_element_which_a_second_tap_releases_unless_it_is_static(bool isStatic, string active, string told)
    {
        using var bench = new Bench($"""
            <Node component="ReleaseAbleToggleController" name="bar" bStatic="{(isStatic ? "true" : "false")}" size="400 100">
              {Element("a", 0, -100)}{Element("b", 1, 100)}
            </Node>
            """);
        var bar = bench.Get<ReleaseAbleToggleController>("bar");
        var calls = new List<string>();
        bar.onClick_Toggle = tapped => calls.Add(tapped.Caption());
        var states = new List<string>();
        // The taps are a, b, b, a. The third releases b and is told or, in a static bar, leaves b
        // active and is not told.
        foreach (var tap in new[] { 0, 1, 1, 0 })
        {
            var element = bar.Object.Children[tap];
            bench.Screen.Click(element);
            // No active element gives "-", and more than one throws.
            states.Add(bar.Object.Children.Where(child => child.Get<Obj_ToggleElements>()!.isActive).Select(child => child.Caption()).SingleOrDefault("-"));
        }

        Assert.Equal((active, told), (string.Join(' ', states), string.Join(' ', calls)));
        bench.Screen.Run(1);
        // Element a was tapped last in both cases, and a second is enough for its tween of 0.2.
        Assert.Equal(1.2f, bar.Object.Children[0].Find("ActiveObject")!.Scale.X, 0.001f);
    }

    private static string Element(string text, int index, int x) => $"""
        <Button name="toggleGroup[{index}]" component="Obj_ToggleElements" at="center {x} 0" size="80 40" plain="{text}" click="OnClick">
          <Node name="ActiveObject" component="TweenAnim_Active" toScale="1.2 1.2" time="0.2"/><Node name="DeActiveObject"/>
        </Button>
        """;
}

internal static class ElementText
{
    /// <summary>
    /// Throws for an element without a Button.
    /// </summary>
    public static string Caption(this SceneObject element) => element.Get<Button>()!.Text;
}
