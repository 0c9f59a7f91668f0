/*
 * Describes the tournament list, the updates to single tournaments in it and the tournament record
 * that they and other lobby messages share. LMSC_T_ListRes4 holds one entry per tournament, each
 * with its own name, and offers the entries' parts as parallel arrays. The change messages carry
 * only a tournament number and the new value, so a receiver needs the list first and looks the
 * tournament up by that number.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5006, 0x7001, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_T_ListReq : ZN_PK_HEADER
{
    /// <summary>0 asks for the tournaments of every game.</summary>
    public byte bSINo;
}

[Message(0x5006, 0x7001, Family.None)]
public sealed partial class LMCS_TListReq : ZN_PK_HEADER
{
    /// <summary>
    /// The ids are those of LMCS_T_ListReq; only the family tells the two classes apart.
    /// </summary>
    public byte bSINo;
}

[Message(0x5006, 0x7006, Family.Velora)]
public sealed partial class LMSC_T_ListRes4 : ZN_PK_HEADER
{
    public byte bSINo;
    public ushort wTournamentCnt;
    public Piece bSendAll;
    /// <summary>
    /// Entries vary in size with their names, so they can only be read in sequence.
    /// </summary>
    [Count(nameof(wTournamentCnt))] public TournamentEntry[] entries;

    /// <summary>
    /// Builds a new array at each access, as do the two properties below, so keep the result when
    /// looping. Index i means the same tournament in all three. Replacing an element leaves entries
    /// unchanged, but the info objects are shared with it. Empty entries give an empty array; null
    /// entries throw.
    /// </summary>
    public MS_T_TourInfo3[] infos => [.. entries.Select(entry => entry.info)];

    /// <summary>
    /// Keeps the zeros, so places line up with infos: entries with 0, 3 and 0 give 0, 3, 0.
    /// </summary>
    public ushort[] wBustOutRanking => [.. entries.Select(entry => entry.wBustOutRanking)];

    public string[] szTouraNames => [.. entries.Select(entry => entry.szTouraName)];
}

[Layout]
public sealed partial class TournamentEntry
{
    public MS_T_TourInfo3 info;

    /// <summary>The place at which the player finished; 0 when he didn't.</summary>
    public ushort wBustOutRanking;
    /// <summary>
    /// The length comes from inside info, which therefore has to be read first; the place stands
    /// between the record and its name.
    /// </summary>
    [Utf16(nameof(info), nameof(MS_T_TourInfo3.bTourNameLength))] public string szTouraName;
}

[Layout]
public abstract partial class OldTournamentListBody : ZN_PK_HEADER
{
    public byte bSINo;
    public ushort wTournamentCnt;
    public Piece bSendAll;
    [Count(nameof(wTournamentCnt))] public MS_T_TourInfo3[] t_tour_info;
    [Utf16(2 * MD_MAX_TOURNAMENT_NAME)] public string wszTournamentName;
}

[Layout]
public sealed partial class LMSC_TListRes : OldTournamentListBody;

[Layout]
public sealed partial class LMSC_TListRes2 : OldTournamentListBody;

[Message(0x5006, 0x7003, Family.Velora)]
public sealed partial class LMSC_TListChangePlayer : ZN_PK_HEADER
{
    public int nTournamentNo;
    public ushort wTotalEntrantCnt;
}

/// <summary>Serves the list; its own id has no reader.</summary>
[Message(0x5006, 0x7004, Family.Velora)]
[Message(0x5006, 0x7045, Family.None)]
public sealed partial class LMSC_TLChangeState : ZN_PK_HEADER
{
    public int nTournamentNo;
    /// <summary>
    /// Bits, as in MS_T_TourInfo, so test it with a mask rather than for equality.
    /// </summary>
    public byte bCurrentState;
}

[Message(0x5006, 0x7004, Family.None)]
public sealed partial class LMSC_TListChangeState : ZN_PK_HEADER
{
    public int nTournamentNo;
    public byte bCurrentState;
}

[Layout]
public abstract partial class NewTournamentBody : ZN_PK_HEADER
{
    public MS_T_TourInfo3 t_tour_info;
    [Utf16(2 * MD_MAX_TOURNAMENT_NAME)] public string wszTournamentName;
}

[Layout]
public sealed partial class LMSC_TListCreate : NewTournamentBody;

[Layout]
public sealed partial class LMSC_TListCreate2 : NewTournamentBody;

[Layout]
public partial class MS_T_TourInfo
{
    public int nTournamentNo;

    /// <summary>Seconds since 1970, UTC.</summary>
    public uint tStartTime;

    /// <summary>Bits: MD_BT_MONEY, MD_BT_TICKET.</summary>
    public byte bBuyinType;
    /// <summary>
    /// Both are 32 bits wide. Widen them to long before adding or multiplying, as an unchecked uint
    /// sum wraps past 4294967295.
    /// </summary>
    public uint dwBuyin, dwFee;
    [Thousands] public long lGuarantee;

    /// <summary>Bits: MD_TOT_DOUBLE_BUYIN and the others.</summary>
    public byte bOptionType;

    /// <summary>Length of the name, which stands behind the record or elsewhere in the message.</summary>
    public byte bTourNameLength;
    public ushort wTotalEntrantCnt;

    /// <summary>Bits: MD_CTS_REGISTRATION, MD_CTS_PLAY and the others.</summary>
    public byte bCurrentState;

    /// <summary>0 not registered, 1 registered or playing, from 2 on out.</summary>
    public byte bParticipated;
}

[Layout]
public sealed partial class MS_T_TourInfo3 : MS_T_TourInfo
{
    public ME_TourType bTournamentType;
    public byte bSINo;
}

[Layout]
public sealed partial class MS_TournamentInfo
{
    public byte bSINo;
    public int nTournamentNo;
    [Length(4)] public byte[] dwServerIp;
    /// <summary>
    /// With the two skipped bytes the record takes 1 + 4 + 4 + 2 + 2 = 13 bytes.
    /// </summary>
    [SkipAfter(2)] public ushort wGSPort;
}
