/*
 * Checks how buttons and rows answer to pointer, keyboard and shortcuts. Most tests share a bench
 * with three buttons, act through its screen and input, and compare the calls its witness has
 * noted. Reading Heard empties that list, so every comparison covers the time since the one
 * before. How long a widget has been visible or a button held decides several results, so the
 * calls to Run are part of what is tested.
 */
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

public sealed class ButtonTests : IDisposable
{
    /// <summary>
    /// "key" lies over the middle of the larger "under", so a click there reaches "under" only when
    /// "key" lets it through. "held" is off to the top.
    /// </summary>
    private readonly Bench _bench = new("""
        <Button name="under" size="200 60" style="neutral" click="OnClick"/>
        <Button name="key" size="100 44" style="go" plain="Join" click="OnClick" doubleClick="OnDouble" press="OnPress" release="OnRelease"/>
        <Button name="held" at="top 0 10" size="100 44" style="go" click="OnClick" hold="OnHold"/>
        """);

    /// <summary>
    /// Inside this class the name Key means this button, which is why the keys of the keyboard are
    /// written as Platform.Input.Key.
    /// </summary>
    private Button Key => _bench.Get<Button>("key");

    [Fact]
    public void A_click_runs_all_handlers_in_order_and_can_be_heard_for_its_sound()
    {
        Key.Click.Add(new Handler(_ => _bench.Witness.Calls.Add("second")));
        _bench.Stage.Input.Clicked += clicked => _bench.Witness.Calls.Add($"sound:{clicked.Name}");
        _bench.Screen.Click("key");
        // Clicked is raised after the release and before the first click handler, and a handler
        // added later runs after the one from the template.
        Assert.Equal("press:key release:key sound:key click:key second", _bench.Heard);

        // The pointer has not moved and no time has passed, so this press completes a double
        // click.
        _bench.Stage.Input.PressPointer();
        _bench.Stage.Input.ReleasePointer();
        Assert.EndsWith("double:key", _bench.Heard);
    }

    [Fact]
    public void Shown_enabled_and_touchable_are_three_things()
    {
        Key.IsEnabled = false;
        _bench.Screen.Click("key");
        // A disabled button still stops the click, so "under" does not hear it either.
        Assert.Equal("", _bench.Heard);
        Assert.Equal(ControlState.Disabled, Key.State);

        Key.Touchable = false;
        _bench.Screen.Click("key");
        // Without Touchable the same click falls through to the button below.
        Assert.Equal("click:under", _bench.Heard);

        // Both are restored, so that being inactive is the one reason for the click to pass.
        Key.IsEnabled = Key.Touchable = true;
        Key.Object.SetActive(false);
        _bench.Screen.Click("under");
        Assert.Equal("click:under", _bench.Heard);
    }

    [Fact]
    public void A_shortcut_clicks_only_what_the_pointer_could_click()
    {
        var (input, under) = (_bench.Stage.Input, _bench.Get<Button>("under"));
        Assert.True(input.ClickFor(Key));
        // ClickFor refuses what another widget covers, just as the pointer would not reach it.
        Assert.False(input.ClickFor(under), "it is covered");
        Key.Object.SetActive(false);
        Assert.False(input.ClickFor(Key));
        Assert.True(input.ClickFor(under));
        Key.Object.SetActive(true);
        Assert.False(input.ClickFor(Key), "it has only just appeared");
        // The clock jumps by a second but one frame is drawn, so the button has not been in sight
        // for that time. Running frames for 0.4 seconds does count.
        _bench.Screen.Clock.Advance(TimeSpan.FromSeconds(1));
        _bench.Stage.Frame();
        Assert.False(input.ClickFor(Key), "the program was held up, and nobody has seen it yet");
        _bench.Screen.Run(0.4);
        Assert.True(input.ClickFor(Key));
        // There is one call for each ClickFor that returned true, so a refused shortcut has run no
        // handler.
        Assert.Equal("click:key click:under click:key", _bench.Heard);
    }

    [Fact]
    public void A_button_held_down_is_not_clicked_when_it_is_let_go()
    {
        _bench.Screen.Point(_bench.Get<Button>("held").Object);
        _bench.Stage.Input.PressPointer();
        // The hold comes between 0.4 and 0.6 seconds after the press, while the button is still
        // down.
        _bench.Screen.Run(0.4);
        Assert.Equal("", _bench.Heard);
        _bench.Screen.Run(0.2);
        Assert.Equal("hold:held", _bench.Heard);
        _bench.Stage.Input.ReleasePointer();
        Assert.Equal("", _bench.Heard);

        // A short click afterwards works as usual, so the hold must not leave anything behind.
        _bench.Screen.Click("held");
        Assert.Equal("click:held", _bench.Heard);
    }

