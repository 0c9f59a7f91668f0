/*
 * Holds a player's statistics by game, asked for by user number. The answer comes either with
 * MS_UserProfile or with MS_UserProfile5, which derives from it and adds more games and the folds
 * by street. Code that shows the common figures can therefore take both records.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5005, 0x6009, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_UserProfileReq : ZN_PK_HEADER
{
    public int nUserNo;
}

[Layout]
public abstract partial class OldProfileBody : ZN_PK_HEADER
{
    public MS_UserProfile user_profile;
    /// <summary>
    /// Ties the answer to the request, since the record itself holds only a nickname.
    /// </summary>
    public int nUserNo;
}

[Message(0x5005, 0x600a, Family.Velora)]
public sealed partial class LMSC_UserProfileRes : OldProfileBody;

[Message(0x5005, 0x600a, Family.Quarmel)]
public sealed partial class LMSC_USER_PROFILE_RES : OldProfileBody;

[Message(0x5005, 0x611d, Family.Velora)]
public sealed partial class LMSC_UserProfileRes5 : ZN_PK_HEADER
{
    /// <summary>
    /// Not derived from OldProfileBody, so a handler for that class doesn't get this answer.
    /// </summary>
    public MS_UserProfile5 user_profile;
    public int nUserNo;
}

/// <summary>Hands won and played, the rate in percent and the biggest pot, by game.</summary>
[Layout]
public partial class MS_UserProfile
{
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    [Utf8(3)] public string szCountry;
    public byte bUserLevel;
    public ushort wTicketCount;
    /// <summary>
    /// Example: 30 won of 120 played is a rate of 25.
    /// </summary>
    public int nWinHoldem, nPlayHoldem;
    public byte bWinningRateHoldem;
    public long n64BigpotHoldem;
    public byte bRakebackRateHoldem;
    public int nWinOmaha, nPlayOmaha;
    public byte bWinningRateOmaha;
    public long n64BigpotOmaha;
    /// <summary>
    /// Has to stay: without it, the fields after it would be read one byte too early.
    /// </summary>
    public byte unused;

    /// <summary>Tournaments in the money, and all.</summary>
    public int nWinTournament, nPlayTournament;
    public byte bWinningRateTournament;
    /// <summary>
    /// As wide as the n64 pots above, in spite of its prefix.
    /// </summary>
    public long nBigpotTournament;
}

[Layout]
public sealed partial class MS_UserProfile5 : MS_UserProfile
{
    public int nWinOFC, nPlayOFC;
    public byte bWinningRateOFC;
    public long n64BigpotOFC;
    public int nFantasyCountOFC, nFoulCountOFC, nPlaySportsEvent;
    /// <summary>
    /// One counter per street. Hands that weren't folded appear in none, so the four needn't add up
    /// to nPlayHoldem.
    /// </summary>
    public int nHoldemPrePlopFolded, nHoldemPlopFolded, nHoldemTurnFolded, nHoldemRiverFolded;
    public int nOmahaPrePlopFolded, nOmahaPlopFolded, nOmahaTurnFolded, nOmahaRiverFolded;
    public int nTourneyPrePlopFolded, nTourneyPlopFolded, nTourneyTurnFolded, nTourneyRiverFolded;
    public int nFirstCountTournament, nPlayBlackjack, nBlackjackCardCount;
    public int nWinSixPlusHoldem, nPlaySixPlusHoldem;
    public byte bWinningRateSixPlusHoldem;
    public long n64BigpotSixPlusHoldem;
    public int nSixPlusHoldemPrePlopFolded, nSixPlusHoldemPlopFolded, nSixPlusHoldemTurnFolded, nSixPlusHoldemRiverFolded;
}
