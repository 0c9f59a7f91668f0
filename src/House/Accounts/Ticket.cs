namespace Skivo.House.Accounts;

/// <summary>Pays the entry to one tournament with exactly this buy-in.</summary>
public sealed record Ticket(int Number, long BuyIn, DateTimeOffset Until)
{
    internal static string NameOf(long buyIn) => $"${buyIn / 1000:N0} Ticket";
}
