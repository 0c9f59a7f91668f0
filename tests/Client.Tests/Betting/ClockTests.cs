/*
 * Runs the turn clock and the time bank of the bar, and the questions that do not belong to the
 * betting, such as waiting for the big blind or showing cards. Time moves only with Screen.Run,
 * and Ask adds half a second of its own. The tests then check which messages have gone out and,
 * where it matters, in which order.
 */
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Betting;

/// <summary>The time that I have, and what the table asks beside the betting.</summary>
public sealed class ClockTests : IDisposable
{
    private readonly BarStage _stage = new();

    [Fact]
    public void Time_that_runs_out_is_reported_once_however_often_the_clock_was_set()
    {
        _stage.Bar.EvtBet_SetTurn(10);
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CALL);
        _stage.Screen.Run(5);
        // Sets the clock back to 10 seconds after more than 5 have passed. The first clock would
        // run out during the next 9.5 seconds, so silence there proves that it was replaced.
        _stage.Bar.EvtBet_SetTurn(10);
        _stage.Screen.Run(9.5);
        Assert.Empty(_stage.Messages);
        _stage.Screen.Run(20);
        // The message carries the number of the offer that ran out, 7 by default in Ask.
        Assert.Equal([7u], _stage.Take<MPCS_TimeOutInfo>().Select(message => message.dwTableActionID));
        Assert.Equal("", _stage.Keys);
    }

    [Fact]
    public void The_time_bank_goes_on_where_the_clock_stops()
    {
        _stage.Bar.EvtBet_SetTurn(10);
        _stage.Bar.EvtTimeBank_Info(0, 3);
        _stage.Bar.EvtTimeBank_UseReq(0, 3);
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CALL);
        // The time bank is not offered at the start of the turn, only later while the clock is
        // running.
        Assert.DoesNotContain("+3 s", _stage.Keys);
        _stage.Screen.Run(5);
        Assert.Contains("+3 s", _stage.Keys);
        _stage.Screen.Click("_btnTimeBank");
        Assert.Single(_stage.Take<MPCS_TimeBankUseRes>());

        // About 11 seconds of the turn have passed now. The bank has started by itself after the
        // 10 of the clock and shows 2 of its 3 seconds.
        _stage.Screen.Run(5.5);
        Assert.Single(_stage.Take<MPCS_TimeBankStart>());
        Assert.Contains("+2 s", _stage.Keys);
        _stage.Screen.Click("_objCall");
        // The bank is closed before the answer is sent, and its message reports the 2 seconds that
        // are left.
        Assert.Equal([typeof(MPCS_TimeBankEnd), typeof(MPCS_HO_SelectRes)], _stage.Messages.Select(message => message.GetType()));
        Assert.Equal(2, _stage.Messages.OfType<MPCS_TimeBankEnd>().Single().bRemainTime);
        _stage.Messages.Clear();
        // Neither the clock nor the bank may report anything after the answer.
        _stage.Screen.Run(20);
        Assert.Empty(_stage.Messages);
    }

    [Fact]
    public void An_empty_time_bank_ends_the_turn()
    {
        _stage.Bar.EvtBet_SetTurn(2);
        _stage.Bar.EvtTimeBank_Info(0, 3);
        // The bank starts without a click. The turn is still open 5.9 seconds after the start and
        // over at 6.2, so the end comes about a second later than 2 and 3 seconds add up to.
        _stage.Screen.Run(5.9);
        Assert.Single(_stage.Take<MPCS_TimeBankStart>());
        _stage.Screen.Run(0.3);
        Assert.Equal([typeof(MPCS_TimeBankEnd), typeof(MPCS_TimeOutInfo)], _stage.Messages.Select(message => message.GetType()));
    }

    [Fact]
    public void What_the_server_notes_is_not_told_to_it_again()
    {
        // The ticks are set here by events, as the server would do it, and must not be sent back.
        _stage.Bar.EvtWaitBB_ShowButton(true);
        _stage.Bar.EvtWaitBB_Check(true);
        _stage.Bar.EvtNextHand_ShowButton(true);
        _stage.Bar.EvtNextHand_Check(true);
        _stage.Screen.Run(1);
        Assert.Empty(_stage.Messages);

        _stage.Bar.EvtWaitBB_ShowButton(true);
        // Both keys are ticked already, so a click takes the tick away and reports 0.
        _stage.Screen.Click("_objWaitBB");
        _stage.Screen.Click("_objSitOut");
        Assert.Equal(
            [(CheckOptionBody.Type.eCI_WAITFORBB, 0), (CheckOptionBody.Type.eCI_SITOUTNEXTHAND, 0)],
            _stage.Take<MPBT_HO_CheckOptionInfo>().Select(message => (message.bType, (int)message.bCheck)));
    }

    [Fact]
    public void Cards_are_shown_or_mucked_with_the_number_of_the_hand()
    {
        // The number of the hand is set before the question and comes back in the answer.
        _stage.Bar.EvtShowMuck_SetStageNo(55);
        _stage.Bar.EvtShowMuck_SetFlag(MD_BTN_SHOWCARDS | MD_BTN_YOULOSTMUCK);
        Assert.Equal("Muck Show", _stage.Keys);
        _stage.Screen.Click("_objMuck");
        Assert.Equal([(55u, MD_BTN_YOULOSTMUCK)], _stage.Take<MPCS_HO_ShowRes>().Select(message => (message.dwStageNo, message.dwBtnFlags)));
        Assert.Equal("", _stage.Keys);
    }

    [Fact]
    public void Who_leaves_the_seat_leaves_all_questions_behind()
    {
        _stage.Bar.EvtWaitBB_ShowButton(true);
        _stage.Bar.EvtBet_SetTurn(5);
        _stage.Ask(MD_BTN_FOLD | MD_BTN_CALL);
        // Giving up the seat removes the keys and stops the clock, so the 5 seconds run out
        // without a report.
        _stage.Bar.bMySeat = -1;
        _stage.Screen.Run(10);
        Assert.Equal(("", 0), (_stage.Keys, _stage.Messages.Count));
    }

    public void Dispose() => _stage.Dispose();
}
