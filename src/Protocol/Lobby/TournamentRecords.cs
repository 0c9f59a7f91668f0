namespace Skivo.Protocol.Lobby;

[Layout]
public sealed partial class MS_T_SemiInfo
{
    public byte bSINo, bGameType, bMaxSeat;

    /// <summary>Minutes.</summary>
    public byte bLevelUpTime, bBreakTime;

    /// <summary>Levels from one break to the next.</summary>
    public byte bLevelForBreakTime;
    public uint dwNormalChips;

    /// <summary>255: as many as the player likes.</summary>
    public byte bRebuyCount;
    public byte bAddonCount;
    public uint dwAddon, dwAddonChips;
    public byte bMaxLevel;

    /// <summary>The first level with antes.</summary>
    public byte bAnteLevel;

    /// <summary>End of late registration in seconds since 1970, UTC; 0 without one.</summary>
    public uint tRegistEndTime;

    /// <summary>Length of the description, which stands elsewhere in the message.</summary>
    public ushort wTourDesLength;
}

[Layout]
public sealed partial class MS_T_ChipInfo
{
    public ushort wBuyinCnt, wDoubleBuyinCnt, wRebuyCnt, wAddonCnt;
}

[Layout]
public sealed partial class MS_T_EntrantInfo
{
    /// <summary>0 while the player is in, else the place at which he finished.</summary>
    public ushort wRank;
    public int nUserNo;
    public byte bTicketType;
    public long n64Chips;
    public ushort wTableNo;
    public byte bNickSize;
    [Utf8(nameof(bNickSize))] public string szNickName;
}

[Layout]
public sealed partial class MS_T_ChipUpdate
{
    public int nUserNo;
    public byte bUpdateType;
    public long n64Chips;
}

[Layout]
public sealed partial class MS_T_GSInfo
{
    [Length(4)] public byte[] dwServerIp;
    public ushort wPort;
}

[Layout]
public sealed partial class MS_T_BlindInfo
{
    public ushort wLevelSetNo;

    /// <summary>The first level with antes.</summary>
    public byte bAnteLevel;
    public byte bLevelCount;

    /// <summary>One for each level; the message that carries the record reads them.</summary>
    [NotOnWire] public uint[] dwBigBlind;
}

[Layout]
public sealed partial class MS_T_BlindSetInfo
{
    public ushort wLevelSetNo;
    public byte bMaxLevelCount;
}

[Layout]
public sealed partial class MS_T_BustOut
{
    public int nUserNo;
    public ushort wRank;
    public byte bTicketType;
    public ulong n64Prize;
}

[Layout]
public sealed partial class MS_T_GSSyncData
{
    public byte bGSSynced, bSendPrepationSV, bSendStartPrevReq;
}

[Layout]
public sealed partial class MS_T_TableNo
{
    public int nUserNo;
    public ushort wTableNo;
}
