/*
 * Supplies the lobby protocol with its numbers: versions, field widths, times, and the values of
 * option, state and kind fields. The class holds only constants and two byte enums; other types
 * read it, as MS_CreateRoom does for the width of its password and PrizeTables for the kind of a
 * prize. Some groups are bits that can be combined, others are plain numbers that exclude each
 * other, so look at the values of a group before testing it with a mask. A value that travels in
 * messages has to stay the same at both ends.
 */
namespace Skivo.Protocol.Lobby;

/// <summary>Numbers of the Velora lobby.</summary>
public static class VLDefineMC
{
    /// <summary>Version of the lobby protocol, sent with the login.</summary>
    public const int MD_MC_VERSION = 25, MD_MC_LIMIT_VERSION = 2;

    /// <summary>The version that brought each feature.</summary>
    public const int MD_VERCHECK_TICKETCHANGE = 4, MD_VERCHECK_TOURLIST_CHANGE = 5, MD_VERCHECK_AVATA = 6,
        MD_VERCHECK_CHIPTRANSFER = 7, MD_VERCHECK_MOBILETOURPOPUP = 8, MD_VERCHECK_MOBILETOURPOPUP2 = 9,
        MD_VERCHECK_MACADDRESS_CHECK = 10, MD_VERCEHCK_CHATBLOCK_CHECK = 12, MD_VERCHECK_ADD_OMAHA_TOURNAMENT = 13,
        MD_VERCHECK_ROOMLOBBYINFOTAB = 14, MD_VERCHECK_MOBILE7CARDTABLE = 15, MD_VERCHECK_SELECTCARDSHOW = 16,
        MD_VERCHECK_SPORTSEVENT = 17, MD_VERCHECK_ADDMONEYPRIZE = 18, MD_VERCHECK_ADDGNNOTICE = 19,
        MD_VERCHECK_ADDCHANNELINFO = 20, MD_VERCHECK_ADDBLIND_BUYIN_INFO = 21, MD_VERCHECK_RENEWAL = 22,
        MD_VERCHECK_BUSTOUT_RANKING = 23, MD_VERCHECK_BLACKJACK = 24, MD_VERCHECK_SIX_PLUS_HO = 25;

    /// <summary>Widths of text fields in bytes, and list lengths.</summary>
    public const int MD_MAX_NICKNAME = 33, MD_MAX_USER_ID = 51, MD_MAX_USER_PW = 16, MD_MAX_MAIL_ADDRESS = 64,
        MD_MAX_WAITLISTREQ = 12, MD_MAX_WAITLIST_INTABLE = 12, MD_MAX_TABLE_PW = 26, MD_MAX_TOURNAMENT_PW = 8,
        MD_MAX_IP = 21, MD_MAX_LOGIN_TOKEN = 33, MD_MAX_LOBBY_CHAT = 513, MD_MAX_TICKETNAME = 101,
        MD_MAX_TOURNAMENT_NAME = 101, MD_MAX_TOURNAMENT_DES = 501, MD_MAX_LANGUAGE = 5,
        MD_MAX_OPERATOR_MESSAGE = 301, MD_MAX_BASE_URL = 129, MD_MAX_LEAGUE_NAME = 65, MD_MAX_TEAM_NAME = 65,
        MD_MAX_TEAM_INITIAL = 33, MD_MAX_MATCH_PLACE = 65, MD_MAX_GAME_NAME = 33, MD_MAX_SEASON_NAME = 33,
        MD_MAX_CLUB_NAME = 51, MD_MAX_CLUB_NOTICE = 501, MD_MAX_CLUB_TABLE_NAME = 21;

    /// <summary>Seconds.</summary>
    public const int MD_BUYIN_CANCEL_TIME = 60, MD_PREV_TGS_START_TIME = 180, MD_TOURNAMENT_REBUY_TIME = 12;

    /// <summary>Use of a table option.</summary>
    public const int MD_TO_NOUSE = 0, MD_TO_USE = 1, MD_TO_PC = 16, MD_TO_MOBILE = 32, MD_TO_WEB = 64;

    /// <summary>How a tournament is paid.</summary>
    public const int MD_BT_FREE = 0, MD_BT_MONEY = 1, MD_BT_TICKET = 2;

