using Skivo.Client.Social.Transfer;
using Skivo.Platform.Drawing;
using Skivo.Protocol.Lobby;
using Popup_Type = Skivo.Client.Shell.PopupManager.Popup_Type;

namespace Skivo.Client.Lobby;

/// <summary>Chips for another player: the way into the transfer, and its two steps.</summary>
public sealed partial class LobbyManager
{
    // Whom the last check was about, for his grade: the server's answer has none.
    private (int UserNo, int Level) _checked;

    /// <summary>Opens the transfer with its receiver chosen: what every key that sends chips to a certain player calls.</summary>
    /// <param name="nUserNo">The receiver.</param>
    /// <param name="strNick">His nickname.</param>
    /// <param name="level">His level, if it is known.</param>
    /// <param name="tex">His picture, if it is there already.</param>
    public void SetSendChipInfo(int nUserNo, string strNick, int level = 0, Texture? tex = null) =>
        App.PopupManager.CreatePopup<TransferPopup>(Popup_Type.TransferPopup).SetUserInfo(tex, nUserNo, strNick, level);

    /// <summary>The first step: the server checks the transfer, and moves nothing yet.</summary>
    public void CheckTransfer(int nUserNo, int level, long money)
    {
        _checked = (nUserNo, level);
        App.NetworkManager.SendPacketToLobby(new LMCS_CheckChipsTransferReq { nRecverUserNo = nUserNo, n64TransferMoney = money });
    }

    /// <summary>The server would move these chips: the player is asked. A question that stands already goes, so that its keys can't answer this one.</summary>
    public void ConfirmTransfer(LMSC_CheckChipsTransferRes agreed)
    {
        App.PopupManager.ImmediateClosePopup(App.PopupManager.GetPopupByType(Popup_Type.SendChipConfirmPopup));
        var level = agreed.nRecverUserNo == _checked.UserNo ? _checked.Level : 0;
        App.PopupManager.CreatePopup<SendChipConfirm>(Popup_Type.SendChipConfirmPopup).InitUserInfo(agreed.nRecverUserNo, agreed.n64TransferMoney, agreed.osRecvNickName, level);
    }
}
