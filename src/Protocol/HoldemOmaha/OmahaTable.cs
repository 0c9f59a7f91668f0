/*
 * Describes an Omaha table's options, snapshots, winners' places, antes and tournament terms. It
 * follows the Hold'em table messages, with six seats and six pots, and reuses their option,
 * blind-wait and tournament bodies. Ring tables use groups 0x1003 and 0x2003, tournaments 0x3067.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.HoldemOmaha;

[Message(0x1003, 0x0101, Family.Velora)]
public sealed partial class MPSC_OH_TableOption : TableOptionBody;

[Message(0x1003, 0x0102, Family.Velora)]
public sealed partial class MPBT_OH_CheckOptionInfo : CheckOptionBody;

[Message(0x1003, 0x0140, Family.Velora)]
public sealed partial class MPSC_OH_TableInfo2 : SnapshotBody
{
    /// <summary>
    /// Comes before the seats, as in the two-board Hold'em snapshot.
    /// </summary>
    public byte bRunInTwice;
    [Length(MD_OH_MAX_SEAT)] public MS_SeatData2[] rSeatData;
    [Length(MD_OH_MAX_SEAT)] public ZGS_OH_PCARD[] rPCard;
    /// <summary>
    /// Two boards of five. Message 0x0140 has this one layout here, so no length is needed to
    /// choose between two.
    /// </summary>
    [Length(VLDefineOH.OH_MAX_BCARD_INDEX)] public ZGS_OH_BCARD[] rBCard;
    [Length(VLDefineOH.OH_MAX_POT)] public long[] n64CurPot;
    [Length(MD_OH_MAX_SEAT)] public long[] n64PBet;
}

[Layout]
public sealed partial class MPSC_OH_TableInfo : SnapshotBody
{
    [Length(MD_OH_MAX_SEAT)] public MS_SeatData[] rSeatData;
    [Length(MD_OH_MAX_SEAT)] public ZGS_OH_PCARD[] rPCard;
    /// <summary>
    /// A single board and no run-twice byte; the seats are MS_SeatData, not MS_SeatData2.
    /// </summary>
    public ZGS_OH_BCARD rBCard;
    [Length(VLDefineOH.OH_MAX_POT)] public long[] n64CurPot;
    [Length(MD_OH_MAX_SEAT)] public long[] n64PBet;
}

[Message(0x1003, 0x0141, Family.Velora)]
public sealed partial class MPSC_OH_WinnerposInfo : ZN_PK_HEADER
{
    [Length(MD_OH_MAX_SEAT)] public ZGS_OH_WINNERPOS[] rWinnerPos;
}

[Message(0x2003, 0x0103, Family.Velora)]
public sealed partial class MPCS_OH_ClientOptoinInfo : ClientOptionBody
{
    public ushort wDefaultBuyinBB;
}

[Message(0x2003, 0x0105, Family.Velora)]
public sealed partial class MPSC_OH_AnteInfo_R : AnteBody
{
    protected override int Seats => MD_OH_MAX_SEAT;
}

[Message(0x2003, 0x0115, Family.Velora)]
public sealed partial class MPSC_OH_WaitForBB : WaitForBBBody;

[Message(0x3067, 0x0201, Family.Velora)]
public sealed partial class MPSC_OH_TournamentOption : TournamentOptionBody;

[Message(0x3067, 0x0202, Family.Velora)]
public sealed partial class MPSC_OH_AnteInfo : AnteBody
{
    /// <summary>
    /// Six antes for tournament tables; 0x67 in the group is 103, the value of MD_CLIENTTYPE_TOH.
    /// </summary>
    protected override int Seats => MD_OH_MAX_SEAT;
}

[Layout]
public sealed partial class ZGS_OH_BCARD : CardsRecord
{
    protected override int Room => VLDefineOH.OH_MAX_BCARD;
}

[Layout]
public sealed partial class ZGS_OH_WINNERPOS : WinnerposRecord;
