/*
 * Draws one day of the bonus and takes the clicks on it. DailyBonusPopup calls SetState for each
 * shown day, again at every redraw; it fills in the gift and leaves all that depends on the state
 * to ShowState. A click on today's open reward plays ShowCollecting at once and then calls the
 * popup's GetReward. The row stays Today until the popup sets it again, so the popup's
 * IsCollecting is what stops a second request.
 */
using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Attendance;

/// <summary>One day of the daily bonus.</summary>
public sealed class itemDailyBonus : AppComponent
{
    /// <summary>
    /// Every other gift type is shown as chips.
    /// </summary>
    private const int Ticket = 2, Dia = 3;
    private const float Height = 300, TodayHeight = 324, GlowWay = 250;

    [Node] private readonly Button sprFrame, _btnCollect;
    [Node] private readonly Box _head;
    [Node] private readonly Label lblDayLabel, lblInfo, _lblKind;
    [Node] private readonly Picture sprPrizeInfo, sprTempPrizeIcon, sprCheck;
    [Node] private readonly SceneObject _done, _reward, sprTouchIcon, objWindowGlowEff;

    /// <summary>
    /// Complete is 0, so it is also the state of a row that was never set.
    /// </summary>
    public enum CurrentState
    {
        Complete = 0,
        Today = 1,
        NextDay = 2,
    }

    public CurrentState myState { get; private set; }

    /// <summary>Shows a day, counted from 1.</summary>
    public void SetState(int number, AttendanceContent day, CurrentState state)
    {
        // Tickets and chips come in thousands, so 5 is shown as the amount 5000, while gems are
        // plain counts. The ticket amount is in getGiftName, not in getGiftCount. The factor is a
        // long, so that the product doesn't overflow an int.
        var money = App.GameManager;
        (var pile, lblInfo.Text, _lblKind.Key) = day.getGiftType switch
        {
            Ticket => ("pile_tickets", money.ToLabelMoney(day.getGiftName * 1000L), "UI_TICKET"),
            Dia => ("pile_gems", day.getGiftCount.ToString("N0", CultureInfo.InvariantCulture), "UI_GEMS"),
            _ => ("pile_chips", money.ToLabelMoney(day.getGiftCount * 1000L), "UI_CHIPS"),
        };
        // Day 1 takes picture 2, day 2 picture 3, and every later day picture 4.
        sprPrizeInfo.Name = sprTempPrizeIcon.Name = pile + Math.Min(number + 1, 4);
        lblDayLabel.Text = App.StringPack.Format("STRING_POPUP_DAILYBONUS_DAYINDEX", number);
        myState = state;
        // The last day is found by the number of sibling rows, hidden ones included, not by how
        // many days the service named.
        ShowState(isLast: number == Object.Parent!.Children.Count);
    }

    private void ShowState(bool isLast)
    {
        var (styles, isToday, isDone) = (Stage.Resources.Styles, myState == CurrentState.Today, myState == CurrentState.Complete);
        // Today goes before done, and done before last: a fifth day that can be collected looks
        // like today.
        sprFrame.Style = styles.Get<ButtonStyle>(isToday ? "day-today" : isDone ? "day-done" : isLast ? "day-last" : "day-next");
        sprFrame.Height = isToday ? TodayHeight : Height;
        _head.Style = styles.Get<BoxStyle>(isToday ? "day-head-today" : "day-head");
        lblDayLabel.Color = styles.Color(isToday ? "brass-ink" : isDone ? "haze" : "cream");
        lblInfo.Color = styles.Color(isToday ? "brass-text" : isDone ? "haze" : "cream");
        _lblKind.Color = styles.Color(isToday ? "cream" : isDone ? "haze" : "mist");
        _reward.Y = isToday ? -62 : -86;
        _done.SetActive(isDone);
        sprPrizeInfo.Object.SetActive(!isDone);
        _btnCollect.Object.SetActive(isToday);
        objWindowGlowEff.SetActive(false);
        if (isToday)
        {
            StartGlowAction();
        }
    }

    private void StartGlowAction()
    {
        // The copy may still be in flight from a collecting that failed.
        sprTempPrizeIcon.Object.SetActive(false);
        objWindowGlowEff.SetActive(true);
        // The part runs from -2 to 1, but below 0 it counts as 0: for two thirds of each round the
        // glow rests at -250, then it crosses to 250, passing 0 at part 0.5.
        objWindowGlowEff.ValueTo(-2, 1, 3, part => objWindowGlowEff.X = GlowWay * ((2 * Math.Max(0, part)) - 1)).By(Curve.Linear).Loop(TweenLoop.Endless);
        // The former endless motion must end first, or two would set the same Y after a redraw.
        sprTouchIcon.StopTweens();
        sprTouchIcon.ValueTo(-1, 5, 0.65f, y => sprTouchIcon.Y = y).Loop(TweenLoop.BackAndForth);
    }

    private void OnClick()
    {
        var popup = Object.GetAbove<DailyBonusPopup>()!;
        // Once today's reward is closed, a click on any day brings this message; while it is open,
        // the other days do nothing.
        if (!App.GlobalData._isRewardToday)
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_POPUP_DAILYBONUS_ALERT_ALREADY_GET"));
        }
        else if (myState == CurrentState.Today && !popup.IsCollecting)
        {
            ShowCollecting();
            popup.GetReward();
        }
    }

    private void ShowCollecting()
    {
        // The row looks collected before the service has answered; a failure is undone by the
        // popup's redraw.
        sprPrizeInfo.Object.SetActive(false);
        _done.SetActive(true);
        sprCheck.Fill = 0;
        Object.ValueTo(0, 1, 0.3f, part => sprCheck.Fill = part);

        var copy = sprTempPrizeIcon.Object;
        // An earlier flight leaves the copy moved and transparent, so place and alpha are set anew
        // before it starts.
        copy.SetActive(true);
        (copy.Y, sprTempPrizeIcon.Alpha) = (sprPrizeInfo.Object.Y, 1);
        copy.MoveToY(copy.Y + 110, 1).By(Curve.SineOut);
        // The fade starts later than the move and ends last, so the copy is hidden only here.
        copy.FadeTo(0, 1).After(0.5f).Then(() => copy.SetActive(false));
    }
}
