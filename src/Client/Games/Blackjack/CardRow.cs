using System.Numerics;
using Skivo.Cards;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Blackjack;

namespace Skivo.Client.Games.Blackjack;

/// <summary>
/// The cards of one hand with their total, a player's or the dealer's. It stands at the middle of its lower edge. Cards close
/// up as far as their ranks can be read, then shrink; full lines move back.
/// </summary>
public sealed class CardRow : FeltPiece
{
    /// <summary>A total is shown when the card that makes it has been turned up.</summary>
    public const float ScoreDelay = 0.5f;

    public const int Best = 21;

    private const int NarrowLine = 3;

    // The parts of a card's width and height that its rank takes.
    private const float RankWide = 0.45f, RankHigh = 0.37f;

    private const float MostRise = 93, FlipTime = 0.3f, LeavingTime = 0.5f;

    // How far a total lies on the last card, and how far it may stand out of a full row and of a narrow one.
    private const float OnCard = 18, BesideFull = 36, BesideNarrow = 14;

    private readonly List<BlackJackCard> _cards = [];
    [Node] private readonly SceneObject _trCards;
    [Node] private readonly Pill _lblScore;
    private float _scale = 1;

    public float CardWidth { get; set; } = 72;

    /// <summary>From one card to the next, where there is room.</summary>
    public float Step { get; set; } = 34;

    public int PerLine { get; set; } = 5;

    public float MostWide { get; set; } = 208;

    public int MostCards { get; set; } = 22;

    /// <summary>It shares its box with another hand, and gets no wider than two cards are.</summary>
    public bool IsNarrow { get; set; }

    /// <summary>Its total is lit, as that of the hand in turn.</summary>
    public bool IsLit
    {
        get;
        set
        {
            field = value;
            Tint();
        }
    }

    public IReadOnlyList<BlackJackCard> Cards => _cards;

    /// <summary>The size of all its cards together.</summary>
    public Vector2 Extent { get; private set; }

    /// <summary>The higher total, where an ace leaves the choice.</summary>
    public int Total => BlackJackScore.GetBlackJackScoreToInt(Bytes, isCutScore: true);

    public bool IsBust => Total > Best;

    public bool IsTwentyOne => Total == Best;

    /// <summary>The sound that tells its total; none for a bust, nor for 21 in two cards.</summary>
    public BlackJackSound? Call => Total < Best ? BlackJackSound.Total + Total : IsTwentyOne && Bytes.Length > 2 ? BlackJackSound.TwentyOne : null;

    private byte[] Bytes => [.. _cards.Where(card => card.IsKnown).Select(card => card.bCardNum)];

    /// <summary>Takes a card from where it lies now; false when the row is full, and the card is dropped.</summary>
    public bool Add(BlackJackCard card, bool isPreset)
    {
        if (_cards.Count == MostCards)
        {
            Log.Warning($"CardRow: no room for card {MostCards + 1}");
            card.Object.DestroyNow();
            return false;
        }

        _cards.Add(card);
        card.Width = CardWidth;
        card.Object.SetParent(_trCards, keepWorldPosition: true);
        if (isPreset)
        {
            card.SetCard_Front();
        }
        else
        {
            Play(BlackJackSound.CardMoves);
            if (card is { IsKnown: true, IsOpen: false })
            {
                card.Action_Flip(true, FlipTime);
            }
        }

        LayOut(isPreset);
        return true;
    }

    /// <summary>Gives a card to another row.</summary>
    public BlackJackCard Take(int index)
    {
        var card = _cards[index];
        _cards.RemoveAt(index);
        LayOut(isPreset: false);
        return card;
    }

    /// <summary>Shows a card that was dealt face down.</summary>
    public void TurnUp(int index, byte card)
    {
        _cards[index].bCardNum = card;
        _cards[index].Action_Flip(true, FlipTime);
        Play(BlackJackSound.CardTurns);
    }

