/*
 * Shows one table in a popup and lets the player sit down, join its waiting list or leave it.
 * SetTable comes first and shows what the list knows, with the action keys hidden; SetTableInfo
 * then brings the players and the waiting list. Lobby packets keep both up to date while the popup
 * is open. Changes of the waiting list pass through UpdateWaitPage, which ends in SetButtonState,
 * and the state chosen there decides what a click on the action key does.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Seats;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>All about one table: stakes, players in their seats, and the waiting list, which is joined and left here.</summary>
public sealed class TableInfoDetail : PopupBase, ILobbyListener
{
    private const int Rows = 4, Pages = 3;

    /// <summary>
    /// In the order of waiting: the index plus one is the number shown beside the name.
    /// </summary>
    private readonly List<MS_Wait_UserInfo> mlistWaitUser = [];
    private IReadOnlyList<TablePlayer> _seated = [];
    private GameTable _table = null!;
    private int mbWaitingPage;
    /// <summary>
    /// Null from SetTable until SetButtonState has chosen a state. It stays null for a Quarmel
    /// table, whose key only ever sits the player down.
    /// </summary>
    private ButtonState? stateButton;

    [Node]
    private Label _lblTable = null!, mlblBlind = null!, mlblInfomationString = null!;

    [Node]
    private Picture msprGameKind = null!;

    [Node]
    private SeatMap _map = null!;

    [Node]
    private Label[] mlblWaitingUser = [], mlblWaitingUserNo = [];

    [Node]
    private Picture[] msprPage = [];

    [Node]
    private Button _btnAction = null!, _btnVisit = null!;

    [Node]
    private SceneObject _waiting = null!, _nobodyWaits = null!;

    private int TableNo => _table.iTableNo;

    /// <summary>
    /// The player has another user number at Quarmel tables, so the money of each seated player
    /// decides which of the two is compared.
    /// </summary>
    private bool IsSeated => _seated.Any(player => player.UserNo == (player.Money == Define.eMoneyType.MONEY_QM ? App.GlobalData.g_iMyQMUserNo : App.GlobalData.g_iMyUserNo));

    private bool IsWaiting => mlistWaitUser.Exists(user => user.nUserNo == App.GlobalData.g_iMyUserNo);

    private bool IsAboutWaiting => stateButton is ButtonState.WaitingList_Join or ButtonState.WaitingList_Unjoin;

    /// <summary>Shows what the table list knows; the players are on their way.</summary>
    public void SetTable(GameTable table)
    {
        (_table, stateButton) = (table, null);
        _lblTable.Text = App.StringPack.Format("UI_TABLE_NO", table.iTableNo);
        mlblBlind.Text = $"{TableText.KindOf(App, table)}  {TableText.StakesOf(App, table)}";
        msprGameKind.Name = TableText.PictureOf(table.bSINo);
        mlblInfomationString.Text = "";
        _btnAction.Object.SetActive(false);
        _btnVisit.Object.SetActive(false);
        _waiting.SetActive(!table.IsQuarmel);
        // Without players the map lets a seat be taken only if the list counts nobody at the
        // table.
        _map.Show(table, null);
    }

    /// <summary>Shows who sits there and who waits.</summary>
    public void SetTableInfo(GameTable table, TablePlayers players)
    {
        (_table, _seated) = (table, players.Seated);
        mlistWaitUser.Clear();
        mlistWaitUser.AddRange(players.Waiting);
        _map.Show(table, players.Seated);
        UpdateWaitPage();
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_RoomListRes answer:
                ShowPlayers(TablePlayers.Of(answer));
                break;
            case LMSC_TABLEDETAIL_RES answer:
                ShowPlayers(TablePlayers.Of(answer));
                break;
            // New money can change whether the player can pay, so the key is worked out again, but
            // only once it has a state; before that the players are not known.
            case not null when stateButton != null && LobbyAnswers.TellsMoney(message):
                SetButtonState();
                break;
            case LMSC_AddWaitInfo joined when joined.wTableNo == TableNo:
                AddWaitUser(joined.wait_user_info);
                break;
            case LMSC_DelWaitInfo left when left.wTableNo == TableNo:
                DelWaitUser(left.nUserNo);
                break;
        }
    }

    public void OnClickPrevPage() => TurnTo(mbWaitingPage - 1);

    public void OnClickNextPage() => TurnTo(mbWaitingPage + 1);

    public void OnClickButton()
    {
        if (IsAboutWaiting)
        {
            // The waiting list is not changed here. The key switches between joining and leaving
            // when LMSC_AddWaitInfo or LMSC_DelWaitInfo arrives.
            var isAdded = stateButton == ButtonState.WaitingList_Join;
            App.SendPacketManager.Send_LMCS_WaitListReq(isAdded ? (byte)1 : (byte)0, [new MS_WaitInfo { bGSNo = _table.bGSNo, wTableNo = (ushort)TableNo }]);
            _btnAction.Rest(SeatKeys.WaitListPause);
            return;
        }

        // Reached for SitIn, Playing and Quarmel tables, where the state is null.
        OnTakeSeat(-1);
    }

    /// <summary>Goes to the full table as a player, who can wait for his seat there.</summary>
    public void OnJoinGameTable()
    {
        App.LobbyManager.JoinTable(TableNo);
        ClosePopup();
    }

    /// <summary>Sits down in a seat; -1 for any.</summary>
    public void OnTakeSeat(sbyte seat)
    {
        App.LobbyManager.TakeSeat(_table, seat);
        ClosePopup();
    }

    private void ShowPlayers(TablePlayers players)
    {
        // Answers for other tables are dropped, as is one for a table that the lobby no longer
        // lists. The table is looked up again so that the popup shows the list's present entry.
        if (players.TableNo == TableNo && App.LobbyManager.FindTable(TableNo) is { } table)
        {
            SetTableInfo(table, players);
        }
    }

    private void AddWaitUser(MS_Wait_UserInfo user)
    {
        mlistWaitUser.Add(user);
        UpdateWaitPage();
    }

    private void DelWaitUser(int userNo)
    {
        // A user who is not on the list changes nothing. After a removal those behind him move up,
        // so the page is drawn again.
        if (mlistWaitUser.FindIndex(user => user.nUserNo == userNo) is >= 0 and var place)
        {
            mlistWaitUser.RemoveAt(place);
            UpdateWaitPage();
        }
    }

    private void TurnTo(int page)
    {
        // Turning back from the first page or on from the last one stays there.
        mbWaitingPage = Math.Clamp(page, 0, Pages - 1);
        UpdateWaitPage();
    }

    private void UpdateWaitPage()
    {
        _nobodyWaits.SetActive(mlistWaitUser.Count == 0);
        for (var page = 0; page < Pages; page++)
        {
            msprPage[page].Name = page == mbWaitingPage ? "playerlist_pagepoint_on" : "playerlist_pagepoint_off";
        }

        for (var row = 0; row < Rows; row++)
        {
            // On page 1, the second one, row 2 shows place 2 + 4 * 1 = 6, numbered "7.". Rows past
            // the end of the list are emptied.
            var place = row + (Rows * mbWaitingPage);
            var user = place < mlistWaitUser.Count ? mlistWaitUser[place] : null;
            mlblWaitingUser[row].Text = user?.osNickName ?? "";
            mlblWaitingUserNo[row].Text = user == null ? "" : string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{place + 1}.");
        }

        // The key depends on whether the player himself is on the list, so it follows each change.
        SetButtonState();
    }

    private void SetButtonState()
    {
        // Quarmel tables have no waiting list here: the key is shown only while the player can
        // join, and stateButton is left alone.
        if (_table.IsQuarmel)
        {
            mlblInfomationString.Key = "STRING_DETAIL_NOT_IMPOSSIBLE";
            _btnAction.Object.SetActive(App.LobbyManager.AccessTo(_table) == TableAccess.Join);
            return;
        }

        // While the login info is missing, the comparison with null gives false, so the player
        // counts as unable to pay.
        var canPay = App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalAccount > _table.EnterFee;
        var hasSeat = _seated.Count < _table.bMaxSeat;
        // The order matters: a seated player is Playing whatever his money. Waiting is offered
        // only if he can pay and all seats are taken, so with 6 of 6 seated he gets
        // WaitingList_Join, or WaitingList_Unjoin if he is listed already.
        stateButton = IsSeated ? ButtonState.Playing : !canPay || hasSeat ? ButtonState.SitIn : IsWaiting ? ButtonState.WaitingList_Unjoin : ButtonState.WaitingList_Join;
        (mlblInfomationString.Key, _btnAction.Key) = stateButton switch
        {
            ButtonState.Playing => ("STRING_DETAIL_PLAYING", "UI_JOIN_TABLE"),
            ButtonState.SitIn => ("STRING_DETAIL_WAITING_SITIN", "UI_JOIN_TABLE"),
            ButtonState.WaitingList_Unjoin => ("STRING_DETAIL_WAITING_DEL", "UI_LEAVE_WAITING_LIST"),
            _ => ("STRING_DETAIL_WAITING_ADD", "UI_JOIN_WAITING_LIST"),
        };
        _btnAction.Style = Stage.Resources.Styles.Get<ButtonStyle>(stateButton == ButtonState.WaitingList_Unjoin ? "neutral" : "go");
        // Off only for SitIn without enough money; who is seated or waiting can still use the key.
        _btnAction.IsEnabled = canPay || stateButton != ButtonState.SitIn;
        _btnAction.Object.SetActive(true);
        // Visiting the full table is offered only beside the two waiting list states.
        _btnVisit.Object.SetActive(IsAboutWaiting);
    }

    /// <summary>What the table's key does.</summary>
    public enum ButtonState
    {
        WaitingList_Join = 0,
        WaitingList_Unjoin = 1,
        SitIn = 2,
        Playing = 3,
    }
}
