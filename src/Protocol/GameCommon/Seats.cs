/*
 * Describes who sits where and what changes at a seat. MS_SeatData holds what the families have in
 * common, and MS_SeatData2 and MS_SeatDataQM add the rest for Velora and Quarmel; each family's
 * message for sitting down carries its own kind. The copy method moves the common part from one
 * record to another, whatever their subclasses. It lists the fields by hand, so a new common field
 * must be added there too or it is silently left behind.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.GameCommon;

[Message(0x0003, 0x0032, Family.Velora)]
public sealed partial class MPSC_SeatDown2 : ZN_PK_HEADER
{
    public sbyte cSeat;
    public MS_SeatData2 rSeatData;
}

[Message(0x0003, 0x0032, Family.Quarmel)]
public sealed partial class MPSC_SEAT_DOWN : ZN_PK_HEADER
{
    public sbyte cSeat;
    public MS_SeatDataQM rSeatData;
}

[Layout]
public sealed partial class MPSC_SeatDown : ZN_PK_HEADER
{
    public sbyte cSeat;
    /// <summary>
    /// Declared as the base type, so it can refer to either family's record. This class has no
    /// message numbers of its own.
    /// </summary>
    public MS_SeatData rSeatData;
}

[Layout]
public abstract partial class SeatInfoBody : ZN_PK_HEADER
{
    public sbyte cSeat;

    /// <summary>MD_ST_ bits; without any of MD_STG_SEAT the seat is empty.</summary>
    public uint dwSeatState;
}

[Message(0x0003, 0x0033, Family.Both)]
public sealed partial class MPSC_SeatInfo : SeatInfoBody;

[Message(0x0003, 0x0033, Family.None)]
public sealed partial class MPSC_SEAT_INFO : SeatInfoBody;

[Message(0x0003, 0x0035, Family.Quarmel)]
public sealed partial class MPSC_CHANGE_INPLAYMONEY : ZN_PK_HEADER
{
    public sbyte cSeatIdx;
    public long n64InplayMoney;
}

[Message(0x0003, 0x0049, Family.Quarmel)]
public sealed partial class MPSC_AchieveInfo : ZN_PK_HEADER
{
    /// <summary>
    /// A set of flags, so one message can report several events: a level-up with a big win is 1 + 4
    /// = 5.
    /// </summary>
    public QMDefine.ME_ShareT wShareType;
    public long n64JackPotBonusMoney, n64BigWin;
    public ushort wLevel;
    public long n64LevelupBonus;
    public byte bGLevel;
    public long n64GLevelupBonus, n64GLevelUpExpReward;
    /// <summary>
    /// The length is 32 + 1 = 33 and follows the constant, so change it there.
    /// </summary>
    [Utf8(QMDefine.MD_SHAREKEY_LENGTH + 1)] public string szShareKey;
}

[Message(0x0003, 0x004a, Family.Quarmel)]
public sealed partial class MPSC_PLAYER_LEVEL_INFO : ZN_PK_HEADER
{
    public sbyte cSeatIdx;
    public byte bLevel;
    /// <summary>
    /// One value rather than a set: both level-ups at once would be 3, which has no name here.
    /// </summary>
    public Type bLevelUpType;

    public enum Type : byte
    {
        NONE = 0,
        VL_LEVEL_UP = 1,
        QMC_LEVEL_UP = 2,
    }
}

[Layout]
public partial class MS_SeatData
{
    /// <summary>MD_ST_ bits.</summary>
    public uint dwSeatState;
    public int nUserNo;

    /// <summary>The chips on the table.</summary>
    public long n64Account;
    public byte bMale, bUserLevel;

    /// <summary>What the player has won at this table so far.</summary>
    public long n64IncomeAccount;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    public byte bUserType, bSiteKey;
    [Utf8(3)] public string szCountry;
    public byte bRingWinningRate;
    public int nWinTournament;

    /// <summary>Takes over what all families' seats have; the fields of a subclass stay.</summary>
    public void copy(MS_SeatData seat)
    {
        (dwSeatState, nUserNo, n64Account, bMale, bUserLevel) = (seat.dwSeatState, seat.nUserNo, seat.n64Account, seat.bMale, seat.bUserLevel);
        (n64IncomeAccount, osNickName, bUserType, bSiteKey) = (seat.n64IncomeAccount, seat.osNickName, seat.bUserType, seat.bSiteKey);
        (szCountry, bRingWinningRate, nWinTournament) = (seat.szCountry, seat.bRingWinningRate, seat.nWinTournament);
    }
}

[Layout]
public sealed partial class MS_SeatData2 : MS_SeatData
{
    /// <summary>
    /// Because copy leaves these alone, a record reused for another player keeps the previous
    /// platform, icon and avatar until they are set as well.
    /// </summary>
    public byte bPlatform, bIconIdx;
    /// <summary>
    /// Three signed numbers, not text, in spite of the prefix.
    /// </summary>
    [Length(3)] public sbyte[] szAvata;
}

[Layout]
public sealed partial class MS_SeatDataQM : MS_SeatData
{
    /// <summary>
    /// Takes five bytes, as many as bPlatform, bIconIdx and szAvata take in MS_SeatData2 (1 + 1 +
    /// 3). Nothing uses the content, but removing it would move nVLUserNo.
    /// </summary>
    [Length(5)] public sbyte[] szNotInUse;
    public int nVLUserNo;
}

/// <summary>A seated player in the lobby's lists.</summary>
[Layout]
public sealed partial class MS_Seat_UserInfo
{
    /// <summary>
    /// Does not derive from MS_SeatData, so changes there do not reach the lobby's lists, and copy
    /// cannot fill this record.
    /// </summary>
    public int nUserNo;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    public byte bSiteKey;
    [Utf8(3)] public string szCountry;
    public long n64Chips;
    public sbyte cSeat;
}

[Layout]
public sealed partial class MS_Chips_UserInfo
{
    public int nUserNo;
    public long n64Chips;
}
