namespace Skivo.House.Accounts;

/// <summary>What a player has bought, collected and won, as the file of accounts keeps it: no offer or bonus comes twice.</summary>
internal sealed record Rewards(
    Dictionary<string, string> Purchases, DateTimeOffset? NewLevelAt, AttendanceCard.Stamps Attendance, WheelTurns.Tally Wheel, Ticket[] Tickets)
{
    // No tournament outlives the house, so the tickets that were paid into one go back.
    public static Rewards Of(Account account) => new(
        new(account.Purchases), account.NewLevelAt, account.Attendance.Kept, account.Wheel.Kept, [.. account.Tickets.Union(account.TicketsInPlay)]);

    public void GiveTo(Account account, AccountBook book)
    {
        foreach (var (order, product) in Purchases)
        {
            account.Purchases[order] = product;
        }

        (account.NewLevelAt, account.Attendance.Kept, account.Wheel.Kept) = (NewLevelAt, Attendance, Wheel);

        // These stand in place of the ticket that every opened account is given.
        foreach (var welcome in account.Tickets)
        {
            account.Tickets.Remove(welcome);
        }

        Array.ForEach(Tickets, ticket => account.Tickets.Add(ticket with { Number = book.NextNumber() }));
    }
}
