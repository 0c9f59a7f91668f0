namespace Skivo.House.Accounts;

/// <summary>Something that waits in a player's bag until it is taken out.</summary>
/// <param name="Amount">Chips as screens show them, the buy-in of a ticket likewise, or diamonds.</param>
public sealed record Gift(int Number, string Name, GiftKind Kind, int Amount, DateTimeOffset Until);
