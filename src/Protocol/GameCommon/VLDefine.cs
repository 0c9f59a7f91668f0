namespace Skivo.Protocol.GameCommon;

/// <summary>Numbers that all Velora tables share.</summary>
public static class VLDefine
{
    /// <summary>Game kinds. Short-deck tables carry 14.</summary>
    public const int MD_CLIENTTYPE_HO = 1, MD_CLIENTTYPE_BA = 2, MD_CLIENTTYPE_OH = 3, MD_CLIENTTYPE_SC = 4,
        MD_CLIENTTYPE_SC_HL = 5, MD_CLIENTTYPE_OFC = 6, MD_CLIENTTYPE_FL_HO = 7, MD_CLIENTTYPE_AN_HO = 8,
        MD_CLIENTTYPE_AN_OH = 9, MD_CLIENTTYPE_PRO_OFC = 10, MD_CLIENTTYPE_QM_HO = 11, MD_CLIENTTYPE_MBJ = 12,
        MD_CLIENTTYPE_SIX_PLUS_HO = 13, MD_CLIENTTYPE_SHORTDECK = 14;

    /// <summary>Seats of a table, and so the length of every array with one element a seat.</summary>
    public const int MD_HO_MAX_SEAT = 9, MD_OH_MAX_SEAT = 6, MD_SC_MAX_SEAT = 5, MD_OFC_MAX_SEAT = 3;

    public const int MD_BOT_SITEKEY = 43, MD_GS_VERCHECK_PRIZEINFO = 1, MD_GS_VERCHECK_AVATA = 2,
        MD_DCLS_VERSION = 1, MD_MINOR_ACCOUNT = 500000;

    public const float MD_MULTIPLY_CHIPS = 0.001f;

    /// <summary>Betting structures.</summary>
    public const int MD_GAME_TYPE_NONE = 0, MD_GAME_TYPE_FIXED_LIMIT = 1, MD_GAME_TYPE_NO_LIMIT = 2,
        MD_GAME_TYPE_POT_LIMIT = 3;

    /// <summary>Bits of a table option.</summary>
    public const int MD_GAME_TYPE2_NONE = 0, MD_GAME_TYPE2_HIGHSPEED = 1, MD_GAME_TYPE2_RATHOLRING = 2,
        MD_GAME_TYPE2_RAISE_FOLD = 4, MD_GAME_TYPE2_SECREITROOM = 8, MD_GAME_TYPE2_RUN_IT_TWICE = 16,
        MD_GAME_TYPE2_FREE_ROOM = 32, MD_GAME_TYPE2_CLUB_ROOM = 64;

    /// <summary>Bits of a table option of game kind 2.</summary>
    public const int BA_GAME_TYPE2_NONE = 0, BA_GAME_TYPE2_HIGHSPEED = 1, BA_GAME_TYPE2_RATHOLRING = 2,
        BA_GAME_TYPE2_RAISE_FOLD = 4, BA_GAME_TYPE2_SECREITROOM = 8, BA_GAME_TYPE2_HALFSEED = 16,
        BA_GAME_TYPE2_DOUBLESEED = 32, BA_GAME_TYPE2_PREMORNINGF = 64, BA_GAME_TYPE2_AFTERMORNINGF = 128;

    /// <summary>Hand ranks: the higher the bit, the higher the hand.</summary>
    public const uint MD_PKHAND_ROYALFLUSH = 2048, MD_PKHAND_STRAIGHTFLUSH = 1024, MD_PKHAND_FOURCARD = 512,
        MD_PKHAND_FULLHOUSE = 256, MD_PKHAND_FLUSH = 128, MD_PKHAND_STRAIGHT = 64, MD_PKHAND_THREECARD = 32,
        MD_PKHAND_TWOPAIR = 16, MD_PKHAND_ONEPAIR = 8, MD_PKHAND_TOP = 0, MD_PKHAND_NONE = 65535;

    /// <summary>Six-plus hand ranks: a flush beats a full house, three of a kind a straight.</summary>
    public const uint MD_PKHAND_SIX_PLUS_ROYALFLUSH = 2048, MD_PKHAND_SIX_PLUS_STRAIGHTFLUSH = 1024,
        MD_PKHAND_SIX_PLUS_FOURCARD = 512, MD_PKHAND_SIX_PLUS_FLUSH = 256, MD_PKHAND_SIX_PLUS_FULLHOUSE = 128,
        MD_PKHAND_SIX_PLUS_THREECARD = 64, MD_PKHAND_SIX_PLUS_STRAIGHT = 32, MD_PKHAND_SIX_PLUS_TWOPAIR = 16,
        MD_PKHAND_SIX_PLUS_ONEPAIR = 8, MD_PKHAND_SIX_PLUS_NONE = 0;

