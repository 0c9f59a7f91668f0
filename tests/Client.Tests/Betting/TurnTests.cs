/*
 * Follows a turn from the offer to the answer, by mouse, wheel, drag and keyboard. Ask of the
 * BarStage opens the turn, Keys tells what can be read on the bar and Answers what was sent.
 * Labels of raises and bets include the chips already in front of me, while answers hold only what
 * is added. After a key opens or changes something, the keyboard needs a short pause before it
 * counts again, which is why several tests run the screen for 0.3 seconds or more.
 */
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Betting;

/// <summary>My turn, from the offer to the answer. Amounts are thousands.</summary>
public sealed class TurnTests : IDisposable
{
    private const uint Facing = MD_BTN_FOLD | MD_BTN_CALL | MD_BTN_RAISE;

    private readonly BarStage _stage = new();

    /// <summary>
    /// With 100 already in front of me, a raise of 400 reads "Raise to $500" and an all-in of
    /// 10,000 reads $10,100, while a call shows just the 200 to add. If both a raise and an all-in
    /// are offered, the raise has the key.
    /// </summary>
    [Theory]
    [InlineData(MD_BTN_FOLD | MD_BTN_CHECK | MD_BTN_BET, "Fold Check Bet $300", "_objCheck", MD_BTN_CHECK, 0)]
    [InlineData(MD_BTN_FOLD | MD_BTN_CHECK | MD_BTN_RAISE, "Fold Check Raise to $500", "_objFold", MD_BTN_FOLD, 0)]
    [InlineData(Facing, "Fold Call $200 Raise to $500", "_objCall", MD_BTN_CALL, 200)]
    [InlineData(MD_BTN_FOLD | MD_BTN_ALLIN_CALL, "Fold Call $200", "_objCall", MD_BTN_ALLIN_CALL, 200)]
    [InlineData(MD_BTN_FOLD | MD_BTN_CALL | MD_BTN_ALLIN_RAISE, "Fold Call $200 All-in $10,100", "_objAllin", MD_BTN_ALLIN_RAISE, 10_000)]
    [InlineData(Facing | MD_BTN_ALLIN_RAISE, "Fold Call $200 Raise to $500", "_objCall", MD_BTN_CALL, 200)]
    public void What_is_offered_can_be_answered_once(uint offer, string keys, string pressed, uint flag, long amount)
    {
        _stage.Bar.EvtBetData_AddBet(0, 100_000);
        _stage.Ask(offer);
        Assert.Equal(keys, _stage.Keys);

        _stage.Screen.Click(pressed);
        Assert.Equal("", _stage.Keys);
        // The turn is already answered, so this second call must add nothing to the single answer
        // expected below.
        _stage.Bar.OnCallButton();
        Assert.Equal([(flag, amount * 1000, 7u)], _stage.Answers);
        Assert.Equal((flag, flag == MD_BTN_FOLD), (_stage.Bar.dwSendBtnFlag, _stage.Bar.IsFolded));
    }

    [Fact]
    public void A_raise_is_chosen_by_quick_bet_step_keys_wheel_and_drag()
    {
        var screen = _stage.Screen;
        _stage.Bar.EvtBetData_AddBet(0, 50_000);
        _stage.Ask(Facing | MD_BTN_HALF_BETPOT | MD_BTN_BETPOT, quick: [600, 0, 900]);
        screen.Click("_objRaise");
        screen.Run(0.5);
        // 50 lie in front of me, so the quick bet of 600 reads $650. The middle one is not offered
        // and shows its name without an amount.
        Assert.Equal("1/2 pot $650 2/3 pot Pot $950 Fold Call $200 Raise to $450", _stage.Keys);

        // Steps lead to whole big blinds in front of me.
        screen.Click("_qbtnPot[2]");
        Assert.EndsWith("Raise to $950", _stage.Keys);
        screen.Point(screen.Find("_Slider"));
        // Half a notch of the wheel is remembered but changes nothing. The second half completes
        // it and leads from 950 to 1,000, the next whole big blind.
        screen.Stage.Input.TurnWheel(0.5f);
        Assert.EndsWith("Raise to $950", _stage.Keys);
        screen.Stage.Input.TurnWheel(0.5f);
        Assert.EndsWith("Raise to $1,000", _stage.Keys);
        screen.Press(Key.Left);
        Assert.EndsWith("Raise to $900", _stage.Keys);

        var slider = screen.Find("_Slider");
        // The drag goes beyond the end of the slider and stops at the largest raise: 10,000 and
        // the 50 in front. The answer leaves out the 50.
        screen.Drag(slider.WorldPosition, slider.WorldPosition + new System.Numerics.Vector2(400, 0));
        Assert.EndsWith("Raise to $10,050", _stage.Keys);
        screen.Press(Key.Enter);
        Assert.Equal([(MD_BTN_RAISE, 10_000_000, 7u)], _stage.Answers);
    }

