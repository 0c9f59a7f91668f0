using System.Numerics;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>What the player wins: amounts that rise beside the seat, and the celebration.</summary>
public sealed partial class User
{
    // Where my winning hand is named, on the screen: under the board, or under both.
    private const float CaptionY = -43, CaptionTwiceY = -92, CaptionRise = 30;

    // Seats at the head of the table have little room above them.
    private const float HighestSeats = 180;

    [Node] private readonly Effect _saWinner;
    [Node] private readonly Label _lblJokbo_WinEff;
    [Node] private readonly Pill _sprEnemyResult;
    private WinMoneyAni? _winMoney;

    /// <summary>What the player has won in this hand so far.</summary>
    public long ltotGainMoney { get; private set; }

    /// <summary>Celebrates the winner: 0 for the main pot or the first board, 1 for the second.</summary>
    public void SetWinner(byte winType)
    {
        curJokbo = winType switch { 0 => strJokboHi, 1 => strJokboLo, _ => curJokbo };
        _isWinner = true;
        _sprCrown.Object.Y = Object.Y > HighestSeats ? 38 : 44;
        HideBet();
        UserInfoBox_Update();
        StopRoutine(nameof(Action_PlayerWinner));
        StopRoutine(nameof(Action_EnemyResult));
        if (IsMe)
        {
            App.AudioManager.SetSound(14, ServerID);
            _saWinner.Speed = 1;
            _saWinner.Play("winner_start");
            StartRoutine(Action_PlayerWinner());
        }
        else
        {
            StartRoutine(Action_EnemyResult());
        }
    }

    /// <summary>Ends the celebration.</summary>
    public void EvtUser_WinnerErase()
    {
        StopRoutine(nameof(Action_PlayerWinner));
        StopRoutine(nameof(Action_EnemyResult));
        _saWinner.Clear();
        Hide(_lblJokbo_WinEff);
        Hide(_sprEnemyResult);
        (_isWinner, _winnerLine) = (false, "");
        UserInfoBox_Update();
    }

    /// <summary>Lets an amount rise beside the seat; a second one is added to the first.</summary>
    public void ReturnMoney(long money)
    {
        App.AudioManager.SetSound(14, ServerID);
        ltotGainMoney += money;
        if (money > 0)
        {
            _winMoney = _winMoney.Alive() ?? Stage.Instantiate<WinMoneyAni>("WinMoney", Object);
            _winMoney.Place(Object.Position, IsMe);
            _winMoney.SetMoney(money, MoneyType, ServerID);
        }
    }

    private static void Hide(Widget widget)
    {
        widget.Object.StopTweens();
        widget.Alpha = 0;
    }

    private string Gain() => "+" + App.GameManager.ToLabelMoney(ltotGainMoney, MoneyType, ServerID);

    private void RaiseCaption(string text)
    {
        var place = new Vector2(0, _isTwice ? CaptionTwiceY : CaptionY) - OwnPlace;
        Hide(_lblJokbo_WinEff);
        _lblJokbo_WinEff.Text = text;
        _lblJokbo_WinEff.Object.Position = place - new Vector2(0, CaptionRise);
        _lblJokbo_WinEff.Object.MoveTo(place, 0.7f).By(Curve.BackOut);
        _lblJokbo_WinEff.Object.FadeTo(1, 0.3f).After(0.1f);
    }

    // My own win: the hand's name, then all that it brought.
    private IEnumerator<Wait> Action_PlayerWinner()
    {
        RaiseCaption(curJokbo == NoHand ? "" : HandText(curJokbo));
        yield return Wait.Seconds(0.7);

        _saWinner.Speed = 0;
        yield return Wait.Seconds(1.3);

        _saWinner.Speed = 1;
        _lblJokbo_WinEff.Object.FadeTo(0, 0.3f);
        yield return Wait.Seconds(0.3);

        _winMoney.Alive()?.Vanish();
        RaiseCaption(Gain());
        yield return Wait.Seconds(1.5);

        _lblJokbo_WinEff.Object.FadeTo(0, 0.5f);
        yield return Wait.Seconds(0.3);

        _saWinner.Play("winner_end", end: _saWinner.Clear);
    }

    // Another player's win: a word over his cards, and on his plate the same as above.
    private IEnumerator<Wait> Action_EnemyResult()
    {
        Hide(_sprEnemyResult);
        _sprEnemyResult.Object.Position = new Vector2(_trPhotoArea.X, 2);
        ShowWinnerLine(curJokbo == NoHand ? "" : HandText(curJokbo));
        yield return Wait.Seconds(0.2);

        _sprEnemyResult.Alpha = 1;
        _sprEnemyResult.Object.Scale = Vector2.Zero;
        _sprEnemyResult.Object.ScaleTo(1, 0.5f).By(Curve.BackOut);
        yield return Wait.Seconds(2.3);

        _winMoney.Alive()?.Vanish();
        ShowWinnerLine(Gain());
        yield return Wait.Seconds(1.8);

        ShowWinnerLine("");
        _sprEnemyResult.Object.FadeTo(0, 0.5f);
    }

    private void ShowWinnerLine(string text)
    {
        _winnerLine = text;
        UserInfoBox_Update();
    }
}
