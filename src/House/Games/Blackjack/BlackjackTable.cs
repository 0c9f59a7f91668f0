/*
 * Runs a blackjack table from round to round: who takes part, how bots bet, what visitors see and
 * what a finished round does to records and chips. Deal makes a box from each place that can play
 * and starts a LiveRound with them; Hear and Withdraw then pass on to that round, and Settle
 * brings a box's result back to its place. The round stays in _live until the stage is cleared,
 * while Show and Sight go through Seen, which hides it as soon as the stage is ending.
 */
using Skivo.House.Accounts;
using Skivo.House.Games.Blackjack.Rules;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games.Blackjack;

/// <summary>Deals blackjack. It keeps what lasts from round to round; each round is a <see cref="LiveRound"/>.</summary>
internal sealed class BlackjackTable : DealtTable
{
    private static readonly int[] UsualBets = [1, 2, 3, 5, 10];

    private readonly PlayRecords _records;
    private readonly Random _random;
    /// <summary>
    /// By seat; Seated puts in a new one whenever somebody takes the seat.
    /// </summary>
    private readonly Gambler[] _gamblers;
    private readonly Manners _manners;
    private LiveRound? _live;

    public BlackjackTable(TableSetup setup) : base(setup with { Seats = VLDefineMBJ.BJ_MAX_SEAT })
    {
        (_random, _records, _gamblers, _manners) = (setup.Random, setup.Records, new Gambler[Seats], setup.Manners);
        Places.InFront = Seats / 2;
        Stages.Cleared += () => _live = null;
    }

    protected internal override bool TellsBankrupt => true;

    protected override int FewestPlayers => 1;

    /// <summary>The round whose cards lie there: here clients take them away before the table is cleared.</summary>
    private LiveRound? Seen => Stages.IsEnding ? null : _live;

    public Gambler GamblerOf(Box box) => _gamblers[box.Seat];

    /// <summary>A player's round is over: his chips are counted.</summary>
    public void Settle(Box box)
    {
        var place = Places[box.Seat]!;
        // What place.Settle returns is recorded as the gain, and a round counts as won only above
        // 0. Only the box's first hand can count as a blackjack.
        _records.AddBlackjack(place.Player, place.Settle(box.Stack), box.Hands[0].IsBlackjack);
        Experience.GiveRakeBack(place);
        place.TellMoney();
    }

    /// <summary>
    /// Needs a round: without one in _live this throws.
    /// </summary>
    protected internal override void Withdraw(Place place) => _live!.Withdraw(place);

    protected override void TellReturn(Place place)
    {
        if (_manners.TellsReturnByState)
        {
            Places.TellState(place);
        }
        else
        {
            base.TellReturn(place);
        }
    }

    protected override void Seated(Place place)
    {
        place.LeastChips = Stakes.SmallBlind;
        // A bot's usual bet follows from its number: 17 % 5 is 2, which picks 3. A person's
        // Gambler gets no bot.
        _gamblers[place.Seat] = new Gambler(place.IsBot ? new BlackjackBot(UsualBets[place.Player.Number % UsualBets.Length], _random) : null);
    }

    protected override void Show(Connection connection, Place? own)
    {
        connection.Send(BlackjackWire.Snapshot(this, Seen?.Round));
        Seen?.Repeat(connection, own);
    }

    protected override TableSight Sight(int own)
    {
        var live = Seen;
        Box?[] boxes = [.. Enumerable.Range(0, Seats).Select(seat => live?.Round.Boxes.FirstOrDefault(box => box.Seat == seat))];
        // For a place in play the stack in its box counts, as that is what the round changes; for
        // others it is the place's own chips, and 0 for an empty seat.
        return new(
            Places.BySeat(place => place.IsPlaying ? boxes[place.Seat]!.Stack : place.Chips, 0),
            [.. boxes.Select(box => (byte[])[.. box?.Hands.SelectMany(hand => hand.Cards) ?? []])],
            live is null ? [] : BlackjackWire.SeenOf(live.Round), [.. live?.Asked.Select(box => box.Seat) ?? []], live?.SecondsLeft ?? 0);
    }

    protected override void Deal()
    {
        Box[] boxes = [.. Places.Where(place => place.CanPlay).Select(place => new Box(place.Seat, place.Chips))];
        // One bit for each seat taking part: seats 0, 2 and 3 give 1 + 4 + 8 = 13.
        Stages.Begin(-1, boxes.Aggregate(0u, (mark, box) => mark | 1u << box.Seat));
        // Stored before Start, so that anything Start sets off at this table already finds the new
        // round.
        _live = new LiveRound(this, new Round(Stakes.SmallBlind, Stakes.MaxBet, boxes, new Shoe(_random, Script.NextDeck())));
        _live.Start();
    }

    /// <summary>
    /// Before the first deal and after clearing there is no round, and the message is dropped.
    /// </summary>
    protected override void Hear(Place place, ZN_PK_HEADER message) => _live?.Hear(place, message);

    protected override CheckOptionBody NewTick() => new MPBT_MBJ_CheckOption_Info();

    protected override byte WinningRate(Account player) => _records.BlackjackOf(player).WinningRate;
}
