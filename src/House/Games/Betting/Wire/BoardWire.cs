/*
 * Builds the table messages of Hold'em and Omaha, which come as pairs of HO and OH classes with
 * like content. The flag isOmaha, fixed when the object is made, picks the class. Where a pair has
 * a common body, a method creates one of the two and sets the fields once; where the twins hold
 * records of their own game, both are written out. The creators near the end hand empty messages
 * to the filling methods of GameWire. QuarmelWire and SixPlusWire derive from this class and
 * replace only what differs for them.
 */
using Skivo.Cards;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games.Betting.Wire;

/// <summary>Hold'em and Omaha say the same with twin messages. Twins that hold records of their own game share no body.</summary>
internal class BoardWire(bool isOmaha) : GameWire
{
    public override int Room => isOmaha ? VLDefine.MD_OH_MAX_SEAT : VLDefine.MD_HO_MAX_SEAT;

    public override ShowTimes Times => isOmaha ? ShowTimes.Omaha : ShowTimes.Holdem;

    public override ZN_PK_HEADER Option(TableView table)
    {
        // The seat count is that of the table, not Room, so a client learns here how many entries
        // of the per-seat arrays are in use. The lock time doesn't come from the table: it is
        // fixed at 30, and the options of QuarmelWire and StudWire repeat the same number.
        TableOptionBody message = isOmaha ? new MPSC_OH_TableOption() : new MPSC_HO_TableOption();
        (message.bMaxPlayer, message.bGameType, message.bOptionType) = ((byte)table.Seats.Length, table.BettingLimit, table.Options);
        (message.n64SBlind, message.n64BBlind, message.bSelectTime, message.bLockTime) = (table.SmallBlind, table.BigBlind, table.SelectTime, 30);
        return message;
    }

    public override ZN_PK_HEADER Snapshot(TableView table)
    {
        // Seats and Amounts stretch their arrays to Room entries, so the results can be assigned
        // whole to the message of either game.
        var (twice, seats, pots, bets) = (table.RunsTwice ? (byte)1 : (byte)0, Seats(table), Amounts(table.Pots), Amounts(table.Bets));
        // Only the fields of SnapshotBody are set by Fill. The cards are set here because their
        // records differ by game, with one entry in rBCard for each board.
        return Fill<SnapshotBody>(isOmaha
            ? new MPSC_OH_TableInfo2
            {
                bRunInTwice = twice, rSeatData = seats, n64CurPot = pots, n64PBet = bets,
                rPCard = Cards<ZGS_OH_PCARD>(table.Cards), rBCard = [.. table.Boards.Select(Cards<ZGS_OH_BCARD>)],
            }
            : new MPSC_HO_TableInfo5
            {
                bRunInTwiceState = twice, rSeatData = seats, n64CurPot = pots, n64PBet = bets,
                rPCard = Cards<ZGS_HO_PCARD>(table.Cards), rBCard = [.. table.Boards.Select(Cards<ZGS_HO_BCARD>)],
            }, table);
    }

    public override ZN_PK_HEADER Prompt(Offer offer, uint actionId) => isOmaha
        ? new MPSC_OH_SelectReq { cSeat = (sbyte)offer.Seat, n64Account = offer.Stack, rSelect = Fill(new ZGS_OH_SELECT(), offer), dwTableActionID = actionId }
        : new MPSC_HO_SelectReq { cSeat = (sbyte)offer.Seat, n64Account = offer.Stack, rSelect = Fill(new ZGS_HO_SELECT(), offer), dwTableActionID = actionId };

    public override ZN_PK_HEADER Antes(HandEvent.AntesPaid antes)
    {
        // NewAntes is virtual, so a derived class can send another ante message and still have it
        // filled here.
        var message = NewAntes();
        Put(antes.Antes, message.n64Ante);
        Put(antes.Stacks, message.n64Account);
        return message;
    }

