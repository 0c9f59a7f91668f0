/*
 * Turns the events and views of a table into protocol messages, with one subclass for each family
 * of message classes. For picks the subclass from the stakes. Where the games share a message
 * body, the public method here fills it and asks the subclass for the empty object through a New
 * method; where they don't, the method is abstract, or returns null for games that lack the
 * message. The helpers at the end fit table arrays to the fixed sizes of the protocol. A message
 * is created anew on each call, and nothing is kept between calls.
 */
using Skivo.Cards;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games.Betting.Wire;

/// <summary>The messages of one game. What is said at a table is the same for all of them; only the classes differ.</summary>
internal abstract class GameWire
{
    /// <summary>The seats of every per-seat array, however many the table has.</summary>
    public abstract int Room { get; }

    public abstract ShowTimes Times { get; }

    /// <summary>
    /// The order of the cases matters: Quarmel wins over a tournament, and a tournament over the
    /// kind of game. A tournament of any kind but MD_CLIENTTYPE_TOH is told as Hold'em, and so is a
    /// kind that no case names, without an error; a new game therefore needs its own case above the
    /// last.
    /// </summary>
    public static GameWire For(Stakes stakes, Manners manners) => stakes switch
    {
        { Family: Family.Quarmel } => new QuarmelWire(),
        { IsTournament: true } => new TournamentWire(isOmaha: stakes.Kind == VLDefine_T.MD_CLIENTTYPE_TOH),
        { Kind: MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH } => new BoardWire(isOmaha: true),
        { Kind: MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL } => new StudWire(),
        { Kind: MD_CLIENTTYPE_SHORTDECK } => new SixPlusWire(manners),
        _ => new BoardWire(isOmaha: false),
    };

    public abstract ZN_PK_HEADER Option(TableView table);

    public abstract ZN_PK_HEADER Snapshot(TableView table);

    /// <summary>
    /// The id must reach the message unchanged: Turns takes an answer only if it brings back the id
    /// of the current question and comes from the seat whose turn it is.
    /// </summary>
    public abstract ZN_PK_HEADER Prompt(Offer offer, uint actionId);

    public abstract ZN_PK_HEADER Antes(HandEvent.AntesPaid antes);

    /// <param name="cards">As the receiving player may see them.</param>
    public abstract ZN_PK_HEADER Dealt(byte[][] cards);

    public abstract ZN_PK_HEADER Cards(int seat, byte[] cards);

    /// <summary>All cards for the history of the hand; what the receiver may not know is left out.</summary>
    public abstract ZN_PK_HEADER Muck(byte[][] cards);

    public abstract ZN_PK_HEADER Hand(int seat, MadeHand high, MadeHand low);

    public abstract ZN_PK_HEADER Hands(MadeHand[] high, MadeHand[] low);

    /// <summary>
    /// Rounds count from 0, the first round of betting.
    /// </summary>
    public abstract uint State(int round);

    public virtual uint AnteState => Skivo.Protocol.HoldemOmaha.VLDefineTableState.HO_STATE_ANTE;

    /// <summary>
    /// Null means that the game has no such message, here and in the three methods below. Callers
    /// must test for it and send nothing, as Turns does with Preselects.
    /// </summary>
    public virtual ZN_PK_HEADER? Blind(HandEvent.BlindPaid blind) => null;

    public virtual ZN_PK_HEADER? Board(int position, byte[] cards) => null;

    public virtual ZN_PK_HEADER? WaitForBigBlind(bool shows, bool isTicked) => null;

    public virtual ZN_PK_HEADER? Preselects(uint[] masks) => null;

    public ZN_PK_HEADER Acted(HandEvent.Acted acted, SelectBody.Type why)
    {
        var message = NewActed();
        (message.bActionType, message.cSeat, message.n64Account) = (why, (sbyte)acted.Seat, acted.Stack);
        (message.dwBtnFlags, message.n64Bet, message.n64TopStakes) = ((uint)acted.Button, acted.Chips, acted.TopStakes);
        return message;
    }

    public ZN_PK_HEADER Returned(HandEvent.ChipsReturned returned)
    {
        var message = NewReturned();
        (message.cSeat, message.n64Chips, message.n64Account) = ((sbyte)returned.Seat, returned.Chips, returned.Stack);
        return message;
    }

    public ZN_PK_HEADER Pots(long[] pots)
    {
        // The array keeps its full size, so bPotCount tells how many entries count. Pots of 500
        // and 120 give a count of 2 and an array that begins 500, 120.
        var message = NewChips();
        message.bPotCount = (byte)pots.Length;
        Put(pots, message.n64CurPot);
        return message;
    }

