using Skivo.Protocol.Lobby;

namespace Skivo.House.Sports;

/// <summary>How a purchase ends. Clients know what the first and the last mean; the other numbers are the house's own.</summary>
public enum BetResult
{
    Accepted = LMSC_SportsPurchaseRes.Accepted,
    NoSuchMatch = -2,
    NotOpen = -3,
    NoSuchSide = -4,
    NoSuchStake = -5,
    TooFewChips = -6,
    TooManyBets = -7,
    TooMuchStaked = -8,
    OddsChanged = LMSC_SportsPurchaseRes.OddsChanged,
}
