using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Games.Blackjack;

/// <summary>The shoe, at which every card is made, and the dealer's own hand.</summary>
public sealed class BlackJackCardDispenser : FeltPiece
{
    /// <summary>The place of the dealer's card that is dealt face down.</summary>
    public const int Hidden = 1;

    // Cards are smaller, and lie askew, where they come from and where they go.
    private const float Small = 0.7f, Askew = 14;

    private const float NameGap = 12;

    [Node] private readonly SceneObject _trShoe;
    [Node] private readonly SceneObject _posExit;
    [Node] private readonly CardRow _trDealerSlot;
    [Node] private readonly SceneObject _lblDealer;
    private float _nameAtRest;

    public CardRow Row => _trDealerSlot;

    /// <summary>Where the cards go at the end of a round.</summary>
    public SceneObject Exit => _posExit;

    /// <summary>A card at the mouth of the shoe, with its back up; 0 for one that nobody may know yet.</summary>
    public BlackJackCard CreateCard(byte number)
    {
        var card = Stage.Instantiate<BlackJackCard>("BlackJackCard", Object);
        card.bCardNum = number;
        (card.Object.Position, card.Object.Scale, card.Object.Rotation) = (_trShoe.Position, new Vector2(Small), Askew);
        return card;
    }

    public void SetDealerCard(byte number, bool isPreset = false)
    {
        var card = CreateCard(number);
        if (!Row.Add(card, isPreset))
        {
            return;
        }

        MoveName(Math.Min(_nameAtRest, Row.Object.X - (Row.Extent.X / 2) - NameGap));
        if (Row.Cards.Count < 2 || !card.IsKnown)
        {
            return;
        }

        if (isPreset)
        {
            Row.ShowScore(isCut: true);
        }
        else
        {
            StartRoutine(Scheduler_UpdateScore());
        }
    }

    /// <summary>The dealer's card at that place becomes known: it is turned up, or dealt when he has none there yet.</summary>
    public void ShowDealerCard(int index, byte number)
    {
        if (index >= Row.Cards.Count)
        {
            SetDealerCard(number);
            return;
        }

        Row.TurnUp(index, number);
        StartRoutine(Scheduler_UpdateScore());
    }

    /// <summary>He looks under his hidden card.</summary>
    public void Peek() => Row.Cards.ElementAtOrDefault(Hidden)?.Action_CheckCard();

    public void init()
    {
        StopRoutines();
        Row.Clear();
        MoveName(_nameAtRest);
    }

    protected override void Created()
    {
        _nameAtRest = _lblDealer.X;
        (_trShoe.Rotation, _posExit.Rotation, _posExit.Scale) = (Askew, -Askew, new Vector2(Small));
    }

    private void MoveName(float x)
    {
        _lblDealer.StopTweens();
        _lblDealer.MoveToX(x, 0.3f).By(Curve.SineOut);
    }

    private IEnumerator<Wait> Scheduler_UpdateScore()
    {
        yield return Wait.Seconds(CardRow.ScoreDelay);

        Row.ShowScore(isCut: true);
        if (Row.Call is { } call)
        {
            Play(call == BlackJackSound.TwentyOne ? BlackJackSound.DealerTwentyOne : call);
        }
    }
}
