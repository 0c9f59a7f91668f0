namespace Skivo.House.Rules;

/// <summary>Betting structures with their numbers on the wire.</summary>
public enum Limit : byte
{
    Fixed = 1,
    None = 2,
    Pot = 3,
}
