using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Table;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>
/// The way to one more table without leaving the one that is played: the tables of each game, the tournaments, and the tables of
/// the player's clubs. It follows the lobbies while it is open, and begins anew each time.
/// </summary>
public sealed partial class AddTablePop : BaseGameLeftPopup, IAddTablePanel, IGameScenePart
{
    private const float InfoTime = 0.3f;

    /// <summary>The games that have a list, in the order of their drop-down; with clubs the tournaments follow.</summary>
    private static readonly byte[] Kinds =
    [
        VLDefine.MD_CLIENTTYPE_HO, VLDefine.MD_CLIENTTYPE_SHORTDECK, VLDefine.MD_CLIENTTYPE_AN_HO, VLDefine.MD_CLIENTTYPE_OH,
        VLDefine.MD_CLIENTTYPE_OFC, VLDefine.MD_CLIENTTYPE_PRO_OFC, VLDefine.MD_CLIENTTYPE_MBJ,
    ];

    [Node] private readonly SceneObject _trMain, _goInfo;
    [Node] private readonly SelectTab _tbRingGame, _tbTourna, _tbClub;
    [Node] private readonly SceneObject _goRingGame;
    [Node] private readonly Label _lblSubjectStake;
    [Node] private readonly RoomList _gridRingGame;
    [Node] private readonly WellList _gridRoomInfo;
    [Node] private readonly Label _lblRoomInfo, _lblRoomStakes;
    [Node] private readonly Button _goBtnAddTable, _goBtnTournaInfo;

    private E_TAB_KIND _eTabKind;
    private byte _TabGameSINo = Kinds[0];

    // The table whose players are shown or on their way; 0 for none.
    private int _askedTable;

    private enum E_TAB_KIND
    {
        eTabKind_RingGame = 0,
        eTabKind_Tourna = 1,
        eTabKind_Club = 2,
    }

    public override void SetActive(bool isShow)
    {
        if (isShow && !_isShow)
        {
            Prepare();
        }

        base.SetActive(isShow);
    }

    /// <summary>Lists the tables of a game. Games without a list of their own have Hold'em's.</summary>
    public void SetGameKind(byte bSINo)
    {
        _TabGameSINo = Kinds.Contains(bSINo) ? bSINo : Kinds[0];
        _tbRingGame.Index = Array.IndexOf(Kinds, _TabGameSINo);
        _lblSubjectStake.Key = _TabGameSINo == VLDefine.MD_CLIENTTYPE_MBJ ? "STRING_LOBBY_ROOMLIST_SUBTITLE_MINMAXBET" : "STRING_LOBBY_ROOMLIST_SUBTITLE_STAKE";
        ActiveTab(E_TAB_KIND.eTabKind_RingGame);
        _gridRingGame.Unselect();
        _gridRingGame.Show(RingGameList(), recommended: null, isAnimation: true);
    }

    public void RefreshList()
    {
        if (!_isShow)
        {
            return;
        }

        // As long as no table comes or goes, none changes its place under the pointer. A list that was sent anew has new tables.
        var tables = RingGameList();
        if (tables.Count != _gridRingGame.Count || !tables.TrueForAll(_gridRingGame.Shows))
        {
            _gridRingGame.Show(tables, recommended: null, isAnimation: false);
        }
    }

    /// <summary>Joins the chosen table.</summary>
    public void OnClickAddTable()
    {
        if (_isShow && _gridRingGame.SelectedTable is not 0 and var table)
        {
            OnClickClose();
            App.LobbyManager.JoinTable(table);
        }
    }

    /// <summary>Asks who sits at a table; the answer shows it.</summary>
    public void AskWhoSits(GameTable table)
    {
        _gridRingGame.Select(table);
        _askedTable = table.iTableNo;
        App.LobbyManager.AskWhoSits(table);
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (!_isShow)
        {
            return;
        }

        switch (message)
        {
            // Tables come and go, and the player's money decides which of them he can enter.
            case LMSC_AddTable or LMSC_DelTable or LMSC_TABLELIST_CHANGE or LMSC_TABLELIST_DEL: RefreshList(); break;
            case not null when LobbyAnswers.TellsMoney(message): RefreshList(); break;
            case LMSC_TableList { bSendAll: var piece } when piece.HasFlag(Piece.Last): RefreshList(); break;
            case LMSC_TABLELIST_INFO { bSendAll: var piece } when piece.HasFlag(Piece.Last): RefreshList(); break;
        }

        switch (message)
        {
            case LMSC_MiddleTableInfo change: _gridRingGame.Refresh(change.wTableNo); break;
            case LMSC_TABLE_ENTERED changes: Array.ForEach(changes.arrTableEntered, change => _gridRingGame.Refresh(change.wTableNo + Define.CHAGE_QM_ROOM_NUM)); break;
            case LMSC_TABLELIST_CHANGE changes: Array.ForEach(changes.arrTableInfo, change => _gridRingGame.Refresh(change.wTableNo + Define.CHAGE_QM_ROOM_NUM)); break;
            case LMSC_RoomListRes answer: SetRoomInfo(TablePlayers.Of(answer)); break;
            case LMSC_TABLEDETAIL_RES answer: SetRoomInfo(TablePlayers.Of(answer)); break;
            case LMSC_T_ListRes4 list when list.bSendAll.HasFlag(Piece.Last): TournaList(keepsPlace: true); break;
            case LMSC_TLChangeState or LMSC_TLRegistrationRes: TournaList(keepsPlace: true); break;
            case LMSC_JoinedClubListRes list when list.bSendAll.HasFlag(Piece.Last): CreateClubList(); break;
            case LMSC_ClubTableListRes list when list.bSendAll.HasFlag(Piece.Last) && list.nClubID == App.GameManager.ClubState.iCurrentClubID: CreateClubTableList(); break;
        }
    }

