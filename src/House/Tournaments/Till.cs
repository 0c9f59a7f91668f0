using Skivo.House.Accounts;
using Skivo.Protocol.Prizes;
using static Skivo.Protocol.Lobby.LMSC_TLRegistrationRes;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tournaments;

/// <summary>The money of a tournament: it takes entries, rebuys and add-ons, and pays the prizes.</summary>
internal sealed class Till(TournamentPlan plan, Field field, Venue venue)
{
    private static readonly TimeSpan TicketLasts = TimeSpan.FromDays(14);

    /// <summary>His tickets that pay this entry, the one that runs out first at the head.</summary>
    public IEnumerable<Ticket> TicketsOf(Account player) => player.Tickets
        .Where(ticket => (plan.PaidBy & MD_BT_TICKET) != 0 && ticket.BuyIn == plan.BuyIn && ticket.Until > venue.Now).OrderBy(ticket => ticket.Until);

    /// <param name="type">One of the four MD_TRT_ ways to pay.</param>
    public Code Enter(Account player, int type)
    {
        var (isDouble, byTicket) = (type is MD_TRT_DOUBLE_BUYIN or MD_TRT_DOUBLE_TICKET, type is MD_TRT_TICKET or MD_TRT_DOUBLE_TICKET);
        if (type is < MD_TRT_BUYIN or > MD_TRT_DOUBLE_TICKET || (isDouble && !plan.HasDoubleBuyIn))
        {
            return Code.ER_DB_ERROR;
        }

        var purse = new EntryPurse(player);
        if (byTicket ? TicketsOf(player).FirstOrDefault() is not { } ticket || !purse.Take(ticket) : plan.PaidBy == MD_BT_TICKET)
        {
            return Code.ER_NO_TICKET;
        }

        if (!purse.Take((byTicket ? 0L : plan.BuyIn + (long)plan.Fee) + (isDouble ? plan.BuyIn : 0)))
        {
            purse.Refund();
            return Code.ER_NO_MONEY;
        }

        field.Add(new Entrant(purse, isDouble));
        return Code.ER_NO;
    }

    /// <summary>Registers an invented player who isn't registered yet.</summary>
    public void Invite()
    {
        Account[] free = [.. venue.Accounts.Invented.Where(player => field.Of(player) is null)];
        field.Add(new Entrant(new EntryPurse(free[venue.Random.Next(free.Length)]), plan.HasDoubleBuyIn && BotBuys()));
    }

    public void Cancel(Entrant entrant)
    {
        field.Remove(entrant);
        entrant.Purse.Refund();
    }

    public bool BotBuys() => venue.Random.NextDouble() < plan.BotsBuy;

    /// <summary>So many starting stacks, each for a buy-in. Returns the chips, or 0 when he can't pay.</summary>
    public long Sell(Entrant entrant, int stacks)
    {
        var chips = entrant.Purse.Take(stacks * (long)plan.BuyIn) ? stacks * (long)plan.StartChips : 0;
        entrant.Chips += chips;
        return chips;
    }

    public long WorthOf(VLF_PrizeTable? prize) => prize is { bPrizeType: MD_PT_TICKET } ? plan.PrizeTicket : prize?.lPrize ?? 0;

    /// <summary>Closes the accounts of those who have just finished.</summary>
    public void PayOut(List<Entrant> finished)
    {
        foreach (var (player, prize) in field.Award().Where(entrant => !entrant.Player.IsInvented).Select(entrant => (entrant.Player, entrant.Prize!.Value)))
        {
            if (prize.bPrizeType == MD_PT_TICKET)
            {
                player.Tickets.Add(new Ticket(venue.Accounts.NextNumber(), plan.PrizeTicket, venue.Now + TicketLasts));
            }

            player.Change(chips: prize.lPrize);
        }

        foreach (var entrant in finished)
        {
            entrant.Purse.Spend();
            venue.Records.Add(entrant, WorthOf(entrant.Prize));
        }
    }
}
