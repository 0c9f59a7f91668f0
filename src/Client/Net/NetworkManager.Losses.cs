using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Login;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>Connections that end: who is told, and what the player sees.</summary>
public sealed partial class NetworkManager
{
    private readonly List<int> _listDisconnectID = [];

    // Lost, or out of reach. One that has refused the player is not asked again before the lobby opens anew.
    private bool _isQuarmelLost;

    /// <summary>Forgets the login, leaves the lobby and opens the login screen.</summary>
    public void OnGotoLoginPage()
    {
        App.DataHelper.Remove<MS_DBLoginInfo4>();
        OpenLoginPage();
    }

    // Nobody plays on from the login screen, so no table may keep its connection or open there. What the player is to read
    // comes after it: the indicator of the screen that loads would cover a box that was there before.
    private void OpenLoginPage()
    {
        DisConnectAll();
        App.SceneManager.SetScene(SceneManager.eScene.Login, 0);
    }

    private void OnDisconnected(int id)
    {
        App.Log.Info($"NetworkManager::OnDisconnected( {id} )");
        var networker = _networker[id];
        networker.DISCONNECTED = false;

        App.AssignManager.DelJoinGameInfo(id);
        var isJoining = _unanswered.Remove(id, out var join);
        if (id == SERVER_TYPE_LOBBY)
        {
            Tables.Clear();
        }

        if (networker.REQUEST_DISCONNECT || join.IsExplained)
        {
            Tables.End(id);
            if (id == SERVER_TYPE_QMLOBBY)
            {
                ForgetQuarmelTables();
            }

            OpenSceneHandler?.Send("OnDisconnect", id);
        }
        else if (networker.isFirstConnect && !isJoining)
        {
            _listDisconnectID.Add(id);
        }
        else if (!Tables.TakeFailure(id))
        {
            OnConnectFailed(id);
        }

        Tables.OnClosed(id);
    }

    // The connection was lost or given up before its server has let the player in.
    private void OnConnectFailed(int id)
    {
        if (id == SERVER_TYPE_QMLOBBY)
        {
            _isQuarmelLost = true;
            return;
        }

        App.PopupManager.DeleteLoading();
        if (id == SERVER_TYPE_LOBBY)
        {
            App.PingCheckerManager.InitRecommendIP();
            if (App.SceneManager._eOpenScene is SceneManager.eScene.HoldemGame or SceneManager.eScene.FLHoldemGame)
            {
                OpenLoginPage();
                return;
            }

            OpenSceneHandler?.Send(nameof(LoginScene.OnLobbyUnreachable));
        }

        ShowNetworkError();
    }

    private void TellLosses()
    {
        if (_listDisconnectID.Count == 0)
        {
            return;
        }

        int[] lost = [.. _listDisconnectID];
        _listDisconnectID.Clear();
        if (lost.Contains(SERVER_TYPE_LOBBY))
        {
            OpenLoginPage();
            ShowNetworkError();
            return;
        }

        foreach (var id in lost)
        {
            if (id == SERVER_TYPE_QMLOBBY)
            {
                _isQuarmelLost = true;
                ForgetQuarmelTables();
            }

            OpenSceneHandler?.Send("OnDisconnect", id);
        }
    }

    // The lobby connects anew when it opens the next time, or when the player chooses a tab.
    private void ForgetQuarmelTables()
    {
        App.LobbyManager.isQMTableListRes = false;
        App.DataHelper.Remove<QMTableOptions>();
        App.DataHelper.Remove<QMGSInfoList>();
        App.DataHelper.Remove<QMGameTableList>();
    }

    private void ShowNetworkError()
    {
        App.PopupManager.CloseAllPopup();
        ShowBox("STRING_POP_NETWORK_ERROR");
    }

    // What comes next comes however the box is closed.
    private void ShowBox(string key, string addition = "", OnCBEvent? closed = null) =>
        App.PopupManager.CreatePopup_Ok(App.StringPack.GetString(key) + addition, closed, closed);
}
