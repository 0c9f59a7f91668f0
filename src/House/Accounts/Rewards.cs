namespace Skivo.House.Accounts;

/// <summary>
/// What a player has bought, collected and won, and what waits in his bag, as the file of accounts keeps it: no offer, bonus or gift comes
/// twice. The files of older houses have no gifts, messages, refills, invitations and best hands.
/// </summary>
internal sealed record Rewards(
    Dictionary<string, string> Purchases, DateTimeOffset? NewLevelAt, AttendanceCard.Stamps Attendance, WheelTurns.Tally Wheel, Ticket[] Tickets,
    Gift[]? Gifts = null, Message[]? Messages = null, RefillTally? Refills = null, InvitationCard.Tally? Invitations = null, Dictionary<int, string>? BestHands = null)
{
    // No tournament outlives the house, so the tickets that were paid into one go back.
    public static Rewards Of(Account account) => new(
        new(account.Purchases), account.NewLevelAt, account.Attendance.Kept, account.Wheel.Kept, [.. account.Tickets.Union(account.TicketsInPlay)],
        [.. account.Gifts], [.. account.Messages], account.Refills, account.Invitations.Kept, new(account.BestHands));

    public void GiveTo(Account account, AccountBook book)
    {
        foreach (var (order, product) in Purchases)
        {
            account.Purchases[order] = product;
        }

        foreach (var (kind, hand) in BestHands ?? [])
        {
            account.BestHands[kind] = hand;
        }

        (account.NewLevelAt, account.Attendance.Kept, account.Wheel.Kept) = (NewLevelAt, Attendance, Wheel);
        (account.Refills, account.Invitations.Kept) = (Refills ?? account.Refills, Invitations ?? account.Invitations.Kept);

        // These stand in place of the things that every opened account is given.
        account.Tickets.Replace(Tickets.Select(ticket => ticket with { Number = book.NextNumber() }));
        account.Gifts.Replace(Gifts?.Select(gift => gift with { Number = book.NextNumber() }) ?? account.Gifts);
        account.Messages.Replace(Messages?.Select(message => message with { Number = book.NextNumber() }) ?? account.Messages);
    }
}
