namespace Skivo.House.Accounts;

/// <summary>What a gift, a bonus day or a turn of the wheel gives.</summary>
public enum GiftKind
{
    Chips = 1,
    Ticket = 2,
    Diamonds = 3,
}
