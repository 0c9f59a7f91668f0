/*
 * Holds the numbers shared by Quarmel tables: game kinds, the length of a share key and the flags
 * for what can be shared. They are compile-time constants, so code in another assembly keeps the
 * old value until it is rebuilt.
 */
namespace Skivo.Protocol.GameCommon;

/// <summary>Numbers that all Quarmel tables share.</summary>
public static class QMDefine
{
    /// <summary>Game kinds.</summary>
    public const int MD_CLIENTTYPE_HO = 1, MD_CLIENTTYPE_QHO = 2, MD_CLIENTTYPE_SICBO = 11, MD_CLIENTTYPE_BJ = 12,
        MD_CLIENTTYPE_BC = 51, MD_CLIENTTYPE_HERO_SLOT = 52, MD_CLIENTTYPE_SL = 60, MD_CLIENTTYPE_CLASSIC_SLOT = 62,
        MD_CLIENTTYPE_SOCIAL_SLOT = 63, MD_CLIENTTYPE_TIMBRAX_SLOT = 64, MD_CLIENTTYPE_SL65 = 65,
        MD_CLIENTTYPE_SL66 = 66, MD_CLIENTTYPE_SL67 = 67, MD_CLIENTTYPE_SL68 = 68, MD_CLIENTTYPE_SL69 = 69,
        MD_CLIENTTYPE_SLOT70 = 70, MD_CLIENTTYPE_SLOT71 = 71, MD_CLIENTTYPE_SLOT72 = 72;

    public const int MD_SHAREKEY_LENGTH = 32, MD_MULTIPLY_CHIPS = 10;

    /// <summary>What a player can share with friends.</summary>
    [Flags]
    public enum ME_ShareT : ushort
    {
        None = 0,
        LEVEL_UP = 1,
        JACPOT = 2,
        BIGWIN = 4,
        GLEVEL_UP = 8,
        VIP_UP = 16,
        /// <summary>
        /// The numbered kinds start at 256 and end at the top bit of the ushort, so a new flag fits
        /// only at 32, 64 or 128.
        /// </summary>
        JACKPOT_1 = 256,
        JACKPOT_2 = 512,
        JACKPOT_3 = 1024,
        JACKPOT_4 = 2048,
        BIGWIN_1 = 4096,
        BIGWIN_2 = 8192,
        BIGWIN_3 = 16384,
        BIGWIN_4 = 32768,
    }
}
