/*
 * Describes the messages of an Omaha hand from the deal to the result, all in group 0x1003 and
 * with the message numbers Hold'em uses for the same steps. Where a body has no cards or takes its
 * seat count from a subclass, the Hold'em or common body is reused. Messages that hold Omaha's own
 * records declare their fields here instead, since those records have different types. Six seats
 * and four hole cards set the sizes throughout.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.HoldemOmaha;

[Message(0x1003, 0x0110, Family.Velora)]
public sealed partial class MPSC_OH_DealtCardInfo : ZN_PK_HEADER
{
    /// <summary>
    /// Six seats with room for four cards each make 24 cards, against 18 in the Hold'em deal.
    /// </summary>
    [Length(MD_OH_MAX_SEAT)] public ZGS_OH_PCARD[] rPCard;
}

[Message(0x1003, 0x0111, Family.Velora)]
public sealed partial class MPSC_OH_BCard3Info : FlopBody;

[Message(0x1003, 0x0112, Family.Velora)]
public sealed partial class MPSC_OH_BCard1Info : BoardCardBody;

[Layout]
public abstract partial class OmahaCardsBody : ZN_PK_HEADER
{
    /// <summary>
    /// This pair of seat and cards serves both 0x0113 and 0x0125, as HoldemCardsBody does in
    /// Hold'em.
    /// </summary>
    public sbyte cSeat;
    public ZGS_OH_PCARD rPCard;
}

[Message(0x1003, 0x0113, Family.Velora)]
public sealed partial class MPSC_OH_PCardInfo : OmahaCardsBody;

[Message(0x1003, 0x0114, Family.Velora)]
public sealed partial class MPSC_OH_CardHandInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    public ZGS_OH_CARDHAND rCardHand;
}

[Message(0x1003, 0x0116, Family.Velora)]
public sealed partial class MPSC_OH_BlindInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    public long n64Account;
    /// <summary>
    /// The fields around it repeat HoldemBlindBody, which can't be reused because it is tied to
    /// ZGS_HO_BLIND.
    /// </summary>
    public ZGS_OH_BLIND rBlind;
    public long n64TopStakes;
}

/// <summary>The turn prompt.</summary>
[Message(0x1003, 0x0117, Family.Velora)]
public sealed partial class MPSC_OH_SelectReq : ZN_PK_HEADER
{
    public sbyte cSeat;
    public long n64Account;
    public ZGS_OH_SELECT rSelect;
    /// <summary>
    /// Identifies this prompt. The answer has to carry the same number, so keep it until the player
    /// has acted or timed out.
    /// </summary>
    public uint dwTableActionID;
}

[Message(0x1003, 0x0118, Family.Velora)]
public sealed partial class MPCS_OH_SelectRes : SelectAnswer;

[Message(0x1003, 0x0119, Family.Velora)]
public sealed partial class MPSC_OH_SelectInfo : SelectBody;

[Message(0x1003, 0x0120, Family.Velora)]
public sealed partial class MPSC_OH_ShowReq : ShowBody;

[Message(0x1003, 0x0121, Family.Velora)]
public sealed partial class MPCS_OH_ShowRes : ShowAnswer;

[Message(0x1003, 0x0122, Family.Velora)]
public sealed partial class MPSC_OH_ShowInfo : ShowBody;

[Message(0x1003, 0x0123, Family.Velora)]
public sealed partial class MPSC_OH_MuckCardInfo : ZN_PK_HEADER
{
    /// <summary>
    /// Differs from the deal only in its field name and message number: again one card record for
    /// each of the six seats.
    /// </summary>
    [Length(MD_OH_MAX_SEAT)] public ZGS_OH_PCARD[] rPCardInfo;
}

[Message(0x1003, 0x0124, Family.None)]
public sealed partial class MPCS_OH_SelectShowRes : SelectShowAnswer;

[Message(0x1003, 0x0125, Family.Velora)]
public sealed partial class MPSC_OH_SelectShowPCardInfo : OmahaCardsBody;

[Message(0x1003, 0x0130, Family.Velora)]
public sealed partial class MPSC_OH_ReturnChipInfo : ReturnChipBody;

[Message(0x1003, 0x0131, Family.Velora)]
public sealed partial class MPSC_OH_ChipTableInfo : ChipTableBody
{
    /// <summary>
    /// Six here and nine in Hold'em; inheriting a Hold'em message instead of the body would give
    /// arrays three seats too long.
    /// </summary>
    protected override int Seats => MD_OH_MAX_SEAT;
}

[Message(0x1003, 0x0133, Family.Velora)]
public sealed partial class MPSC_OH_HandsInfo : ZN_PK_HEADER
{
    /// <summary>
    /// Indexed by seat, with a record that takes all its fields from CardHandRecord, like the
    /// Hold'em one.
    /// </summary>
    [Length(MD_OH_MAX_SEAT)] public ZGS_OH_CARDHAND[] rCardHand;
}

[Message(0x1003, 0x0134, Family.Velora)]
public sealed partial class MPSC_OH_PotInfo : PotBody
{
    protected override int Seats => MD_OH_MAX_SEAT;
}

[Message(0x1003, 0x0135, Family.Velora)]
public sealed partial class MPSC_OH_ResultInfo : ResultBody
{
    protected override int Seats => MD_OH_MAX_SEAT;
}

/// <summary>Comes from the server, whatever its name says.</summary>
[Message(0x1003, 0x0136, Family.Velora)]
public sealed partial class MPCS_OH_ResultUsersInfo : ResultUsersBody
{
    /// <summary>
    /// Must stay equal to the table's seat count, so that a seat number from another message can
    /// index these arrays.
    /// </summary>
    protected override int Seats => MD_OH_MAX_SEAT;
}

[Message(0x1003, 0x0150, Family.Velora)]
public sealed partial class MPSC_OH_SpeedBtnInfo : SpeedBtnBody
{
    /// <summary>
    /// Reuses SpeedBtnBody from Hold'em with six uints, so the flags take 24 bytes and not 36.
    /// </summary>
    protected override int Seats => MD_OH_MAX_SEAT;
}

[Layout]
public sealed partial class ZGS_OH_PCARD : CardsRecord
{
    /// <summary>
    /// Four hole cards, twice the Hold'em room; every message with this record grows with it.
    /// </summary>
    protected override int Room => VLDefineOH.OH_MAX_PCARD;
}

[Layout]
public sealed partial class ZGS_OH_BLIND : BlindRecord;

[Layout]
public sealed partial class ZGS_OH_SELECT : SelectRecord;

[Layout]
public sealed partial class ZGS_OH_CARDHAND : CardHandRecord;
