using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>Connections that end: who is told, and what the player sees.</summary>
public sealed partial class NetworkManager
{
    private readonly List<int> _listDisconnectID = [];

    /// <summary>Forgets the login, leaves the lobby and opens the login screen.</summary>
    public void OnGotoLoginPage()
    {
        App.DataHelper.Remove<MS_DBLoginInfo4>();
        DisconnectFromLobby();
        App.SceneManager.SetScene(SceneManager.eScene.Login, 0);
    }

    private void OnDisconnected(int id)
    {
        App.Log.Info($"NetworkManager::OnDisconnected( {id} )");
        var networker = _networker[id];
        networker.DISCONNECTED = false;
        IsGSConnectReady = true;
        if (id == SERVER_TYPE_LOBBY)
        {
            _listConnectReadyGSInfo.Clear();
        }

        if (networker.REQUEST_DISCONNECT)
        {
            App.AssignManager.DelJoinGameInfo(id);
            OpenSceneHandler?.Send("OnDisconnect", id);
        }
        else if (networker.isFirstConnect)
        {
            _listDisconnectID.Add(id);
        }
        else
        {
            OnConnectFailed(id);
        }
    }

    // The connection was lost before its handshake was complete.
    private void OnConnectFailed(int id)
    {
        App.PopupManager.DeleteLoading();
        App.AssignManager.DelJoinGameInfo(id);
        if (id == SERVER_TYPE_LOBBY)
        {
            App.PingCheckerManager.InitRecommendIP();
            if (App.SceneManager._eOpenScene is SceneManager.eScene.HoldemGame or SceneManager.eScene.FLHoldemGame)
            {
                App.SceneManager.SetScene(SceneManager.eScene.Login, 0);
                return;
            }
        }

        if (id != SERVER_TYPE_QMLOBBY)
        {
            ShowNetworkError();
        }
    }

    private void TellLosses()
    {
        foreach (var id in _listDisconnectID.ToArray())
        {
            switch (id)
            {
                case SERVER_TYPE_LOBBY:
                    ShowNetworkError();
                    App.SceneManager.SetScene(SceneManager.eScene.Login, 0);
                    break;
                case SERVER_TYPE_QMLOBBY:
                    App.LobbyManager.isQMTableListRes = false;
                    App.DataHelper.Remove<QMTableOptions>();
                    App.DataHelper.Remove<QMGSInfoList>();
                    App.DataHelper.Remove<QMGameTableList>();
                    break;
                default:
                    OpenSceneHandler?.Send(App.GameManager.FindGameInfo(id) == null ? "OnDisconnect" : "ReconnectMsg", id);
                    break;
            }
        }

        _listDisconnectID.Clear();
    }

    private void ShowNetworkError()
    {
        App.PopupManager.CloseAllPopup();
        ShowBox("STRING_POP_NETWORK_ERROR");
    }

    private void ShowBox(string key, string addition = "", OnCBEvent? confirmed = null) =>
        App.PopupManager.CreatePopup_Ok(App.StringPack.GetString(key) + addition, confirmed, null, "");
}