    public override ZN_PK_HEADER Blind(HandEvent.BlindPaid blind) => isOmaha
        ? new MPSC_OH_BlindInfo { cSeat = (sbyte)blind.Seat, n64Account = blind.Stack, n64TopStakes = blind.TopStakes, rBlind = Bet<ZGS_OH_BLIND>(blind) }
        : new MPSC_HO_BlindInfo { cSeat = (sbyte)blind.Seat, n64Account = blind.Stack, n64TopStakes = blind.TopStakes, rBlind = Bet<ZGS_HO_BLIND>(blind) };

    public override ZN_PK_HEADER Dealt(byte[][] cards) => isOmaha
        ? new MPSC_OH_DealtCardInfo { rPCard = Cards<ZGS_OH_PCARD>(cards) }
        : new MPSC_HO_DealtCardInfo { rPCard = Cards<ZGS_HO_PCARD>(cards) };

    public override ZN_PK_HEADER Board(int position, byte[] cards)
    {
        // Position 0 stands for the whole flop and sends all the cards at once. Any other position
        // sends one card, with the position as its index; only cards[0] is read then, so the array
        // must not be empty.
        if (position == 0)
        {
            FlopBody flop = isOmaha ? new MPSC_OH_BCard3Info() : new MPSC_HO_BCard3Info();
            flop.bCard = cards;
            return flop;
        }

        BoardCardBody message = isOmaha ? new MPSC_OH_BCard1Info() : new MPSC_HO_BCard1Info();
        (message.bCardIndex, message.bCard) = ((byte)position, cards[0]);
        return message;
    }

    /// <summary>
    /// The type of the argument picks the overload: a byte[] makes one record for one seat, as
    /// here, while a byte[][] makes an array of Room records, as in Dealt and Muck.
    /// </summary>
    public override ZN_PK_HEADER Cards(int seat, byte[] cards) => isOmaha
        ? new MPSC_OH_PCardInfo { cSeat = (sbyte)seat, rPCard = Cards<ZGS_OH_PCARD>(cards) }
        : new MPSC_HO_PCardInfo { cSeat = (sbyte)seat, rPCard = Cards<ZGS_HO_PCARD>(cards) };

    public override ZN_PK_HEADER Muck(byte[][] cards) => isOmaha
        ? new MPSC_OH_MuckCardInfo { rPCardInfo = Cards<ZGS_OH_PCARD>(cards) }
        : new MPSC_HO_MuckCardInfo { rPCardInfo = Cards<ZGS_HO_PCARD>(cards) };

    /// <summary>
    /// The low hand is not sent in either game. Omaha's record goes through OwnOmahaRecord, which
    /// moves the places of the board cards; Hands below must not do so, since its places count
    /// differently.
    /// </summary>
    public override ZN_PK_HEADER Hand(int seat, MadeHand high, MadeHand low) => isOmaha
        ? new MPSC_OH_CardHandInfo { cSeat = (sbyte)seat, rCardHand = OwnOmahaRecord(high) }
        : new MPSC_HO_CardHandInfo { cSeat = (sbyte)seat, rCardHand = HoldemRecord(high) };

    public override ZN_PK_HEADER Hands(MadeHand[] high, MadeHand[] low) => isOmaha
        ? new MPSC_OH_HandsInfo { rCardHand = Each(high, MadeHand.None, hand => Fill(new ZGS_OH_CARDHAND(), hand)) }
        : new MPSC_HO_HandsInfo { rCardHand = Each(high, MadeHand.None, HoldemRecord) };

    /// <summary>
    /// Each round moves the bit one place up: round 0 gives HO_STATE_BET_FIRST itself, round 1
    /// twice its value and round 2 four times. This holds only while the protocol's states for the
    /// betting rounds are consecutive bits.
    /// </summary>
    public override uint State(int round) => VLDefineTableState.HO_STATE_BET_FIRST << round;

