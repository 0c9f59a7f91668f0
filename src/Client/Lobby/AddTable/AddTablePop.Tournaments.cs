using Skivo.Client.Core.Lists;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Templates;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>The tournaments: a tab of their own, or with clubs an entry among the games.</summary>
public sealed partial class AddTablePop
{
    [Node] private readonly WellList _gridTourna;

    // Its number; 0 for none.
    private int _selectedTourna;

    private List<TournamentInfo> Tournaments => App.DataHelper.Find<TournamentList>()?.GetTournaListSort() ?? [];

    /// <summary>Chooses a tournament.</summary>
    public void SelectTournament(TournamentInfo tournament)
    {
        _selectedTourna = tournament.info.nTournamentNo;
        TournaList(keepsPlace: true);
    }

    /// <summary>Asks for the details of the chosen tournament, which open over the table.</summary>
    public void OnClickTournaInfo()
    {
        if (_isShow && _selectedTourna != 0)
        {
            App.GameManager.nTournaInfoReq = _selectedTourna;
            App.SendPacketManager.Send_LMCS_TLViewChangeReq(_selectedTourna, 1);
            OnClickClose();
        }
    }

    // What is known is shown at once, and fetched anew.
    private void OnClick_TournamentTab()
    {
        ActiveTab(E_TAB_KIND.eTabKind_Tourna);
        TournaList(keepsPlace: false);
        App.SendPacketManager.Send_LMCS_T_ListReq(0);
    }

    private void TournaList(bool keepsPlace)
    {
        if (_eTabKind != E_TAB_KIND.eTabKind_Tourna)
        {
            return;
        }

        var tournaments = Tournaments;
        _selectedTourna = tournaments.Exists(tournament => tournament.info.nTournamentNo == _selectedTourna) ? _selectedTourna : 0;
        _goBtnTournaInfo.IsEnabled = _selectedTourna != 0;
        _gridTourna.Show<AddTableItemTourna, TournamentInfo>(
            tournaments, (row, tournament) => row.SetItemTourn(tournament, tournament.info.nTournamentNo == _selectedTourna), keepsPlace);
    }
}
