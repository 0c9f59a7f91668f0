/*
 * Fixes the card, pot and board sizes, protocol versions and table-state bits of the Hold'em and
 * Omaha messages. The sizes feed Length attributes and Room overrides, so changing one changes
 * every message built on it.
 */
namespace Skivo.Protocol.HoldemOmaha;

public static class VLDefineHO
{
    public const int HO_MAX_POT = 9, HO_MAX_PCARD = 2, HO_MAX_BCARD = 5, HO_MAX_BCARD_INDEX = 2, HO_RESULT_CARD = 5;
}

public static class VLDefineHO_R
{
    public const int MD_RHO_HI_VERSION = 1, MD_RHO_LO_VERSION = 5;
}

public static class VLDefineHO_T
{
    public const int MD_THO_HI_VERSION = 1, MD_THO_LO_VERSION = 3;
}

public static class VLDefineOH
{
    public const int OH_MAX_POT = 6, OH_MAX_PCARD = 4, OH_MAX_BCARD = 5, OH_RESULT_CARD = 5, OH_MAX_BCARD_INDEX = 2;
}

public static class VLDefineOH_R
{
    public const int MD_RHO_HI_VERSION = 1, MD_RHO_LO_VERSION = 6;
}

public static class VLDefineOH_T
{
    public const int MD_TOH_HI_VERSION = 1, MD_TOH_LO_VERSION = 3;
}

/// <summary>Versions of Quarmel's Hold'em and quick Hold'em.</summary>
public static class QMPacketHO_R
{
    /// <summary>
    /// MD_RHO_LO_VERSION is 90 here, 5 in VLDefineHO_R and 6 in VLDefineOH_R, so the class name has
    /// to pick the version.
    /// </summary>
    public const int MD_RHO_HI_VERSION = 1, MD_RHO_LO_VERSION = 90, MD_RQHO_HI_VERSION = 1, MD_RQHO_LO_VERSION = 11;
}

/// <summary>Table states of Hold'em and Omaha.</summary>
public static class VLDefineTableState
{
    public const uint HO_STATE_NONE = 0, HO_STATE_START_TIME = 1, HO_STATE_BLIND = 2, HO_STATE_BET_FIRST = 4,
        HO_STATE_BET_SECOND = 8, HO_STATE_BET_THIRD = 16, HO_STATE_BET_LAST = 32, HO_STATE_SHOW = 64,
        HO_STATE_END = 128, HO_STATE_END_DELAY = 256, HO_STATE_ANTE = 512, HO_STATE_TRANSFER = 1024;

    /// <summary>
    /// Masks for testing a state with &amp;: SELECT is 4 + 8 + 16 + 32 = 60, and PLAYING adds 2, 64
    /// and 512 to reach 638. Start time, both end states and transfer stay outside.
    /// </summary>
    public const uint
        HOG_STATE_SELECT = HO_STATE_BET_FIRST | HO_STATE_BET_SECOND | HO_STATE_BET_THIRD | HO_STATE_BET_LAST,
        HOG_STATE_PLAYING = HOG_STATE_SELECT | HO_STATE_BLIND | HO_STATE_SHOW | HO_STATE_ANTE;
}
