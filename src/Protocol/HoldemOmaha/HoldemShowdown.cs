/*
 * Describes the end of a Hold'em hand: the request to show, the player's answer, the cards shown
 * or mucked, the hand ranks, the pots and the results. ShowBody serves both the request and the
 * later announcement, which only their message numbers, 0x0120 and 0x0122, tell apart. Bodies that
 * hold Hold'em card records are declared here, while the ones sized by an abstract seat count are
 * shared with Omaha and get nine from each subclass. The result message is the exception to the
 * shared layouts, as each family has its own under number 0x0135.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.HoldemOmaha;

[Message(0x1001, 0x0120, Family.Both), Message(0x1002, 0x0120, Family.Both)]
public sealed partial class MPSC_HO_ShowReq : ShowBody;

[Message(0x1001, 0x0120, Family.None)]
public sealed partial class MPSC_HO_SHOW_REQ : ShowBody;

[Message(0x1001, 0x0121, Family.Both), Message(0x1002, 0x0121, Family.Both)]
public sealed partial class MPCS_HO_ShowRes : ShowAnswer;

[Message(0x1001, 0x0121, Family.None)]
public sealed partial class MPCS_HO_SHOW_RES : ShowAnswer;

[Message(0x1001, 0x0122, Family.Both), Message(0x1002, 0x0122, Family.Both)]
public sealed partial class MPSC_HO_ShowInfo : ShowBody;

[Message(0x1001, 0x0122, Family.None)]
public sealed partial class MPSC_HO_SHOW_INFO : ShowBody;

[Layout]
public abstract partial class HoldemMuckBody : ZN_PK_HEADER
{
    /// <summary>
    /// Holds a card record for each of the nine seats, the same shape as the deal in
    /// HoldemDealBody; only the field name differs.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_PCARD[] rPCardInfo;
}

[Message(0x1001, 0x0123, Family.Both), Message(0x1002, 0x0123, Family.Both)]
public sealed partial class MPSC_HO_MuckCardInfo : HoldemMuckBody;

[Message(0x1001, 0x0123, Family.None)]
public sealed partial class MPSC_HO_MUCKCARD_INFO : HoldemMuckBody;

/// <summary>Shows one card only.</summary>
[Layout]
public abstract partial class SelectShowAnswer : ShowAnswer
{
    /// <summary>
    /// Picks the card to show by its position, not by its value. Omaha's answer inherits this field
    /// too, so the highest position depends on the game.
    /// </summary>
    public byte bSelPos;
}

[Message(0x1001, 0x0124, Family.None), Message(0x1002, 0x0124, Family.None)]
public sealed partial class MPCS_HO_SelectShowRes : SelectShowAnswer;

[Layout]
public abstract partial class HoldemCardsBody : ZN_PK_HEADER
{
    public sbyte cSeat;
    /// <summary>
    /// A whole hand record even in the answer to a one-card show, because messages 0x0113 and
    /// 0x0125 share this body.
    /// </summary>
    public ZGS_HO_PCARD rPCard;
}

[Message(0x1001, 0x0125, Family.Both), Message(0x1002, 0x0125, Family.Both)]
public sealed partial class MPSC_HO_SelectShowPCardInfo : HoldemCardsBody;

[Message(0x1001, 0x0113, Family.Both), Message(0x1002, 0x0113, Family.Both)]
public sealed partial class MPSC_HO_PCardInfo : HoldemCardsBody;

[Message(0x1001, 0x0113, Family.None)]
public sealed partial class MPSC_HO_PCARD_INFO : HoldemCardsBody;

[Layout]
public abstract partial class HoldemHandBody : ZN_PK_HEADER
{
    public sbyte cSeat;
    /// <summary>
    /// One seat's hand; HoldemHandsBody carries the same record for all nine seats at once.
    /// </summary>
    public ZGS_HO_CARDHAND rCardHand;
}

[Message(0x1001, 0x0114, Family.Both), Message(0x1002, 0x0114, Family.Both)]
public sealed partial class MPSC_HO_CardHandInfo : HoldemHandBody;

[Message(0x1001, 0x0114, Family.None)]
public sealed partial class MPSC_HO_CARDHAND_INFO : HoldemHandBody;

[Layout]
public abstract partial class HoldemHandsBody : ZN_PK_HEADER
{
    /// <summary>
    /// Indexed by seat. When the message comes twice, nothing in this body says which board it
    /// ranks, so a reader has to go by the order of arrival.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_CARDHAND[] rCardHand;
}

/// <summary>Comes twice when the board is run twice.</summary>
[Message(0x1001, 0x0133, Family.Both), Message(0x1002, 0x0133, Family.Both)]
public sealed partial class MPSC_HO_HandsInfo : HoldemHandsBody;

[Message(0x1001, 0x0133, Family.None)]
public sealed partial class MPSC_HO_HANDS_INFO : HoldemHandsBody;

[Message(0x1001, 0x0134, Family.Both), Message(0x1002, 0x0134, Family.Both)]
public sealed partial class MPSC_HO_PotInfo : PotBody
{
    /// <summary>
    /// Fixes the seat count at nine for the arrays of PotBody; the Omaha message sets six on the
    /// same body.
    /// </summary>
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0134, Family.None)]
public sealed partial class MPSC_HO_POT_INFO : PotBody
{
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0135, Family.Velora), Message(0x1002, 0x0135, Family.Velora)]
public sealed partial class MPSC_HO_ResultInfo : ResultBody
{
    /// <summary>
    /// Only this family's result uses ResultBody; the class below declares its own arrays under the
    /// same number.
    /// </summary>
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0135, Family.Quarmel), Message(0x1002, 0x0135, Family.Quarmel)]
public sealed partial class MPSC_HO_RESULT_INFO : ZN_PK_HEADER
{
    /// <summary>
    /// The attribute applies to both arrays, so each has nine longs, 144 bytes together. They run
    /// in parallel: the same index gives a seat's account and its gain.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public long[] n64Account, n64GainMoney;
}

/// <summary>Comes from the server, whatever its name says.</summary>
[Message(0x1001, 0x0136, Family.Both), Message(0x1002, 0x0136, Family.Both)]
public sealed partial class MPCS_HO_ResultUsersInfo : ResultUsersBody
{
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0136, Family.None)]
public sealed partial class MPCS_HO_RESULT_USERSINFO : ResultUsersBody
{
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Layout]
public sealed partial class ZGS_HO_CARDHAND : CardHandRecord;
