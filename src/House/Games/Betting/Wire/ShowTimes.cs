namespace Skivo.House.Games.Betting.Wire;

/// <summary>The seconds that clients take to show a message, where the games differ.</summary>
/// <param name="Ante">For each seat that pays one.</param>
/// <param name="Bet">An action with chips.</param>
/// <param name="Check">One without.</param>
/// <param name="AllIn">The announcement before the first cards are opened, while there are more to come.</param>
/// <param name="Reading">What a player needs for each hand of a showdown, beyond the effects of the win.</param>
internal sealed record ShowTimes(double Ante, double Blind, double Bet, double Check, double AllIn, double Reading = 0)
{
    public static ShowTimes Holdem { get; } = new(Ante: 0.6, Blind: 0.6, Bet: 0.9, Check: 0.3, AllIn: 2);

    public static ShowTimes Omaha { get; } = Holdem with { Blind = 0.8 };

    public static ShowTimes Stud { get; } = new(Ante: 0, Blind: 0, Bet: 1.6, Check: 1, AllIn: 0, Reading: 0.7);
}
