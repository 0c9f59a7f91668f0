using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Net;

/// <summary>Offers to join a table again whose connection was lost.</summary>
public sealed class Reconnect : PopupBase
{
    [Node] private Label _lblMsg;
    private TargetGameTable? _table;

    internal override TargetGameTable? LostTable => _table;

    public void SetPopup(TargetGameTable table)
    {
        _table = table with { };
        _lblMsg.Text = App.StringPack.Format("STRING_MSG_RECONNECT", table._iTableNo);
    }

    public void OnClickOK()
    {
        if (_table is { _iTableNo: > Define.CHAGE_QM_ROOM_NUM })
        {
            App.LobbyManager.JoinTable(_table._iTableNo);
        }
        else if (_table != null)
        {
            App.LobbyManager.JoinVelora(_table._GSNo, _table with { _bSeatType = 1, _bJoinType = TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, nTournamentNo = 0 });
        }

        App.PopupManager.DeletePopup(Object);
    }

    public void OnClickCancel() => App.PopupManager.DeletePopup(Object);
}