    [Fact]
    public void The_keyboard_reaches_what_can_be_used_and_presses_it()
    {
        // The disabled button would come first, so Tab has to skip it to reach "key" and then
        // "held".
        _bench.Get<Button>("under").IsEnabled = false;
        _bench.Screen.Press(Platform.Input.Key.Tab);
        Assert.True(_bench.Stage.Input.ShowsFocus);
        _bench.Screen.Press(Platform.Input.Key.Space);
        _bench.Screen.Press(Platform.Input.Key.Tab);
        _bench.Screen.Press(Platform.Input.Key.Enter);
        Assert.Equal("click:key click:held", _bench.Heard);
    }

    [Fact]
    public void Enter_gives_the_main_answer_of_what_lies_on_top_once()
    {
        using var bench = new Bench("""
            <Button name="below" size="400 300" takesEnter="true" click="OnClick"/>
            <Node name="question" size="300 200" active="false">
              <Button name="yes" at="bottom 0 0" size="100 44" takesEnter="true" click="OnClick"/>
              <Button name="other" at="left 0 0" size="100 44" click="OnClick"/>
              <TextInput name="line" at="top 0 0" size="200 44"/>
            </Node>
            """);
        var question = bench.Get<Button>("yes").Object.Parent!;
        // This entry appears in no expected result: Enter must not reach the shortcuts when a
        // button takes it.
        bench.Stage.Input.KeyPressed += _ => bench.Witness.Calls.Add("shortcut");

        // The question opens while the key is still down.
        bench.Screen.Press(Platform.Input.Key.Enter);
        question.SetActive(true);
        // After half a second "yes" could be pressed, so what holds it back is that the key press
        // is a repeat.
        bench.Screen.Run(0.5);
        bench.Stage.Input.PressKey(new KeyPress(Platform.Input.Key.Enter, IsRepeat: true));
        Assert.Equal("click:below", bench.Heard);

        // Enter in a field without a Submit handler passes on to the button that takes it, and
        // "yes" on top wins over "below".
        bench.Screen.Click("line");
        bench.Screen.Press(Platform.Input.Key.Enter);
        Assert.Equal("click:yes", bench.Heard);

        // A focused button takes Enter itself, ahead of the one with takesEnter.
        bench.Stage.Input.FocusOn(bench.Get<Button>("other").Object);
        bench.Screen.Press(Platform.Input.Key.Enter);
        Assert.Equal("click:other", bench.Heard);
    }

    [Fact]
    public void A_row_stays_under_the_pointer_while_that_is_on_its_key()
    {
        using var bench = new Bench("""<ListRow name="row" size="400 58"><Button name="join" at="right 10 0" size="80 36"/></ListRow>""");
        var (row, join) = (bench.Get<Control>("row"), bench.Get<Control>("join"));
        bench.Screen.Point(join.Object);
        Assert.Equal((true, true), (row.IsHovered, join.IsHovered));
        // This points at the middle of the row. The button sits at its right end, so the row alone
        // is hovered.
        bench.Screen.Point(row.Object);
        Assert.Equal((true, false), (row.IsHovered, join.IsHovered));
        bench.Stage.Input.LeavePointer();
        Assert.False(row.IsHovered);

        bench.Screen.Point(row.Object);
        // The pointer stays where it is, so the row has to remember the hover while disabled and
        // show it again without a new movement.
        row.IsEnabled = false;
        Assert.Equal(ControlState.Disabled, row.State);
        row.IsEnabled = true;
        Assert.Equal(ControlState.Hover, row.State);
    }

    [Theory]
    [InlineData("Join", false)]
    [InlineData("Join the table", false)]
    [InlineData("Join the table on the left", true)]
    public void A_text_without_room_is_found(string text, bool isCut)
    {
        // Sets the text key of the button. The check needs one, as it looks up a text for every
        // given language.
        Key.Key = "JOIN";
        var found = LabelCheck.Find(_bench.Witness.Object, [("en", new Dictionary<string, string> { ["JOIN"] = text })]);
        // Problems are named by the path of the label from the root of the template.
        Assert.Equal(isCut ? ["Bench/key"] : [], found.Select(problem => problem.Label));
    }

    public void Dispose() => _bench.Dispose();
}
