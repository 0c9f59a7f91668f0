using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Rules;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tournaments;

/// <summary>How players have done at tournaments.</summary>
internal sealed class TournamentRecords
{
    private const string Name = "Tournaments";

    /// <summary>Apart from those of ring games, since these pots are no money.</summary>
    public PlayRecords Hands { get; } = new(Name);

    public void Add(Entrant entrant, long prize)
    {
        var (played, paid, won, biggest) = Of(entrant.Player);
        entrant.Player.Records.Write(Name, new Results(played + 1, paid + (prize > 0 ? 1 : 0), won + (entrant.Place == 1 ? 1 : 0), Math.Max(biggest, prize)));
    }

    public MS_UserProfile5 Fill(Account player, MS_UserProfile5 profile)
    {
        var results = Of(player);
        (profile.nPlayTournament, profile.nWinTournament, profile.nFirstCountTournament, profile.nBigpotTournament) = results;
        profile.bWinningRateTournament = (byte)(100 * results.Paid / Math.Max(1, results.Played));
        foreach (var hands in (PlayRecord[])[Hands.Of(player, Game.Holdem), Hands.Of(player, Game.Omaha)])
        {
            profile.nTourneyPrePlopFolded += hands.FoldsFirst;
            profile.nTourneyPlopFolded += hands.FoldsFlop;
            profile.nTourneyTurnFolded += hands.FoldsTurn;
            profile.nTourneyRiverFolded += hands.FoldsRiver;
        }

        return profile;
    }

    /// <summary>Invented players have a past that fits their level.</summary>
    private static Results Of(Account player) => player.Records.Read(Name, () =>
        player is { IsInvented: true, Balance.Level: var level } ? new Results(6 * level, level, level / 5, 900_000L * level) : default);

    private readonly record struct Results(int Played, int Paid, int Won, long BiggestPrize);
}
