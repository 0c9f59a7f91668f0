namespace Skivo.House.Accounts;

/// <summary>Pays the buy-in of one tournament.</summary>
public sealed record Ticket(int Number, long BuyIn, DateTimeOffset Until);