    public ZN_PK_HEADER Paid(HandEvent.PotPaid pot)
    {
        var message = NewPot();
        (message.bPotIndex, message.n64PotMoney) = ((byte)pot.Pot, pot.Amount);
        // Shares go by seat, and only into the array for high hands, so a pot that is split with a
        // low hand shows here as plain shares too.
        Put(pot.Shares, message.n64ReturnHi);
        return message;
    }

    /// <param name="before">The chips that each seat is shown to have when the hand is over.</param>
    public virtual ZN_PK_HEADER Result(HandEvent.Ended ended, long[] before)
    {
        // The stacks are sent as they stand after the hand, so before is not needed here;
        // QuarmelWire overrides this to send differences.
        var message = NewResult();
        Put(ended.Stacks, message.n64Account);
        Put(ended.Gains, message.n64IncomeAccount);
        return message;
    }

    public ZN_PK_HEADER Show(int seat, uint buttons, bool isOffer)
    {
        var message = NewShow(isOffer);
        (message.cSeat, message.dwBtnFlags) = ((sbyte)seat, buttons);
        return message;
    }

    public abstract ResultUsersBody NewLevels();

    public abstract CheckOptionBody NewTick();

    protected abstract SelectBody NewActed();

    protected abstract ReturnChipBody NewReturned();

    protected abstract ChipTableBody NewChips();

    protected abstract PotBody NewPot();

    protected abstract ResultBody NewResult();

    protected abstract ShowBody NewShow(bool isOffer);

    /// <summary>Tables can have fewer seats than their game's arrays.</summary>
    protected static void Put<T>(T[] values, T[] into) => values.CopyTo(into, 0);

    /// <summary>
    /// Changes the given record and returns the same object under its own type, so callers can
    /// create, fill and assign it in one expression. The other Fill methods do likewise.
    /// </summary>
    protected static T Fill<T>(T record, Offer offer) where T : SelectRecord
    {
        (record.dwBtnFlags, record.n64TopStakes, record.n64Bet) = ((uint)offer.Buttons, offer.TopStakes, offer.Bet);
        (record.n64Raise, record.n64MaxRaise) = (offer.Raise, offer.MaxRaise);
        (record.n64HighPot, record.n64MiddlePot, record.n64LowPot) = (offer.High, offer.Middle, offer.Low);
        return record;
    }

    /// <summary>
    /// The record's array has a fixed size, and bCount tells how many cards are real. An empty hand
    /// gives a count of 0; more cards than the array holds make the copy throw.
    /// </summary>
    protected static T Cards<T>(byte[] cards) where T : CardsRecord, new()
    {
        var record = new T { bCount = (byte)cards.Length };
        Put(cards, record.bCard);
        return record;
    }

    protected static T Fill<T>(T record, MadeHand hand) where T : CardHandRecord
    {
        // The category goes out as the number of its enum member, so renumbering HandCategory
        // changes what clients read. The places are copied even when the flag says that there is
        // no hand.
        record.bEnableHi = hand.Category == HandCategory.None ? (byte)0 : (byte)1;
        record.dwPKHandHi = (uint)hand.Category;
        Put(hand.Positions, record.bCardHi);
        return record;
    }

    /// <summary>One record for each place of the array; seats that the table lacks get an empty value.</summary>
    protected TRecord[] Each<TValue, TRecord>(TValue[] values, TValue empty, Func<TValue, TRecord> record) =>
        [.. Enumerable.Range(0, Room).Select(seat => record(seat < values.Length ? values[seat] : empty))];

    /// <summary>
    /// Inside Each a value is one byte[], so the single-hand overload makes the records. At a table
    /// of 6 seats with a Room of 9, the last three records have a count of 0. Each drops values
    /// beyond Room silently, whereas Put throws when its target is too small.
    /// </summary>
    protected T[] Cards<T>(byte[][] cards) where T : CardsRecord, new() => Each(cards, [], Cards<T>);

    /// <summary>Bets by seat, or pots: there is room for as many of them as seats.</summary>
    protected long[] Amounts(long[] amounts) => Each(amounts, 0, amount => amount);

    /// <summary>
    /// Sets only what the snapshots have in common; seats, cards, pots and bets are left to the
    /// subclass.
    /// </summary>
    protected static T Fill<T>(T message, TableView table) where T : SnapshotBody
    {
        (message.dwTableNo, message.dwStageNo, message.cSeat) = (table.Number, table.Stage, (sbyte)table.OwnSeat);
        (message.bTime, message.dwTableState) = (table.SecondsLeft, table.State);
        (message.cDealerSeat, message.cCurrentSeat) = ((sbyte)table.Dealer, (sbyte)table.Turn);
        return message;
    }

    /// <summary>
    /// An empty seat becomes a blank record, not null, so the array has an object at every place.
    /// </summary>
    protected MS_SeatData2[] Seats(TableView table) => Each(table.Seats, null, seat => seat is null ? new MS_SeatData2() : seat.Fill(new MS_SeatData2()));
}
