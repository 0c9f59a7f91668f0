using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.Stud;

// What a kind byte (bType) says is the server's business; the client sends 0.

[Message(0x1004, 0x0100, Family.Velora)]
public sealed partial class MPSC_SC_TableInfo2 : SnapshotBody
{
    [Length(MD_SC_MAX_SEAT)] public MS_SeatData2[] rSeatData;
    [Length(MD_SC_MAX_SEAT)] public ZGS_SC_PCARD[] rPCard;
    [Length(VLDefineSC.SC_MAX_POT)] public long[] n64CurPot;
    [Length(MD_SC_MAX_SEAT)] public long[] n64PBet;
    [Length(MD_SC_MAX_SEAT)] public byte[] bChoiceStatus, bChoice7Gu;
}

[Message(0x1004, 0x0101, Family.Velora)]
public sealed partial class MPSC_SC_TableOption : ZN_PK_HEADER
{
    public byte bMaxPlayer, bGameType;

    /// <summary>MD_GAME_TYPE2_ bits.</summary>
    public byte bOptionType;

    /// <summary>The ante, then the table's level of money; open-face tables send them the other way round.</summary>
    public long n64SeedMoney, n64TableMoney;

    /// <summary>In seconds.</summary>
    public byte bSelectTime, bLockTime, bChoice3GuTime, bChoice7GuTime;
}

[Message(0x1004, 0x0102, Family.Velora)]
public sealed partial class MPBT_SC_CheckOptionInfo : CheckOptionBody;

[Message(0x2004, 0x0103, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_SC_ClientOptoinInfo : ClientOptionBody;

[Message(0x1004, 0x0164, Family.Velora)]
public sealed partial class MPSC_SC_WinnerposInfo : ZN_PK_HEADER
{
    [Length(MD_SC_MAX_SEAT)] public ZGS_SC_WINNERPOS[] rWinnerPos;
}

[Layout]
public sealed partial class ZGS_SC_WINNERPOS : WinnerposRecord;
