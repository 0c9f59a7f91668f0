namespace Skivo.House.Accounts;

/// <summary>
/// What a player has bought, collected and won, and what waits in his bag, as the file of accounts keeps it: no offer, bonus or gift comes
/// twice. The files of older houses have no gifts, messages, refills and invitations.
/// </summary>
internal sealed record Rewards(
    Dictionary<string, string> Purchases, DateTimeOffset? NewLevelAt, AttendanceCard.Stamps Attendance, WheelTurns.Tally Wheel, Ticket[] Tickets,
    Gift[]? Gifts = null, Message[]? Messages = null, RefillTally? Refills = null, InvitationCard.Tally? Invitations = null)
{
    // No tournament outlives the house, so the tickets that were paid into one go back.
    public static Rewards Of(Account account) => new(
        new(account.Purchases), account.NewLevelAt, account.Attendance.Kept, account.Wheel.Kept, [.. account.Tickets.Union(account.TicketsInPlay)],
        [.. account.Gifts], [.. account.Messages], account.Refills, account.Invitations.Kept);

    public void GiveTo(Account account, AccountBook book)
    {
        foreach (var (order, product) in Purchases)
        {
            account.Purchases[order] = product;
        }

        (account.NewLevelAt, account.Attendance.Kept, account.Wheel.Kept) = (NewLevelAt, Attendance, Wheel);
        (account.Refills, account.Invitations.Kept) = (Refills ?? account.Refills, Invitations ?? account.Invitations.Kept);
        Replace(account.Tickets, Tickets.Select(ticket => ticket with { Number = book.NextNumber() }));
        Replace(account.Gifts, Gifts?.Select(gift => gift with { Number = book.NextNumber() }));
        Replace(account.Messages, Messages?.Select(message => message with { Number = book.NextNumber() }));
    }

    // What was kept stands in place of the things that every opened account is given.
    private static void Replace<T>(SharedSet<T> things, IEnumerable<T>? kept)
        where T : notnull
    {
        if (kept is null)
        {
            return;
        }

        foreach (var welcome in things)
        {
            things.Remove(welcome);
        }

        foreach (var thing in kept)
        {
            things.Add(thing);
        }
    }
}
