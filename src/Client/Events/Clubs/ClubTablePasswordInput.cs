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
            var (app, table) = (App, _n64ClubTableNo);
            ClubRequests.SendLMCS_EnterClubTableReq(app, table, inputPw.Text, () => AskAgain(app, table));
            ClosePopup();
        }
    }

    // By then this prompt has gone.
    private static void AskAgain(App app, long table)
    {
        var prompt = app.PopupManager.CreatePopup<ClubTablePasswordInput>(PopupManager.Popup_Type.ClubTablePasswordInputPopup);
        prompt._n64ClubTableNo = table;
        prompt.inputPw.Error = app.StringPack.GetString("STRING_SYS_TABLE_ENTER_PW_ERROR");
    }
}
