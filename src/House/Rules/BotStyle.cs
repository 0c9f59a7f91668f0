namespace Skivo.House.Rules;

/// <summary>How a bot plays; every value runs from 0 to 1.</summary>
/// <param name="Looseness">How weak a hand it still plays.</param>
/// <param name="Aggression">How often it bets and raises where it could call.</param>
/// <param name="Bluffs">How often it bets with nothing.</param>
/// <param name="Patience">How long it thinks.</param>
public sealed record BotStyle(double Looseness, double Aggression, double Bluffs, double Patience)
{
    public static readonly BotStyle Tight = new(0.2, 0.4, 0.03, 0.6);
    public static readonly BotStyle Loose = new(0.8, 0.25, 0.06, 0.4);
    public static readonly BotStyle Aggressive = new(0.55, 0.8, 0.15, 0.3);
    public static readonly BotStyle Solid = new(0.4, 0.55, 0.08, 0.7);

    public static readonly IReadOnlyList<BotStyle> All = [Tight, Loose, Aggressive, Solid];
}
