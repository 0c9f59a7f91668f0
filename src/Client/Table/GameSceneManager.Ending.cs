using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Net;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Table;

/// <summary>
/// How tables go. Whatever ends a table's line, the table first shows all that the line has brought; then it goes, and the
/// player is told only what he doesn't know yet and what is still true.
/// </summary>
public sealed partial class GameSceneManager
{
    private const float LeaveDelay = 0.5f;

    // So long after the end of its line a tournament's table stays for a player whom the lobby may be calling to the next one.
    private const double CallTime = 2;

    /// <summary>A connection has ended.</summary>
    public void OnDisconnect(int serverId)
    {
        listEnterRoom.GetValueOrDefault(serverId)?.EndLine();
        if (serverId == NetworkManager.SERVER_TYPE_QMLOBBY)
        {
            _goAddTablePop.RefreshList();
        }
    }

    /// <summary>Leaves a table. With the last one the lobby comes back.</summary>
    public void OnQuitGame(int serverId)
    {
        var hasWaited = _listAutoQuick.Contains(serverId);
        listEnterRoom.GetValueOrDefault(serverId)?.PassOnBoxes();
        if (!Forget(serverId))
        {
            return;
        }

        if (listEnterRoom.Count == 0)
        {
            App.SceneManager.SetScene(eScene.Lobby);
            App.NetworkManager.DisconnectFromGame(serverId);
            App.GameManager.ActiveServerID = NoTable;
            return;
        }

        // Its end is an answer too: another table may have waited behind it.
        App.NetworkManager.DisconnectFromGame(serverId);
        if (hasWaited || ShownTable == null)
        {
            ShowWaitingTable();
        }

        if (ShownTable == null)
        {
            SetActiveGameRoom(listEnterRoom.GetAt(0).Key);
        }

        _goAddTablePop.RefreshList();
    }

    /// <summary>Leaves a table after a moment, so that what has just been sent still goes out.</summary>
    public void QuitGameDelay(int serverId)
    {
        // Its server may hang up at once, and the next table take its connection.
        var table = listEnterRoom.GetValueOrDefault(serverId);
        App.NetworkManager.SetRequestDisconnect(serverId);
        Stage.After(LeaveDelay, () =>
        {
            if (!IsDestroyed && table != null && table == listEnterRoom.GetValueOrDefault(serverId))
            {
                OnQuitGame(serverId);
            }
        });
    }

    /// <summary>A table's connection was lost: whoever has a seat there, which is kept for a while, can go back.</summary>
    public void ReconnectMsg(int serverId)
    {
        var lost = listEnterRoom.GetValueOrDefault(serverId) is { IsSeated: true } ? App.GameManager.FindGameInfo(serverId) : null;
        OnQuitGame(serverId);
        if (lost != null && !App.GameManager.IsAt(lost))
        {
            App.PopupManager.ReconnectPopup(lost);
        }
    }

    /// <summary>
    /// A table has shown all that its line has brought. Who is on his way to the next one, or back to this, stays until that
    /// opens.
    /// </summary>
    internal void OnPlayedOut(BaseGame table)
    {
        var id = table.ServerID;
        if (MayBeCalledOn(table) || (App.GameManager.FindGameInfo(id) is { } joined && App.NetworkManager.Tables.IsOnTheWay(joined)))
        {
            return;
        }

        if (App.NetworkManager.getNetworker(id) is { REQUEST_DISCONNECT: true })
        {
            OnQuitGame(id);
        }
        else
        {
            ReconnectMsg(id);
        }
    }

    // Nobody is moved while his table waits for him, so there he reads of a loss at once.
    private bool MayBeCalledOn(BaseGame table) => table.IsTournament && App.GameManager.GetMySeatNo(table.ServerID) >= 0
        && !_listAutoQuick.Contains(table.ServerID) && Stage.Now < table.LineEnd + CallTime;

    // The table that the player comes from, whether its line has ended or not: he has one seat in a tournament, and one at a table.
    private void MakeRoom(int serverId, TargetGameTable next)
    {
        Forget(serverId);
        foreach (var (old, _) in App.GameManager.ListTargetGameInfo.Where(open => open.Value.IsSameAs(next)).ToArray())
        {
            if (listEnterRoom.GetValueOrDefault(old) is { HasLastWord: false } table)
            {
                table.PassOnBoxes();
                Forget(old);
                App.NetworkManager.DisconnectFromGame(old);
            }
        }
    }

    /// <summary>Removes a table with everything that is noted about it; its connection is left alone.</summary>
    private bool Forget(int serverId)
    {
        if (!listEnterRoom.Remove(serverId, out var table))
        {
            return false;
        }

        table.Object.SetActive(false);
        table.Object.Destroy();
        ForgetWaiting(serverId);
        ShowAutoQuickList();
        App.GameManager.DelGameInfo(serverId);
        _MultiShortcut.DelTable(serverId);

        var (info, clubs) = (App.GameManager.FindBaseGameInfo(serverId), App.GameManager.ClubState);
        (clubs.IsPlayedClubGame, clubs.PlayedClubID) = (info.IsClub, info.ClubID);
        App.GameManager.DelBaseGameInfo(serverId);
        if (clubs.IsPlayedClubGame && !App.GameManager.IsEnteredBaseGameFromClubID(clubs.PlayedClubID))
        {
            App.DataHelper.Find<DmClubMoney>()?.Remove(clubs.PlayedClubID);
        }

        return true;
    }
}
