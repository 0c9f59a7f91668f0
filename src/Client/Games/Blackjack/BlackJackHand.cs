using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.Blackjack;

/// <summary>One hand of a box: its cards, its bet, and the signs that it is its turn.</summary>
public sealed class BlackJackHand : FeltPiece
{
    private const float Lift = 10, Lifted = 1.15f, Bob = 6;

    // A hand that is higher would reach the dealer's cards if it grew.
    private const float Tall = 150;

    // Clear of the total, which stands on the right.
    private static readonly Vector2 ArrowAbove = new(-12, 18);

    [Node] private readonly CardRow _row;
    [Node] private readonly BetSpot _bet;
    [Node] private readonly Picture _sprSpot;
    [Node] private readonly SceneObject _trDirection;

    public CardRow Row => _row;

    public BetSpot Bet => _bet;

    /// <summary>Whether its spot is printed on the felt.</summary>
    public bool HasSpot
    {
        set => _sprSpot.Object.SetActive(value);
    }

    private BlackJackBox Box => field ??= Object.GetAbove<BlackJackBox>()!;

    // No more cards come to it, so an ace leaves no choice.
    private bool IsFinal => _bet.IsDoubled || Box.HasSplitAces;

    public void SetMyHandCard(BlackJackCard card, bool isPreset)
    {
        if (!_row.Add(card, isPreset) || _row.Cards.Count < 2)
        {
            return;
        }

        if (isPreset)
        {
            _row.ShowScore(IsFinal);
        }
        else
        {
            StartRoutine(Scheduler_UpdateScore());
        }
    }

    /// <summary>The hand has stood: its total is one number.</summary>
    public void ResultCardScore()
    {
        if (_row.Cards.Count >= 2)
        {
            _row.ShowScore(isCut: true);
        }
    }

    /// <summary>Lights it, or not; the arrow tells which of two hands is meant.</summary>
    public void ShowTurn(bool isTurn)
    {
        (_row.IsLit, _sprSpot.Name) = (isTurn, isTurn ? "bet_spot_on" : "bet_spot");
        _trDirection.SetActive(false);
        if (isTurn && Box.IsSplit)
        {
            _trDirection.SetActive(true);
            _trDirection.Position = ArrowAbove + new Vector2(0, _row.Extent.Y);
            _trDirection.MoveToY(_trDirection.Y + Bob, 0.7f).By(Curve.CubicInOut).Loop(TweenLoop.BackAndForth);
        }
    }

    /// <summary>The player's own hand comes up while it waits for his command, and says its total.</summary>
    public void Action_FloatingCardGroup()
    {
        if (_row.Call is { } call)
        {
            Play(call);
        }

        MoveRow(Lift, _row.Extent.Y > Tall ? 1 : Lifted, 0.5f, Curve.BackOut);
    }

    public void Action_ReplaceCardGroup() => MoveRow(0, 1, 0.3f, Curve.ExpoOut);

    public void ClearCards()
    {
        StopRoutines();
        ShowTurn(false);
        _row.Clear();
        _row.Object.StopTweens();
        (_row.Object.Y, _row.Object.Scale) = (0, Vector2.One);
    }

    private void MoveRow(float y, float scale, float seconds, Curve curve)
    {
        _row.Object.StopTweens();
        _row.Object.MoveToY(y, seconds).By(curve);
        _row.Object.ScaleTo(scale, seconds).By(curve);
    }

    private IEnumerator<Wait> Scheduler_UpdateScore()
    {
        yield return Wait.Seconds(CardRow.ScoreDelay);

        _row.ShowScore(IsFinal);
        if (_row.IsTwentyOne && Box.IsSplit)
        {
            Play(BlackJackSound.TwentyOne);
        }
        else if ((IsFinal || _row.IsTwentyOne) && _row.Call is { } call)
        {
            Play(call);
        }
    }
}
