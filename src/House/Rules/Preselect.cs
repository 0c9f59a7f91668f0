namespace Skivo.House.Rules;

/// <summary>Actions that a seat may tick before its turn, with their bits on the wire.</summary>
[Flags]
public enum Preselect : uint
{
    None = 0,
    Fold = 1,
    Check = 2,
    Bet = 4,
    CheckFold = 8,
    Call = 64,
    Raise = 128,
}
