/*
 * Lets a client get to a table by choosing blinds rather than a certain table, and reports lobby
 * errors. The channel list comes first; the option number of the chosen channel goes into
 * LMCS_MTableInfoReq, and the answer names the server and table to join.
 */
namespace Skivo.Protocol.Lobby;

[Message(0x500a, 0xb001, Family.Both, ServerOnly = true)]
public sealed partial class LMCS_TMLobbyInfoReq : ZN_PK_HEADER
{
    /// <summary>
    /// An untouched request sends -1 and not 0.
    /// </summary>
    public int nTournamentNo = -1;
}

[Message(0x500a, 0xb003, Family.Quarmel, ServerOnly = true)]
public sealed partial class LMCS_MTableListReq : ZN_PK_HEADER
{
    public byte bSINo;
}

[Message(0x500a, 0xb004, Family.Quarmel)]
public sealed partial class LMSC_M_TABLELIST_RES : ZN_PK_HEADER
{
    public byte bSINo, bChannelCnt;
    [Count(nameof(bChannelCnt))] public MS_MChannelInfo[] bChnnelInfo;
}

/// <summary>Asks for any table with the given blinds.</summary>
[Message(0x500a, 0xb005, Family.Quarmel, ServerOnly = true)]
public sealed partial class LMCS_MTableInfoReq : ZN_PK_HEADER
{
    public byte bSINo;
    /// <summary>
    /// Takes the wTableOptionNo of an MS_MChannelInfo, in spite of the different spelling.
    /// </summary>
    public ushort wTalbeOptionNo;
    public byte isBotPlayer;
}

[Message(0x500a, 0xb006, Family.Quarmel)]
public sealed partial class LMSC_M_TABLEINFO_RES : ZN_PK_HEADER
{
    /// <summary>
    /// The answer repeats neither bSINo nor the option, so the caller has to remember what it asked
    /// for.
    /// </summary>
    [Length(4)] public byte[] dwServerip;
    public ushort wPort, wTableNo;
}

[Message(0x500a, 0xb007, Family.Quarmel)]
public sealed partial class LMSC_M_QUEST_COMPLETE : ZN_PK_HEADER
{
    public ushort wQuestInx;
}

[Layout]
public abstract partial class LobbyErrorBody : ZN_PK_HEADER
{
    /// <summary>
    /// An unset value reads as eSE_DISCONNECT, since that is 0.
    /// </summary>
    public Code bType;
    public uint dwCode;

    /// <summary>Group and id of the message at fault.</summary>
    public ushort wHWord, wLWord;

    public enum Code : byte
    {
        eSE_DISCONNECT = 0,
        eSE_DISPLAY = 1,
    }
}

[Message(0x500b, 0xc001, Family.Velora)]
public sealed partial class LMSC_SysError : LobbyErrorBody;

[Message(0x500b, 0xc001, Family.Quarmel)]
public sealed partial class LMSC_SYS_ERROR : LobbyErrorBody;

[Layout]
public sealed partial class MS_MChannelInfo
{
    public ushort wTableOptionNo;
    public long n64SmallMoney, n64BigMoney, n64JackpotMoney;
    public int nUserCnt;
}
