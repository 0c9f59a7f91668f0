/*
 * Fills one row from a ticket record and keeps that record for the row's key. A click searches the
 * lobby for a tournament by the money value of the kept ticket, so SetInfo has to run first; until
 * then the record is a blank one. A number above 0 is noted in the game manager and asked for at
 * the server, and otherwise a toast tells the player that there is none.
 */
using System.Globalization;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Tournaments;

/// <summary>A row of the ticket list.</summary>
public sealed class itemTicket : AppComponent
{
    private const int LargestPile = 4;
    private const double FewDays = 2;

    [Node] private readonly Picture _pile;
    [Node] private readonly Label _lblNo, _lblKind, _lblExpiration, _lblCount, _lblBuyin;

    private MS_TicketInfo3 _TicketInfo = new();

    public void SetInfo(MS_TicketInfo3 ticket)
    {
        _TicketInfo = ticket;
        Object.StandFor(ticket.nTicketNo);
        // The picture's number stays within 1 to 4: 7 tickets show pile_tickets4, while the count
        // label still reads 7.
        _pile.Name = $"pile_tickets{Math.Clamp(ticket.nTicketCnt, 1, LargestPile)}";
        _lblKind.Text = App.GameManager.ToStringTournament(ticket.wszTicketName ?? "");
        _lblNo.Text = App.StringPack.Format("UI_TICKET_NO", ticket.nTicketNo);
        _lblBuyin.Text = App.GameManager.ToLabelMoney(ticket.n64RegisterMoney);
        _lblCount.Text = string.Create(CultureInfo.InvariantCulture, $"× {ticket.nTicketCnt}");

        // tRemainTime is a point in Unix seconds, not a span, and 0 stands for no expiry, shown as
        // "-". A time already past counts as 0 days; 36 hours ahead give 1.5.
        double? days = ticket.tRemainTime == 0 ? null
            : Math.Round(Math.Max(0, (DateTimeOffset.FromUnixTimeSeconds(ticket.tRemainTime) - Stage.Clock.GetUtcNow()).TotalDays), 1);
        _lblExpiration.Text = days is { } left ? App.StringPack.Format(left == 1 ? "UI_TICKET_ONE_DAY" : "STRING_TICKET_LATE_DAY", left) : "-";
        // Null is not less than FewDays, so a ticket without expiry stays "mist". The rounded
        // value decides: 1.9 is marked, 1.96 becomes 2 and is not.
        _lblExpiration.Color = Stage.Resources.Styles.Color(days < FewDays ? "ember-text" : "mist");
    }

    /// <summary>Asks for the details of the next tournament that the ticket pays for; they open over the list.</summary>
    public void OnClickJoinTourna()
    {
        if (App.LobbyManager.SearchTicketTournamet(_TicketInfo.n64RegisterMoney) is > 0 and var number)
        {
            App.GameManager.nTournaInfoReq = number;
            App.SendPacketManager.Send_LMCS_TLViewChangeReq(number, 1);
        }
        else
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_TOURNA_NOT_TICKET_REGISTER"));
        }
    }
}
