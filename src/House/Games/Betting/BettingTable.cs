/*
 * Runs the betting games of one table, from choosing the rules to dealing hands and showing them
 * to whoever looks on. Deal takes a seating from the button, begins a stage and starts a LiveHand,
 * which then carries the play and gets the messages that Hear doesn't handle itself. Clearing a
 * stage drops that hand, while the button, the dealer's seat and the Bettor of each seat stay for
 * the next one. Show and Sight both read the state through View, which must work with and without
 * a live hand.
 */
using Skivo.Cards;
using Skivo.House.Accounts;
using Skivo.House.Games.Betting.Wire;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games.Betting;

/// <summary>Deals Hold'em, Omaha and stud. It keeps what lasts from hand to hand; each hand is a <see cref="LiveHand"/>.</summary>
internal sealed class BettingTable : DealtTable
{
    private readonly PlayRecords _records;
    /// <summary>
    /// Indexed by seat. Seated fills an entry and replaces it when somebody else sits down, so time
    /// bank and blind choices don't pass from one player to the next.
    /// </summary>
    private readonly Bettor[] _bettors;
    private readonly DealerButton _button = new();
    /// <summary>
    /// Null until the first deal and again once the stages are cleared, so code that can run
    /// between hands has to check it.
    /// </summary>
    private LiveHand? _live;
    private int _dealer;

    public BettingTable(TableSetup setup) : base(setup)
    {
        (Random, _records, Manners) = (setup.Random, setup.Records, setup.Manners);
        Wire = GameWire.For(Stakes, setup.Manners);
        Question = new Question(Pace);
        Rules = RulesOf(Stakes, Options);
        _bettors = new Bettor[Seats];
        Stages.Clearing += () => _live = null;
    }

    public Random Random { get; }

    public Manners Manners { get; }

    public GameWire Wire { get; }

    /// <summary>
    /// Its id goes out with prompts and with stud's choices, and StudChoices compares it with the
    /// id in an answer to drop those that are out of date.
    /// </summary>
    public Question Question { get; }

    /// <summary>A tournament raises them between hands.</summary>
    public GameRules Rules { get; set; }

    /// <summary>Makes what one who comes gets between the table's option and its snapshot.</summary>
    public Func<ZN_PK_HEADER>? SecondOption { get; init; }

    /// <summary>
    /// Also the upper limit of the seconds that View reports, which keeps that number within a
    /// byte.
    /// </summary>
    public byte SelectSeconds => (Options & MD_GAME_TYPE2_HIGHSPEED) != 0 ? (byte)8 : (byte)15;

    protected internal override bool TellsBankrupt => Rules.Game != Game.Holdem;

    protected override int FewestPlayers => 2;

    public Bettor BettorOf(Place place) => _bettors[place.Seat];

    /// <summary>Adds a hand to a player's statistics.</summary>
    /// <param name="foldedIn">The betting round in which he folded, -1 when he didn't.</param>
    public void Record(Place place, long gain, int foldedIn) =>
        _records.Add(place.Player, Rules.Game, Rules.Ranking == Ranking.SixPlus, Math.Max(0, gain) * Stakes.Unit, foldedIn);

    /// <summary>What is asked now, as the player's client is told it.</summary>
    public ZN_PK_HEADER Prompt(Offer offer) => Wire.Prompt(Manners.NamesQuickBetsTwice ? offer.WithBothQuickBets() : offer, Question.Id);

    /// <summary>
    /// Needs a live hand: the call fails when _live is null.
    /// </summary>
    protected internal override void Withdraw(Place place) => _live!.Withdraw(place);

    protected internal override void BoughtIn(Place place)
    {
        // Between hands nothing is sent here. During a hand the newcomer has to sit it out, so he
        // gets the box now and Deal hides it once he is dealt in.
        if (BettorOf(place).IsNew && _live is not null)
        {
            OfferWaiting(place, true);
        }
    }

