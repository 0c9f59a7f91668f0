/*
 * Defines the messages of tournament tables: status, breaks, blind levels, prizes and the purchase
 * of more chips; none of them is marked for Quarmel. Buying chips takes several messages: one
 * shows the possible buttons, one gives the details with a waiting time, one carries the player's
 * choice and one the result. bButton runs through these four with the same MD_RAB_ bits, so its
 * meaning must stay alike in all of them.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.GameCommon;

[Message(0x0023, 0x0051, Family.Velora)]
public sealed partial class MPSC_T_StatusInfo : ZN_PK_HEADER
{
    /// <summary>
    /// The numbers differ from those of RingStatusBody: 0 is eSI_FINAL_TABLE here but
    /// eSI_NEED_MINBLIND there, so the two need separate handling.
    /// </summary>
    public eType bType;
    public long n64Data;

    public enum eType : byte
    {
        eSI_FINAL_TABLE = 0,
        eSI_END_REBUYADDON = 1,
        eSI_CHANGE_TABLE = 2,
        eSI_HAND_FOR_HAND = 3,
        eSI_EARLY_END = 4,
        eSI_TOURNAMENT_STATE = 5,
        /// <summary>
        /// Easily confused with eSI_END_REBUYADDON, which is 1 and a status of its own.
        /// </summary>
        eSI_REBUYADDON_END = 6,
        eSI_HIDE_PCARD = 7,
        eSI_FINAL_TABLE_STATE = 8,
    }
}

[Message(0x0023, 0x0071, Family.Velora)]
public sealed partial class MPSC_TournamentStart : ZN_PK_HEADER;

[Message(0x0023, 0x0072, Family.Velora)]
public sealed partial class MPSC_BreakTimeInfo : ZN_PK_HEADER
{
    public byte bShowMsg, bBreakTimeIndex;

    /// <summary>In seconds.</summary>
    public uint dwBreakTime;
}

[Message(0x0023, 0x0073, Family.Velora)]
public sealed partial class MPSC_PrizeInfo : ZN_PK_HEADER
{
    public ushort wRank;
    public byte bTicketType;
    public long n64Prize, n64TournamentBonusVL;
    public byte bUserLevel;
    public long n64LevelUpBonusMoney;
    /// <summary>
    /// Does not travel, so a received message comes without a name and local code has to supply it.
    /// MPSC_PrizeInfo2 brings its own.
    /// </summary>
    [NotOnWire] public string wssTicketName;
}

/// <summary>The player has finished the tournament.</summary>
[Message(0x0023, 0x0075, Family.Velora)]
public sealed partial class MPSC_PrizeInfo2 : ZN_PK_HEADER
{
    public ushort wRank;

    /// <summary>One of the MD_PT_ prize types.</summary>
    public byte bTicketType;
    public long n64Prize;
    /// <summary>
    /// Stands between the prize and the bonus, so this message is not MPSC_PrizeInfo with an added
    /// end, and the two cannot share a reader.
    /// </summary>
    [Utf16(2 * MD_MAX_TICKETNAME)] public string wssTicketName;
    public long n64TournamentBonusVL;
    public byte bUserLevel;
    public long n64LevelUpBonusMoney;

    /// <summary>-1 means every seat.</summary>
    public sbyte cTopRankSeatIdx;
}

[Message(0x0023, 0x0074, Family.Velora)]
public sealed partial class MPSC_LevelInfo : ZN_PK_HEADER
{
    public byte bLevel;
    public long n64Ante, n64SBlind, n64BBlind;
    /// <summary>
    /// A ushort, so the longest time it can tell is 65,535 seconds, a little over 18 hours.
    /// </summary>
    public ushort wRemainSec;
}

[Message(0x0023, 0x0081, Family.Velora)]
public sealed partial class MPSC_MoreChipsButton : ZN_PK_HEADER
{
    /// <summary>MD_RAB_ bits.</summary>
    public byte bButton;
}

[Message(0x0023, 0x0082, Family.None)]
public sealed partial class MPCS_MoreChipsInfoReq : ZN_PK_HEADER
{
    public eType bMode;

    public enum eType : byte
    {
        eMCI_REBUY = 0,
        eMCI_ADDON = 1,
    }
}

[Message(0x0023, 0x0083, Family.Velora)]
public sealed partial class MPSC_MoreChipsInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    /// <summary>
    /// Has the same values as the enum in MPCS_MoreChipsInfoReq but is a separate type, so keep the
    /// two in step. It is a plain choice of 0 or 1, whereas bButton holds bits.
    /// </summary>
    public eType bMode;

    /// <summary>MD_RAB_ bits.</summary>
    public byte bButton;
    public byte bWaitTime;

    public enum eType : byte
    {
        eMCI_REBUY = 0,
        eMCI_ADDON = 1,
    }
}

[Message(0x0023, 0x0084, Family.Velora)]
public sealed partial class MPCS_MoreChipsReq : ZN_PK_HEADER
{
    /// <summary>One of the MD_RAB_ bits.</summary>
    public byte bButton;
    public byte bMethod;
}

[Message(0x0023, 0x0085, Family.Velora)]
public sealed partial class MPSC_MoreChipsResult : ZN_PK_HEADER
{
    /// <summary>
    /// An enum variable can hold numbers that have no name, so compare with ER_NO instead of
    /// listing failures.
    /// </summary>
    public eErrorCode bErrorCode;

    /// <summary>MD_RAB_ bits.</summary>
    public byte bButton;
    public sbyte cSeat;
    public long n64Chips;
    public byte bMethod;

    /// <summary>Every other value is a failure.</summary>
    public enum eErrorCode : byte
    {
        ER_NO = 0,
    }
}

[Message(0x0023, 0x0091, Family.None)]
public sealed partial class MPCS_StageEndLog : ZN_PK_HEADER
{
    public uint dwStageNo;
    public eErrorCode bEndType;

    public enum eErrorCode : byte
    {
        ET_NORMAL_END = 0,
        ER_REBUY_OK = 1,
        ER_REBUY_CANCLE = 2,
        ER_REBUY_TIMEOVER = 3,
        ER_T_STATUS = 4,
        ER_STAGE_CLEAR = 5,
    }
}

[Message(0x0024, 0x00a1, Family.Velora)]
public sealed partial class MPSC_SemiInfo : ZN_PK_HEADER
{
    public ushort wRemaining, wEntrants, wRank;

    /// <summary>In seconds.</summary>
    public uint tInBreakTime;
}

[Message(0x0024, 0x00a2, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_LobbyInfoReq : ZN_PK_HEADER;

[Message(0x0024, 0x00a3, Family.Velora)]
public sealed partial class MPSC_LobbyInfoRes : ZN_PK_HEADER
{
    public ushort wBuyinCnt, wRebuyCnt, wAddonCnt;
    public byte bNextLevel;
    /// <summary>
    /// The ante comes last here but first in MPSC_LevelInfo, so do not copy the three amounts by
    /// position.
    /// </summary>
    public long n64SBlind, n64BBlind, n64Ante;
    public ushort wRemainTables;
}
