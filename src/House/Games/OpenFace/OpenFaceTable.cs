using Skivo.Cards;
using Skivo.House.Accounts;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;

namespace Skivo.House.Games.OpenFace;

/// <summary>Deals plain and progressive open-face. It keeps what lasts from hand to hand; each hand is an <see cref="OpenFaceHand"/>.</summary>
internal sealed class OpenFaceTable : DealtTable
{
    private readonly PlayRecords _records;

    /// <summary>By seat, how many cards the player's fantasyland in the next hand has.</summary>
    private readonly int[] _fantasyCards;
    private OpenFaceHand? _hand;
    private uint _actionId;
    private int _dealer;

    public OpenFaceTable(TableSetup setup) : base(setup with { Seats = Math.Clamp(setup.Seats, 2, VLDefine.MD_OFC_MAX_SEAT) })
    {
        (Random, _records) = (setup.Random, setup.Records);
        (Wire, Bot) = (new OpenFaceWire(IsProgressive), new OpenFaceBot(Random));
        (_fantasyCards, _dealer) = (new int[Seats], Seats - 1);
        Stages.Cleared += () =>
        {
            _hand = null;
            ForgetFantasyland(place => place.SitsOut);
        };
    }

    public Random Random { get; }

    public OpenFaceWire Wire { get; }

    public OpenFaceBot Bot { get; }

    protected override int FewestPlayers => 2;

    private bool IsProgressive => Stakes.Kind == VLDefine.MD_CLIENTTYPE_PRO_OFC;

    public uint NextActionId() => ++_actionId;

    /// <inheritdoc cref="OpenFaceWire.Rows"/>
    public void TellRows(Player player, Board since)
    {
        foreach (var row in OpenFaceWire.Rows(player, since))
        {
            Visitors.Tell(row);
        }
    }

    /// <summary>Notes how a player's hand has ended, for the next one and for his statistics.</summary>
    public void Record(Player player, long gain)
    {
        _fantasyCards[player.Seat] = player.NextFantasyCards(IsProgressive);
        _records.AddOpenFace(player.Place.Player, gain, player.EarnsFantasyland, player.Board.IsFouled);
    }

    protected internal override void Withdraw(Place place) => _hand!.Placements.TakeOver(_hand.PlayerAt(place)!);

    protected override void Seated(Place place) => _fantasyCards[place.Seat] = 0;

    protected override void Show(Connection connection, Place? own)
    {
        // A client that comes back finds all its cards in the hand.
        var players = Places.BySeat(place => _hand?.PlayerAt(place), null);
        if (own is not null && players[own.Seat]?.Request is { } open)
        {
            open.Positions = new byte[open.Cards.Length];
        }

        connection.Send(new MPSC_OFC_TableOption
        {
            bMaxPlayer = (byte)Seats, bOptionType = Options, n64TableMoney = Stakes.FixedBuyIn, n64SeedMoney = Stakes.SmallBlind,
            wSelectTime = Request.TurnSeconds, bRebuyPercent = Stakes.RebuyPercent,
        });
        var snapshot = Wire.Snapshot(players, own?.Seat ?? -1, Pace.Now);
        (snapshot.dwTableNo, snapshot.dwStageNo, snapshot.dwTableState, snapshot.cDealerSeat) = (Number, Stages.Number, Stages.State, (sbyte)_dealer);
        foreach (var place in Places)
        {
            Places.View(place).Fill(snapshot.rSeatData[place.Seat]);
        }

        connection.Send(snapshot);
        foreach (var message in Missed([.. players.OfType<Player>()]))
        {
            connection.Send(message);
        }
    }

    protected override TableSight Sight(int own)
    {
        var players = Places.BySeat(place => _hand?.PlayerAt(place), null);
        Player[] asked = [.. players.OfType<Player>().Where(player => player.Request is not null)];
        return new(
            Places.BySeat(place => place.Chips, 0), [.. players.Select(CardsOf)], [],
            [.. asked.Select(player => player.Seat)], asked.Select(player => (player.Request!.Ends - Pace.Now).TotalSeconds).DefaultIfEmpty().Min());

        // A fantasyland that is still being placed looks like one that is done.
        byte[] CardsOf(Player? player) => player is null ? []
            : player.IsHidden && player.Seat != own ? [.. Enumerable.Repeat(FaceDown, OpenFaceRows.SlotCount)] : player.Board.Slots;
    }

    protected override void Deal()
    {
        ForgetFantasyland(place => !place.CanPlay);
        Place[] places = [.. Places.Where(place => place.CanPlay)];
        _dealer = (Array.Find(places, place => place.Seat > _dealer) ?? places[0]).Seat;
        Stages.Begin(_dealer, (uint)places.Sum(place => 1 << place.Seat));
        var deck = new Deck(Random, top: Script.NextDeck());
        _hand = new OpenFaceHand(this, [.. places.Select(place => new Player(place, deck, _fantasyCards[place.Seat]))], _dealer);
        _hand.Start();
    }

    // A hand is long. Who comes to its end has the time to choose a seat, and is in the next one.
    protected override void WarmUp()
    {
        if (Places.All(place => place.IsBot))
        {
            Deal();
            _hand!.SkipToLastRound();
        }
    }

    protected override void Hear(Place place, ZN_PK_HEADER message) => _hand?.Placements.Hear(place, message);

    protected override CheckOptionBody NewTick() => new MPBT_OFC_CheckOptionInfo();

    protected override byte WinningRate(Account player) => _records.OpenFaceOf(player).Hands.WinningRate;

    /// <summary>What clients don't take from a snapshot: who is in fantasyland, what the rows make, and where dealt cards lie.</summary>
    private static IEnumerable<ZN_PK_HEADER> Missed(Player[] players) =>
    [
        .. players.Any(player => player.IsHidden) ? [OpenFaceWire.FantasySeats(players)] : (ZN_PK_HEADER[])[],
        .. players.Where(player => !player.IsHidden).SelectMany(player => OpenFaceWire.Rows(player, Board.Empty)),
        .. players.Where(player => player.Request is { IsFantasy: false } open && open.Positions.Any(position => position != 0)).Select(OpenFaceWire.Moved),
    ];

    private void ForgetFantasyland(Func<Place, bool> pauses)
    {
        foreach (var place in Places.Where(pauses))
        {
            _fantasyCards[place.Seat] = 0;
        }
    }
}
