namespace Skivo.Protocol.GameCommon;

// What frames a hand, a "stage", at every table whatever its game.

[Layout]
public abstract partial class StageInfoBody : ZN_PK_HEADER
{
    public uint dwStageNo;
    public sbyte cDealerSeat;

    /// <summary>Bit n: seat n plays this stage.</summary>
    public uint dwSeatedMark;
}

[Message(0x0003, 0x0041, Family.Both)]
public sealed partial class MPSC_StageInfo : StageInfoBody;

[Message(0x0003, 0x0041, Family.None)]
public sealed partial class MPSC_STAGE_INFO : StageInfoBody;

[Layout]
public abstract partial class TableStateBody : ZN_PK_HEADER
{
    /// <summary>One of the game's own table states.</summary>
    public uint dwTableState;
}

[Message(0x0003, 0x0060, Family.Both)]
public sealed partial class MPSC_TableState : TableStateBody;

[Message(0x0003, 0x0060, Family.None)]
public sealed partial class MPSC_TABLE_STATE : TableStateBody;

[Layout]
public abstract partial class TimeInfoBody : ZN_PK_HEADER
{
    public TimerType bTimerType;

    /// <summary>In seconds.</summary>
    public byte bTime;
    public sbyte cSeat;

    public enum TimerType : byte
    {
        eTI_HIDE = 0,
        eTI_NORMAL = 1,
        eTI_LOCK = 2,
        eTI_TIMEBANK = 3,
    }
}

[Message(0x0003, 0x0042, Family.Both)]
public sealed partial class MPSC_TimeInfo : TimeInfoBody;

[Message(0x0003, 0x0042, Family.None)]
public sealed partial class MPSC_TIME_INFO : TimeInfoBody
{
    [NotOnWire] public int timeId;
}

[Layout]
public abstract partial class TimeOutBody : ZN_PK_HEADER
{
    /// <summary>The turn prompt that nobody answered.</summary>
    public uint dwTableActionID;
}

[Message(0x0003, 0x0043, Family.Both)]
public sealed partial class MPCS_TimeOutInfo : TimeOutBody;

[Message(0x0003, 0x0043, Family.None)]
public sealed partial class MPCS_TIMEOUT_INFO : TimeOutBody;

[Message(0x0003, 0x0045, Family.Both)]
public sealed partial class MPSC_StageEndReq : ZN_PK_HEADER;

[Message(0x0003, 0x0045, Family.None)]
public sealed partial class MPSC_STAGE_END_REQ : ZN_PK_HEADER;

[Layout]
public abstract partial class StageEndBody : ZN_PK_HEADER
{
    public uint dwStageNo;
}

[Message(0x0003, 0x0046, Family.Both)]
public sealed partial class MPCS_StageEndRes : StageEndBody;

[Message(0x0003, 0x0046, Family.None)]
public sealed partial class MPCS_STAGE_END_RES : StageEndBody;

[Message(0x0003, 0x0047, Family.Both)]
public sealed partial class MPSC_StageClear : ZN_PK_HEADER;

[Message(0x0003, 0x0047, Family.None)]
public sealed partial class MPSC_STAGE_CLEAR : ZN_PK_HEADER;

/// <summary>Offers the time bank to the seat whose turn it is.</summary>
[Message(0x0003, 0x0080, Family.Both)]
public sealed partial class MPSC_TimeBankUseReq : ZN_PK_HEADER
{
    public byte bTime;
    public new byte bReserved;
}

[Layout]
public abstract partial class TimeBankRequest : ZN_PK_HEADER
{
    public new byte bReserved;

    /// <summary>The turn prompt for which the time is needed.</summary>
    public uint dwActionId;
}

/// <summary>The time bank is to be used when the turn's own time runs out.</summary>
[Message(0x0003, 0x0081, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_TimeBankUseRes : TimeBankRequest;

[Message(0x0003, 0x0082, Family.Both)]
public sealed partial class MPSC_TimeBankUseInfo : ZN_PK_HEADER
{
    public byte bTime;
    public sbyte cSeat;
    public new byte bReserved;
}

/// <summary>The turn's own time has run out and the time bank's begins.</summary>
[Message(0x0003, 0x0083, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_TimeBankStart : TimeBankRequest;

[Message(0x0003, 0x0084, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_TimeBankEnd : ZN_PK_HEADER
{
    public byte bRemainTime;
    public new byte bReserved;
}

[Message(0x0003, 0x0090, Family.Both)]
public sealed partial class MPSC_StatusInfo : ZN_PK_HEADER
{
    public eEffect bType;
    public long n64Data;

    public enum eEffect : byte
    {
        eSI_ALL_IN = 1,
        eSI_RUN_IT_TWICE = 2,
    }
}
