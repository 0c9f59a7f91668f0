/*
 * Holds the sizes, hi-lo declarations and state bits of the stud tables.
 */
namespace Skivo.Protocol.Stud;

public static class VLDefineSC
{
    public const int SC_MAX_POT = 5, SC_MAX_PCARD = 7, SC_RESULT_CARD = 5;
}

/// <summary>What a player declares in hi-lo.</summary>
public static class VLDefineSCButton
{
    public const int SC_HLS_BTN_NONE = 0, SC_HLS_BTN_HI = 1, SC_HLS_BTN_LOW = 2, SC_HLS_BTN_SWING = 4;
}

public static class VLDefineSCTableState
{
    /// <summary>
    /// The bits don't follow the order of play: BET_5GU is 32, END is 128 and BET_6GU is 512. Test
    /// states with masks, not with &lt; or &gt;.
    /// </summary>
    public const uint SC_STATE_NONE = 0, SC_STATE_START_TIME = 1, SC_STATE_ANTE = 2, SC_STATE_CHOICE_3GU = 4,
        SC_STATE_BET_3GU = 8, SC_STATE_BET_4GU = 16, SC_STATE_BET_5GU = 32, SC_STATE_SHOW = 64, SC_STATE_END = 128,
        SC_STATE_END_DELAY = 256, SC_STATE_BET_6GU = 512, SC_STATE_TRANSFER = 1024, SC_STATE_BET_7GU = 2048,
        SC_STATE_CHOICE_7GU = 4096;

    /// <summary>
    /// PLAYING leaves out START_TIME, unlike OFCG_STATE_PLAYING of the open-face tables.
    /// </summary>
    public const uint
        SCG_STATE_SELECT = SC_STATE_BET_3GU | SC_STATE_BET_4GU | SC_STATE_BET_5GU | SC_STATE_BET_6GU | SC_STATE_BET_7GU,
        SCG_STATE_PLAYING = SCG_STATE_SELECT | SC_STATE_ANTE | SC_STATE_CHOICE_3GU | SC_STATE_SHOW | SC_STATE_CHOICE_7GU;
}
