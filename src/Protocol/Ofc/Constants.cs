/*
 * Holds the sizes, versions and state bits of the open-face tables; the card records take their
 * fixed lengths from here.
 */
namespace Skivo.Protocol.Ofc;

public static class VLDefineOFC
{
    public const int OFC_MAX_HCARD = 5, OFC_MAX_HCARDF = 14, PRO_OFC_MAX_HCARDF_KK = 15, PRO_OFC_MAX_HCARDF = 16,
        OFC_MAX_BCARD = 13, OFC_RESULT_CARD = 13, OFC_MAX_CARD = 17;
}

public static class VLDefineOFC_R
{
    public const int MD_ROFC_HI_VERSION = 2, MD_ROFC_LO_VERSION = 0;
}

public static class VLDefineOFCState
{
    /// <summary>
    /// For rounds 1 to 5 the bit's position is the round: ROUND3 is 8, and Log2(8) = 3. ROUND6 is
    /// bit 11, so RoundOf masks it out and returns 0 for it.
    /// </summary>
    public const uint OFC_STATE_NONE = 0, OFC_STATE_START_TIME = 1, OFC_STATE_ROUND1 = 2, OFC_STATE_ROUND2 = 4,
        OFC_STATE_ROUND3 = 8, OFC_STATE_ROUND4 = 16, OFC_STATE_ROUND5 = 32, OFC_STATE_SHOW = 64, OFC_STATE_END = 128,
        OFC_STATE_END_DELAY = 256, OFC_STATE_TRANSFER = 1024, OFC_STATE_ROUND6 = 2048;

    /// <summary>
    /// PLAYING includes ROUND6, so RoundOf can return 0 while a hand is in play.
    /// </summary>
    public const uint
        OFCG_STATE_ROUNDING = OFC_STATE_ROUND1 | OFC_STATE_ROUND2 | OFC_STATE_ROUND3 | OFC_STATE_ROUND4 | OFC_STATE_ROUND5 | OFC_STATE_ROUND6,
        OFCG_STATE_PLAYING = OFCG_STATE_ROUNDING | OFC_STATE_START_TIME | OFC_STATE_SHOW;

    /// <summary>The round of a state, 1 to 5; 0 for none, and for two at once.</summary>
    public static int RoundOf(uint state) =>
        (state & OFCG_STATE_ROUNDING & ~OFC_STATE_ROUND6) is var round && uint.IsPow2(round) ? (int)uint.Log2(round) : 0;
}
