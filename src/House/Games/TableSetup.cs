using Skivo.House.Accounts;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;

namespace Skivo.House.Games;

/// <summary>What a table is made from, and what it needs of the house.</summary>
internal sealed record TableSetup(Stakes Stakes, ushort Number, int Seats, byte Options, int Club, TimeProvider Clock, Random Random)
{
    /// <summary>Tables between which players are moved share one.</summary>
    public Lock Gate { get; init; } = new();

    /// <summary>Null for a ring game.</summary>
    public ISeating? Seating { get; init; }

    /// <inheritdoc cref="HouseOptions.Thinking"/>
    public double Thinking { get; init; } = 1;

    public required Manners Manners { get; init; }

    public required PlayRecords Records { get; init; }

    public required HouseLog Log { get; init; }

    public required ClubMoney Clubs { get; init; }

    /// <summary>The invented players who come to this table, also to keep a player company who sits alone.</summary>
    public required IReadOnlyList<Account> Regulars { get; init; }

    /// <summary>Calls a player to a table of another game.</summary>
    public required Action<Account, int> Call { get; init; }

    /// <summary>Sends an urgent notice to everybody in the house.</summary>
    public required Action<string> Announce { get; init; }
}
