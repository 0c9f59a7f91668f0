using Skivo.House.Rules;

namespace Skivo.House.Games.Betting;

/// <summary>What a game with blinds and turns notes about the player of a seat.</summary>
/// <param name="bot">Null for real players.</param>
internal sealed class Bettor(Bot? bot)
{
    public Bot? Bot => bot;

    /// <summary>Has paid no blind since he came.</summary>
    public bool IsNew { get; set; } = true;

    public bool WaitsForBigBlind { get; set; }

    /// <summary>The seconds that are left of it.</summary>
    public int TimeBank { get; set; } = 30;
}
