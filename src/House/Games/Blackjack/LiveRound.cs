/*
 * Leads a Round through its phases and tells the table of each step, while Round itself holds the
 * rules and refuses what is not on offer. Start asks for bets; the last answer leads to Deal, then
 * through the insurance if the dealer shows an ace, and on to AskTurn, which comes again after
 * each accepted command until no hand can act and Payout takes over. Answers reach it through
 * Hear, Withdraw or the timers set in Await.
 */
using Skivo.House.Games.Blackjack.Rules;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.House.Games.Blackjack;

/// <summary>
/// One round at a table: it asks for bets, insurance and commands, and takes the answer of a player, of a bot or of the clock.
/// The numbers beside the messages are the seconds that clients take to show them.
/// </summary>
internal sealed class LiveRound(BlackjackTable table, Round round)
{
    private static readonly TimeSpan Time = TimeSpan.FromSeconds(15), Moment = TimeSpan.FromSeconds(0.5);

    private readonly Pace _pace = table.Pace;
    private readonly Visitors _all = table.Visitors;
    private readonly Question _question = new(table.Pace);

    public Round Round => round;

    /// <summary>Those for whom the round waits.</summary>
    public Box[] Asked => [.. round.Boxes.Where(round.IsAsked)];

    public double SecondsLeft => _question.Left.TotalSeconds;

    public void Start() => AskAll(BJ_STATE_BET);

    /// <summary>
    /// Whoever is not being asked is ignored, so late or repeated answers change nothing.
    /// </summary>
    public void Hear(Place place, ZN_PK_HEADER message)
    {
        if (AskedBoxOf(place) is not { } box)
        {
            return;
        }

        switch (message)
        {
            // The guard itself places the bet. Only a refused one enters this case, and the player
            // is asked again while his clock runs on.
            case MPCS_MBJ_BetRes bet when round.Phase == RoundPhase.Betting && !Bet(box, bet.n64BetAmount):
                place.Tell(Request(box));
                break;
            case MPCS_MBJ_InsuranceRes answer when answer.cSeatIdx == box.Seat:
                Insure(box, answer.dwCommand);
                break;
            case MPCS_MBJ_CommandRes answer when answer.cSeatIdx == box.Seat && Act(box, answer.cSplitIdx, answer.dwCommand):
                // Only an accepted command of his own clears the count; a stand given by the clock
                // goes through Decline and leaves it.
                place.Missed = 0;
                break;
        }
    }

    /// <summary>A snapshot brings neither keys nor clocks.</summary>
    /// <param name="own">Null for a watcher.</param>
    public void Repeat(Connection connection, Place? own)
    {
        var mine = own is null ? null : AskedBoxOf(own);
        if (mine is not null)
        {
            connection.Send(Request(mine));
        }

        foreach (var box in Asked)
        {
            // The time is sent as whole seconds, cut off, so 0.4 seconds left would become 0
            // without the lower limit.
            connection.Send(BlackjackWire.Clock(box.Seat, TimeSpan.FromSeconds(Math.Clamp(_question.Left.TotalSeconds, 1, Time.TotalSeconds))));
        }
    }

    /// <summary>Without a bet he goes at once; with one he stands, and is paid with the others. Bots finish their hands.</summary>
    public void Withdraw(Place place)
    {
        if (AskedBoxOf(place) is { } box && !(place.IsBot && box.HasBet))
        {
            Decline(box);
        }
    }

    private Box? AskedBoxOf(Place place) => place.IsPlaying ? Array.Find(Asked, box => box.Seat == place.Seat) : null;

    private Place PlaceOf(Box box) => table.Places[box.Seat]!;

