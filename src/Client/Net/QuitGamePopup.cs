using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>Asks before a table, or its waiting list, is left. It is hidden after use, not destroyed.</summary>
public sealed class QuitGamePopup : AppComponent
{
    private int _iServerId = -1;
    private eQuitType _type;

    public enum eQuitType
    {
        /// <summary>Leave the table.</summary>
        QUIT_TYPE_NORMAL = 0,

        /// <summary>Leave its waiting list.</summary>
        QUIT_TYPE_RESERVATION = 1,
    }

    public void SetServerID(int iServerId, eQuitType type) => (_iServerId, _type) = (iServerId, type);

    public void OnExitPopupOK()
    {
        if (_type == eQuitType.QUIT_TYPE_NORMAL)
        {
            App.SendPacketManager.Send_MPBT_ConnectClose(_iServerId);
            App.SceneManager.goOpenScene?.Send("QuitGameDelay", _iServerId);
        }
        else if (App.GameManager.FindGameInfo(_iServerId) is { } table)
        {
            App.SendPacketManager.Send_LMCS_WaitListReq(0, [new MS_WaitInfo { bGSNo = table._GSNo, wTableNo = (ushort)table._iTableNo }]);
        }

        Object.SetActive(false);
    }

    public void OnExitPopupCancel() => Object.SetActive(false);
}
