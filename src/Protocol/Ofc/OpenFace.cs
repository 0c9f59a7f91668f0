using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.Ofc;

// Positions on the wire are a board's slots counted from 1, bottom row first; 0 is the player's hand.

[Message(0x1006, 0x0101, Family.Velora)]
public sealed partial class MPSC_OFC_TableOption : ZN_PK_HEADER
{
    public byte bMaxPlayer, bGameType;

    /// <summary>MD_GAME_TYPE2_ bits.</summary>
    public byte bOptionType;

    /// <summary>The table's level of money, then its stake; stud tables send them the other way round.</summary>
    public long n64TableMoney, n64SeedMoney;

    /// <summary>In seconds.</summary>
    public ushort wSelectTime;
    public byte bRebuyPercent;
}

[Message(0x1006, 0x0102, Family.Velora)]
public sealed partial class MPBT_OFC_CheckOptionInfo : CheckOptionBody;

[Message(0x2006, 0x0103, Family.Velora)]
public sealed partial class MPCS_OFC_ClientOptoinInfo : ClientOptionBody;

[Message(0x1006, 0x0103, Family.Velora)]
public sealed partial class MPSC_OFC_TimeInfo : ZN_PK_HEADER
{
    public TimerType bTimerType;
    public ushort wTime;
    public sbyte cSeat;

    public enum TimerType : byte
    {
        eTI_HIDE = 0,
        eTI_NORMAL = 1,
        eTI_LOCK = 2,
    }
}

/// <summary>What the snapshots of both kinds of table begin with.</summary>
[Layout]
public abstract partial class OpenFaceSnapshotBody : ZN_PK_HEADER, ISnapshot
{
    /// <summary>The placement that is under way; the player's answers repeat it.</summary>
    public uint dwActionId;
    public uint dwTableNo, dwStageNo;
    public sbyte cSeat;
    public uint dwTableState;
    public sbyte cDealerSeat;
    public byte bWaitList;
    [Length(MD_OFC_MAX_SEAT)] public ushort[] wTime;
    [Length(MD_OFC_MAX_SEAT)] public byte[] bCurrentSeatLock;
    [Length(MD_OFC_MAX_SEAT)] public MS_SeatData2[] rSeatData;
}

[Message(0x1006, 0x0140, Family.Velora)]
public sealed partial class MPSC_OFC_TableInfo : OpenFaceSnapshotBody
{
    /// <summary>Cards not yet placed; more than five mean that the seat plays fantasyland.</summary>
    [Length(MD_OFC_MAX_SEAT)] public ZGS_OFCHCardF[] rHCardF;
    [Length(MD_OFC_MAX_SEAT)] public ZGS_OFCHCardFPos[] rHCardFPos;
    [Length(MD_OFC_MAX_SEAT)] public ZGS_OFCBCard[] rBCard;
    public ZGS_OFCHCard rThrowCard;
}

[Message(0x1006, 0x0110, Family.Velora)]
public sealed partial class MPSC_OFC_MakingHandReq : ZN_PK_HEADER
{
    public uint dwActionId;
    public sbyte cSeat;
    public short wTime;
    public ZGS_OFCHCard rHCard;
}

/// <summary>The player confirms where his cards lie.</summary>
[Layout]
public abstract partial class PlacementAnswer : ZN_PK_HEADER
{
    public uint dwActionId;
    public ushort wRemainTime;
    public ZGS_OFCBCard rBCard;
}

[Message(0x1006, 0x0111, Family.Velora)]
public sealed partial class MPCS_OFC_MakingHandRes : PlacementAnswer;

/// <summary>A seat's placement is final.</summary>
[Layout]
public abstract partial class PlacementBody : ZN_PK_HEADER
{
    public sbyte cSeat;
    public ushort wRemainTime;
    public ZGS_OFCBCard rBCard;
}

[Message(0x1006, 0x0112, Family.Velora)]
public sealed partial class MPSC_OFC_MakingHandInfo : PlacementBody;

/// <summary>Sent after every card that the player drops, with the positions of all dealt cards.</summary>
[Message(0x1006, 0x0115, Family.Velora)]
public sealed partial class MPCS_OFC_MoveCardReq : ZN_PK_HEADER
{
    public uint dwActionId;
    public ZGS_OFCHCardPos rHCardPos;
}

[Message(0x1006, 0x0116, Family.Velora)]
public sealed partial class MPSC_OFC_MoveCardRes : ZN_PK_HEADER
{
    /// <summary>The positions that the server has; a refused move goes back to them.</summary>
    public ZGS_OFCHCardPos rHCardPos;
    public eMC_Result bResult;
}

[Message(0x1006, 0x0117, Family.Velora)]
public sealed partial class MPSC_OFC_MoveCardInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    public ZGS_OFCHCardPos rHCardPos;
}

[Layout]
public abstract partial class ShowBoardBody : ZN_PK_HEADER
{
    public sbyte cSeatIdx;
    public ZGS_OFCBCard rBCard;
}

[Message(0x1006, 0x0118, Family.Velora)]
public sealed partial class MPSC_OFC_NormalShowCard : ShowBoardBody;

[Message(0x1006, 0x0129, Family.Velora)]
public sealed partial class MPSC_OFC_ThrowCardInfo : ZN_PK_HEADER
{
    public new byte bReserved;
    [Length(4)] public byte[] bCard;
}

/// <summary>The hand that one row makes.</summary>
[Message(0x1006, 0x0130, Family.Velora)]
public sealed partial class MPSC_OFC_CardHandInfo : ZN_PK_HEADER
{
    public sbyte cSeat;

    /// <summary>0 is the bottom row, 1 the middle one, 2 the top one.</summary>
    public byte bBoardPos;
    public ZGS_OFC_CardHand rCardHand;
}

[Layout]
public abstract partial class ScoreBody : ZN_PK_HEADER
{
    /// <summary>
    /// By seat, by the seat that it is compared with: the bottom, middle and top rows and a fourth value for the
    /// whole board. -10000 in the first says that the two were not compared.
    /// </summary>
    [Length(MD_OFC_MAX_SEAT, MD_OFC_MAX_SEAT, 4)] public short[,,] nScore;
    [Length(MD_OFC_MAX_SEAT)] public short[] nTotalScore;
}

[Message(0x1006, 0x0135, Family.Velora)]
public sealed partial class MPSC_OFC_ResultInfo : ScoreBody
{
    [Length(MD_OFC_MAX_SEAT)] public long[] n64Account, n64IncomeAccount, n64IncomeWithRake;
}

[Message(0x1006, 0x0136, Family.Velora)]
public sealed partial class MPSC_OFC_ResultUsersInfo : ResultUsersBody
{
    protected override int Seats => MD_OFC_MAX_SEAT;
}

[Message(0x1006, 0x0137, Family.Velora)]
public sealed partial class MPSC_OFC_ResultSubTotal : ZN_PK_HEADER
{
    [Length(MD_OFC_MAX_SEAT, MD_OFC_MAX_SEAT)] public long[,] n64SubTotalMoney;
}

[Message(0x1006, 0x0141, Family.Velora)]
public sealed partial class MPSC_OFC_WinnerposInfo : ScoreBody
{
    [Length(MD_OFC_MAX_SEAT)] public long[] n64IncomeAccount;
}
