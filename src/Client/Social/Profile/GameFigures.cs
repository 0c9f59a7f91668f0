using System.Globalization;
using Skivo.Client.Seats.Menu;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>What a profile says about one kind of game.</summary>
/// <param name="Played">Hands, or whole games.</param>
/// <param name="BiggestWin">The biggest pot or prize.</param>
/// <param name="WinRate">In percent.</param>
/// <param name="Folds">By street; none in games without a flop.</param>
internal sealed record GameFigures(int Played, long BiggestWin, byte WinRate, int[] Folds)
{
    /// <summary>Shows the games played on plates that stand in the order of the kinds.</summary>
    public static void ShowPlayed(StatisticsFact[] plates, MS_UserProfile5 profile)
    {
        foreach (var (kind, plate) in plates.Index())
        {
            plate.Value = Of(profile, (GameKind)kind).Played.ToString("N0", CultureInfo.InvariantCulture);
        }
    }

    public static GameFigures Of(MS_UserProfile5 profile, GameKind kind) => kind switch
    {
        GameKind.SixPlus => new(profile.nPlaySixPlusHoldem, profile.n64BigpotSixPlusHoldem, profile.bWinningRateSixPlusHoldem,
            [profile.nSixPlusHoldemPrePlopFolded, profile.nSixPlusHoldemPlopFolded, profile.nSixPlusHoldemTurnFolded, profile.nSixPlusHoldemRiverFolded]),
        GameKind.Omaha => new(profile.nPlayOmaha, profile.n64BigpotOmaha, profile.bWinningRateOmaha,
            [profile.nOmahaPrePlopFolded, profile.nOmahaPlopFolded, profile.nOmahaTurnFolded, profile.nOmahaRiverFolded]),
        GameKind.Tourna => new(profile.nPlayTournament, profile.nBigpotTournament, profile.bWinningRateTournament,
            [profile.nTourneyPrePlopFolded, profile.nTourneyPlopFolded, profile.nTourneyTurnFolded, profile.nTourneyRiverFolded]),
        GameKind.OFC => new(profile.nPlayOFC, profile.n64BigpotOFC, profile.bWinningRateOFC, []),
        GameKind.BlackJack => new(profile.nPlayBlackjack, 0, 0, []),
        _ => new(profile.nPlayHoldem, profile.n64BigpotHoldem, profile.bWinningRateHoldem,
            [profile.nHoldemPrePlopFolded, profile.nHoldemPlopFolded, profile.nHoldemTurnFolded, profile.nHoldemRiverFolded]),
    };
}
