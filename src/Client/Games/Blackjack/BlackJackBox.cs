using System.Numerics;
using Skivo.Cards;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Games.Blackjack;

/// <summary>What lies on the felt in front of one seat: the main hand, the split hand and the insurance. It stands at its betting spot.</summary>
public sealed class BlackJackBox : FeltPiece
{
    [Node] private readonly BlackJackHand[] _hands;
    [Node] private readonly BetSpot _insurance;

    public float CardWidth { get; set; } = 72;

    public float Step { get; set; } = 34;

    public float MostWide { get; set; } = 208;

    /// <summary>How far to the side the main hand and the split hand lie after a split.</summary>
    public Vector2 SplitAt { get; set; } = new(-66, 66);

    /// <summary>The middle of the felt that it has for two things side by side.</summary>
    public float Middle => (SplitAt.X + SplitAt.Y) / 2;

    /// <summary>How far to the side the insurance lies.</summary>
    public float InsuranceAt { get; set; } = 126;

    /// <summary>Where bets come from and winnings go.</summary>
    public SceneObject Player { get; set; } = null!;

    /// <summary>Where lost bets go and payments come from.</summary>
    public SceneObject Dealer { get; set; } = null!;

    /// <summary>The main hand, 0, and the split hand, 1.</summary>
    public IReadOnlyList<BlackJackHand> Hands => _hands;

    public BlackJackHand Main => _hands[0];

    public BetSpot Insurance => _insurance;

    public bool IsSplit { get; private set; }

    public bool HasSplitAces =>
        IsSplit && Array.TrueForAll(_hands, hand => hand.Row.Cards is [var first, ..] && BlackJackScore.GetBlackJackCardScore(first.bCardNum) == 0);

    /// <summary>Half of all that the box has bet.</summary>
    public long InsuranceStake => (Main.Bet.Money + _hands[1].Bet.Money) / 2;

    /// <summary>Makes room for the second hand.</summary>
    public void Divide(bool isPreset)
    {
        if (IsSplit)
        {
            return;
        }

        IsSplit = _hands[1].HasSpot = Main.Row.IsNarrow = _hands[1].Row.IsNarrow = true;
        var move = Main.Object.MoveToX(SplitAt.X, 0.3f).By(Curve.SineOut);
        if (isPreset)
        {
            move.Finish();
        }
    }

    /// <summary>The main hand's second card begins the split hand.</summary>
    public void SetSplit()
    {
        Divide(isPreset: false);
        if (Main.Row.Cards.Count >= 2)
        {
            _hands[1].SetMyHandCard(Main.Row.Take(1), isPreset: false);
        }
    }

    /// <summary>The cards are gone at once, and the box has one hand again.</summary>
    public void initOwnCard()
    {
        Array.ForEach(_hands, hand => hand.ClearCards());
        Main.Object.StopTweens();
        (IsSplit, _hands[1].HasSpot, Main.Object.X) = (false, false, 0);
    }

    public void Clear()
    {
        initOwnCard();
        _insurance.Clear();
        Array.ForEach(_hands, hand => hand.Bet.Clear());
    }

    protected override void Created()
    {
        (_hands[1].Object.X, _hands[1].HasSpot, _insurance.Object.X) = (SplitAt.Y, false, InsuranceAt);
        foreach (var row in _hands.Select(hand => hand.Row))
        {
            (row.CardWidth, row.Step, row.MostWide) = (CardWidth, Step, MostWide);
        }
    }
}
