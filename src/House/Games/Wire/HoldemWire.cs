/*
 * Turns what happens at a hold'em table into the messages that its clients read. Methods with a
 * view, an offer or an event build a finished message at once, copying values and leaving cards,
 * hands and seats to the Fill, Each, Put and Seats helpers of GameWire. The New methods only hand
 * out empty bodies of the right type. Nothing is kept between calls, so no order of calls is
 * needed here.
 */
using Skivo.Cards;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.HoldemOmaha.VLDefineTableState;

namespace Skivo.House.Games.Wire;

internal class HoldemWire : GameWire
{
    public override int Room => VLDefine.MD_HO_MAX_SEAT;

    /// <summary>
    /// The seat count comes from the table itself and not from Room, so a smaller table announces
    /// its own size.
    /// </summary>
    public override ZN_PK_HEADER Option(TableView table) => new MPSC_HO_TableOption
    {
        bMaxPlayer = (byte)table.Seats.Length, bGameType = table.BettingLimit, bOptionType = table.Options,
        n64SBlind = table.SmallBlind, n64BBlind = table.BigBlind, bSelectTime = table.SelectTime, bLockTime = 30,
    };

    public override ZN_PK_HEADER Snapshot(TableView table)
    {
        // The shared part of the record is filled first, then what differs by game. Pots and bets
        // are put into arrays that the message already has, while seats, hole cards and boards
        // replace theirs.
        var message = Fill(new MPSC_HO_TableInfo5 { bRunInTwiceState = table.RunsTwice ? (byte)1 : (byte)0 }, table);
        message.rSeatData = Seats(table);
        message.rPCard = Each(table.Cards, [], cards => Fill(new ZGS_HO_PCARD(), cards));
        // One record for each board, so a table that runs twice can send two.
        message.rBCard = [.. table.Boards.Select(board => Fill(new ZGS_HO_BCARD(), board))];
        Put(table.Pots, message.n64CurPot);
        Put(table.Bets, message.n64PBet);
        return message;
    }

    public override ZN_PK_HEADER Prompt(Offer offer, uint actionId) => new MPSC_HO_SelectReq
    {
        cSeat = (sbyte)offer.Seat, n64Account = offer.Stack, rSelect = Fill(new ZGS_HO_SELECT(), offer), dwTableActionID = actionId,
    };

    public override ZN_PK_HEADER Antes(HandEvent.AntesPaid antes)
    {
        var message = new MPSC_HO_AnteInfo_R();
        Put(antes.Antes, message.n64Ante);
        Put(antes.Stacks, message.n64Account);
        return message;
    }

    /// <summary>
    /// The number behind Kind goes out as the button flags, so renumbering that enum would change
    /// the wire format.
    /// </summary>
    public override ZN_PK_HEADER Blind(HandEvent.BlindPaid blind) => new MPSC_HO_BlindInfo
    {
        cSeat = (sbyte)blind.Seat, n64Account = blind.Stack, n64TopStakes = blind.TopStakes,
        rBlind = new ZGS_HO_BLIND { dwBtnFlags = (uint)blind.Kind, n64Bet = blind.Bet },
    };

    public override ZN_PK_HEADER Dealt(byte[][] cards) =>
        new MPSC_HO_DealtCardInfo { rPCard = Each(cards, [], seat => Fill(new ZGS_HO_PCARD(), seat)) };

    /// <summary>
    /// Position 0 sends the whole array as the flop. Any other position sends only the first card,
    /// with its place: position 3 gives bCardIndex 3 and cards[0]. The array must not be empty
    /// then.
    /// </summary>
    public override ZN_PK_HEADER Board(int position, byte[] cards) => position == 0
        ? new MPSC_HO_BCard3Info { bCard = cards }
        : new MPSC_HO_BCard1Info { bCardIndex = (byte)position, bCard = cards[0] };

    public override ZN_PK_HEADER Cards(int seat, byte[] cards) =>
        new MPSC_HO_PCardInfo { cSeat = (sbyte)seat, rPCard = Fill(new ZGS_HO_PCARD(), cards) };

    public override ZN_PK_HEADER Muck(byte[][] cards) =>
        new MPSC_HO_MuckCardInfo { rPCardInfo = Each(cards, [], seat => Fill(new ZGS_HO_PCARD(), seat)) };

    /// <summary>
    /// The low hand is dropped, here and in Hands, because these records are filled from the high
    /// one alone.
    /// </summary>
    public override ZN_PK_HEADER Hand(int seat, MadeHand high, MadeHand low) =>
        new MPSC_HO_CardHandInfo { cSeat = (sbyte)seat, rCardHand = Fill(new ZGS_HO_CARDHAND(), high) };

    public override ZN_PK_HEADER Hands(MadeHand[] high, MadeHand[] low) =>
        new MPSC_HO_HandsInfo { rCardHand = Each(high, MadeHand.None, hand => Fill(new ZGS_HO_CARDHAND(), hand)) };

    /// <summary>
    /// Each round is one bit further left: round 0 is HO_STATE_BET_FIRST itself, round 2 is four
    /// times that value.
    /// </summary>
    public override uint State(int round) => HO_STATE_BET_FIRST << round;

    public override ZN_PK_HEADER? WaitForBigBlind(bool shows, bool isTicked) =>
        new MPSC_HO_WaitForBB { bShow = shows ? (byte)1 : (byte)0, bCheck = isTicked ? (byte)1 : (byte)0 };

    public override ZN_PK_HEADER Preselects(uint[] masks)
    {
        var message = new MPSC_HO_SpeedBtnInfo();
        Put(masks, message.dwSpeedBtn);
        return message;
    }

    protected override SelectBody NewActed() => new MPSC_HO_SelectInfo();

    protected override ReturnChipBody NewReturned() => new MPSC_HO_ReturnChipInfo();

    protected override ChipTableBody NewChips() => new MPSC_HO_ChipTableInfo();

    protected override PotBody NewPot() => new MPSC_HO_PotInfo();

    protected override ResultBody NewResult() => new MPSC_HO_ResultInfo();

    protected override ResultUsersBody NewLevels() => new MPCS_HO_ResultUsersInfo();

    /// <summary>
    /// An offer to show goes out as a request and the showing itself as information; both share
    /// ShowBody.
    /// </summary>
    protected override ShowBody NewShow(bool isOffer) => isOffer ? new MPSC_HO_ShowReq() : new MPSC_HO_ShowInfo();

    protected override CheckOptionBody NewTick() => new MPBT_HO_CheckOptionInfo();
}
