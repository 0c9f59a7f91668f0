/*
 * Shows one transfer and sends it when the player agrees. InitUserInfo must run first: it stores
 * receiver and amount, and OnClickOk sends those stored values, not anything read back from the
 * labels.
 */
using Skivo.Client.Shell;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Transfer;

/// <summary>The last question before chips are sent: what the server has checked, and nothing else.</summary>
public sealed class SendChipConfirm : PopupBase
{
    [Node] private readonly Label m_lblMsg;
    [Node] private readonly TextureView m_texPhoto;
    [Node] private readonly ReceiverLine _name;

    // Above the keys; a longer question gets smaller letters.
    private const float Room = 108;

    private int m_iUsn;
    private long m_lTransMoney;

    public void InitUserInfo(int iUSN, long lMoney, string strName, int level)
    {
        (m_iUsn, m_lTransMoney) = (iUSN, lMoney);
        // The label reads square brackets as markup, as the colour around the amount shows. The
        // name is escaped so that brackets in it stay plain text.
        m_lblMsg.Text = App.StringPack.Format("STRING_SENDCHIP_CONFIRM_MSG", $"[FFD98F]{App.GameManager.ToLabelMoney(lMoney)}[-]", TextMarkup.Escape(strName));
        // Only ever shrinks: a height of 80 stays, 140 becomes 108.
        m_lblMsg.Height = MathF.Min(m_lblMsg.Height, Room);
        _name.Show(strName, level);
        App.AvatarManager.WebDownLoadAvata(iUSN, m_texPhoto, isReal: true);
    }

    private void OnClickOk()
    {
        if (IsOpen)
        {
            ClosePopup();
            App.NetworkManager.SendPacketToLobby(new LMCS_ChipsTransferReq { nRecverUserNo = m_iUsn, n64TransferMoney = m_lTransMoney });
        }
    }
}
