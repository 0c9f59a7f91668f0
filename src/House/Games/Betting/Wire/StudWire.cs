/*
 * Builds the messages of Stud, which has no board and no blinds, so those methods keep the null of
 * GameWire. Cards arrive through Dealt at first and then through Street, which hides what the
 * receiver may not see. Unlike the board games, Stud sends a low hand beside the high one. The
 * remaining messages are filled by GameWire from the empty objects created at the end.
 */
using Skivo.Cards;
using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.Stud.VLDefineSCTableState;

namespace Skivo.House.Games.Betting.Wire;

internal sealed class StudWire : GameWire
{
    /// <summary>
    /// Clients are told this same time for both choices, on third and on seventh street.
    /// </summary>
    public const byte ChoiceSeconds = 10;

    /// <summary>
    /// Indexed by the betting round, so the order is that of play: round 0 is the first entry and
    /// round 4 the last. A higher round throws.
    /// </summary>
    private static readonly uint[] Streets = [SC_STATE_BET_3GU, SC_STATE_BET_4GU, SC_STATE_BET_5GU, SC_STATE_BET_6GU, SC_STATE_BET_7GU];

    public override int Room => VLDefine.MD_SC_MAX_SEAT;

    public override ShowTimes Times => ShowTimes.Stud;

    public override uint AnteState => SC_STATE_ANTE;

    /// <summary>One more card for each seat, as this seat may see them.</summary>
    public static ZN_PK_HEADER Street(HandEvent.CardsDealt dealt, int own)
    {
        var message = new MPSC_SC_PCard1Info { bCardPos = (byte)dealt.Position };
        // The result holds for one receiver, so it must be built anew for each seat. A 0 means no
        // card and stays 0, so that nobody seems to get one. With own = 2 and cards 17, 0, 23
        // dealt face down, the message has FaceDown, 0, 23; dealt face up, it has them as they
        // are.
        Put([.. dealt.Cards.Select((card, seat) => dealt.FaceDown && seat != own && card != 0 ? DealtTable.FaceDown : card)], message.bCard);
        return message;
    }

    public override ZN_PK_HEADER Option(TableView table) => new MPSC_SC_TableOption
    {
        bMaxPlayer = (byte)table.Seats.Length, bGameType = table.BettingLimit, bOptionType = table.Options,
        n64SeedMoney = table.SmallBlind, n64TableMoney = table.BigBlind, bSelectTime = table.SelectTime, bLockTime = 30,
        bChoice3GuTime = ChoiceSeconds, bChoice7GuTime = ChoiceSeconds,
    };

    public override ZN_PK_HEADER Snapshot(TableView table)
    {
        // Fill sets the common fields; what follows is in records or arrays of Stud's own.
        var message = Fill(new MPSC_SC_TableInfo2(), table);
        message.rSeatData = Seats(table);
        message.rPCard = Cards<ZGS_SC_PCARD>(table.Cards);
        Put(table.Pots, message.n64CurPot);
        Put(table.Bets, message.n64PBet);
        return message;
    }

    public override ZN_PK_HEADER Prompt(Offer offer, uint actionId) => new MPSC_SC_SelectReq
    {
        cSeat = (sbyte)offer.Seat, n64Account = offer.Stack, rSelect = Fill(new ZGS_SC_SELECT(), offer), dwTableActionID = actionId,
    };

    public override ZN_PK_HEADER Antes(HandEvent.AntesPaid antes)
    {
        var message = new MPSC_SC_AnteInfo();
        Put(antes.Antes, message.n64Ante);
        Put(antes.Stacks, message.n64Account);
        return message;
    }

    public override ZN_PK_HEADER Dealt(byte[][] cards)
    {
        // The count is 3 for the whole message, whoever has cards. The target is a two-dimensional
        // array, which Put can't fill, hence the loops; a seat with an empty array leaves its row
        // as created.
        var message = new MPSC_SC_PCard3Info { bCount = 3 };
        for (var seat = 0; seat < cards.Length; seat++)
        {
            for (var i = 0; i < cards[seat].Length; i++)
            {
                message.bCard[seat, i] = cards[seat][i];
            }
        }

        return message;
    }

    public override ZN_PK_HEADER Cards(int seat, byte[] cards) =>
        new MPSC_SC_PCardInfo { cSeat = (sbyte)seat, rPCard = Cards<ZGS_SC_PCARD>(cards) };

    public override ZN_PK_HEADER Muck(byte[][] cards) =>
        new MPSC_SC_MuckCardInfo { rPCardInfo = Cards<ZGS_SC_PCARD>(cards) };

    public override ZN_PK_HEADER Hand(int seat, MadeHand high, MadeHand low) =>
        new MPSC_SC_CardHandInfo { cSeat = (sbyte)seat, rCardHand = Hand(high, low) };

    /// <summary>
    /// Zip pairs the two hands of a seat and stops at the shorter array; seats beyond that get a
    /// pair of empty hands, up to Room.
    /// </summary>
    public override ZN_PK_HEADER Hands(MadeHand[] high, MadeHand[] low) => new MPSC_SC_HandsInfo
    {
        rCardHand = Each([.. high.Zip(low)], (MadeHand.None, MadeHand.None), hands => Hand(hands.Item1, hands.Item2)),
    };

    public override uint State(int round) => Streets[round];

    public override ZN_PK_HEADER Result(HandEvent.Ended ended, long[] before)
    {
        // The cast relies on NewResult below returning this very class; the base method fills
        // stacks and gains, and only the win types are added here.
        var message = (MPSC_SC_ResultInfo)base.Result(ended, before);
        // One entry by seat: 0 for no win, 1 for a low win and 2 for any other declaration.
        Put([.. ended.Won.Select(won => (byte)(won == Declaration.None ? 0 : won == Declaration.Low ? 1 : 2))], message.bWinType);
        return message;
    }

    public override ResultUsersBody NewLevels() => new MPCS_SC_ResultUsersInfo();

    public override CheckOptionBody NewTick() => new MPBT_SC_CheckOptionInfo();

    protected override SelectBody NewActed() => new MPSC_SC_SelectInfo();

    protected override ReturnChipBody NewReturned() => new MPSC_SC_ReturnChipInfo();

    protected override ChipTableBody NewChips() => new MPSC_SC_ChipTableInfo();

    protected override PotBody NewPot() => new MPSC_SC_PotInfo();

    protected override ResultBody NewResult() => new MPSC_SC_ResultInfo();

    protected override ShowBody NewShow(bool isOffer) => isOffer ? new MPSC_SC_ShowReq() : new MPSC_SC_ShowInfo();

    /// <summary>
    /// The shared Fill knows only the fields of the high hand, so the low ones are set here in the
    /// same way. The two flags are independent: a seat can have a high hand and no low one.
    /// </summary>
    private static ZGS_SC_CARDHAND Hand(MadeHand high, MadeHand low)
    {
        var record = Fill(new ZGS_SC_CARDHAND(), high);
        record.bEnableLo = low.Category == HandCategory.None ? (byte)0 : (byte)1;
        record.dwPKHandLo = (uint)low.Category;
        Put(low.Positions, record.bCardLo);
        return record;
    }
}
