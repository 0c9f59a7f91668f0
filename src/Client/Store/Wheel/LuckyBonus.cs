/*
 * Draws the state that LuckyWheel holds and plays the show for each prize; the requests and the
 * spin itself are the wheel's. Created subscribes to its two events: Changed redraws the page, and
 * Won starts the show, or just tells the prize if the page is hidden. A show that ends, is cut
 * short or never starts comes to EndShow, which must call EndSpin so that the wheel asks for its
 * new state.
 */
using Skivo.Client.Core.Formats;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>The lobby's page with the lucky wheel. It shows what <see cref="LuckyWheel"/> knows, and makes a show of the prize.</summary>
public sealed class LuckyBonus : LobbyPage
{
    private const float PanelWay = 360;

    [Node] private readonly WheelFace trWheelRoot;
    [Node] private readonly SceneObject trPrizeRoot, trBonisRoot, _block;
    [Node] private readonly PrizeLabels conPrizeInfo;
    [Node] private readonly Picture _grade;
    [Node] private readonly Label _lblGrade;
    [Node] private readonly LuckyBonusProgress progress;
    [Node] private readonly SpinKey _btnSpin;
    [Node] private readonly Effect ska_Bonis;
    [Node] private readonly PrizeCard sprPrizePopup;

    /// <summary>
    /// Set in Created if a wheel stands above the page. Opening, drawing and the clicks all need
    /// it.
    /// </summary>
    private LuckyWheel _wheel = null!;
    /// <summary>
    /// What the panels were last drawn for. It stays behind the wheel's own values until a redraw,
    /// which shows whether the multiplier has changed.
    /// </summary>
    private (int Grade, int Count) _shown;

    // What has been won while the show is not over.
    private WheelPrize? _prize;

    protected internal override bool CanOpen() => _wheel.IsReady();

    protected internal override void OnOpen()
    {
        App.TrackingManager.Track_Event(TrackingID.LOBBY_HOURLY);
        // Drawn without the slide of the prize panel, which would clash with the run-in that
        // follows.
        SetCurrentState(isIntro: true);
        (trWheelRoot.Object.Y, trPrizeRoot.X, trBonisRoot.X) = (Object.Widget!.Height, PanelWay, -PanelWay);
        trWheelRoot.Object.MoveToY(0, 1.5f).By(Curve.BounceOut);
        trPrizeRoot.MoveToX(0, 0.5f).By(Curve.SineOut);
        trBonisRoot.MoveToX(0, 0.5f).By(Curve.SineOut);
    }

    protected override void Created()
    {
        // Looked at by itself, the page has no lobby around it.
        if (Object.GetAbove<LuckyWheel>() is { } wheel)
        {
            (_wheel = wheel).Changed += OnChanged;
            wheel.Won += SpinStart;
        }
    }

    // Escape, a call to a table or a lost connection has cut the show short.
    protected override void BecameInactive()
    {
        // EndShow clears the prize, so one that is still here hasn't been told yet. The wheel is
        // put straight on its segment and the rest of the show is left out.
        if (_prize is { } prize && !Stage.IsQuitting)
        {
            trWheelRoot.StandAt(prize.Segment);
            TellPrize(prize);
        }
    }

    private void OnChanged()
    {
        // Hidden too: texts and large pictures would hold up the frame in which the page opens.
        SetCurrentState(isIntro: !Object.IsActive);
        if (!Object.IsActive)
        {
            foreach (var picture in Object.AllBelow<Picture>(includeHidden: true).Where(picture => picture.Width > 100))
            {
                picture.Prepare(picture.Name);
            }
        }
    }