    public override ZN_PK_HEADER WaitForBigBlind(bool shows, bool isTicked)
    {
        WaitForBBBody message = isOmaha ? new MPSC_OH_WaitForBB() : new MPSC_HO_WaitForBB();
        (message.bShow, message.bCheck) = (shows ? (byte)1 : (byte)0, isTicked ? (byte)1 : (byte)0);
        return message;
    }

    public override ZN_PK_HEADER Preselects(uint[] masks)
    {
        SpeedBtnBody message = isOmaha ? new MPSC_OH_SpeedBtnInfo() : new MPSC_HO_SpeedBtnInfo();
        // A table with fewer seats than the array leaves the last entries as they were created.
        // More masks than entries would make the copy throw.
        Put(masks, message.dwSpeedBtn);
        return message;
    }

    public override ResultUsersBody NewLevels() => isOmaha ? new MPCS_OH_ResultUsersInfo() : new MPCS_HO_ResultUsersInfo();

    public override CheckOptionBody NewTick() => isOmaha ? new MPBT_OH_CheckOptionInfo() : new MPBT_HO_CheckOptionInfo();

    protected virtual AnteBody NewAntes() => isOmaha ? new MPSC_OH_AnteInfo_R() : new MPSC_HO_AnteInfo_R();

    protected override SelectBody NewActed() => isOmaha ? new MPSC_OH_SelectInfo() : new MPSC_HO_SelectInfo();

    protected override ReturnChipBody NewReturned() => isOmaha ? new MPSC_OH_ReturnChipInfo() : new MPSC_HO_ReturnChipInfo();

    protected override ChipTableBody NewChips() => isOmaha ? new MPSC_OH_ChipTableInfo() : new MPSC_HO_ChipTableInfo();

    protected override PotBody NewPot() => isOmaha ? new MPSC_OH_PotInfo() : new MPSC_HO_PotInfo();

    protected override ResultBody NewResult() => isOmaha ? new MPSC_OH_ResultInfo() : new MPSC_HO_ResultInfo();

    /// <summary>
    /// The offer is a request to the player and the other message reports a choice, so isOffer
    /// decides first and the game second.
    /// </summary>
    protected override ShowBody NewShow(bool isOffer) => isOffer
        ? isOmaha ? new MPSC_OH_ShowReq() : new MPSC_HO_ShowReq()
        : isOmaha ? new MPSC_OH_ShowInfo() : new MPSC_HO_ShowInfo();

    private static T Bet<T>(HandEvent.BlindPaid blind) where T : BlindRecord, new() => new() { dwBtnFlags = (uint)blind.Kind, n64Bet = blind.Bet };

    /// <summary>
    /// A method of its own, so that Hands can pass it to Each as it stands. Hold'em needs no shift
    /// of places, and one record serves both Hand and Hands.
    /// </summary>
    private static ZGS_HO_CARDHAND HoldemRecord(MadeHand hand) => Fill(new ZGS_HO_CARDHAND(), hand);

    /// <summary>Here the places of the board follow those of the hole cards; in the final hands they count from 0 again.</summary>
    private static ZGS_OH_CARDHAND OwnOmahaRecord(MadeHand hand)
    {
        // Fill copies the places into the record, so the shift below leaves hand.Positions alone
        // and the loop's condition gives the same answer on each pass: either all three places
        // move or none does. With places 0, 2, 1, 3, 4 the entries 1 and 3 differ, and the record
        // gets 0, 2, 1+M, 3+M, 4+M, where M is OH_MAX_PCARD. The first two entries are hole cards
        // and stay.
        var record = Fill(new ZGS_OH_CARDHAND(), hand);
        // Before the flop the last places only repeat the first.
        for (var i = 2; i < 5 && hand.Positions[2] != hand.Positions[3]; i++)
        {
            record.bCardHi[i] += VLDefineOH.OH_MAX_PCARD;
        }

        return record;
    }
}
