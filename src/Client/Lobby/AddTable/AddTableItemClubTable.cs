/*
 * Shows one club table as a row with its stakes, game, lock and taken seats, and on a click hands
 * the stored table to the AddTablePop, which enters it.
 */
using Skivo.Client.Lobby.Rooms;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>A table of a club in the panel: a click enters it.</summary>
public sealed class AddTableItemClubTable : AppComponent
{
    [Node] private readonly Label _lblStakes, lblGameType, _lblPlayers;
    [Node] private readonly SceneObject _goSprLock;
    [Node] private readonly Dots _seats;

    private MS_ClubTableInfo _info = new();

    public void SetItemClubGame(MS_ClubTableInfo info)
    {
        _info = info;
        Object.StandFor(info.n64ClubTableNo);
        _lblStakes.Text = TableText.StakesOf(App, info);
        lblGameType.Text = App.GameManager.ToStringGameKind(info.bSINo);
        // The lock follows the same test on the password by which the panel decides whether it
        // stays open after a click.
        _goSprLock.SetActive(info.szTablePW.Length > 0);
        AddTableItem.ShowSeats(_seats, _lblPlayers, info.bPlayingCount, info.bMaxSeat);
    }

    private void OnClickItem() => Object.GetAbove<AddTablePop>()!.OnClick_EnterClubTableReq(_info);
}
