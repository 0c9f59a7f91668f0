using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>
/// Plays a seat like a person: by the worth of the hand, the price of a call and a style of its own, with a little
/// chance in everything, and with pauses that fit the weight of the decision.
/// </summary>
public sealed class Bot(BotStyle style, Random random)
{
    private readonly bool _runsItTwice = random.NextDouble() < 0.7;

    public BotMove Decide(BotView view)
    {
        var offer = view.Offer;
        // Before the flop most of the others are going to fold.
        var opponents = view.Round > 0 ? view.Opponents.Length : Math.Min(2, view.Opponents.Length);
        var chance = Math.Min(0.99, view.WinChance(random, opponents) * (0.92 + 0.16 * random.NextDouble()));
        // 1 is an average hand, whatever the number of opponents.
        var worth = chance * (opponents + 1);
        var toCall = ToCall(offer);
        var free = toCall == 0;
        var price = (double)toCall / (view.Pot + toCall);
        // Who bets much has more than an average hand, so a call needs more than its price.
        var weight = (double)toCall / offer.Stack;
        var needed = price * (1.3 - 0.45 * style.Looseness) + weight * (0.46 - 0.2 * style.Looseness);
        var enough = view.Round > 0 ? 0 : 1.35 - 0.6 * style.Looseness;

        var strong = worth > 1.75 - 0.5 * style.Aggression + Math.Log2(1 + Raised(view)) * 0.25 && chance > needed;
        var raises = (offer.Buttons & Offer.Raises) != 0
            && (strong ? random.NextDouble() < 0.35 + 0.6 * style.Aggression : weight < 0.15 && random.NextDouble() < style.Bluffs);
        var calls = !free && chance > needed && worth > enough;

        var button = raises ? offer.Buttons & Offer.Raises
            : free ? Buttons.Check
            : calls ? offer.Buttons & Offer.Calls
            : Buttons.Fold;
        var doubt = free ? 0.2 : Math.Clamp(1 - 4 * Math.Abs(chance - needed), 0, 1);
        var twice = view.Rules.RunItTwice && _runsItTwice ? Buttons.RunItTwice : Buttons.None;
        return new BotMove(button | twice, raises ? Amount(view, chance) : 0, Think(doubt, raises ? 0.5 : weight));
    }

    /// <summary>The same decision without the pause.</summary>
    public BotMove DecideQuickly(BotView view) => Decide(view) with { Thinking = Glance() };

    /// <summary>Brings the hand to an end: bets when nobody has, and goes on against a bet only with a hand worth a raise.</summary>
    public BotMove Finish(BotView view)
    {
        var offer = view.Offer;
        var button = ToCall(offer) == 0 ? (offer.Buttons & Offer.Raises) is not Buttons.None and var bet ? bet : Buttons.Check
            : (Decide(view).Button & Offer.Raises) != 0 ? offer.Buttons & Offer.Calls
            : Buttons.Fold;
        return new BotMove(button, (button & Offer.Raises) != 0 ? Amount(view, 0.5) : 0, Glance());
    }

    /// <summary>Stud: shows the card that tells least, that is one which doesn't belong to a pair, the lowest first.</summary>
    public int ChooseOpenCard(byte[] cards) => Enumerable.Range(0, 3)
        .OrderBy(i => cards.Take(3).Count(card => CardMask.RankOf(card) == CardMask.RankOf(cards[i])))
        .ThenBy(i => CardMask.RankOf(cards[i])).First();

    public Declaration Declare(byte[] cards)
    {
        var low = LowHand.Best(cards);
        var isLow = low.Category == HandCategory.HighCard && CardDefine.CX_CARD_NUMBER(cards[low.Positions[0]]) <= 7;
        var isHigh = HandEvaluator.Best(cards).Category >= (isLow ? HandCategory.Straight : HandCategory.OnePair);
        return isLow && isHigh ? Declaration.Swing : isLow ? Declaration.Low : Declaration.High;
    }

    /// <summary>People rarely insure, and careful ones more often.</summary>
    public bool BuysInsurance() => random.NextDouble() < 0.4 * (1 - style.Looseness);

    /// <summary>A pause for anything that needs no thought, such as a card to show.</summary>
    public TimeSpan Hesitate() => Think(0.2, 0);

    private static long ToCall(Offer offer) => (offer.Buttons & Buttons.Check) != 0 ? 0 : offer.Bet;

    /// <summary>How many big blinds the highest bet of the round is above the first.</summary>
    private static double Raised(BotView view) => Math.Max(0, (double)view.Offer.TopStakes / Math.Max(1, view.Rules.BigBlind) - 1);

    private long Amount(BotView view, double chance)
    {
        var offer = view.Offer;
        var blind = Math.Max(1, view.Rules.BigBlind);
        var share = 0.4 + 0.4 * chance + 0.3 * random.NextDouble();
        var amount = view.Round == 0 && view.Rules.Ante < blind && view.Rules.Game != Game.Stud && offer.TopStakes <= blind
            ? (long)(blind * (2.2 + 1.5 * random.NextDouble()))
            : ToCall(offer) + (long)(share * (view.Pot + ToCall(offer)));
        // People bet round sums, and all that is left when little would remain.
        amount = amount / blind * blind;
        return amount > 0.7 * offer.MaxRaise && chance > 0.6 ? offer.MaxRaise : Math.Clamp(amount, offer.Smallest, offer.MaxRaise);
    }

    private TimeSpan Glance() => TimeSpan.FromSeconds(0.2 + 0.3 * random.NextDouble());

    private TimeSpan Think(double doubt, double weight)
    {
        var seconds = 0.7 + 0.9 * random.NextDouble() + (3.5 * doubt + 3 * Math.Min(1, weight)) * random.NextDouble() * (0.4 + style.Patience);
        return TimeSpan.FromSeconds(seconds);
    }
}
