/*
 * Plays the keys with which a player chooses an answer before it is his turn. A test usually shows
 * these keys with Offer, clicks one, opens the turn with Ask of the BarStage and reads from
 * Answers what the bar has sent. The current choice is kept in dwSpeedFlag of the bar, where 0
 * means none. The events of the bar take full amounts while Ask takes thousands, so a bet of
 * 200_000 matches the default call of 200.
 */
using Skivo.Client.Seats;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Betting;

/// <summary>What is chosen while others act.</summary>
public sealed class AheadTests : IDisposable
{
    /// <summary>
    /// The two sets of keys that the tests offer: Free while checking is possible, Facing once
    /// there is a bet to call.
    /// </summary>
    private const uint Free = MD_SPEEDBTN_CHECKFOLD | MD_SPEEDBTN_CHECK | MD_SPEEDBTN_BET, Facing = MD_SPEEDBTN_FOLD | MD_SPEEDBTN_CALL | MD_SPEEDBTN_RAISE;

    private readonly BarStage _stage = new();

    /// <summary>
    /// A flag of 0 means that no answer may go out. For example, a check chosen ahead meets an
    /// offer to call: it cannot be made, so nothing is sent and the player decides with the normal
    /// keys. Check or fold meets the same offer and becomes a fold.
    /// </summary>
    [Theory]
    [InlineData("_objChkFoldCheck", MD_BTN_CHECK | MD_BTN_BET, MD_BTN_CHECK, 0)]
    [InlineData("_objChkFoldCheck", MD_BTN_CALL, MD_BTN_FOLD, 0)]
    [InlineData("_objChkCheck", MD_BTN_CHECK, MD_BTN_CHECK, 0)]
    [InlineData("_objChkCheck", MD_BTN_CALL, 0u, 0)]
    [InlineData("_objChkFold", MD_BTN_CALL, MD_BTN_FOLD, 0)]
    [InlineData("_objChkCall", MD_BTN_CALL, MD_BTN_CALL, 200)]
    [InlineData("_objChkCall", MD_BTN_ALLIN_CALL, MD_BTN_ALLIN_CALL, 200)]
    public void A_choice_is_answered_at_once_if_it_is_offered(string key, uint offer, uint flag, long amount)
    {
        _stage.Bar.EvtBetData_AddBet(3, 200_000);
        // The key can be clicked only if its set is on offer, and the two check keys are in Free.
        Offer(key is "_objChkFoldCheck" or "_objChkCheck" ? Free : Facing);
        _stage.Screen.Click(key);
        _stage.Ask(MD_BTN_FOLD | offer);
        Assert.Equal(flag == 0 ? [] : [(flag, amount * 1000, 7u)], _stage.Answers);
        Assert.Equal(flag == 0, _stage.Keys.Contains("Fold"));
        // The choice is used up by the turn, whether it led to an answer or not.
        Assert.Equal(0u, _stage.Bar.dwSpeedFlag);
    }

    [Fact]
    public void A_call_that_has_become_more_expensive_is_not_made()
    {
        _stage.Bar.EvtBetData_AddBet(3, 200_000);
        Offer(Facing);
        _stage.Screen.Click("_objChkCall");
        _stage.Bar.EvtBetData_AddBet(4, 600_000);
        // The call was chosen at 200 and now costs 600, so the choice no longer holds and the turn
        // stays open.
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CALL, call: 600);
        Assert.Empty(_stage.Answers);

