using Skivo.Protocol.Blackjack;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.House.Games.Blackjack.Rules;

/// <summary>One round from the bets to the payment, without time or sockets. Whatever was not offered is refused and changes nothing.</summary>
public sealed class Round(long minBet, long maxBet, IReadOnlyList<Box> boxes, Shoe shoe)
{
    private const int DealerStands = 17;

    public long MinBet => minBet;

    public long MaxBet => maxBet;

    public IReadOnlyList<Box> Boxes => boxes;

    public BlackjackHand Dealer { get; } = new();

    /// <summary>His hidden card has been turned up.</summary>
    public bool IsDealerOpen { get; private set; }

    public RoundPhase Phase { get; private set; }

    /// <summary>The hand that has to act now.</summary>
    public (Box Box, int Hand)? Turn
    {
        get
        {
            var box = Phase == RoundPhase.Playing && !Dealer.IsBlackjack ? boxes.FirstOrDefault(box => box.Hands.Exists(hand => hand.CanAct)) : null;
            return box is null ? null : (box, box.Hands.FindIndex(hand => hand.CanAct));
        }
    }

    /// <summary>The commands that the hand in turn may give.</summary>
    public uint Commands
    {
        get
        {
            if (Turn is not var (box, index))
            {
                return MD_BTN_NONE;
            }

            var hand = box.Hands[index];
            var (isFirst, isCovered) = (hand.Cards.Count == 2, box.Stack >= hand.Bet);
            return MD_BTN_HIT | MD_BTN_STAND
                | (isFirst && isCovered ? MD_BTN_DOUBLE : 0)
                | (hand is { IsPair: true, IsSplit: false } && isCovered ? MD_BTN_SPLIT : 0)
                | (isFirst && !hand.IsSplit ? MD_BTN_SURRENDER : 0);
        }
    }

    /// <summary>The one answer beside "no" that a box can give to the dealer's ace.</summary>
    public static uint InsuranceOffer(Box box) => box.Hands[0].IsBlackjack ? MD_BTN_EVENMONEY : MD_BTN_INSURANCE;

    /// <summary>Whether the round waits for this box.</summary>
    public bool IsAsked(Box box) => Phase switch
    {
        RoundPhase.Betting => box is { HasBet: false, HasPassed: false },
        RoundPhase.Insurance => box is { HasBet: true, InsuranceAnswer: 0 },
        _ => Turn?.Box == box,
    };

    /// <summary>The keys whose amounts the stack covers.</summary>
    /// <param name="lastBet">0 for one who has not bet here yet.</param>
    public uint BetKeys(Box box, long lastBet)
    {
        uint Key(uint key, long amount) => Allows(box, amount) ? key : 0;
        return Key(BJ_BTN_MIN_BET | BJ_BTN_BET, minBet) | Key(BJ_BTN_REBET, lastBet)
            | Key(BJ_BTN_DOUBLE_REBET, Math.Min(2 * lastBet, maxBet)) | Key(BJ_BTN_MAX_BET, maxBet);
    }

    public bool Bet(Box box, long amount)
    {
        if (Phase != RoundPhase.Betting || !IsAsked(box) || !Allows(box, amount))
        {
            return false;
        }

        box.Stack -= amount;
        box.Hands.Add(new BlackjackHand(amount));
        return true;
    }

    /// <summary>Ends the bets and gives out the first cards.</summary>
    public void Deal()
    {
        foreach (var hand in boxes.SelectMany(box => box.Hands).Append(Dealer))
        {
            Draw(hand);
            Draw(hand);
        }

        Phase = BlackjackHand.ValueOf(Dealer.Cards[0]) == 11 ? RoundPhase.Insurance : RoundPhase.Playing;
    }

    public bool Insure(Box box, uint answer)
    {
        if (Phase != RoundPhase.Insurance || !IsAsked(box) || (answer != MD_BTN_SKIP && answer != InsuranceOffer(box)))
        {
            return false;
        }

        var stake = answer == MD_BTN_INSURANCE ? box.Hands[0].Bet / 2 : 0;
        if (stake > box.Stack)
        {
            return false;
        }

        (box.InsuranceAnswer, box.Insurance, box.Stack) = (answer, stake, box.Stack - stake);
        return true;
    }