    protected override void Seated(Place place)
    {
        // The style follows from the player's number, so a bot plays in the same style whenever it
        // sits down: with 5 styles, number 12 would take style 2.
        var bot = place.IsBot ? new Bot(BotStyle.All[place.Player.Number % BotStyle.All.Count], Random) : null;
        // In a tournament nobody posts, or waits for the big blind.
        _bettors[place.Seat] = new Bettor(bot) { IsNew = !Stakes.IsTournament, WaitsForBigBlind = place.IsBot && Random.Next(2) == 0 };
    }

    protected override void Show(Connection connection, Place? own)
    {
        // One view serves both the option and the snapshot, so the two can't disagree. A watcher
        // has no place and looks from seat -1, which matches nobody's cards.
        var view = View(own?.Seat ?? -1);
        connection.Send(Wire.Option(view));
        if (SecondOption is not null)
        {
            connection.Send(SecondOption());
        }

        connection.Send(Wire.Snapshot(view));
        if (own is not null)
        {
            _live?.Remind(own);
        }

        // The snapshot starts the clock, but only a prompt brings the buttons.
        if (_live?.Hand.Turn is { } offer && offer.Seat == own?.Seat)
        {
            connection.Send(Prompt(offer));
        }
    }

    protected override TableSight Sight(int own)
    {
        var view = View(own);
        // The second board adds just the cards that the first doesn't have: two full boards that
        // differ in the last card give six cards, not ten.
        return new(
            [.. view.Seats.Select(seat => seat?.Chips ?? 0)], view.Cards, [.. view.Boards[0], .. view.Boards[1].Except(view.Boards[0])],
            view.Turn < 0 ? [] : [view.Turn], Question.Left.TotalSeconds);
    }

    protected override void Deal()
    {
        // Waiting gives null for a place that can't play. The button must still find a seating,
        // for the next line reads it without a check.
        var seating = _button.Next(Places.BySeat(Waiting, null), Rules.Game != Game.Stud)!;
        _dealer = seating.Dealer;
        Stages.Begin(seating.Dealer, seating.SeatedMark);
        foreach (var place in Places.Where(place => place.IsPlaying && BettorOf(place).IsNew))
        {
            // Whoever is dealt in counts as new no longer, so the button won't treat him as a
            // newcomer next time, and View begins to show his cards.
            BettorOf(place).IsNew = false;
            OfferWaiting(place, false);
        }

        // The hand is stored before it starts, because Start already tells clients things, and a
        // view taken from then on has to find it.
        _live = new LiveHand(this, new Hand(Rules, seating, new Deck(Random, Rules.Ranking, Script.NextDeck())));
        _live.Start();
    }

    protected override void WarmUp()
    {
        Deal();
        var live = _live!;
        // Makes 0 to 7 moves, and stops early when nobody is to act or the turn comes to a real
        // player, whose decision can't be made for him.
        for (var moves = Random.Next(8); moves > 0 && live.Hand.Turn is { } offer && _bettors[offer.Seat].Bot is { } bot; moves--)
        {
            var move = bot.Decide(BotView.Of(live.Hand));
            live.Play(live.Hand.Act(offer.Seat, move.Button, move.Amount));
        }

        // Should these moves have ended it.
        Stages.Clear();
    }

