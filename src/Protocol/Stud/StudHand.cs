/*
 * Carries a hand of seven-card stud between server and client: antes, the first three cards and
 * the choice of the open one, further cards and bets, the hi-lo declaration, the showdown, pots
 * and results. Prompts that wait for a player hold a dwTableActionID, and the choice or bet sent
 * back has the same field. Arrays of MD_SC_MAX_SEAT entries are indexed by seat. Bodies shared
 * with other games learn the number of seats from the Seats override.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.Stud;

[Message(0x1004, 0x0110, Family.Velora)]
public sealed partial class MPSC_SC_AnteInfo : ZN_PK_HEADER
{
    public byte bType;
    [Length(MD_SC_MAX_SEAT)] public uint[] dwFlags;
    [Length(MD_SC_MAX_SEAT)] public long[] n64Ante, n64Account;
}

[Message(0x1004, 0x0111, Family.Velora)]
public sealed partial class MPSC_SC_PCard3Info : ZN_PK_HEADER
{
    public byte bType;
    /// <summary>
    /// At most 4, the number of places that bCard has for each seat.
    /// </summary>
    [Max(4)] public byte bCount;

    /// <summary>Four places for each seat, of which three hold a card.</summary>
    [Length(MD_SC_MAX_SEAT, 4)] public byte[,] bCard;
}

/// <summary>Third street: each player chooses the card that he shows.</summary>
[Message(0x1004, 0x0115, Family.Velora)]
public sealed partial class MPSC_SC_Choice3GuStart : ZN_PK_HEADER
{
    /// <summary>
    /// MPCS_SC_Choice3GuReq sends it back, so an answer can be matched to its prompt.
    /// </summary>
    public uint dwTableActionID;

    /// <summary>In seconds.</summary>
    public ushort wTime;

    /// <summary>Bit n: seat n chooses.</summary>
    public uint dwSeatFlags;
}

[Message(0x1004, 0x0116, Family.Velora)]
public sealed partial class MPCS_SC_Choice3GuReq : ZN_PK_HEADER
{
    public uint dwTableActionID;
    /// <summary>
    /// A position among the player's cards, not the card itself.
    /// </summary>
    public byte bType, bChoiceCardPos;
}

[Message(0x1004, 0x0117, Family.Velora)]
public sealed partial class MPSC_SC_Choice3GuRes : ZN_PK_HEADER
{
    public byte bType;
    public sbyte cSeat;

    /// <summary>The seat's cards in their new order, the open one last.</summary>
    [Length(3)] public byte[] bCard;
}

[Message(0x1004, 0x0118, Family.Velora)]
public sealed partial class MPSC_SC_Choice3GuInfo : ZN_PK_HEADER
{
    public byte bType;
    /// <summary>
    /// Parallel arrays: entry n of both belongs to seat n. Unlike MPSC_SC_Choice3GuRes, which gives
    /// one seat's three cards, this gives one card for each seat.
    /// </summary>
    [Length(MD_SC_MAX_SEAT)] public byte[] bCardPos, bCard;
}

/// <summary>One more card for every seat.</summary>
[Message(0x1004, 0x0120, Family.Velora)]
public sealed partial class MPSC_SC_PCard1Info : ZN_PK_HEADER
{
    /// <summary>
    /// One position serves the whole table, while bCard differs by seat.
    /// </summary>
    public byte bType, bCardPos;
    [Length(MD_SC_MAX_SEAT)] public byte[] bCard;
}

[Message(0x1004, 0x0121, Family.Velora)]
public sealed partial class MPSC_SC_PCardInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    /// <summary>
    /// The seat's cards as a whole, up to 7, where MPSC_SC_PCard1Info brings just the new one.
    /// </summary>
    public ZGS_SC_PCARD rPCard;
    public byte bBtnFlag;
}

[Message(0x1004, 0x0122, Family.Velora)]
public sealed partial class MPSC_SC_CardHandInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    public ZGS_SC_CARDHAND rCardHand;
}

/// <summary>The turn prompt.</summary>
[Message(0x1004, 0x0130, Family.Velora)]
public sealed partial class MPSC_SC_SelectReq : ZN_PK_HEADER
{
    public byte bType;
    public sbyte cSeat;
    public long n64Account;
    public ZGS_SC_SELECT rSelect;
    /// <summary>
    /// Stands last here but first in the two choice prompts; don't reorder the fields to match, as
    /// their order is the layout of the message.
    /// </summary>
    public uint dwTableActionID;
}

[Message(0x1004, 0x0131, Family.Velora)]
public sealed partial class MPCS_SC_SelectRes : ZN_PK_HEADER
{
    public byte bType;
    public uint dwBtnFlags;
    public long n64Bet;
    /// <summary>
    /// The id from MPSC_SC_SelectReq, which tells this answer from one to another turn.
    /// </summary>
    public uint dwTableActionID;
}

[Message(0x1004, 0x0132, Family.Velora)]
public sealed partial class MPSC_SC_SelectInfo : SelectBody;

/// <summary>Seventh street of hi-lo: each player declares high, low or both.</summary>
[Message(0x1004, 0x0141, Family.Velora)]
public sealed partial class MPSC_SC_Choice7GuStart : ZN_PK_HEADER
{
    public uint dwTableActionID;
    public ushort wTime;

    /// <summary>SC_HLS_BTN_ bits.</summary>
    public byte bBtnFlags;
    /// <summary>
    /// One bit for each seat, as on third street: 9 is seats 0 and 3.
    /// </summary>
    public uint dwSeatFlags;
}

[Message(0x1004, 0x0142, Family.Velora)]
public sealed partial class MPCS_SC_Choice7GuReq : ZN_PK_HEADER
{
    public uint dwTableActionID;
    /// <summary>
    /// bBtnFlag takes an SC_HLS_BTN_ value. Declaring both ways is SWING, a bit of its own with the
    /// value 4, not HI | LOW, which would be 3.
    /// </summary>
    public byte bTimeout, bBtnFlag;
}

[Message(0x1004, 0x0143, Family.Velora)]
public sealed partial class MPSC_SC_Choice7GuRes : ZN_PK_HEADER
{
    public sbyte cSeat;
    public byte bBtnFlag;
}

[Message(0x1004, 0x0144, Family.Velora)]
public sealed partial class MPSC_SC_Choice7GuInfo : ZN_PK_HEADER
{
    public byte bType;
    /// <summary>
    /// Entry n is the declaration of seat n; 0 is SC_HLS_BTN_NONE.
    /// </summary>
    [Length(MD_SC_MAX_SEAT)] public byte[] bBtnFlag;
}

[Message(0x1004, 0x0150, Family.Velora)]
public sealed partial class MPSC_SC_ShowReq : ShowBody;

[Message(0x1004, 0x0151, Family.Velora)]
public sealed partial class MPCS_SC_ShowRes : ShowAnswer;

[Message(0x1004, 0x0152, Family.Velora)]
public sealed partial class MPSC_SC_ShowInfo : ShowBody;

[Message(0x1004, 0x0153, Family.Velora)]
public sealed partial class MPSC_SC_MuckCardInfo : ZN_PK_HEADER
{
    /// <summary>
    /// One record for each seat, so a seat's index has to be kept even where there are no cards to
    /// tell of.
    /// </summary>
    [Length(MD_SC_MAX_SEAT)] public ZGS_SC_PCARD[] rPCardInfo;
}

[Message(0x1004, 0x0154, Family.Velora)]
public sealed partial class MPSC_SC_ReturnChipInfo : ReturnChipBody;

[Message(0x1004, 0x0155, Family.Velora)]
public sealed partial class MPSC_SC_ChipTableInfo : ChipTableBody
{
    /// <summary>
    /// Gives the shared body the seat count of stud. Both ends need the same number, so it must not
    /// depend on how many players sit at the table.
    /// </summary>
    protected override int Seats => MD_SC_MAX_SEAT;
}

[Message(0x1004, 0x0160, Family.Velora)]
public sealed partial class MPSC_SC_HandsInfo : ZN_PK_HEADER
{
    [Length(MD_SC_MAX_SEAT)] public ZGS_SC_CARDHAND[] rCardHand;
}

[Message(0x1004, 0x0161, Family.Velora)]
public sealed partial class MPSC_SC_PotInfo : PotBody
{
    protected override int Seats => MD_SC_MAX_SEAT;
}

[Message(0x1004, 0x0162, Family.Velora)]
public sealed partial class MPSC_SC_ResultInfo : ResultBody
{
    /// <summary>1: the seat has won with its low hand.</summary>
    [Length(MD_SC_MAX_SEAT)] public byte[] bWinType;

    protected override int Seats => MD_SC_MAX_SEAT;
}

/// <summary>Comes from the server, whatever its name says.</summary>
[Message(0x1004, 0x0163, Family.Velora)]
public sealed partial class MPCS_SC_ResultUsersInfo : ResultUsersBody
{
    /// <summary>
    /// The open-face tables use the same body with MD_OFC_MAX_SEAT, so a change to ResultUsersBody
    /// reaches both games.
    /// </summary>
    protected override int Seats => MD_SC_MAX_SEAT;
}

[Layout]
public sealed partial class ZGS_SC_PCARD : CardsRecord
{
    /// <summary>
    /// Seven, the most cards that a stud player gets; it sets the room of the record, not the
    /// number of cards held.
    /// </summary>
    protected override int Room => VLDefineSC.SC_MAX_PCARD;
}

[Layout]
public sealed partial class ZGS_SC_SELECT : SelectRecord;

[Layout]
public sealed partial class ZGS_SC_CARDHAND : CardHandRecord
{
    /// <summary>
    /// Tells whether the low hand counts. bCardLo has a fixed length of 5 and is there either way,
    /// so check this before reading it or dwPKHandLo.
    /// </summary>
    public byte bEnableLo;
    [Length(VLDefineSC.SC_RESULT_CARD)] public byte[] bCardLo;
    public uint dwPKHandLo;
}

[Layout]
public sealed partial class ZGS_SC_Ante
{
    public uint dwBtnFlags;
    public long n64Ante;
}
