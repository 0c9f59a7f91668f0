/*
 * Keeps the number on the lobby's ticket key current by reading the lobby manager's TicketCount
 * whenever a ticket list packet arrives.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Keys;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Tournaments;

/// <summary>The lobby's key to the player's tickets, which counts them.</summary>
public sealed class TicketKey : PopupKey, ILobbyPart
{
    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is LMSC_UserTicketListRes3)
        {
            // Hidden objects are searched as well, so a counter that is not showing still gets its
            // number.
            Object.GetBelow<Counter>(includeHidden: true)!.Count = App.LobbyManager.TicketCount;
        }
    }
}