    private void SetCurrentState(bool isIntro)
    {
        // The key is redrawn in every case, as a press must show on it at once. The rest waits
        // while a spin runs, until the state after it arrives.
        _btnSpin.Show(_wheel.spinning, _wheel.isFreeSpin ? null : _wheel.nextDiaValue);
        if (_wheel.spinning && !isIntro)
        {
            return;
        }

        var before = _shown;
        _shown = (_wheel.myGrade, _wheel.itemCount);
        trWheelRoot.ShowLook(WheelPrize.Multiplier(_shown.Count));
        progress.SetProgressInfo(_shown.Count);
        // The panel slides out and back only when the multiplier changes. A step that leaves it as
        // it was changes the texts in place.
        if (!isIntro && WheelPrize.Multiplier(before.Count) != WheelPrize.Multiplier(_shown.Count))
        {
            StartRoutine(ChangePrizeInfo());
        }
        else
        {
            SetPrizeInfo();
        }
    }

    private IEnumerator<Wait> ChangePrizeInfo()
    {
        trPrizeRoot.MoveToX(PanelWay, 0.3f).By(Curve.QuadIn);
        // Longer than the 0.3 seconds of the way out, so the texts change while the panel is away.
        yield return Wait.Seconds(0.5);
        SetPrizeInfo();
        trPrizeRoot.MoveToX(0, 0.5f).By(Curve.ExpoOut);
    }

    private void SetPrizeInfo()
    {
        // Grades count from 1. Before the first good state the grade is 0, which finds no entry,
        // and nothing is drawn.
        if (Grade.All.ElementAtOrDefault(_shown.Grade - 1) is { } grade)
        {
            // The tables are there by now, since the wheel's Load asks for a grade only once it
            // has them.
            conPrizeInfo.Show(_wheel.hourlyBonusTableData!, _shown.Grade, _shown.Count);
            trWheelRoot.Amounts.Show(_wheel.hourlyBonusTableData!, _shown.Grade, _shown.Count);
            (_grade.Name, _lblGrade.Key) = ("mark_lv_" + grade.Letter, grade.Key);
            // Placed by the label's width, so the label must have its new text first.
            _grade.Object.X = _lblGrade.Object.X - _lblGrade.Width - 16;
        }
    }

    private void OnClickSpin() => _wheel.Spin();

    private void OnClickHourlyBonusTable() =>
        App.PopupManager.CreatePopup<HourlyRewardTable>(PopupManager.Popup_Type.HourlyBonusTable).SetData(_wheel.hourlyBonusTableData!, _wheel.myGrade);

    private void SpinStart(WheelPrize prize)
    {
        if (Object.IsActive)
        {
            StartRoutine(ShowPrize(prize));
        }
        else
        {
            TellPrize(prize);
        }
    }

    // The block is the page's own and lies under the popups: a box that comes meanwhile can be answered.
    private IEnumerator<Wait> ShowPrize(WheelPrize prize)
    {
        _prize = prize;
        _block.SetActive(true);
        // The state after the spin may be one step further, so the look for that step is prepared
        // while the wheel turns.
        trWheelRoot.PrepareLook(WheelPrize.Multiplier(_wheel.itemCount + 1));
        yield return trWheelRoot.TurnTo(prize.Segment).Ended();
        ska_Bonis.Play("02_smile", end: () => ska_Bonis.Play("01_stand", loop: true));
        // Waits until the card has finished, since EndShow hides it.
        yield return Wait.For(StartRoutine(sprPrizePopup.Show(prize)));
        EndShow();
    }

    /// <summary>
    /// Tells the prize without the show. One that has no text brings no message, but the spin is
    /// ended all the same.
    /// </summary>
    private void TellPrize(WheelPrize prize)
    {
        if (sprPrizePopup.TextOf(prize) is { } text)
        {
            App.ToastPopup.simpleToastMessage(text, ToastKind.Done);
        }

        EndShow();
    }

    private void EndShow()
    {
        // Cleared first: if the page is hidden from here on, BecameInactive must not tell the
        // prize a second time.
        _prize = null;
        _block.SetActive(false);
        sprPrizePopup.Object.SetActive(false);
        _wheel.EndSpin();
    }
}
