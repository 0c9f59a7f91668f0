using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Tournaments;

/// <summary>The lobby's tab of the tournaments that can be entered, and of those that the player is in.</summary>
public sealed class TournamentTab : LobbyTab, ILobbyPart
{
    [Node] private readonly TournamentRows _list;

    // While the lobby waits for its lists, it shows no part of them.
    private bool _wasChosen;

    /// <summary>The large key.</summary>
    public void OnClickTicket() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.TicketListPopup);

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (!_wasChosen || !Object.IsActive)
        {
            return;
        }

        switch (message)
        {
            // A list that was still missing when the tab was chosen flies in; later ones replace what is shown.
            case LMSC_T_ListRes4 list when list.bSendAll.HasFlag(Piece.Last): SetTournamentList(isAnimation: _list.IsEmpty); break;
            case LMSC_TLChangeState or LMSC_TLRegistrationRes or LMSC_UserTicketListRes3: Redraw(); break;
            case LMSC_TListChangePlayer change: _list.Refresh(change.nTournamentNo); break;
        }
    }

    protected internal override void OnChosen(byte kind)
    {
        (_wasChosen, _list.Selected) = (true, 0);
        SetTournamentList(isAnimation: true);
    }

    protected internal override void Redraw() => SetTournamentList(isAnimation: false);

    private void SetTournamentList(bool isAnimation)
    {
        _list.ShowItems(App.DataHelper.Find<TournamentList>()?.GetTournaListSort() ?? [], isAnimation);
        var tickets = App.LobbyManager.TicketCount;
        MainKey.ShowLine(tickets == 0 ? "" : App.StringPack.Format(tickets == 1 ? "UI_ONE_TICKET" : "UI_TICKET_COUNT", tickets));
    }
}
