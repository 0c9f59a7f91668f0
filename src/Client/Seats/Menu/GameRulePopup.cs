/*
 * Slides a sheet of rules in from the left and out again, and opens it unasked on the first visit
 * to a six-plus table. SetActive keeps _isOpen and starts either slide; Reset hides the sheet once
 * it is outside. OnTableShown closes the sheet and updates curGameKind, which picks the page at
 * the next opening. The first visit's coroutine opens and closes through SetActive too.
 */
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Menu;

/// <summary>The rules of the game on the screen. Who sees a six-plus table for the first time gets them unasked.</summary>
public sealed class GameRulePopup : PopupBase, ISidePanel, IGameScenePart
{
    private const string FirstContact = "FIRSTCONTACT_SIXPLUS";
    private const float SlideTime = 0.5f;

    [Node] private readonly SceneObject[] con_Pages = [];
    [Node] private readonly Widget sprCurtain;

    private GameKind curGameKind;
    private bool _isOpen;

    public override bool IsOpen => _isOpen;

    private bool IsAsked => Object.GetAbove<GameSceneManager>()?.WaitingTables.Contains(App.GameManager.ActiveServerID) == true;

    /// <summary>
    /// With X measured from the middle, a stage 1000 wide and a sheet 400 wide give -700: the
    /// sheet's right edge then meets the stage's left edge at -500.
    /// </summary>
    private float Outside => -(Stage.Size.X + _container.Width) / 2;

    public void SetActive(bool isShow)
    {
        if (isShow == _isOpen)
        {
            return;
        }

        _isOpen = isShow;
        if (isShow)
        {
            Action_Active();
        }
        else
        {
            Action_Deactive();
        }
    }

    public override void ClosePopup() => SetActive(false);

    /// <summary>Another table has come to the screen.</summary>
    public void setCurGameKind(byte bSINo)
    {
        curGameKind = GameKinds.Of(bSINo) ?? curGameKind;
        // A wait begun for the former table must not open the sheet over this one.
        StopRoutine(nameof(Scheduler_DelayAfterActive));
        if (bSINo == VLDefine.MD_CLIENTTYPE_SHORTDECK && !App.Preferences.HasKey(FirstContact))
        {
            StartRoutine(Scheduler_DelayAfterActive());
        }
    }

    void IGameScenePart.OnTableShown(BaseGame table)
    {
        SetActive(false);
        setCurGameKind(table.SINo);
    }

    protected override void Created() => Reset();

    private void Action_Active()
    {
        // For blackjack, -1 matches no index, so the loop hides every page; the kinds not named
        // here share page 0.
        var page = curGameKind switch
        {
            GameKind.SixPlus => 1,
            GameKind.OFC => 2,
            GameKind.BlackJack => -1,
            _ => 0,
        };
        for (var i = 0; i < con_Pages.Length; i++)
        {
            con_Pages[i].SetActive(i == page);
        }

        sprCurtain.Object.StopTweens();
        sprCurtain.Object.SetActive(true);
        sprCurtain.Object.FadeTo(1, SlideTime).By(Curve.SineOut);
        // A closing slide may still be running, and the Reset at its end would hide the sheet just
        // opened.
        _container.Object.StopTweens();
        _container.Object.SetActive(true);
        _container.Object.MoveToX(0, SlideTime).By(Curve.ExpoOut);
    }

    private void Action_Deactive()
    {
        sprCurtain.Object.StopTweens();
        sprCurtain.Object.FadeTo(0, SlideTime).By(Curve.SineOut);
        _container.Object.StopTweens();
        _container.Object.MoveToX(Outside, SlideTime).By(Curve.ExpoIn).Then(Reset);
    }

    private void Reset()
    {
        sprCurtain.Alpha = 0;
        sprCurtain.Object.SetActive(false);
        _container.Object.X = Outside;
        _container.Object.SetActive(false);
    }

    // Unasked, the sheet keeps out of the way of what the table asks, such as the chips to bring: it comes, or comes back, when
    // that is answered.
    private IEnumerator<Wait> Scheduler_DelayAfterActive()
    {
        yield return Wait.Seconds(0.5);
        do
        {
            SetActive(false);
            yield return Wait.Until(() => !IsAsked);
            // Noted only once the sheet can be shown, so leaving the table during the wait doesn't
            // use up the first visit.
            App.Preferences.SetString(FirstContact, "true");
            SetActive(true);
            // A close ends the loop; a new question sends it round again, to hide the sheet and
            // wait.
            yield return Wait.Until(() => !_isOpen || IsAsked);
        }
        while (_isOpen);
    }
}
