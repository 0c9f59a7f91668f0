/*
 * Describes the messages that carry a Hold'em hand through the deal, blinds, board cards, turn
 * prompts and chip updates. An abstract body holds the fields and sealed classes bind it to group
 * and message numbers, so several class names can share one layout. A prompt goes out as
 * HoldemPromptBody and the player's choice comes back as SelectAnswer. FlopBody, BoardCardBody,
 * SpeedBtnBody and BlindRecord also serve the Omaha messages, so a change to one of them reaches
 * both games.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.HoldemOmaha;

[Layout]
public abstract partial class HoldemDealBody : ZN_PK_HEADER
{
    /// <summary>
    /// One element a seat, each a record with room for two cards: nine seats make room for 18
    /// cards.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_PCARD[] rPCard;
}

[Message(0x1001, 0x0110, Family.Both), Message(0x1002, 0x0110, Family.Both)]
public sealed partial class MPSC_HO_DealtCardInfo : HoldemDealBody;

[Message(0x1001, 0x0110, Family.None)]
public sealed partial class MPSC_HO_DEALTCARD_INFO : HoldemDealBody;

[Layout]
public abstract partial class FlopBody : ZN_PK_HEADER
{
    /// <summary>
    /// The flop comes as three cards in one message; the turn and the river follow singly in a
    /// BoardCardBody.
    /// </summary>
    [Length(3)] public byte[] bCard;
}

[Message(0x1001, 0x0111, Family.Both), Message(0x1002, 0x0111, Family.Both)]
public sealed partial class MPSC_HO_BCard3Info : FlopBody;

[Message(0x1001, 0x0111, Family.None)]
public sealed partial class MPSC_HO_BCARD3_INFO : FlopBody;

[Layout]
public abstract partial class BoardCardBody : ZN_PK_HEADER
{
    /// <summary>3 is the turn, 4 the river.</summary>
    public byte bCardIndex;
    /// <summary>
    /// The card for the place that bCardIndex gives. Counting from 0, the flop holds places 0 to 2,
    /// which is why the turn is 3.
    /// </summary>
    public byte bCard;
}

[Message(0x1001, 0x0112, Family.Both), Message(0x1002, 0x0112, Family.Both)]
public sealed partial class MPSC_HO_BCard1Info : BoardCardBody;

[Layout]
public sealed partial class MPSC_HO_BCCARD1_INFO : BoardCardBody;

[Layout]
public abstract partial class HoldemBlindBody : ZN_PK_HEADER
{
    public sbyte cSeat;
    public long n64Account;
    public ZGS_HO_BLIND rBlind;
    public long n64TopStakes;
}

[Message(0x1001, 0x0116, Family.Both), Message(0x1002, 0x0116, Family.Both)]
public sealed partial class MPSC_HO_BlindInfo : HoldemBlindBody;

[Message(0x1001, 0x0116, Family.None)]
public sealed partial class MPSC_HO_BLIND_INFO : HoldemBlindBody;

/// <summary>The turn prompt.</summary>
[Layout]
public abstract partial class HoldemPromptBody : ZN_PK_HEADER
{
    public sbyte cSeat;
    public long n64Account;
    /// <summary>
    /// What the player may choose from; the record takes its fields from SelectRecord, as the Omaha
    /// prompt's record does.
    /// </summary>
    public ZGS_HO_SELECT rSelect;

    /// <summary>The answer, a time-out and the time bank's messages repeat it.</summary>
    public uint dwTableActionID;
}

[Message(0x1001, 0x0117, Family.Both), Message(0x1002, 0x0117, Family.Both)]
public sealed partial class MPSC_HO_SelectReq : HoldemPromptBody;

[Message(0x1001, 0x0117, Family.None)]
public sealed partial class MPSC_HO_SELECT_REQ : HoldemPromptBody;

[Message(0x1001, 0x0118, Family.Both), Message(0x1002, 0x0118, Family.Both)]
public sealed partial class MPCS_HO_SelectRes : SelectAnswer;

[Message(0x1001, 0x0118, Family.None)]
public sealed partial class MPCS_HO_SELECT_RES : SelectAnswer;

[Message(0x1001, 0x0119, Family.Both), Message(0x1002, 0x0119, Family.Both)]
public sealed partial class MPSC_HO_SelectInfo : SelectBody;

[Layout]
public sealed partial class MPSC_HH_SELECT_INFO : SelectBody;

[Layout]
public abstract partial class SpeedBtnBody : SeatsBody
{
    /// <summary>The MD_SPEEDBTN_ bits that each seat may tick now.</summary>
    [Length(nameof(Seats))] public uint[] dwSpeedBtn;
}

[Message(0x1001, 0x0150, Family.Both), Message(0x1002, 0x0150, Family.Both)]
public sealed partial class MPSC_HO_SpeedBtnInfo : SpeedBtnBody
{
    /// <summary>
    /// Gives dwSpeedBtn its length through nameof(Seats): nine uints, or 36 bytes of flags, where
    /// the Omaha subclass has six.
    /// </summary>
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0150, Family.None)]
public sealed partial class MPSC_HO_SPEEDBTN_INFO : SpeedBtnBody
{
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0131, Family.Both), Message(0x1002, 0x0131, Family.Both)]
public sealed partial class MPSC_HO_ChipTableInfo : ChipTableBody
{
    /// <summary>
    /// ChipTableBody serves tables of different sizes, so each sealed message has to state its own
    /// seat count.
    /// </summary>
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0131, Family.None)]
public sealed partial class MPSC_HO_CHIPTABLE_INFO : ChipTableBody
{
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Message(0x1001, 0x0130, Family.Both), Message(0x1002, 0x0130, Family.Both)]
public sealed partial class MPSC_HO_ReturnChipInfo : ReturnChipBody;

[Message(0x1001, 0x0130, Family.None)]
public sealed partial class MPSC_HO_RETURNCHIP_INFO : ReturnChipBody;

[Layout]
public sealed partial class ZGS_HO_PCARD : CardsRecord
{
    /// <summary>
    /// Room for the two hole cards of Hold'em; the Omaha counterpart overrides this with four.
    /// </summary>
    protected override int Room => VLDefineHO.HO_MAX_PCARD;
}

[Layout]
public abstract partial class BlindRecord
{
    /// <summary>One of MD_BTN_SMALL, MD_BTN_BIG, MD_BTN_POST and MD_BTN_DEAD.</summary>
    public uint dwBtnFlags;
    /// <summary>
    /// Live and dead money are separate amounts, so one record can report both for the same seat.
    /// </summary>
    public long n64Bet, n64Dead;
}

[Layout]
public sealed partial class ZGS_HO_BLIND : BlindRecord;

[Layout]
public sealed partial class ZGS_HO_SELECT : SelectRecord;
