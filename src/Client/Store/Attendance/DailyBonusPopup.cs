/*
 * Shows the days of the bonus, has today's reward collected and asks for the new day when the
 * countdown ends. Every new state comes in through SetDailyBonus, which redraws the rows and
 * restarts the countdown. The rows also depend on App.GlobalData._isRewardToday, so
 * AttendanceState.Take, which sets it, must run before they are drawn. IsCollecting lasts from
 * GetReward until the outcome is known, and meanwhile holds back the countdown's question and the
 * warning on closing.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Attendance;

/// <summary>Five days with a reward each, of which today's is collected with a click.</summary>
public sealed class DailyBonusPopup : PopupBase
{
    // A service whose clock is behind is asked less and less often.
    private const double NewDayPause = 5, LongestPause = 600;

    private static readonly string[] DayEvents = [TrackingID.CHECK_DAY1, TrackingID.CHECK_DAY2, TrackingID.CHECK_DAY3, TrackingID.CHECK_DAY4, TrackingID.CHECK_DAY5];

    [Node] private readonly itemDailyBonus[] item_DailyBonus;
    [Node] private readonly Label _lblTimer;
    [Node] private readonly Abreast _timerLine;

    private AttendanceState _state = new([], default);
    private double _pause = NewDayPause;

    /// <summary>Today's reward has been asked for, and the answer is not there yet.</summary>
    public bool IsCollecting { get; private set; }

    /// <summary>
    /// A hidden row keeps the state it had last, so only shown rows count.
    /// </summary>
    private itemDailyBonus? Today => Array.Find(item_DailyBonus, day => day.Object.ActiveSelf && day.myState == itemDailyBonus.CurrentState.Today);

    public static void Open(App app, AttendanceState state) => app.PopupManager.CreatePopup<DailyBonusPopup>(PopupManager.Popup_Type.DailyBonusPopup).SetDailyBonus(state);

    public void SetDailyBonus(AttendanceState state)
    {
        // Only a next day that lies ahead proves that the service has moved on; otherwise the
        // pause, already doubled, is kept.
        if (state.NextDay > Stage.Clock.GetUtcNow())
        {
            _pause = NewDayPause;
        }

        // The days that are known stay when no others are named.
        _state = state.IsOffered ? state : _state with { NextDay = state.NextDay };
        SetCurrentState();
        Watch();
    }

    /// <summary>Asks for today's reward.</summary>
    public void GetReward()
    {
        IsCollecting = true;
        AttendanceState.Ask(App, this, collects: true).Then(CBApiDailyBonus, CBApiFailDailyBonus);
    }

    public override void ClosePopup()
    {
        if (!IsCollecting && Today != null)
        {
            // Leave gets the base method, as this override would only ask again.
            App.PopupManager.CreatePopup<RemainAlertPopup>().Leave = base.ClosePopup;
        }
        else
        {
            base.ClosePopup();
        }
    }

    private void SetCurrentState()
    {
        foreach (var (i, row) in item_DailyBonus.Index())
        {
            row.Object.SetActive(i < _state.Days.Count);
            if (i < _state.Days.Count)
            {
                // With 2 days collected and today's reward open, rows 0 and 1 are Complete, row 2
                // is Today and the rest NextDay; once it is closed, row 2 is NextDay too.
                row.SetState(i + 1, _state.Days[i], i < _state.Collected ? itemDailyBonus.CurrentState.Complete
                    : i == _state.Collected && App.GlobalData._isRewardToday ? itemDailyBonus.CurrentState.Today
                    : itemDailyBonus.CurrentState.NextDay);
            }
        }
    }

    private void CBApiDailyBonus(Json reply)
    {
        IsCollecting = false;
        SetDailyBonus(AttendanceState.Take(App, reply));
        // The count already includes the day just collected: 3 gives index 2, the event of day 3.
        // A count of 0 gives index -1, for which nothing is tracked.
        if (DayEvents.ElementAtOrDefault(_state.Collected - 1) is { } day)
        {
            App.TrackingManager.Track_Event(day);
        }
    }

    // Without a good answer the days tell whether the reward has been booked.
    private void CBApiFailDailyBonus(WebFailure failure)
    {
        // A refusal is final, but after any other failure the reward may have been booked and only
        // the answer lost.
        if (failure.IsRefusal)
        {
            TellFailed();
            return;
        }

        // This question only looks, so it can't book a second time.
        AttendanceState.Ask(App, this, collects: false).Then(
            reply =>
            {
                if (reply["AttendanceToday"].Int != 0)
                {
                    CBApiDailyBonus(reply);
                }
                else
                {
                    TellFailed();
                }
            },
            _ => TellFailed());
    }

    private void TellFailed()
    {
        IsCollecting = false;
        // The clicked row already looks collected; drawing from the unchanged _state brings its
        // key back.
        SetCurrentState();
        App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_BONUS_FAILED"), ToastKind.Wrong);
    }

    private void Watch()
    {
        // The running countdown is stopped first, so that two never write the label or ask the
        // service side by side.
        StopRoutine(nameof(CountDown));
        StartRoutine(CountDown());
    }

    // Then the new day's reward is shown.
    private IEnumerator<Wait> CountDown()
    {
        while (_state.NextDay > Stage.Clock.GetUtcNow())
        {
            // A minute that has begun is gone.
            var left = _state.NextDay - Stage.Clock.GetUtcNow() - TimeSpan.FromTicks(1);
            ShowLeft(left);
            // With exactly two minutes left, the tick taken off makes it 1:59.9999999: the label
            // says 00:01 and the wait is 59 + 1 = 60 seconds, just until the shown minute changes.
            yield return Wait.Seconds(left.Seconds + 1);
        }

        ShowLeft(TimeSpan.Zero);
        yield return Wait.Seconds(_pause);
        // The waits grow as 5, 10, 20 and so on to 320, then stay at 600.
        _pause = Math.Min(2 * _pause, LongestPause);
        if (!IsCollecting)
        {
            // After a failure the next day is still past, so the new countdown skips its loop and
            // only waits out the longer pause.
            AttendanceState.Ask(App, this, collects: false).Then(reply => SetDailyBonus(AttendanceState.Take(App, reply)), _ => Watch());
        }
    }

    private void ShowLeft(TimeSpan left)
    {
        _lblTimer.Text = App.StringPack.Format("UI_DAYS_AND_TIME", left.Days, $"{left.Hours:D2}:{left.Minutes:D2}");
        _timerLine.Arrange();
    }
}
