using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Net;

/// <summary>Offers to join a table again whose connection was lost.</summary>
public sealed class Reconnect : PopupBase
{
    [Node] private Label _lblMsg;
    private TargetGameTable? _table;

    internal override TargetGameTable? Way => _table;

    public void SetPopup(TargetGameTable table)
    {
        _table = table with { };
        _lblMsg.Text = App.StringPack.Format("STRING_MSG_RECONNECT", table._iTableNo);
    }

    public void OnClickOK()
    {
        // No list has to name a table to which the service had brought him.
        if (_table != null)
        {
            App.NetworkManager.Tables.Want(_table with
            {
                _bSeatType = VLDefine.MD_APST_SITDOWN,
                _bJoinType = TargetGameTable.eJoinType.ROOM_CONNECT_JOIN,
                IsCalled = false,
                IsReturn = true,
            });
        }

        App.PopupManager.DeletePopup(Object);
    }

    public void OnClickCancel() => App.PopupManager.DeletePopup(Object);
}
