namespace Skivo.House.Sports;

/// <summary>How a purchase ends. Clients know what 0 and -11 mean; the other numbers are the house's own.</summary>
public enum BetResult
{
    Accepted = 0,
    NoSuchMatch = -2,
    NotOpen = -3,
    NoSuchSide = -4,
    NoSuchStake = -5,
    TooFewChips = -6,
    TooManyBets = -7,
    TooMuchStaked = -8,
    OddsChanged = -11,
}
