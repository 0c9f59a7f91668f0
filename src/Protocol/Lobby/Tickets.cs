/*
 * Describes tournament registration, ticket lists, ticket exchange and tournament announcements as
 * wire records without logic. Requests carry little more than a tournament or ticket number, and
 * the answers repeat that number where they concern a single one. The two ticket lists that hold
 * records differ in the record type, which the message id decides. Some names take their length
 * from a field declared before them, others take a constant width, and the two kinds can't be
 * exchanged without changing the format.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5006, 0x7031, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_TLRegistrationReq : ZN_PK_HEADER
{
    /// <summary>
    /// Comes back in LMSC_TLRegistrationRes with the registration type, so an answer can be paired
    /// with its request when several are open.
    /// </summary>
    public int nTournamentNo;

    /// <summary>MD_TRT_BUYIN and the others.</summary>
    public byte bRegistrationType;
    /// <summary>
    /// Marked Secret like the other passwords; keep the attribute with the field when it is moved
    /// or renamed.
    /// </summary>
    [Text(MD_MAX_TOURNAMENT_PW), Secret] public string szBuyinPassword;
}

[Message(0x5006, 0x7034, Family.Both)]
public sealed partial class LMSC_TLRegistrationRes : ZN_PK_HEADER
{
    public int nTournamentNo;
    public byte bRegistrationType;
    /// <summary>
    /// A new object already holds ER_NO, the value 0, so the field says nothing about success until
    /// an answer has been read into it.
    /// </summary>
    public Code bErrorCode;

    /// <summary>
    /// The numbers are the wire values, so members must not be renumbered. C# accepts undefined
    /// values too: a byte of 11 becomes a Code without a name, and a switch needs a default for it.
    /// </summary>
    public enum Code : byte
    {
        ER_NO = 0,
        ER_NO_TMS = 1,
        ER_NO_TOURNAMENT = 2,
        ER_TIMEOVER = 3,
        ER_MAX_REGISTRATION = 4,
        ER_ALREADY_REGISTRATION = 5,
        ER_NO_MONEY = 6,
        ER_DB_ERROR = 7,
        ER_NO_GAMESERVER = 8,
        ER_PASSWORD_NOMATCH = 9,
        ER_NO_TICKET = 10,
    }
}

[Message(0x5006, 0x7060, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_UserTicketListReq : ZN_PK_HEADER
{
    public byte bCountryCode;
}

/// <summary>The tickets behind the head are in a form that is no longer read.</summary>
[Message(0x5006, 0x7061, Family.Velora)]
public sealed partial class LMSC_UserTicketListRes : ZN_PK_HEADER
{
    /// <summary>
    /// A count above 0 doesn't mean that this object holds tickets; the records come with
    /// LMSC_UserTicketListRes2 and LMSC_UserTicketListRes3.
    /// </summary>
    public byte bTicketInfoCnt;
    public Piece bSendAll;
}

[Message(0x5006, 0x7066, Family.Velora)]
public sealed partial class LMSC_UserTicketListRes2 : ZN_PK_HEADER
{
    public byte bTicketInfoCnt;
    public Piece bSendAll;
    /// <summary>
    /// These records lack the buy-in and fee that MS_TicketInfo3 holds, so what a ticket pays can't
    /// be learned from this list.
    /// </summary>
    [Count(nameof(bTicketInfoCnt))] public MS_TicketInfo2[] ticketInfo;
}

[Message(0x5006, 0x7067, Family.Velora)]
public sealed partial class LMSC_UserTicketListRes3 : ZN_PK_HEADER
{
    public byte bTicketInfoCnt;
    public Piece bSendAll;
    [Count(nameof(bTicketInfoCnt))] public MS_TicketInfo3[] ticketInfo;
}

/// <summary>Asks whether the player has tickets that pay the tournament.</summary>
[Message(0x5006, 0x7064, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_EnableTicketReq : ZN_PK_HEADER
{
    public int nTournamentNo;
}

[Message(0x5006, 0x7065, Family.Both)]
public sealed partial class LMSC_EnabelTicketRes : ZN_PK_HEADER
{
    public int nTournamentNo;
    public byte bIncludeFeeYN;
    /// <summary>
    /// Follows a single byte without a skip, so it starts 4 + 1 = 5 bytes into the body.
    /// </summary>
    public int nTicketCnt;
}

[Message(0x5006, 0x7062, Family.None)]
public sealed partial class LMCS_EnableRegTourReq : ZN_PK_HEADER
{
    public int nTicketNo;
}

[Layout]
public abstract partial class TicketTournamentsBody : ZN_PK_HEADER
{
    public int nTicketNo;
    public ushort wTournamentCnt;
    public Piece bSendAll;
    [Count(nameof(wTournamentCnt))] public MS_T_TourInfo3[] tour_info;
    /// <summary>
    /// One text for the whole message, behind the last record, whereas TournamentEntry has a name
    /// behind each record.
    /// </summary>
    [Utf16(2 * MD_MAX_TOURNAMENT_NAME)] public string wszTournamentName;
}

[Layout]
public sealed partial class LMSC_EnabelRegTourRes : TicketTournamentsBody;

[Message(0x5006, 0x7063, Family.None)]
public sealed partial class LMSC_EnabelRegTourRes2 : TicketTournamentsBody;

[Layout]
public sealed partial class LMCS_TicketExchangeInfoReq : ZN_PK_HEADER
{
    public int nTicketNo;
}

[Layout]
public sealed partial class LMSC_TicketExchangeInfoRes : ZN_PK_HEADER
{
    public int nTicketNo;
    public long n64MoneyPerTicket;
    public int nTicketCnt;
}

[Layout]
public sealed partial class LMCS_ExchangeTicketReq : ZN_PK_HEADER
{
    public int nTicketNo, nChangeCnt;
}

[Layout]
public abstract partial class TournamentBannerBody : ZN_PK_HEADER
{
    /// <summary>
    /// Shared by both banner classes, of which LMSC_TournamentBanner2 is the one with ids.
    /// </summary>
    public MS_T_TourInfo3 tour_info;
    [Utf16(2 * MD_MAX_TOURNAMENT_NAME)] public string wszTournamentName;
}

[Layout]
public sealed partial class LMSC_TournamentBanner : TournamentBannerBody;

[Message(0x5006, 0x7053, Family.None)]
public sealed partial class LMSC_TournamentBanner2 : TournamentBannerBody;

[Layout]
public sealed partial class LMSC_Tournament_Notice3 : ZN_PK_HEADER
{
    public MS_T_TourInfo3 tour_info;
    /// <summary>
    /// Stands between the record and the name, so the class can't derive from TournamentBannerBody,
    /// whose fields would stay together in front of it.
    /// </summary>
    public byte bRemainMin;
    [Utf16(2 * MD_MAX_TOURNAMENT_NAME)] public string wszTournamentName;
}

[Layout]
public sealed partial class LMCS_BigTournamentPopupReq : ZN_PK_HEADER;

[Layout]
public sealed partial class LMSC_BigTournamentPopupRes : ZN_PK_HEADER
{
    /// <summary>
    /// Three bytes without a field follow the counter, so the first popup starts at 1 + 3 = 4.
    /// Without the skip, the first record would be read from those bytes.
    /// </summary>
    [SkipAfter(3)] public byte bListCnt;
    [Count(nameof(bListCnt))] public MS_BigTournamentPopup[] list;
}

[Layout]
public sealed partial class LMCS_CreateTournamentReq : ZN_PK_HEADER
{
    public int nDelayStartMinute;
}

[Layout]
public sealed partial class MS_TicketInfo3
{
    public int nTicketNo;

    /// <summary>When the tickets expire, in seconds since 1970; 0 for never.</summary>
    public uint tRemainTime;
    public int nTicketCnt;
    public byte bEnableChanging;

    /// <summary>Buy-in and fee that one ticket pays.</summary>
    public long n64RegisterMoney, n64RegisterFee;
    /// <summary>
    /// Must be known before the name is read. As names differ in length, so do the records, and the
    /// next ticket in a list begins only where this name ends.
    /// </summary>
    public byte bTicketNameLength;
    [Utf16(nameof(bTicketNameLength))] public string wszTicketName;
}

[Layout]
public sealed partial class MS_TicketInfo2
{
    public int nTicketNo;
    /// <summary>
    /// The name suggests a span, but the field of this name in MS_TicketInfo3 is a moment in
    /// seconds since 1970.
    /// </summary>
    public uint tRemainTime;
    public int nTicketCnt;
    public byte bEnableChanging, bTicketNameLength;
    [Utf16(nameof(bTicketNameLength))] public string wszTicketName;
}

[Layout]
public sealed partial class MS_TicketInfo
{
    public int nTicketNo;
    public uint tRemainTime;
    public int nTicketCnt;
    /// <summary>
    /// There is no bEnableChanging before it, so the name starts at 4 + 4 + 4 + 1 = 13 bytes,
    /// against 14 in MS_TicketInfo2 and 30 in MS_TicketInfo3.
    /// </summary>
    public byte bTicketNameLength;
    [Utf16(nameof(bTicketNameLength))] public string wszTicketName;
}

[Layout]
public sealed partial class MS_BigTournamentPopup
{
    public Type bType;
    public int nTournamentNo;
    public uint tStartTime;
    /// <summary>
    /// Sizes the name that ends the record, so popups differ in size and have to be read one after
    /// another.
    /// </summary>
    public byte bTourNameLength;
    [Utf16(nameof(bTourNameLength))] public string wszTournamentName;

    public enum Type : byte
    {
        ET_FIRST_BIG = 0,
        ET_SECOND_BIG = 1,
        ET_THIRD_BIG = 2,
        ET_FOURTH_BIG = 3,
        ET_BIG_TICKET = 4,
        ER_KEY = 5,
    }
}