    /// <summary>
    /// The largest raise is 900 in both cases. With a stack of 901 one chip stays behind, so the
    /// end of the slider shows the amount and not an all-in.
    /// </summary>
    [Theory]
    [InlineData(900, "All-in")]
    [InlineData(901, "$900")]
    public void The_end_of_the_slider_is_all_in_only_with_nothing_behind(long stack, string label)
    {
        _stage.Ask(Facing | MD_BTN_BETPOT, most: 900, quick: [0, 0, 900], stack: stack);
        _stage.Screen.Click("_objRaise");
        _stage.Screen.Run(0.5);
        var pill = _stage.Screen.Find("_txtSlider").Get<Pill>()!;
        Assert.Equal("$400", pill.Text);
        _stage.Screen.Click("_qbtnPot[2]");
        Assert.Equal(label, pill.Text);
        Assert.EndsWith("Raise to $900", _stage.Keys);
    }

    [Fact]
    public void A_quick_bet_is_made_with_the_next_key()
    {
        _stage.Ask(Facing | MD_BTN_BETPOT, quick: [0, 0, 900]);
        _stage.Screen.Press(Key.R);
        _stage.Screen.Run(0.5);
        _stage.Screen.Click("_qbtnPot[2]");
        _stage.Screen.Press(Key.Enter);
        Assert.Equal([(MD_BTN_RAISE, 900_000, 7u)], _stage.Answers);

        _stage.Ask(Facing | MD_BTN_BETPOT, quick: [0, 0, 900]);
        _stage.Screen.Press(Key.R);
        _stage.Screen.Run(0.5);
        // The digit picks the third quick bet, 900, and the arrow adds a big blind, which makes
        // 1,000.
        _stage.Screen.Press(Key.D3);
        _stage.Screen.Press(Key.Up);
        _stage.Screen.Press(Key.Enter);
        Assert.Equal([(MD_BTN_RAISE, 1_000_000, 7u)], _stage.Answers);
    }

    /// <summary>
    /// R asks for the all-in and needs a second key to confirm it. For kind 7 the amount is the
    /// fixed raise of 300, for kind 1 the whole 350.
    /// </summary>
    [Theory]
    [InlineData(1, Key.R, 350)]
    [InlineData(1, Key.Enter, 350)]
    [InlineData(7, Key.R, 300)]
    public void All_chips_go_in_by_keyboard_only_when_they_are_confirmed(int kind, Key second, long amount)
    {
        using var stage = new BarStage(kind);
        stage.Ask(MD_BTN_FOLD | MD_BTN_CALL | MD_BTN_ALLIN_RAISE, raise: 300, most: 350);
        var keys = stage.Keys;
        stage.Screen.Press(Key.R);
        // Pressed at once, the second key may be a double hit and is ignored. The same key counts
        // after 0.3 seconds.
        stage.Screen.Press(second);
        Assert.Empty(stage.Answers);
        Assert.Equal(keys, stage.Keys);
        stage.Screen.Run(0.3);
        stage.Screen.Press(second);
        Assert.Equal([(MD_BTN_ALLIN_RAISE, amount * 1000, 7u)], stage.Answers);
    }

    [Theory]
    [InlineData(4, "x3 $600 x4 $800 x6 $900")]
    [InlineData(8, "1/2 pot $600 2/3 pot $800 Pot $900")]
    public void Of_both_kinds_of_quick_bets_those_of_the_round_can_be_used(uint state, string keys)
    {
        const uint pots = MD_BTN_HALF_BETPOT | MD_BTN_TWOTHIRDS_BETPOT | MD_BTN_BETPOT, multiples = MD_BTN_2MULTIPLE | MD_BTN_4MULTIPLE | MD_BTN_6MULTIPLE;
        // The offer names both kinds with the same amounts, so the state alone decides the labels:
        // 4 shows multiples, 8 shows parts of the pot.
        _stage.Bar.SetTableState(state);
        _stage.Ask(Facing | pots | multiples, quick: [600, 800, 900]);
        _stage.Screen.Press(Key.R);
        Assert.StartsWith(keys, _stage.Keys);
        _stage.Screen.Run(0.3);
        _stage.Screen.Press(Key.D3);
        _stage.Screen.Press(Key.R);
        Assert.Equal([(MD_BTN_RAISE, 900_000, 7u)], _stage.Answers);
    }

