namespace Skivo.House.Rules;

/// <summary>What a player plays for at a hi-lo table, with the numbers of the wire.</summary>
[Flags]
public enum Declaration : byte
{
    None = 0,
    High = 1,
    Low = 2,

    /// <summary>Both: only a player who wins the high and the low hand gets anything.</summary>
    Swing = 4,
}
