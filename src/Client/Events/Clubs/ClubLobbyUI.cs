/*
 * Shows one club over the whole window and keeps its amounts current while it is open. SetUIData
 * comes first: it sets the club, fills the labels, starts the AwaitChips routine and applies the
 * stored table filter. Amounts are not kept here but read through Money from DmClubMoney, so after
 * a change there a call of Refresh is enough. Leaving the club and returning to the list both go
 * through the ClubPage that was passed in.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Shell;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The lobby of one club: its notice, the player's chips and rake-back there, and its tables.</summary>
public sealed class ClubLobbyUI : PopupBase, ILobbyListener
{
    // It fills the window, so it lies under all other popups, also under a box that was there before it.
    private const int Depth = Define.PANEL_NUM_MESSAGE_POPUP - 2;

    // Seconds between two looks at chips that are still at a table.
    private const double FirstLook = 1, LastLook = 60;

    [Node] private readonly Box _felt;
    [Node] private readonly TextureView uiTextureClubEmblem;
    [Node] private readonly Label lblClubName, lblClubID, lblClubChip, lblClubRakeBack;
    [Node] private readonly ClubNotice scrClubNotice;
    [Node] private readonly Button _btnRakeBack;
    [Node] private readonly SceneObject goBtnClubQuit;
    [Node] private readonly SelectBox _filter;
    [Node] private readonly ClubTableList _tables;

    private ClubPage? _page;
    private MS_ClubInfo _msClubInfo = new();

    /// <summary>
    /// The numbers are stored in the preferences and serve as indexes of the select box, so
    /// changing them would alter what players have saved.
    /// </summary>
    public enum E_TableFilter
    {
        ALL = 0,
        HOLDEM = 1,
        OMAHA = 2,
    }

    /// <summary>
    /// Holds the club's ID, so that each club remembers a filter of its own.
    /// </summary>
    private string FilterKey => string.Create(CultureInfo.InvariantCulture, $"CLUB_ID:{_msClubInfo.nID}.ClubLobbyUI.E_TableFilter");

    /// <summary>
    /// Looked up at each use; an empty record stands in while nothing is known of this club.
    /// </summary>
    private ClubMoneyDefine Money => App.DataHelper.Find<DmClubMoney>()?.Find(_msClubInfo.nID) ?? new();

    public void SetUIData(ClubPage? page, MS_ClubInfo info)
    {
        (_page, _msClubInfo) = (page, info);
        ((Panel)Object.Widget!).LayerDepth = Depth;
        _felt.Style = Stage.Resources.Styles.Get<BoxStyle>($"card-{ClubInfos.FeltOf(info.nID)}");
        new ClubEmblem(info.szImageUrl).LoadEmblem(App, uiTextureClubEmblem);
        (lblClubName.Text, lblClubID.Text, scrClubNotice.Text) = (info.osClubName, ClubInfos.IdOf(App, info.nID, ": "), info.osClubNotice);
        goBtnClubQuit.SetActive(info.bMemberGrade != ClubInfos.Founder);
        Refresh();
        // Without this, a second call would leave two loops asking the lobby side by side.
        StopRoutine(nameof(AwaitChips));
        StartRoutine(AwaitChips());

        var kept = App.Preferences.GetInt(FilterKey);
        // A stored number that names no filter falls back to all tables.
        _filter.Index = Enum.IsDefined((E_TableFilter)kept) ? kept : (int)E_TableFilter.ALL;
        ShowFilteredTableList();
    }

    public override void ClosePopup()
    {
        // The page then forgets the open club and asks for the list; closing through
        // ImmediateClosePopup alone does neither.
        ImmediateClosePopup();
        _page?.OnClick_ClubMainLobby();
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_ClubAccountInfoRes: Refresh(); break;
            case LMSC_ClubRakeBackRes answer: OnRakeBack(answer); break;
        }
    }

    private void OnRakeBack(LMSC_ClubRakeBackRes answer)
    {
        App.PopupManager.DeleteLoading();
        if (answer.bErrorCode != LMSC_ClubRakeBackRes.Code.ER_NO)
        {
            ClubRequests.TellMoneyRefusal(App, (int)answer.bErrorCode);
            return;
        }

        // Has to be read before the record is overwritten, or the box would tell of zero chips
        // collected.
        var collected = TableText.ClubChips(App, Money.n64ClubRakeBackMoney);
        // The total comes from the answer; the remaining amounts are carried over, among them the
        // chips in play, by which AwaitChips decides when to stop.
        App.DataHelper.FindOrNewInstance<DmClubMoney>().Overwrite(_msClubInfo.nID, Money with { n64ClubTotalAccount = answer.n64ClubAccount, n64ClubRakeBackMoney = 0 });
        App.PopupManager.CreatePopup_Ok(App.StringPack.Format("STRING_POP_RAKEBACK", collected), RefreshIfOpen, RefreshIfOpen);

        void RefreshIfOpen() => this.Alive()?.Refresh();
    }

    // Nobody plays while this is open. Chips in play belong to a seat that is given back a little later, maybe after its hand, and
    // of a club's money the lobby tells only who asks.
    private IEnumerator<Wait> AwaitChips()
    {
        // The pause doubles up to its limit: 1, 2, 4, 8, 16, 32, then 60 seconds from there on.
        for (var pause = FirstLook; ; pause = Math.Min(2 * pause, LastLook))
        {
            yield return Wait.Seconds(pause);
            // Tested after the wait and before asking, so a club without chips in play costs no
            // request at all.
            if (Money.n64ClubInplayMoney == 0)
            {
                yield break;
            }

            App.NetworkManager.SendPacketToLobby(new LMCS_ClubAccountInfoReq { nClubID = _msClubInfo.nID });
        }
    }

    private void Refresh()
    {
        lblClubChip.Text = TableText.ClubChips(App, Money.n64ClubTotalAccount);
        lblClubRakeBack.Text = TableText.ClubChips(App, Money.n64ClubRakeBackMoney);
        _btnRakeBack.IsEnabled = Money.n64ClubRakeBackMoney > 0;
    }

    // Whatever is not Omaha counts as Hold'em.
    private void ShowFilteredTableList()
    {
        var (filter, all) = ((E_TableFilter)_filter.Index, App.DataHelper.Find<ClubTableInfoList>()?.listClubTableInfo ?? []);
        App.Preferences.SetInt(FilterKey, (int)filter);
        // Two different texts: the club has no tables at all, or none that pass the filter.
        _tables.Empty = all.Count == 0 ? "UI_CLUB_NO_TABLES" : "UI_NO_TABLES";
        // Both sides are yes-or-no values: for HOLDEM the right one is false, which keeps tables
        // that are not Omaha; for OMAHA it is true and keeps the others.
        _tables.ShowItems([.. all.Where(table => filter == E_TableFilter.ALL || (table.bSINo == VLDefine.MD_CLIENTTYPE_OH) == (filter == E_TableFilter.OMAHA))], isAnimation: true);
    }

    private void OnClick_RakeBackCollect()
    {
        if (Money.n64ClubRakeBackMoney > 0)
        {
            ClubRequests.Ask(App, new LMCS_ClubRakeBackReq { nClubID = _msClubInfo.nID });
        }
    }

    /// <summary>
    /// The name is escaped because players choose it and the box reads markup. When the lobby
    /// agrees to the request, the page closes this popup on its way back to the list.
    /// </summary>
    private void OnClick_QuitClub() => App.PopupManager.CreatePopup_OkCancel(
        App.StringPack.Format("CLUB_LOBBY_POPUP_WOULD_YOU_UNREGISTER_N", TextMarkup.Escape(_msClubInfo.osClubName)),
        () => _page.Alive()?.SendJoinClubReq(_msClubInfo.nID, applies: false));
}
