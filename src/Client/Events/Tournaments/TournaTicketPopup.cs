/*
 * Lists the player's tournament tickets twice over: at the start from what the lobby manager
 * already holds, and again when the server's answer to the request sent then arrives.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Tournaments;

/// <summary>The player's tournament tickets.</summary>
public sealed class TournaTicketPopup : PopupBase, ILobbyListener
{
    [Node] private readonly WellList tournaTicketListView;

    /// <summary>Lists the tickets that have not expired.</summary>
    public void SetScrollList()
    {
        // Now in Unix seconds, the unit in which the tickets' tRemainTime is compared.
        var (held, now) = (App.LobbyManager._listTicket, Stage.Clock.GetUtcNow().ToUnixTimeSeconds());
        // Despite its name, tRemainTime is treated as a moment, not a duration. Zero means no
        // expiry, and a ticket whose moment is exactly now is still listed.
        tournaTicketListView.Show<itemTicket, MS_TicketInfo3>(
            held.FindAll(ticket => ticket.tRemainTime == 0 || ticket.tRemainTime >= now), (row, ticket) => row.SetInfo(ticket));

        // Expired tickets count as held.
        tournaTicketListView.Object.GetBelow<EmptyList>(includeHidden: true)!.Object.SetActive(held.Count == 0);
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is LMSC_UserTicketListRes3)
        {
            SetScrollList();
        }
    }

    protected override void Started()
    {
        SetScrollList();
        App.SendPacketManager.Send_LMCS_UserTicketListReq();
    }
}
