using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tournaments;

/// <summary>
/// What a player has paid into a tournament. Until he is out it counts as money in play, which an account gets back when the
/// house closes. The chips at the table are no money, and invented players pay nothing.
/// </summary>
internal sealed class EntryPurse(Account player) : Purse(player)
{
    private long _paid;
    private Ticket? _ticket;

    public override long Money => Player.Balance.Chips;

    public override bool Take(long chips)
    {
        if (Player.IsInvented)
        {
            return true;
        }

        var isPaid = Player.Change(chips: -chips, inPlay: chips);
        _paid += isPaid ? chips : 0;
        return isPaid;
    }

    public bool Take(Ticket ticket)
    {
        _ticket = Player.Tickets.Remove(ticket) ? ticket : null;
        return _ticket is not null && Player.TicketsInPlay.Add(ticket);
    }

    public override void Play(long gain)
    {
    }

    public override void GiveBack(long chips)
    {
        _paid -= chips;
        Player.Change(chips: chips, inPlay: -chips);
    }

    /// <summary>The very ticket, and all chips.</summary>
    public void Refund()
    {
        if (_ticket is not null)
        {
            Player.Tickets.Add(_ticket);
        }

        DropTicket();
        GiveBack(_paid);
    }

    /// <summary>He is out: what he has paid is gone.</summary>
    public void Spend()
    {
        DropTicket();
        Player.Change(inPlay: -_paid);
        _paid = 0;
    }

    public override ZN_PK_HEADER Statement() => new MPSC_ChangeAccount { account_info = WireRecords.Fill(new MS_AccountInfo(), Player) };

    private void DropTicket()
    {
        if (_ticket is not null)
        {
            Player.TicketsInPlay.Remove(_ticket);
            _ticket = null;
        }
    }
}
