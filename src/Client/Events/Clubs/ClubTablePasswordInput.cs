using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>Asks for the password of a club's table. Only the table's server knows whether it is right.</summary>
public sealed class ClubTablePasswordInput : PopupBase
{
    [Node] private readonly TextInput inputPw;

    private long _n64ClubTableNo;

    public void SetClubTableNo(MS_ClubTableInfo info) => _n64ClubTableNo = info.n64ClubTableNo;

    protected override void Started() => inputPw.IsSelected = true;

    private void OnClick_Ok()
    {
        if (IsOpen && inputPw.Text.Length > 0)
        {
            ClubRequests.SendLMCS_EnterClubTableReq(App, _n64ClubTableNo, inputPw.Text);
            ClosePopup();
        }
    }
}
