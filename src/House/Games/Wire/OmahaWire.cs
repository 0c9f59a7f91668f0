/*
 * Turns what happens at an Omaha table into client messages, with the Omaha record types in place
 * of the hold'em ones. Finished messages are built from views, offers and events through the
 * helpers of GameWire, and the New methods hand out empty bodies. Made hands take a path of their
 * own: both Hand with a seat and Hands go through the private Hand, which shifts the places of
 * board cards. No state is kept between calls.
 */
using Skivo.Cards;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.HoldemOmaha.VLDefineTableState;

namespace Skivo.House.Games.Wire;

internal sealed class OmahaWire : GameWire
{
    /// <summary>
    /// Omaha has its own limit of seats, apart from the number that Option reports for a single
    /// table.
    /// </summary>
    public override int Room => VLDefine.MD_OH_MAX_SEAT;

    public override ZN_PK_HEADER Option(TableView table) => new MPSC_OH_TableOption
    {
        bMaxPlayer = (byte)table.Seats.Length, bGameType = table.BettingLimit, bOptionType = table.Options,
        n64SBlind = table.SmallBlind, n64BBlind = table.BigBlind, bSelectTime = table.SelectTime, bLockTime = 30,
    };

    public override ZN_PK_HEADER Snapshot(TableView table)
    {
        // Hole cards, boards and seats are replaced with new arrays, while Put writes pots and
        // bets into those the message brings along. Assigning the shared part first keeps these
        // later values from being overwritten.
        var message = Fill(new MPSC_OH_TableInfo2 { bRunInTwice = table.RunsTwice ? (byte)1 : (byte)0 }, table);
        message.rSeatData = Seats(table);
        message.rPCard = Each(table.Cards, [], cards => Fill(new ZGS_OH_PCARD(), cards));
        message.rBCard = [.. table.Boards.Select(board => Fill(new ZGS_OH_BCARD(), board))];
        Put(table.Pots, message.n64CurPot);
        Put(table.Bets, message.n64PBet);
        return message;
    }

    /// <summary>
    /// The seat, the stack and the choices all come from the same offer; actionId travels beside
    /// them as the number of this prompt.
    /// </summary>
    public override ZN_PK_HEADER Prompt(Offer offer, uint actionId) => new MPSC_OH_SelectReq
    {
        cSeat = (sbyte)offer.Seat, n64Account = offer.Stack, rSelect = Fill(new ZGS_OH_SELECT(), offer), dwTableActionID = actionId,
    };

    public override ZN_PK_HEADER Antes(HandEvent.AntesPaid antes)
    {
        var message = new MPSC_OH_AnteInfo_R();
        Put(antes.Antes, message.n64Ante);
        Put(antes.Stacks, message.n64Account);
        return message;
    }

    /// <summary>
    /// Kind is cast straight to the button flags, so its numeric values are part of the wire
    /// format.
    /// </summary>
    public override ZN_PK_HEADER Blind(HandEvent.BlindPaid blind) => new MPSC_OH_BlindInfo
    {
        cSeat = (sbyte)blind.Seat, n64Account = blind.Stack, n64TopStakes = blind.TopStakes,
        rBlind = new ZGS_OH_BLIND { dwBtnFlags = (uint)blind.Kind, n64Bet = blind.Bet },
    };

    public override ZN_PK_HEADER Dealt(byte[][] cards) =>
        new MPSC_OH_DealtCardInfo { rPCard = Each(cards, [], seat => Fill(new ZGS_OH_PCARD(), seat)) };

    /// <summary>
    /// Only position 0 sends all the cards given. Later positions name the place and take cards[0],
    /// so a turn or river call needs at least one card.
    /// </summary>
    public override ZN_PK_HEADER Board(int position, byte[] cards) => position == 0
        ? new MPSC_OH_BCard3Info { bCard = cards }
        : new MPSC_OH_BCard1Info { bCardIndex = (byte)position, bCard = cards[0] };

    public override ZN_PK_HEADER Cards(int seat, byte[] cards) =>
        new MPSC_OH_PCardInfo { cSeat = (sbyte)seat, rPCard = Fill(new ZGS_OH_PCARD(), cards) };

    public override ZN_PK_HEADER Muck(byte[][] cards) =>
        new MPSC_OH_MuckCardInfo { rPCardInfo = Each(cards, [], seat => Fill(new ZGS_OH_PCARD(), seat)) };

    /// <summary>
    /// The one-argument Hand does the conversion; a plain Fill would leave the board places
    /// unshifted. The low hand isn't sent.
    /// </summary>
    public override ZN_PK_HEADER Hand(int seat, MadeHand high, MadeHand low) =>
        new MPSC_OH_CardHandInfo { cSeat = (sbyte)seat, rCardHand = Hand(high) };

    public override ZN_PK_HEADER Hands(MadeHand[] high, MadeHand[] low) =>
        new MPSC_OH_HandsInfo { rCardHand = Each(high, MadeHand.None, Hand) };

    /// <summary>
    /// The betting states are those of hold'em, shifted by one bit a round: round 1 is twice
    /// HO_STATE_BET_FIRST.
    /// </summary>
    public override uint State(int round) => HO_STATE_BET_FIRST << round;

    public override ZN_PK_HEADER? WaitForBigBlind(bool shows, bool isTicked) =>
        new MPSC_OH_WaitForBB { bShow = shows ? (byte)1 : (byte)0, bCheck = isTicked ? (byte)1 : (byte)0 };

    public override ZN_PK_HEADER Preselects(uint[] masks)
    {
        var message = new MPSC_OH_SpeedBtnInfo();
        Put(masks, message.dwSpeedBtn);
        return message;
    }

    protected override SelectBody NewActed() => new MPSC_OH_SelectInfo();

    protected override ReturnChipBody NewReturned() => new MPSC_OH_ReturnChipInfo();

    protected override ChipTableBody NewChips() => new MPSC_OH_ChipTableInfo();

    protected override PotBody NewPot() => new MPSC_OH_PotInfo();

    protected override ResultBody NewResult() => new MPSC_OH_ResultInfo();

    protected override ResultUsersBody NewLevels() => new MPCS_OH_ResultUsersInfo();

    protected override ShowBody NewShow(bool isOffer) => isOffer ? new MPSC_OH_ShowReq() : new MPSC_OH_ShowInfo();

    protected override CheckOptionBody NewTick() => new MPBT_OH_CheckOptionInfo();

    /// <summary>On the wire the places of the board follow those of the hole cards.</summary>
    private static ZGS_OH_CARDHAND Hand(MadeHand hand)
    {
        // The first two places are hole cards and stay as Fill wrote them; the other three belong
        // to the board.
        var record = Fill(new ZGS_OH_CARDHAND(), hand);
        // Before the flop the last places only repeat the first.
        for (var i = 2; i < 5 && hand.Positions[2] != hand.Positions[3]; i++)
        {
            // Board place 0 becomes OH_MAX_PCARD and place 1 becomes OH_MAX_PCARD + 1, so that
            // they don't collide with hole cards. The loop's condition reads Positions 2 and 3, so
            // a hand needs at least four positions.
            record.bCardHi[i] += VLDefineOH.OH_MAX_PCARD;
        }

        return record;
    }
}
