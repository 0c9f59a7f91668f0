using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Templates;
using Skivo.Platform.Drawing;

namespace Skivo.Client.Social.Transfer;

/// <summary>Sends chips to another player, and lists what was sent and received before.</summary>
public sealed class TransferPopup : PopupBase
{
    [Node] private readonly TabBar _tabs;
    [Node] private readonly SendChip conSendChip;

    /// <summary>Chooses the receiver, and begins anew with the amount.</summary>
    public void SetUserInfo(Texture? tex, int nUserNo, string strNick, int level)
    {
        conSendChip.InitSendChip();
        _tabs.Chosen = 0;
        conSendChip.SetUserInfo(tex, nUserNo, strNick, level);
    }
}