        // Answers the open turn by hand, so that the second half starts without one. There the
        // call is chosen at 600, and the new offer after the bet of 900 must already take the tick
        // away.
        _stage.Screen.Click("_objCall");
        _stage.Messages.Clear();
        Offer(Facing);
        _stage.Screen.Click("_objChkCall");
        _stage.Bar.EvtBetData_AddBet(5, 900_000);
        Offer(Facing);
        Assert.False(Ticked("_objChkCall"));
    }

    [Fact]
    public void One_choice_replaces_another_and_check_or_fold_becomes_fold_once_there_is_a_bet()
    {
        Offer(Free);
        _stage.Screen.Click("_objChkCheck");
        _stage.Screen.Click("_objChkFoldCheck");
        Assert.Equal((MD_SPEEDBTN_CHECKFOLD, false), (_stage.Bar.dwSpeedFlag, Ticked("_objChkCheck")));
        // The choice moves to another key: check or fold is not in Facing, so its tick passes to
        // fold instead of being lost.
        Offer(Facing);
        Assert.Equal((MD_SPEEDBTN_FOLD, true), (_stage.Bar.dwSpeedFlag, Ticked("_objChkFold")));
        // A click on the ticked key takes the choice back.
        _stage.Screen.Click("_objChkFold");
        Assert.Equal(0u, _stage.Bar.dwSpeedFlag);
    }

    [Fact]
    public void While_a_raise_is_on_its_way_to_the_table_only_a_fold_looks_ready_and_counts()
    {
        Offer(Facing);
        // The bet is known to the bar but not yet shown on the table. Until EvtBetData_Show the
        // call key is disabled, so the click on it below leaves the fold chosen.
        _stage.Bar.EvtBetData_AddBet(3, 200_000);
        Assert.False(Key("_objChkCall").IsEnabled);
        _stage.Screen.Click("_objChkFold");
        _stage.Screen.Click("_objChkCall");
        Assert.Equal(MD_SPEEDBTN_FOLD, _stage.Bar.dwSpeedFlag);

        _stage.Bar.EvtBetData_Show();
        Assert.Equal("$200", Key("_objChkCall").SecondLine);
        _stage.Screen.Click("_objChkCall");
        Assert.Equal(MD_SPEEDBTN_CALL, _stage.Bar.dwSpeedFlag);

        // It can be taken back at any time, but not chosen again.
        _stage.Bar.EvtBetData_AddBet(4, 600_000);
        _stage.Screen.Click("_objChkCall");
        _stage.Screen.Click("_objChkCall");
        Assert.Equal(0u, _stage.Bar.dwSpeedFlag);
    }

    [Fact]
    public void A_raise_opens_its_amount_and_waits_for_the_player()
    {
        Offer(Facing);
        _stage.Screen.Click("_objChkRaise");
        // Unlike the other choices, a raise needs an amount. The turn only opens the slider, and
        // the confirm key then sends the smallest raise, the 400 that Ask offers by default.
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CALL | MD_BTN_RAISE);
        Assert.Empty(_stage.Answers);
        _stage.Screen.Click("_objConfirm");
        Assert.Equal([(MD_BTN_RAISE, 400_000, 7u)], _stage.Answers);
    }

    [Fact]
    public void The_strip_folds_now_or_as_soon_as_it_can()
    {
        // The calls before and after the first Ask must yield one answer between them, and it is a
        // check, because no fold is sent while checking is free.
        _stage.Bar.OnShortcutFold();
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CHECK);
        _stage.Bar.OnShortcutFold();
        Assert.Equal([(MD_BTN_CHECK, 0, 7u)], _stage.Answers);
        Offer(Facing);
        // Here the offer comes first, so the fold is kept as a choice and sent as soon as the turn
        // opens.
        _stage.Bar.OnShortcutFold();
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CALL);
        Assert.Equal([(MD_BTN_FOLD, 0, 7u)], _stage.Answers);
    }

    [Fact]
    public void Who_is_away_has_nothing_to_choose()
    {
        // SeatKeys is a part of the bar with its own ServerID, which is set here to that of the
        // bar.
        var keys = _stage.Bar.Object.GetBelow<SeatKeys>()!;
        keys.ServerID = _stage.Bar.ServerID;
        keys.EvtSitoutCheck_SetSitout(MD_ST_SITOUT);
        Offer(Free);
        Assert.Equal("I'm back", _stage.Keys);
        keys.AwaySign = 3;
        Assert.Equal("Plain away sign I'm back", _stage.Keys);

        // Only the tick is told.
        _stage.Screen.Click("_objAwayType");
        _stage.Screen.Click("_objAwayType");
        Assert.Equal(0, Assert.Single(_stage.Take<MPCS_R_StatusReq>()).bData);
        _stage.Screen.Click("_objImBack");
        Assert.Equal("", _stage.Keys);
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Half a second passes so that the keys are in place before a test clicks them.
    /// </summary>
    private void Offer(uint flags)
    {
        _stage.Bar.EvtSpeedBtn_ActiveFlag(flags);
        _stage.Screen.Run(0.5);
    }

    private bool Ticked(string key) => Key(key).IsChecked;

    private Toggle Key(string name) => _stage.Bar.Object.FindAnywhere(name)!.Get<Toggle>()!;
}