    /// <summary>Shows the total: one number when it is cut, else both of a soft hand.</summary>
    public void ShowScore(bool isCut)
    {
        _lblScore.Text = BlackJackScore.GetBlackJackScore(Bytes, isCut);
        Tint();
        _lblScore.Object.StopTweens();
        _lblScore.Object.Position = ScorePlace();
        _lblScore.Object.SetActive(true);
    }

    /// <summary>Total and banners go before the cards do.</summary>
    public void CloseSigns()
    {
        _lblScore.Object.SetActive(false);
        foreach (var banner in Object.AllBelow<BlackJackResult>())
        {
            banner.DeActive();
        }
    }

    /// <summary>Opens a banner across the cards.</summary>
    public BlackJackResult Announce(ME_BJResult result)
    {
        var banner = Stage.Instantiate<BlackJackResult>("BlackJackResult", Object);
        banner.Action_Result(result);
        return banner;
    }

    /// <summary>The cards turn to their backs and leave one after the other, in the same time however many they are.</summary>
    public void Action_RetribeCard(SceneObject exit)
    {
        StartRoutine(SchedulerRetribeCard([.. _cards], exit));
        _cards.Clear();
    }

    /// <summary>Cards, total and banners are gone at once.</summary>
    public void Clear()
    {
        StopRoutines();
        _cards.Clear();
        foreach (var piece in Object.AllBelow<FeltPiece>().Where(piece => piece is BlackJackCard or BlackJackResult).ToArray())
        {
            piece.Object.DestroyNow();
        }

        _lblScore.Object.SetActive(false);
        (IsNarrow, IsLit, Extent) = (false, false, Vector2.Zero);
    }

    private static IEnumerator<Wait> SchedulerRetribeCard(BlackJackCard[] cards, SceneObject exit)
    {
        foreach (var card in cards)
        {
            if (card.IsKnown)
            {
                card.Action_Flip(false, 0.2f);
            }

            yield return Wait.Seconds(LeavingTime / cards.Length);
            card.Action_RetrieveCard(exit);
        }
    }

    private void LayOut(bool isPreset)
    {
        var (perLine, room) = IsNarrow ? (NarrowLine, CardWidth + Step) : (PerLine, MostWide);
        var (gaps, back) = (Math.Min(_cards.Count, perLine) - 1, (_cards.Count - 1) / perLine);
        var step = Math.Clamp((room - CardWidth) / Math.Max(1, gaps), RankWide * CardWidth, Step);
        var width = CardWidth + (gaps * step);
        _scale = Math.Min(1, room / width);
        var height = CardWidth * CardView.HighPerWide * _scale;
        var rise = Math.Min(RankHigh * height, MostRise / Math.Max(1, back));
        foreach (var (index, card) in _cards.Index())
        {
            var (line, place) = Math.DivRem(index, perLine);
            var inLine = Math.Min(perLine, _cards.Count - (line * perLine));
            card.Action_Move(new Vector2((place - ((inLine - 1) / 2f)) * step * _scale, (height / 2) + ((back - line) * rise)), _scale, isPreset);
        }

        Extent = new Vector2(width * _scale, height + (back * rise));
        if (_lblScore.Object.IsActive)
        {
            _lblScore.Object.StopTweens();
            _lblScore.Object.MoveTo(ScorePlace(), FlipTime).By(Curve.SineOut);
        }
    }

    // At the upper right corner, and higher where it would reach the rank of that card.
    private Vector2 ScorePlace()
    {
        var onCard = IsNarrow ? _lblScore.Width - BesideNarrow : Math.Max(OnCard, _lblScore.Width - BesideFull - ((MostWide - Extent.X) / 2));
        var coversRank = onCard > (1 - RankWide) * CardWidth * _scale;
        return new Vector2((Extent.X / 2) - onCard + (_lblScore.Width / 2), Extent.Y + (coversRank ? 12 : 1));
    }

    private void Tint() => _lblScore.Style =
        Stage.Resources.Styles.Get<PillStyle>(IsBust ? "hand-bust" : IsLit ? "hand-turn" : IsTwentyOne ? "hand-best" : "hand-total");
}
