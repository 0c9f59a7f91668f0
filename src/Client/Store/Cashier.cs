/*
 * Shows the player's totals once, when it is created, and offers only those ways out that the
 * settings and the game allow. Both ways close this popup.
 */
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Store;

/// <summary>The player's chips, with the ways to a payment partner's page and to a transfer, where there are such.</summary>
public sealed class Cashier : PopupBase
{
    private const string Page = "Cashier";

    [Node] private readonly Fact lblTotalChips, lblBonusChips;
    [Node] private readonly Abreast _keys;
    [Node] private readonly SceneObject goBtnBuyChips, goBtnSendChips, _btnClose;

    protected override void Created()
    {
        // Without a login record both amounts are shown as 0.
        var player = App.DataHelper.Find<MS_DBLoginInfo4>();
        lblTotalChips.Value = App.GameManager.ToLabelMoney(player?.n64TotalAccount ?? 0);
        lblBonusChips.Value = App.GameManager.ToLabelMoney(player?.n64RakeBack ?? 0);
        goBtnBuyChips.SetActive(App.Settings.StorePages.ContainsKey(Page));
        goBtnSendChips.SetActive(App.GameManager.isTransfer);
        // The close key gives up its place only when both other keys are shown.
        _btnClose.SetActive(!goBtnBuyChips.ActiveSelf || !goBtnSendChips.ActiveSelf);
        // Comes last, because Abreast places only the children that are active.
        _keys.Arrange();
    }

    private void OnClickBuyChips()
    {
        var query = WebQuery.Of($"/?cid=1359&snid={App.DataHelper.Find<UserID>()?.id}&src=velora&region=ENG");
        // The key is shown only if this page is configured, so the lookup finds it. The query
        // brings its own slash, hence the trimming.
        App.PopupManager.OpenWebView(App.Settings.StorePages[Page].TrimEnd('/') + query);
        ClosePopup();
    }

    private void OnClickSendChips()
    {
        ImmediateClosePopup();
        App.PopupManager.CreatePopup(PopupManager.Popup_Type.TransferPopup);
    }
}