    // The table that was shown may have closed under the panel.
    void IGameScenePart.OnTableShown(BaseGame table) => SetActive(table.LeftPop == BaseGame.eLeftPop.eLeftPop_AddTable);

    protected override void Created()
    {
        base.Created();
        _gridRingGame.Selected = OnSelected;
    }

    private static int CmpTableSeedMoneyReverse(GameTable one, GameTable other) =>
        (other.lSeedMoney, other.bSeatCount, one.iTableNo).CompareTo((one.lSeedMoney, one.bSeatCount, other.iTableNo));

    private void Prepare()
    {
        var (hasClubs, texts) = (App.LobbyManager.IsClubUse, App.StringPack);
        _tbRingGame.Items = [.. Kinds.Select(kind => App.GameManager.ToStringGameKind(kind)), .. hasClubs ? [texts.GetString("STRING_STATIC_TOURNAMENT")] : (string[])[]];
        _tbTourna.Object.SetActive(!hasClubs);
        _tbClub.Object.SetActive(hasClubs);
        _selectedTourna = 0;
        ShowInfo(isShown: false, atOnce: true);
    }

    private void ActiveTab(E_TAB_KIND tab)
    {
        _eTabKind = tab;
        _tbRingGame.IsChosen = tab == E_TAB_KIND.eTabKind_RingGame || (tab == E_TAB_KIND.eTabKind_Tourna && App.LobbyManager.IsClubUse);
        _tbTourna.IsChosen = tab == E_TAB_KIND.eTabKind_Tourna;
        _tbClub.IsChosen = tab == E_TAB_KIND.eTabKind_Club;
        _goRingGame.SetActive(tab == E_TAB_KIND.eTabKind_RingGame);
        _gridTourna.Object.SetActive(tab == E_TAB_KIND.eTabKind_Tourna);
        _gridClubTableList.Object.SetActive(tab == E_TAB_KIND.eTabKind_Club);
        _goBtnAddTable.Object.SetActive(tab == E_TAB_KIND.eTabKind_RingGame);
        _goBtnTournaInfo.Object.SetActive(tab == E_TAB_KIND.eTabKind_Tourna);
        _askedTable = 0;
    }

    // The tab of the games. A click brings it back as it was left; on the tab in front it opens the choice.
    private void OnClickTab()
    {
        if (_tbRingGame.IsChosen)
        {
            _tbRingGame.Unfold();
        }
        else
        {
            OnClickGameKind();
        }
    }

    private void OnClickGameKind()
    {
        if (_tbRingGame.Index < Kinds.Length)
        {
            SetGameKind(Kinds[_tbRingGame.Index]);
        }
        else
        {
            OnClick_TournamentTab();
        }
    }

    private List<GameTable> RingGameList() => App.LobbyManager.GetExceptEnterTableList(
        _TabGameSINo, App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalAccount ?? 0, App.GameManager.GetEnterRoomNoList(), CmpTableSeedMoneyReverse);

    private void OnSelected(GameTable? table)
    {
        _goBtnAddTable.IsEnabled = table != null;

        // Who sits at another table, also if that is told only now, must not stand above the key that joins this one.
        if (table?.iTableNo != _askedTable)
        {
            OnClickBackRoomInfo();
        }
    }

    private void SetRoomInfo(TablePlayers players)
    {
        _gridRingGame.Refresh(players.TableNo);
        if (players.TableNo != _askedTable || App.LobbyManager.FindTable(players.TableNo) is not { } table)
        {
            return;
        }

        _lblRoomInfo.Text = TableText.KindOf(App, table);
        _lblRoomStakes.Text = TableText.StakesOf(App, table);
        _gridRoomInfo.Show<itemJoinUser, TablePlayer>(players.Seated, static (row, player) => row.SetUserInfo(player), keepsPlace: _goInfo.ActiveSelf);
        ShowInfo(isShown: true);
    }

    private void OnClickBackRoomInfo() => ShowInfo(isShown: false);

    // Who sits at a table comes from the left and pushes the lists out.
    private void ShowInfo(bool isShown, bool atOnce = false)
    {
        _askedTable = isShown ? _askedTable : 0;
        var (both, way) = (_trMain.Parent!, _trMain.Widget!.Width);
        var x = isShown ? way : 0;
        both.StopTweens();
        if (atOnce)
        {
            Move(x);
        }
        else if (_trMain.X != x)
        {
            both.ValueTo(_trMain.X, x, InfoTime, Move).By(Curve.ExpoOut);
        }

        void Move(float place)
        {
            (_trMain.X, _goInfo.X) = (place, place - way);
            _goInfo.SetActive(place > 0);
            _trMain.SetActive(place < way);
        }
    }
}
