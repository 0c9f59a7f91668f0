/*
 * Describes what is exchanged while a tournament's details are open: the request to open or close
 * them, the details themselves, blinds, entrants, chips and the call to the table. Two detail
 * messages build on one abstract body and add their own texts at the end. The later messages
 * update parts of those details, and each names its tournament, so a receiver can tell which one
 * to change. Several nest a record from the shared tournament records and put the tournament's
 * number behind it.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5006, 0x7011, Family.None)]
public sealed partial class LMCS_TSemiInfoReq : ZN_PK_HEADER
{
    public int nTournamentNo;
}

[Message(0x5006, 0x7012, Family.None)]
public sealed partial class LMSC_TSemiInfoRes : ZN_PK_HEADER
{
    public MS_T_SemiInfo t_semi_info;
    public int nTournamentNo;
    /// <summary>
    /// Its width comes from a constant, not from wTourDesLength as in the two detail messages.
    /// </summary>
    [Utf16(2 * MD_MAX_TOURNAMENT_NAME)] public string wszDescription;
}

[Message(0x5006, 0x7021, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_TLViewChangeReq : ZN_PK_HEADER
{
    public int nTournamentNo;

    /// <summary>1 opens the tournament's details, 0 closes them.</summary>
    public byte bView;
}

[Message(0x5006, 0x7026, Family.None)]
public sealed partial class LMSC_TLViewChangeRes : ZN_PK_HEADER
{
    public int nTournamentNo;
    /// <summary>
    /// With the three skipped bytes, the error code stands at 4 + 1 + 3 = 8 bytes into the body.
    /// </summary>
    [SkipAfter(3)] public byte bView;
    public Code bErrorCode;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_NO_TOURNAMENT = 1,
        ER_ALREADY_OPENED = 2,
        ER_MAX_OPEN = 3,
    }
}

[Layout]
public abstract partial class TournamentDetailsBody : ZN_PK_HEADER
{
    /// <summary>
    /// The fields of this body come before those of both derived messages, so an addition here
    /// shifts everything the two declare themselves.
    /// </summary>
    public MS_T_TourInfo3 t_tour_info;
    public MS_T_SemiInfo t_semi_info;
    public MS_T_ChipInfo t_chip_info;
    public byte bPrizeSet;

    /// <summary>Seconds until the start; once the tournament runs, since the start.</summary>
    public uint dwRemainOrPassedTime;

    /// <summary>Registered players; once the tournament runs, those still in.</summary>
    public ushort wRemainPlayer;
    /// <summary>
    /// The maximum stands before the minimum. Both have the same type, so swapping them would
    /// compile and only show in wrong values.
    /// </summary>
    public ushort wMaxRegistration, wMinRegistration;
}

[Message(0x5006, 0x7022, Family.Velora)]
public sealed partial class LMSC_TLBasicInfo4 : TournamentDetailsBody
{
    public long lPrizePerTicket;
    public byte bTicketNameLength, bPopupFormobile;
    /// <summary>
    /// Three texts stand back to back, each sized by a different field. Lengths of 8, 100 and 5 in
    /// bTourNameLength, wTourDesLength and bTicketNameLength belong to name, description and ticket
    /// name in that order; one wrong length shifts all texts after it.
    /// </summary>
    [Utf16(nameof(t_tour_info), nameof(MS_T_TourInfo3.bTourNameLength))] public string szTournmentName;
    [Utf16(nameof(t_semi_info), nameof(MS_T_SemiInfo.wTourDesLength))] public string szDescription;
    [Utf16(nameof(bTicketNameLength))] public string szTicketName;
}

[Message(0x500a, 0xb002, Family.Velora)]
public sealed partial class LMSC_TMLobbyInfoRes2 : TournamentDetailsBody
{
    public long n64PrizePerTicket;
    public byte bTicketNameLength, bPopupFoirMobile;

    /// <summary>The neighbours in a series of tournaments.</summary>
    public int nPrevTournamentNo, nNextTournamentNo;
    /// <summary>
    /// The texts take their lengths as in LMSC_TLBasicInfo4 but stand behind two more numbers, so
    /// they can't move up into the shared body.
    /// </summary>
    [Utf16(nameof(t_tour_info), nameof(MS_T_TourInfo3.bTourNameLength))] public string wszTournamentName;
    [Utf16(nameof(t_semi_info), nameof(MS_T_SemiInfo.wTourDesLength))] public string wszDescription;
    [Utf16(nameof(bTicketNameLength))] public string wszTicketName;
}

[Message(0x5006, 0x7023, Family.Velora)]
public sealed partial class LMSC_TLBlindOption : ZN_PK_HEADER
{
    /// <summary>
    /// Must be set before dwBigBlind is used, since that property goes through it and throws when
    /// it is null. With bLevelCount 3 the body is 4 bytes of record, 4 of tournament number and 3 *
    /// 4 = 12 of blinds.
    /// </summary>
    public MS_T_BlindInfo t_blind_info;
    public int nTournamentNo;

    /// <summary>Kept in the record, though the tournament's number stands between the two.</summary>
    [Count(nameof(t_blind_info), nameof(MS_T_BlindInfo.bLevelCount))]
    public uint[] dwBigBlind
    {
        // Hands out the record's own array, so a change to an element shows in the record too.
        get => t_blind_info.dwBigBlind;
        set => t_blind_info.dwBigBlind = value;
    }
}

[Message(0x5006, 0x7024, Family.Velora)]
public sealed partial class LMSC_TLEntrantsInfo : ZN_PK_HEADER
{
    public int nTournamentNo;
    public ushort wTotalEntrantCnt;
    public Piece bSendAll;
    /// <summary>
    /// The records end in nicknames of varying length, so the position of an entrant follows only
    /// from reading those before.
    /// </summary>
    [Count(nameof(wTotalEntrantCnt))] public MS_T_EntrantInfo[] infos;
}

[Message(0x5006, 0x7025, Family.Both)]
public sealed partial class LMSC_TLGameServerInfo : ZN_PK_HEADER
{
    public MS_T_GSInfo t_gs_info;
    public int nTournamentNo;
}

[Message(0x5006, 0x7032, Family.None)]
public sealed partial class LMSC_TLEntrantAdd : ZN_PK_HEADER
{
    public MS_T_EntrantInfo t_entrant_info;
    public int nTournamentNo;
    public byte bRegistrationType;
}

[Message(0x5006, 0x7033, Family.None)]
public sealed partial class LMSC_TLEntrantDel : ZN_PK_HEADER
{
    public int nTournamentNo;
    public byte bRegistrationType;
    /// <summary>
    /// Enough to find the entrant to remove, whereas LMSC_TLEntrantAdd carries the whole record.
    /// </summary>
    public int nUserNo;
}

[Message(0x5006, 0x7035, Family.None)]
public sealed partial class LMSC_TLBustOut : ZN_PK_HEADER
{
    public int nTournamentNo;
    /// <summary>
    /// Tells how many went out but neither who nor at which place.
    /// </summary>
    public byte bBustOutCnt;
}

[Message(0x5006, 0x7041, Family.None)]
public sealed partial class LMSC_TLChangeBlind : ZN_PK_HEADER
{
    /// <summary>
    /// Brings the level count but no blinds: dwBigBlind is not on the wire, and this class has no
    /// property that reads it as LMSC_TLBlindOption does.
    /// </summary>
    public MS_T_BlindInfo blind_info;
    public int nTournamentNo;
}

[Message(0x5006, 0x7042, Family.None)]
public sealed partial class LMSC_TLChangePrizeSet : ZN_PK_HEADER
{
    public int nTournamentNo;
    public byte bPrizeSet;
}

[Message(0x5006, 0x7043, Family.Velora)]
public sealed partial class LMSC_TLChangeChips : ZN_PK_HEADER
{
    public int nTournamentNo, nChangeCnt;
    /// <summary>
    /// Each update names its player by nUserNo, so match on that and not on the position in the
    /// array.
    /// </summary>
    [Count(nameof(nChangeCnt))] public MS_T_ChipUpdate[] listMSChips;
}

/// <summary>Its body is never read.</summary>
[Message(0x5006, 0x7044, Family.None)]
public sealed partial class LMSC_TLChangeTableNo : ZN_PK_HEADER
{
    /// <summary>
    /// Stays 0 unless code sets it, so it can't tell which tournament the message concerns.
    /// </summary>
    [NotOnWire] public int nTournamentNo;
    [NotOnWire] public ushort wChangeCnt;
}

[Message(0x5006, 0x7046, Family.Velora)]
public sealed partial class LMSC_TLRenewChipInfo : ZN_PK_HEADER
{
    /// <summary>
    /// The same record as t_chip_info in the details, so it can replace that one whole.
    /// </summary>
    public MS_T_ChipInfo chip_info;
    public int nTournamentNo;
}

/// <summary>Calls the player to his tournament table.</summary>
[Message(0x5006, 0x7051, Family.Velora)]
public sealed partial class LMSC_TEntranceNotice2 : ZN_PK_HEADER
{
    public MS_T_GSInfo gs_info;
    public int nTournamentNo;
    public Type bEntranceType;
    public byte bMaxSeat, bSINo;

    /// <summary>
    /// The wire values; 0 is also what a new object holds before anything is read.
    /// </summary>
    public enum Type : byte
    {
        ePrevEnter = 0,
        eTournamentStart = 1,
        eTournamentReEntry = 2,
    }
}