    /// <summary>The dealer looks under his ace. Returns what comes back to each seat, the stake included.</summary>
    public long[] SettleInsurance()
    {
        (Phase, IsDealerOpen) = (RoundPhase.Playing, Dealer.IsBlackjack);
        var gains = new long[BJ_MAX_SEAT];
        foreach (var box in boxes)
        {
            gains[box.Seat] = Dealer.IsBlackjack ? 3 * box.Insurance : 0;
            (box.Stack, box.Insurance) = (box.Stack + gains[box.Seat], 0);
        }

        return gains;
    }

    /// <summary>Null unless it is that hand's turn and the command is exactly one of those on offer.</summary>
    public Move? Act(Box box, int index, uint command)
    {
        if (Turn != (box, index) || !uint.IsPow2(command) || (Commands & command) == 0)
        {
            return null;
        }

        var hand = box.Hands[index];
        var move = command switch
        {
            MD_BTN_HIT => new Move(0, index),
            MD_BTN_DOUBLE => new Move(hand.Bet, index),
            MD_BTN_SPLIT => Split(box),
            _ => new Move(0),
        };
        box.Stack -= move.Added;
        Array.ForEach(move.Drawn, drawing => Draw(box.Hands[drawing]));
        hand.LastCommand = command;
        hand.Result = command == MD_BTN_SURRENDER ? ME_BJResult.SURRENDER : hand.Total > BlackjackHand.Best ? ME_BJResult.BUST : ME_BJResult.NONE;
        return move;
    }

    /// <summary>He turns his card up, and draws if a hand is left that his total matters to.</summary>
    public void PlayDealer()
    {
        IsDealerOpen = true;
        var hasOpponent = boxes.SelectMany(box => box.Hands).Any(hand => hand is { Result: ME_BJResult.NONE, IsBlackjack: false });
        while (hasOpponent && Dealer is { Total: < DealerStands, HasRoom: true })
        {
            Draw(Dealer);
        }
    }

    /// <summary>Gives a hand its result. Returns all that comes back to the stack.</summary>
    public long Pay(Box box, BlackjackHand hand)
    {
        hand.Result = hand.Result != ME_BJResult.NONE ? hand.Result : box.InsuranceAnswer == MD_BTN_EVENMONEY ? ME_BJResult.WIN : Compare(hand);
        var pay = hand.Result switch
        {
            ME_BJResult.BLACKJACK_WIN => (2 * hand.Stake) + (hand.Stake / 2),
            ME_BJResult.WIN => 2 * hand.Stake,
            ME_BJResult.PUSH or ME_BJResult.BLACKJACK_PUSH => hand.Stake,
            ME_BJResult.SURRENDER => hand.Stake / 2,
            _ => 0,
        };
        box.Stack += pay;
        return pay;
    }

    private static Move Split(Box box)
    {
        var (first, second) = (box.Hands[0], new BlackjackHand(box.Hands[0].Bet));
        second.Cards.Add(first.Cards[1]);
        first.Cards.RemoveAt(1);
        first.IsSplit = second.IsSplit = true;
        box.Hands.Add(second);
        return new Move(second.Bet, 0, 1);
    }

    private ME_BJResult Compare(BlackjackHand hand) => (hand.IsBlackjack, Dealer.IsBlackjack) switch
    {
        (true, true) => ME_BJResult.BLACKJACK_PUSH,
        (true, false) => ME_BJResult.BLACKJACK_WIN,
        (false, true) => ME_BJResult.LOSE,
        _ when Dealer.Total > BlackjackHand.Best || hand.Total > Dealer.Total => ME_BJResult.WIN,
        _ => hand.Total == Dealer.Total ? ME_BJResult.PUSH : ME_BJResult.LOSE,
    };

    private bool Allows(Box box, long amount) => amount >= minBet && amount <= Math.Min(maxBet, box.Stack);

    private void Draw(BlackjackHand hand) => hand.Cards.Add(shoe.Draw());
}