    protected override void Hear(Place place, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case CheckOptionBody { bType: CheckOptionBody.Type.eCI_WAITFORBB } option: BettorOf(place).WaitsForBigBlind = option.bCheck != 0; break;
            // A client's report can lower the time bank but not raise it: with 30 seconds left, a
            // report of 12 gives 12 and one of 40 leaves 30.
            case MPCS_TimeBankEnd end: BettorOf(place).TimeBank = Math.Min(BettorOf(place).TimeBank, end.bRemainTime); break;
            default: _live?.Hear(place, message); break;
        }
    }

    protected override CheckOptionBody NewTick() => Wire.NewTick();

    /// <summary>
    /// Asks with the same game and ranking that Record writes under, so six-plus results stay apart
    /// from ordinary Hold'em here too.
    /// </summary>
    protected override byte WinningRate(Account player) => _records.Of(player, Rules.Game, Rules.Ranking == Ranking.SixPlus).WinningRate;

    private static GameRules RulesOf(Stakes stakes, byte options)
    {
        // The rules count blinds in units of the stakes, and Record multiplies by the unit again:
        // a blind of 10,000 with a unit of 100 is 100 to the rules.
        var (small, big) = (stakes.SmallBlind / stakes.Unit, stakes.BigBlind / stakes.Unit);
        var rules = stakes.Kind switch
        {
            MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH => GameRules.Omaha(small, big, stakes.Ante),
            MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL => GameRules.Stud(small, big) with { HiLo = stakes.Kind == MD_CLIENTTYPE_SC_HL },
            MD_CLIENTTYPE_SHORTDECK => GameRules.SixPlus(small, big, 0),
            _ => GameRules.Holdem(small, big) with { Ante = stakes.Ante },
        };
        // Running twice needs both the stakes and the table's option to allow it. Insurance
        // depends on family and kind alone.
        return rules with
        {
            RunItTwice = stakes.CanRunTwice && (options & MD_GAME_TYPE2_RUN_IT_TWICE) != 0,
            Insurance = stakes is { Family: Family.Velora, Kind: MD_CLIENTTYPE_HO },
        };
    }

    private WaitingPlayer? Waiting(Place place) =>
        place.CanPlay ? new WaitingPlayer(place.Chips, BettorOf(place).IsNew, BettorOf(place).WaitsForBigBlind) : null;

    /// <summary>Shows or hides the box with which a newcomer may wait for the big blind.</summary>
    private void OfferWaiting(Place place, bool shows)
    {
        // No message from the wire means that there is no box to send. The tick is set just when
        // the box is shown and the player has chosen to wait.
        if (Wire.WaitForBigBlind(shows, shows && BettorOf(place).WaitsForBigBlind) is { } box)
        {
            place.Tell(box);
        }
    }

    private TableView View(int own)
    {
        // May be null between hands. Turn is then -1, boards, pots and bets are empty or zero, and
        // stacks come from the places. A place that is playing implies a hand, which is why its
        // stack is read without a check.
        var hand = _live?.Hand;
        return new TableView
        {
            Number = Number, Options = Options, BettingLimit = (byte)Rules.Limit, BigBlind = Rules.BigBlind,
            SmallBlind = Rules.Game == Game.Stud ? Rules.Ante : Rules.SmallBlind,
            SelectTime = SelectSeconds, Stage = Stages.Number, State = Stages.State, OwnSeat = own, Dealer = _dealer,
            Turn = hand?.Turn?.Seat ?? -1, SecondsLeft = (byte)Math.Min(Question.Left.TotalSeconds, SelectSeconds),
            RunsTwice = hand?.RunsTwice == true,
            // What a player has put in is not his any more, though it counts as his until the hand is over.
            Seats = Places.BySeat<SeatView?>(place => Places.View(place) with { Chips = place.IsPlaying ? hand!.Seats[place.Seat]!.Stack : place.Chips }, null),
            // Whose cards they were may have left, and somebody else have come.
            Cards = Places.BySeat(place => BettorOf(place).IsNew ? [] : _live?.Visible(place.Seat, own) ?? [], []),
            Boards = hand is null ? [[], []] : [[.. hand.Boards[0]], hand.RunsTwice ? [.. hand.Boards[1]] : []],
            Pots = hand is { Waiting: not HandWait.Over } ? hand.Pots : [], Bets = [.. Enumerable.Range(0, Seats).Select(seat => hand?.Seats[seat]?.InFront ?? 0)],
        };
    }
}