    [Fact]
    public void What_was_meant_for_the_key_before_counts_for_none()
    {
        _stage.Ask(Facing);
        _stage.Screen.Press(Key.R);
        // Enter follows R too quickly to be meant for the raise that has just opened.
        _stage.Screen.Press(Key.Enter);
        Assert.Empty(_stage.Answers);
        _stage.Screen.Run(0.3);
        _stage.Screen.Press(Key.Enter);
        Assert.Equal([(MD_BTN_RAISE, 400_000, 7u)], _stage.Answers);

        // The key clicked last time has no share in the keyboard this time.
        _stage.Ask(Facing);
        // Leaves the call key as the last one clicked. If it kept the focus, Enter or Space would
        // press it in the next turn and call unasked.
        _stage.Screen.Click("_objCall");
        _stage.Ask(Facing, number: 8);
        _stage.Messages.Clear();
        _stage.Screen.Press(Key.Enter);
        _stage.Screen.Press(Key.Space);
        Assert.Empty(_stage.Answers);

        // While another table is active the letter keys belong to that one, and this bar must not
        // fold.
        _stage.App.GameManager.ActiveServerID = 2;
        _stage.Screen.Press(Key.F);
        Assert.Empty(_stage.Answers);
        _stage.App.GameManager.ActiveServerID = BarStage.Server;
        _stage.Screen.Press(Key.F);
        Assert.Equal([(MD_BTN_FOLD, 0, 8u)], _stage.Answers);
    }

    /// <summary>
    /// Labels depend on the game although flags and amounts are the same. Kind 103 also writes its
    /// amounts in full and without a dollar sign.
    /// </summary>
    [Theory]
    [InlineData(1, "x3 $600 x4 $800 x6 $900")]
    [InlineData(3, "x2 $600 x3 $800 Pot $900")]
    [InlineData(103, "x2 600,000 x3 800,000 Pot 900,000")]
    public void The_first_round_has_the_quick_bets_of_its_game(int kind, string keys)
    {
        using var stage = new BarStage(kind);
        stage.Bar.SetTableState(4);
        stage.Ask(Facing | MD_BTN_2MULTIPLE | MD_BTN_4MULTIPLE | MD_BTN_6MULTIPLE, quick: [600, 800, 900]);
        stage.Screen.Click("_objRaise");
        Assert.StartsWith(keys, stage.Keys);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(107)]
    public void Fixed_limits_leave_nothing_to_choose(int kind)
    {
        using var stage = new BarStage(kind);
        // The smallest and the largest raise are equal, so the first click sends the raise without
        // opening the slider.
        stage.Ask(Facing, raise: 400, most: 400);
        stage.Screen.Click("_objRaise");
        Assert.Equal([(MD_BTN_RAISE, 400_000, 7u)], stage.Answers);
        // The all-in sends the raise of 300 and not the larger 350.
        stage.Ask(MD_BTN_FOLD | MD_BTN_CALL | MD_BTN_ALLIN_RAISE, raise: 300, most: 350);
        stage.Screen.Click("_objAllin");
        Assert.Equal([(MD_BTN_ALLIN_RAISE, 300_000, 7u)], stage.Answers);
    }

    [Fact]
    public void The_wish_to_run_it_twice_goes_with_every_answer_and_is_fixed_by_the_first_chips()
    {
        // The option is set before the key is shown, and the key is ticked before the turn opens.
        _stage.App.GameManager.SetOption(Client.Core.stOPTION_DATA.eGameOption.GAME_OPTION_RUNITWICE);
        _stage.Bar.EvtRunitTwice_ShowButton(true);
        _stage.Screen.Run(0.5);
        _stage.Screen.Click("_objRunItTwice");
        _stage.Ask(Facing);
        _stage.Screen.Click("_objFold");
        // The wish travels as an extra flag beside the answer, even with a fold.
        Assert.Equal([(MD_BTN_FOLD | MD_BTN_RUN_IT_TWICE, 0, 7u)], _stage.Answers);
        Assert.False(_stage.Bar.IsFolded);

        // Chips in front of my seat fix the wish, so its key can no longer be used.
        _stage.Bar.EvtBetData_AddBet(0, 5000);
        Assert.False(_stage.Screen.Find("_objRunItTwice").Get<Control>()!.IsEnabled);
    }

    public void Dispose() => _stage.Dispose();
}
