/*
 * Runs the club tab in two rounds of question and answer: a click asks the lobby for the clubs,
 * which fill the drop-down, and choosing one asks for its tables, which fill the list. The answers
 * come in through OnLobbyPacket, which calls CreateClubList and CreateClubTableList once the last
 * piece is there. Both check the tab again, because the player may have moved on meanwhile.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Events.Clubs;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>The player's clubs, and the tables of the one that he chooses.</summary>
public sealed partial class AddTablePop
{
    [Node] private readonly WellList _gridClubTableList;

    // The clubs in the drop-down.
    private MS_ClubInfo[] _clubs = [];

    /// <summary>Enters a table of a club, or asks for its password first.</summary>
    public void OnClick_EnterClubTableReq(MS_ClubTableInfo table)
    {
        if (!_isShow)
        {
            return;
        }

        ClubRequests.Enter(App, table);
        // With a password the panel stays open while it is asked for.
        if (table.szTablePW.Length == 0)
        {
            OnClickClose();
        }
    }

    // Each click fetches the clubs, which then unfold.
    private void OnClick_JoinedClubInfoReq()
    {
        ActiveTab(E_TAB_KIND.eTabKind_Club);
        ShowClubTables([], "UI_CHOOSE_CLUB");
        (_clubs, _tbClub.Items) = ([], []);
        // OnLobbyPacket compares each table list with this number, so a late answer for the club
        // chosen before is dropped.
        App.GameManager.ClubState.iCurrentClubID = ClubState.NoClub;
        App.NetworkManager.SendPacketToLobby(new LMCS_JoinedClubListReq());
    }

    private void CreateClubList()
    {
        // Once a club is chosen a new list is ignored, as it could put another club under the
        // chosen index.
        if (_eTabKind != E_TAB_KIND.eTabKind_Club || _tbClub.Index >= 0)
        {
            return;
        }

        _clubs = [.. (App.DataHelper.Find<ClubInfoList>()?.listClubInfo ?? [])
            .Where(club => club.bMemberStatus == ClubInfos.Member && club.bClubStatus != ClubInfos.Hidden).Order(new CmdSortMS_ClubInfo())];
        // Same order as _clubs, because OnClick_ClubInfo uses the index of the drop-down to look
        // up the club there.
        _tbClub.Items = [.. _clubs.Select(club => club.osClubName)];
        if (_clubs.Length == 0)
        {
            ShowClubTables([], "UI_NO_CLUBS");
        }

        _tbClub.Unfold();
    }

    private void OnClick_ClubInfo()
    {
        ShowClubTables([], "UI_CHOOSE_CLUB");
        ClubRequests.SendClubTableListReq(App, _clubs[_tbClub.Index].nID);
    }

    private void CreateClubTableList()
    {
        if (_eTabKind == E_TAB_KIND.eTabKind_Club && _tbClub.Index >= 0)
        {
            // With a big blind of 100 and a lower limit of 40, a table is listed from 4000 on,
            // counting club money both in the account and in play.
            ShowClubTables([.. (App.DataHelper.Find<ClubTableInfoList>()?.listClubTableInfo ?? []).Where(IsOffered)], "UI_NO_TABLES_TO_ADD");
        }
    }

    // Without a word about the club's money its server alone decides.
    private bool IsOffered(MS_ClubTableInfo table) => !App.GameManager.IsEnteredClubTable(table.n64ClubTableNo)
        && (App.DataHelper.Find<DmClubMoney>()?.Find(table.nClubID) is not { } money
            || money.n64ClubTotalAccount + money.n64ClubInplayMoney >= table.n64BigBlind * table.wBuyInLimitMin);

    private void ShowClubTables(IReadOnlyList<MS_ClubTableInfo> tables, string empty)
    {
        _gridClubTableList.Empty = empty;
        _gridClubTableList.Show<AddTableItemClubTable, MS_ClubTableInfo>(tables, static (row, table) => row.SetItemClubGame(table));
    }
}