    /// <summary>
    /// The last arm reads the turn without a check, so while hands are played this may be called
    /// only for a box that is asked.
    /// </summary>
    private ZN_PK_HEADER Request(Box box) => round.Phase switch
    {
        RoundPhase.Betting => new MPSC_MBJ_BetReq { n64Rebet = table.GamblerOf(box).LastBet, dwButton = round.BetKeys(box, table.GamblerOf(box).LastBet) },
        RoundPhase.Insurance => new MPSC_MBJ_InsuranceReq { dwInsuranceType = Round.InsuranceOffer(box), dwCommand = Round.InsuranceOffer(box) | MD_BTN_SKIP },
        _ => new MPSC_MBJ_CommandReq { cSeatIdx = (sbyte)box.Seat, cSplitIdx = (sbyte)round.Turn!.Value.Hand, dwCommand = round.Commands },
    };

    /// <summary>Bets and insurance are answered by all at the same time.</summary>
    private void AskAll(uint state)
    {
        table.Stages.TellState(state);
        Array.ForEach(Asked, box => PlaceOf(box).Tell(Request(box)));
        Await(-1);
    }

    private void AskTurn()
    {
        if (round.Turn is not var (box, _))
        {
            // No hand can act any more, or the dealer has a blackjack and none ever could.
            _pace.Next(_pace.Lag, new Payout(table, round).Start);
            return;
        }

        // Unlike bets and insurance, the request for a command goes to everybody at the table.
        _all.Tell(Request(box), PlaceOf(box).IsBot ? 0.5 : 0.7);
        Await(box.Seat);
    }

    /// <param name="seat">Whose clock runs, -1 for everybody's.</param>
    private void Await(int seat)
    {
        _all.Tell(BlackjackWire.Clock(seat, Time));
        var id = _question.Ask(Time);
        foreach (var box in Asked)
        {
            // A player whose connection is lost gets his whole time to come back; one who has gone keeps nobody waiting.
            var (place, bot) = (PlaceOf(box), table.GamblerOf(box).Bot);
            // Each box asked gets a timer of its own: a bot answers after its thinking time, a
            // player who leaves or is away after half a second, others after 15 seconds and the
            // grace.
            _pace.After(bot == null ? _pace.Lag + (place.Leaves || place.IsAway ? Moment : Time + Pace.Grace) : _pace.Thought(bot.Think()), () =>
            {
                // Both tests are needed. After a hit the same box is often asked again, and only
                // the id tells the old timer from the new one; during the bets the id stays the
                // same, and IsAsked drops those who have answered.
                if (id == _question.Id && round.IsAsked(box))
                {
                    AnswerFor(box, bot);
                }
            });
        }
    }

    private void AnswerFor(Box box, BlackjackBot? bot)
    {
        if (bot is null)
        {
            Miss(box);
        }
        else if (round.Phase == RoundPhase.Betting)
        {
            Bet(box, bot.Bet(round, box));
        }
        else if (round.Turn is var (_, hand))
        {
            Act(box, hand, bot.Decide(box.Hands[hand], round.Dealer.Cards[0], round.Commands));
        }
        else
        {
            Insure(box, bot.Insure(box));
        }
    }

    private void Miss(Box box)
    {
        // The phase is read before Decline, because the last answer to the insurance moves the
        // round on to Playing at once, and a missed insurance would then count as a missed turn.
        var (place, phase) = (PlaceOf(box), round.Phase);
        Decline(box);
        if (phase == RoundPhase.Betting)
        {
            // Who doesn't even bet is away at once.
            place.IsAway = true;
            _all.Tell(new MPSC_SeatInfo { cSeat = (sbyte)box.Seat, dwSeatState = VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SELECT_TIMEOVER });
        }
        else if (phase == RoundPhase.Playing)
        {
            place.Missed++;
        }
    }

    /// <summary>No bet, no insurance, no card.</summary>
    private void Decline(Box box)
    {
        if (round.Phase == RoundPhase.Betting)
        {
            // Has to be set before TellBet, which looks whether anybody is still asked.
            box.HasPassed = true;
            PlaceOf(box).Settle(box.Stack);
            TellBet(box, 0);
        }
        else if (round.Turn is var (_, hand))
        {
            Act(box, hand, MD_BTN_STAND);
        }
        else
        {
            Insure(box, MD_BTN_SKIP);
        }
    }