    /// <summary>Seat state bits.</summary>
    public const uint MD_ST_NONE = 0, MD_ST_VIEWER = 1, MD_ST_SITDOWN = 2, MD_ST_SITOUT = 4, MD_ST_SITPLAY = 8,
        MD_ST_PLAY_RESERVE = 16, MD_ST_WAITFORBB = 32, MD_ST_SITOUTNEXTBLIND = 256, MD_ST_SITOUTNEXTHAND = 512,
        MD_ST_STANDUPNEXTHAND = 1024, MD_ST_BUYIN_RESERVE = 4096, MD_ST_WAITLIST_RESERVE = 8192,
        MD_ST_FOLDED_SEAT = 16384, MD_ST_SELECT_TIMEOVER = 32768;

    public const uint MD_STG_PLAYER = MD_ST_SITPLAY, MD_STG_SEAT = MD_ST_SITDOWN | MD_ST_SITOUT | MD_ST_SITPLAY,
        MD_STG_ALLUSER = MD_STG_SEAT | MD_ST_VIEWER;

    /// <summary>Actions, offered and taken.</summary>
    public const uint MD_BTN_NONE = 0, MD_BTN_SMALL = 0x1, MD_BTN_BIG = 0x2, MD_BTN_POST = 0x4, MD_BTN_DEAD = 0x8,
        MD_BTN_CHECK = 0x10, MD_BTN_BET = 0x20, MD_BTN_CALL = 0x40, MD_BTN_RAISE = 0x80, MD_BTN_ALLIN_CALL = 0x100,
        MD_BTN_ALLIN_RAISE = 0x200, MD_BTN_FOLD = 0x400, MD_BTN_BETPOT = 0x1000, MD_BTN_TWOTHIRDS_BETPOT = 0x2000,
        MD_BTN_HALF_BETPOT = 0x4000, MD_BTN_6MULTIPLE = 0x8000, MD_BTN_4MULTIPLE = 0x10000,
        MD_BTN_2MULTIPLE = 0x20000, MD_BTN_SHOWCARDS = 0x40000, MD_BTN_YOULOSTMUCK = 0x80000,
        MD_BTN_YOUWONDONTSHOW = 0x100000, MD_BTN_WAITFORBB = 0x200000, MD_BTN_SITOUT = 0x400000,
        MD_BTN_ANTE = 0x800000, MD_BTN_BBING = 0x1000000, MD_BTN_HALF = 0x2000000, MD_BTN_RUN_IT_TWICE = 0x4000000;

    /// <summary>Actions chosen ahead of the turn.</summary>
    public const uint MD_SPEEDBTN_FOLD = 1, MD_SPEEDBTN_CHECK = 2, MD_SPEEDBTN_BET = 4, MD_SPEEDBTN_CHECKFOLD = 8,
        MD_SPEEDBTN_CHECKCALL = 16, MD_SPEEDBTN_ALLIN = 32, MD_SPEEDBTN_CALL = 64, MD_SPEEDBTN_RAISE = 128,
        MD_SPEEDBTN_CALLFOLD = 256, MD_SPEEDBTN_CALLANY = 512;

    public const int MD_PLATFORM_PC = 1, MD_PLATFORM_ANDROID = 2, MD_PLATFORM_IOS = 3;

    public const byte MD_LANGUAGE_KR = 0, MD_LANGUAGE_EN = 1, MD_LANGUAGE_CH = 2, MD_LANGUAGE_CHS = 3,
        MD_LANGUAGE_RU = 4, MD_LANGUAGE_JP = 5;

    public const int MD_APST_NONE = 0, MD_APST_SITDOWN = 1, MD_APST_BUYIN = 2, MD_APST_NOCHECK_SAME_IP = 4,
        MD_APST_WAITLIST = 8;
}

/// <summary>Numbers that all tournament tables share.</summary>
public static class VLDefine_T
{
    /// <summary>Game kinds of tournament tables: 100 above those of ring tables.</summary>
    public const int MD_CLIENTTYPE_THO = 101, MD_CLIENTTYPE_TOH = 103;

    /// <summary>Rebuy and add-on bits.</summary>
    public const int MD_RAB_NONE = 0, MD_RAB_REBUY = 1, MD_RAB_DREBUY = 2, MD_RAB_ADDON = 4, MD_RAB_CANCEL = 8;
}