    /// <summary>Tournament option bits.</summary>
    public const int MD_TOT_GUARANTEE = 1, MD_TOT_TURBO = 2, MD_TOT_DOUBLE_BUYIN = 4, MD_TOT_LATEREGISTRATION = 8,
        MD_TOT_REBUY = 16, MD_TOT_ADDON = 32, MD_TOT_POKERLIFE = 64, MD_TOT_SECRET = 128;

    /// <summary>Tournament state bits.</summary>
    public const int MD_CTS_NONE = 0, MD_CTS_VIEW = 1, MD_CTS_REGISTRATION = 2, MD_CTS_REG_CANCEL = 4,
        MD_CTS_PLAY = 8, MD_CTS_LATERAGISTRATION = 16, MD_CTS_END = 32, MD_CTS_HIDE = 64, MD_CTS_CRASH = 128;

    /// <summary>
    /// Plain numbers, not bits: 3 is MD_TUCUT_DOUBLE_REBUY, not PLAY and REBUY together, so compare
    /// with == and not with a mask.
    /// </summary>
    public const int MD_TUCUT_PLAY = 1, MD_TUCUT_REBUY = 2, MD_TUCUT_DOUBLE_REBUY = 3, MD_TUCUT_ADDON = 4;

    /// <summary>Kinds of prize.</summary>
    public const int MD_PT_NONE = 0, MD_PT_MONEY = 1, MD_PT_TICKET = 2, MD_PT_CRASH = 4;

    /// <summary>
    /// Counted from 1, so a field left at 0 matches none of them. 3 is a rebuy, not the sum of the
    /// two kinds before it.
    /// </summary>
    public const int MD_ENTERTYPE_NORMAL_BUYIN = 1, MD_ENTERTYPE_LR_BUYIN = 2, MD_ENTERTYPE_REBUY = 3;

    /// <summary>Kinds of registration.</summary>
    public const int MD_TRT_BUYIN = 1, MD_TRT_DOUBLE_BUYIN = 2, MD_TRT_TICKET = 3, MD_TRT_DOUBLE_TICKET = 4,
        MD_TRT_REBUYIN = 5, MD_TRT_BUYIN_CANCEL = 6;

    /// <summary>
    /// Distinct bits, not minutes: the ten-minute notice is 4, and 1 | 4 = 5 holds the one-minute
    /// and the ten-minute notice together.
    /// </summary>
    public const int MD_TNOTICE_NONE = 0, MD_TNOTICE_1_MIN = 1, MD_TNOTICE_5_MIN = 2, MD_TNOTICE_10_MIN = 4,
        MD_TNOTICE_LOBBY = 8;

    /// <summary>
    /// The digits in the names are not the values: MD_EVENTNOTICE_30_MIN is 2.
    /// </summary>
    public const int MD_EVENTNOTICE_NONE = 0, MD_EVENTNOTICE_07_MIN = 1, MD_EVENTNOTICE_30_MIN = 2;

    /// <summary>
    /// Numbering starts at 1, so default(ME_TourType) is 0 and has no name. The order is no
    /// ranking: TT_BIG is 1 and TT_MIDDLE is 8.
    /// </summary>
    public enum ME_TourType : byte
    {
        TT_BIG = 1,
        TT_LOAT_TO_BIG = 2,
        TT_TICKET = 3,
        TT_GUARANTED = 4,
        TT_FREEROLL = 5,
        TT_ETC = 6,
        TT_REGION = 7,
        TT_MIDDLE = 8,
        TT_LOAD_TO_MIDDLE = 9,
    }

    /// <summary>
    /// The values have gaps, so test for equality: state &gt;= eES_EventEnd would also take in
    /// eES_PurchaseStop (9) and eES_ViewEnd (127). A field that nobody set reads as
    /// eES_PurchaseWait.
    /// </summary>
    public enum eSportEvent_State : byte
    {
        eES_PurchaseWait = 0,
        eES_Purchased = 1,
        eES_PurchaseEnd = 2,
        eES_EventEnd = 3,
        eES_PurchaseStop = 9,
        eES_ViewEnd = 127,
    }
}