    /// <summary>
    /// Notes the amount for the next rebet and clears the missed turns, but only once the round has
    /// accepted the bet.
    /// </summary>
    private bool Bet(Box box, long amount)
    {
        if (!round.Bet(box, amount))
        {
            return false;
        }

        (table.GamblerOf(box).LastBet, PlaceOf(box).IsKept, PlaceOf(box).Missed) = (amount, true, 0);
        TellBet(box, amount);
        return true;
    }

    private void TellBet(Box box, long amount)
    {
        _all.Tell(new MPSC_MBJ_BetInfo { cSeatIdx = (sbyte)box.Seat, n64BetAmount = amount, n64PlayerAccount = box.Stack }, 0.5);
        // The last bet or pass starts the deal. As nobody is asked after that, it can't be started
        // twice.
        if (Asked.Length == 0)
        {
            _pace.Next(_pace.Lag, Deal);
        }
    }

    private void Deal()
    {
        var players = round.Boxes.Count(box => box.HasBet);
        // Everybody has passed, so the round ends without cards or results.
        if (players == 0)
        {
            new Payout(table, round).End();
            return;
        }

        round.Deal();
        table.Stages.TellState(BJ_STATE_DEAL);
        // With three players clients get 0.6 * 4 = 2.4 seconds, and 4.2 if the dealer's open card
        // counts 10.
        _all.Tell(BlackjackWire.FirstCards(round), (0.6 * (players + 1)) + (BlackjackHand.ValueOf(round.Dealer.Cards[0]) == 10 ? 1.8 : 0));
        if (round.Phase == RoundPhase.Insurance)
        {
            AskAll(BJ_STATE_INSURANCE);
        }
        else
        {
            Play();
        }
    }

    private void Insure(Box box, uint answer)
    {
        if (!round.Insure(box, answer))
        {
            return;
        }

        _all.Tell(new MPSC_MBJ_InsuranceSelectEnd { cSeatIdx = (sbyte)box.Seat });
        if (Asked.Length == 0)
        {
            var insured = round.Boxes.Count(other => other.InsuranceAnswer == MD_BTN_INSURANCE);
            // SettleInsurance runs while the message is built, so the time after it already knows
            // whether the dealer has turned up a blackjack. With one and two insured boxes it is
            // 1.8 + 0.5 + 4.6 = 6.9 seconds. Even money is not counted as insured.
            _all.Tell(BlackjackWire.Insurance(round, round.SettleInsurance()), 1.8 + (round.IsDealerOpen ? 0.5 : 0) + (2.3 * insured));
            Play();
        }
    }

    private void Play()
    {
        // Against a dealer's blackjack no hand gets a turn, so no commands are announced and
        // AskTurn goes straight to the payout.
        if (!round.Dealer.IsBlackjack)
        {
            table.Stages.TellState(BJ_STATE_COMMAND);
        }

        AskTurn();
    }

    private bool Act(Box box, int hand, uint command)
    {
        if (round.Act(box, hand, command) is not { } move)
        {
            return false;
        }

        var seat = (sbyte)box.Seat;
        _all.Tell(
            new MPSC_MBJ_CommnadInfo { cSeatIdx = seat, cSplitIdx = (sbyte)hand, dwCommand = command, n64BetAmount = move.Added, n64PlayerAccount = box.Stack },
            (PlaceOf(box).IsBot ? 0 : 0.2) + (command == MD_BTN_DOUBLE ? 1 : command == MD_BTN_SPLIT ? 0.5 : 0));
        // Each hand listed has drawn exactly one card, its last. A split lists both hands and so
        // sends two cards.
        foreach (var index in move.Drawn)
        {
            var drawing = box.Hands[index];
            _all.Tell(new MPSC_MBJ_CardInfo { cSeatIdx = seat, cSplitIdx = (sbyte)index, bCard = drawing.Cards[^1], bSum = (byte)drawing.Total }, 0.5);
        }

        // Asks the same hand again if it can still act, otherwise the next hand or box.
        AskTurn();
        return true;
    }
}
