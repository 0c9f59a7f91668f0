using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>What the practice table is like that fits the player, before he goes there.</summary>
public sealed class DetailPractice : PopupBase
{
    private PracticeTableInfo _table = null!;

    [Node]
    private Picture sprExp = null!;

    [Node]
    private Label lblGameType = null!, lblMiniJoinFee = null!, lblStake = null!, lblBuyin = null!;

    [Node]
    private StorePractice _store = null!;

    [Node]
    private Button btn_Store = null!;

    /// <summary>Shows the game and its blinds.</summary>
    public void SetTableInfo(PracticeTableInfo info)
    {
        _table = info;
        var isQuick = info.bSINo == QMDefine.MD_CLIENTTYPE_QHO;
        sprExp.Name = isQuick ? "explanation_img01" : "explanation_img02";
        lblGameType.Key = isQuick ? "STRING_KIND_QUICK_HOLDEM" : "STRING_KIND_HOLDEM";
        lblStake.Text = $"{TableText.Money(App, info.SBlind)} / {TableText.Money(App, info.BBlind)}";
        lblBuyin.Text = TableText.Money(App, info.Buyin);
        lblMiniJoinFee.Text = TableText.Money(App, ProcessLobby.BlindsForPractice * info.BBlind);
    }

    /// <summary>Goes to such a table.</summary>
    public void OnClickPlay()
    {
        ClosePopup();
        App.SceneManager.goOpenScene?.Send(nameof(ProcessLobby.JoinQMTable), _table.wOptionNo);
    }

    // Not every service has a partner.
    protected override void Created()
    {
        btn_Store.Object.SetActive(App.Settings.StorePages.ContainsKey("Practice"));
    }

    public void OnClickStore() => _store.Object.SetActive(true);
}
