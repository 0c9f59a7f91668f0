using System.Numerics;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Poker;

/// <summary>What the player wins: amounts that rise beside the seat, and the celebration.</summary>
public sealed class SeatWinner : SeatPart
{
    // Where my winning hand is named, on the screen: under the board, or under both.
    private const float CaptionY = -43, CaptionTwiceY = -92, CaptionRise = 30;

    // Seats at the head of the table have little room above them.
    private const float HighestSeats = 180;

    private const int WinSound = 14;

    [Node] private readonly Effect _saWinner;
    [Node] private readonly Label _lblJokbo_WinEff;
    [Node] private readonly Pill _sprEnemyResult;
    [Node] private readonly Picture _sprCrown;
    [Node] private readonly Widget _sprWinnerRing;
    private WinMoneyAni? _winMoney;

    /// <summary>What the player has won in this hand so far.</summary>
    public long ltotGainMoney { get; private set; }

    public bool IsWinner { get; private set; }

    /// <summary>What another player's plate says of his win.</summary>
    internal string? Line { get; private set; }

    private User User => field ??= Object.Get<User>()!;

    /// <summary>Celebrates the winner: 0 for the main pot or the first board, 1 for the second or for the low hand.</summary>
    /// <param name="winType">Which of his two hands has won.</param>
    /// <param name="title">The key of a word for what he has won, where there is more than one thing to win.</param>
    public void SetWinner(byte winType, string? title = null)
    {
        var hand = User.Names.Win(winType);
        _sprEnemyResult.Key = title ?? "STRING_BLACKJACK_RESULT_WIN";
        _sprCrown.Object.Y = Object.Y > HighestSeats ? 38 : 44;
        User.Tag.Hide();
        Crown(true);
        StopRoutine(nameof(Action_PlayerWinner));
        StopRoutine(nameof(Action_EnemyResult));
        if (Seat.IsMe)
        {
            App.AudioManager.SetSound(WinSound, Seat.ServerID);
            _saWinner.Speed = 1;
            _saWinner.Play("winner_start");
            StartRoutine(Action_PlayerWinner(title == null ? hand : $"{App.StringPack.GetString(title)} · {hand}"));
        }
        else
        {
            StartRoutine(Action_EnemyResult(hand));
        }
    }

    /// <summary>Ends the celebration, and forgets what the hand has brought.</summary>
    public void EvtUser_WinnerErase()
    {
        StopRoutine(nameof(Action_PlayerWinner));
        StopRoutine(nameof(Action_EnemyResult));
        _saWinner.Clear();
        Hide(_lblJokbo_WinEff);
        Hide(_sprEnemyResult);
        (Line, ltotGainMoney) = (null, 0);
        Crown(false);
    }

    /// <summary>Lets an amount rise beside the seat; a second one is added to the first.</summary>
    public void ReturnMoney(long money)
    {
        App.AudioManager.SetSound(WinSound, Seat.ServerID);
        ltotGainMoney += money;
        if (money > 0)
        {
            _winMoney = _winMoney.Alive() ?? Stage.Instantiate<WinMoneyAni>("WinMoney", Object);
            _winMoney.Place(Object.Position, Seat.IsMe, User.Cards.bMaxCardCnt > 2);
            _winMoney.SetMoney(money, Seat.MoneyType, Seat.ServerID);
        }
    }

    protected override void Created() => _sprCrown.Object.Rotation = 8;

    private static void Hide(Widget widget)
    {
        widget.Object.StopTweens();
        widget.Alpha = 0;
    }

    private void Crown(bool isWinner)
    {
        IsWinner = isWinner;
        _sprCrown.Alpha = _sprWinnerRing.Alpha = isWinner ? 1 : 0;
        User.UserInfoBox_Update();
    }

    private string Gain() => "+" + App.GameManager.ToLabelMoney(ltotGainMoney, Seat.MoneyType, Seat.ServerID);

    private void RaiseCaption(string text)
    {
        var place = new Vector2(0, User.Names.IsTwice ? CaptionTwiceY : CaptionY) - User.OwnPlace;
        Hide(_lblJokbo_WinEff);
        _lblJokbo_WinEff.Text = text;
        _lblJokbo_WinEff.Object.Position = place - new Vector2(0, CaptionRise);
        _lblJokbo_WinEff.Object.MoveTo(place, 0.7f).By(Curve.BackOut);
        _lblJokbo_WinEff.Object.FadeTo(1, 0.3f).After(0.1f);
    }

    // My own win: the hand's name, then all that it brought.
    private IEnumerator<Wait> Action_PlayerWinner(string? hand)
    {
        RaiseCaption(hand ?? "");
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
    private IEnumerator<Wait> Action_EnemyResult(string? hand)
    {
        Hide(_sprEnemyResult);
        _sprEnemyResult.Object.Position = new Vector2(Seat.Shape.Photo.X, 2);
        ShowWinnerLine(hand);
        yield return Wait.Seconds(0.2);

        _sprEnemyResult.Alpha = 1;
        _sprEnemyResult.Object.Scale = Vector2.Zero;
        _sprEnemyResult.Object.ScaleTo(1, 0.5f).By(Curve.BackOut);
        yield return Wait.Seconds(2.3);

        _winMoney.Alive()?.Vanish();
        ShowWinnerLine(Gain());
        yield return Wait.Seconds(1.8);

        ShowWinnerLine(null);
        _sprEnemyResult.Object.FadeTo(0, 0.5f);
    }

    private void ShowWinnerLine(string? text)
    {
        Line = text;
        User.UserInfoBox_Update();
    }
}
