using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;

namespace Skivo.House.Tournaments;

/// <summary>What all tournaments have of the house.</summary>
internal sealed record Venue(AccountBook Accounts, Floor Floor, TimeProvider Clock, Random Random, HouseLog Log, Manners Manners)
{
    /// <summary>One lock for all tournaments and their tables: a list tells of all of them, and a move concerns two tables.</summary>
    public Lock Gate { get; } = new();

    public TournamentRecords Records { get; } = new();

    public DateTimeOffset Now => Clock.GetUtcNow();
}
