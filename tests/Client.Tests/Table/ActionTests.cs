/*
 * Checks small table components on a bare table stage: colour sequences, a movement, the light of
 * a quick bet and the choice of an open card. Build makes an object from a template written in the
 * test, and Colors, Lights and Ask drive the components and read the result. Time passes only when
 * a test runs the screen, and it adds up over the calls within a test.
 */
using System.Numerics;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Client.Tests.Table;

/// <summary>Small parts of a table that templates set up, and questions that are answered by a click.</summary>
public sealed class ActionTests : IDisposable
{
    private readonly TableStage _stage = new();

    /// <summary>
    /// The boxes are numbered 0, 1 and 3. With number 2 missing the row ends after the second box,
    /// so the third stays white throughout.
    /// </summary>
    [Fact]
    public void Colours_run_along_a_row_up_to_its_first_gap()
    {
        var row = Build("""
            <Template name="row" component="ObjSequenceAction" sequenceSpeed="0.5" objectDuriation="0.1" sequenceDelay="3" fromColor="#FFFFFF" toColor="#FF0000">
              <Box name="tweenObj[0]"/><Box name="tweenObj[1]"/><Box name="tweenObj[3]"/>
            </Template>
            """);
        // A box takes 0.1 seconds to turn red and the next one starts 0.5 seconds after it, so at
        // 0.3 only the first has changed.
        Assert.Equal("red white white", Colors(row, 0.3));
        Assert.Equal("red red white", Colors(row, 2));
        // Painted white by hand, so that finding it red again proves that another round has run.
        row.Children[0].Widget!.Color = SKColors.White;
        Assert.Equal("red red white", Colors(row, 1));
        // Hiding and showing the row starts a round at once; 0.2 seconds would otherwise be too
        // short to count on one.
        row.SetActive(false);
        row.Children[0].Widget!.Color = SKColors.White;
        row.SetActive(true);
        Assert.Equal("red red white", Colors(row, 0.2));
    }

    /// <summary>
    /// Looks at 0.5, 1.5 and 2.5 seconds, in the middle of each one-second turn. Two colours
    /// alternate, and a single one follows itself.
    /// </summary>
    [Theory]
    [InlineData("#FF0000 #FFFFFF", "red", "white", "red")]
    [InlineData("#FF0000", "red", "red", "red")]
    public void Colours_follow_each_other_in_turn(string chips, string first, string second, string third)
    {
        var one = Build($"""
            <Template name="one" component="SequenceColorTransfer" randomColorMode="false" colorChip="{chips}" sequnceTime="1" trancferSpeed="0.2">
              <Box name="target[0]"/>
            </Template>
            """);
        Assert.Equal(first, Colors(one, 0.5));
        Assert.Equal(second, Colors(one, 1));
        Assert.Equal(third, Colors(one, 1));
    }

    [Fact]
    public void A_thing_moves_from_its_own_place_whenever_it_appears()
    {
        var thing = Build("""
            <Template name="thing"><Node name="mover" at="center 10 0" component="MoveToAction" targetPos="110 0" isLocal="true" time="1"/></Template>
            """).Children[0];
        _stage.Screen.Run(0.5);
        // Half the time covers half the way from 10 to 110, about 60.
        Assert.InRange(thing.X, 55, 65);
        thing.SetActive(false);
        thing.SetActive(true);
        // Back at its own place, not where it was when it was hidden.
        Assert.Equal(10, thing.X);
        _stage.Screen.Run(1.1);
        Assert.Equal(new Vector2(110, 0), thing.Position);
    }

    [Fact]
    public void A_quick_bet_is_lit_as_long_as_the_slider_has_reached_it()
    {
        var key = _stage.App.Stage.Instantiate<UIQuickBetButton>("QuickBet");
        key.Init();
        key.lMoney = 5_000;
        // A key starts out disabled and stays dark even when the slider reaches its amount.
        Assert.Equal("dark dark", Lights(key, 5_000, 7_000));
        key.SetDisable(false);
        // The limit itself counts as reached: 4,999 is dark and 5,000 lit. Going back to 3,000
        // puts the light out.
        Assert.Equal("dark lit lit dark", Lights(key, 4_999, 5_000, 7_000, 3_000));
        // A key without an amount stays dark, although every slider value would be above it.
        key.lMoney = 0;
        Assert.Equal("dark", Lights(key, 100));
    }

    [Fact]
    public void The_first_card_that_is_chosen_lies_open_and_the_third_when_time_runs_out()
    {
        var choice = _stage.App.Stage.Instantiate<SelectOpenCardPop>(nameof(SelectOpenCardPop));
        Ask(choice);
        _stage.Screen.Run(4);
        _stage.Screen.Click("_arrCard[1]");
        // Comes too late: the first choice stands, and the popup closes shortly after.
        _stage.Screen.Click("_arrCard[0]");
        Assert.Equal(1, choice.iSelectCardIdx);
        _stage.Screen.Run(0.5);
        Assert.False(choice.Object.IsActive);

        // Uses the same popup again, so the earlier choice must be forgotten: the index is -1
        // until the ten seconds are over, and then 2, the third card.
        Ask(choice);
        _stage.Screen.Run(9.9);
        Assert.Equal(-1, choice.iSelectCardIdx);
        _stage.Screen.Run(0.5);
        Assert.Equal((2, false), (choice.iSelectCardIdx, choice.Object.IsActive));
    }

    public void Dispose() => _stage.Dispose();

    private static void Ask(SelectOpenCardPop choice)
    {
        choice.Object.SetActive(true);
        choice.SetCard([1, 2, 3]);
        choice.SetTime(10);
    }

    private static string Lights(UIQuickBetButton key, params long[] amounts) => string.Join(' ', amounts.Select(amount =>
    {
        key.UpdateSliderValue(amount);
        return key.isLight ? "lit" : "dark";
    }));

    /// <summary>
    /// Takes the text between the first two quotation marks as the template's name, so name must be
    /// its first attribute.
    /// </summary>
    private SceneObject Build(string template)
    {
        _stage.App.Stage.Resources.Templates.Add("test.xml", template);
        return _stage.App.Stage.Instantiate(template.Split('"')[1]);
    }

    private string Colors(SceneObject row, double seconds)
    {
        // Lets time pass before it looks, so every call moves the stage further on.
        _stage.Screen.Run(seconds);
        return string.Join(' ', row.Children.Select(child => ((Box)child.Widget!).Color switch
        {
            { Red: 255, Green: 255 } => "white",
            { Red: 255, Green: 0 } => "red",
            var other => other.ToString(),
        }));
    }
}
