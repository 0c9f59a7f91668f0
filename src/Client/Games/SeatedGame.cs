using Skivo.Client.Core;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Seats.Talk;
using Skivo.Client.Table;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Games;

/// <summary>
/// A table of any game at which players sit: sitting down and out, the buy-in, money, chat, voice, errors, the waiting list and
/// the move to another server are all here. A game adds its own messages, cards and keys.
/// </summary>
/// <remarks>
/// Its template completes "SeatedTable", which has the felt, the top keys, the panels and the buy-in, with <see cref="TableSeats"/>
/// and, where its keys are, <see cref="SeatKeys"/>. When the server has told the number of seats it calls <see cref="SetUpTable"/>,
/// and for each snapshot <see cref="SeatPlayers"/>. <see cref="BaseGame"/> tells how messages are handled.
/// </remarks>
public abstract partial class SeatedGame : BaseGame
{
    [Node] protected readonly GameTableController _gameTableController;
    [Node] private readonly Buyin _goBuyin;
    [Node] private readonly RebuyWarning _rebuyWarning;

    public override sbyte bMySeat
    {
        get => base.bMySeat;
        set
        {
            base.bMySeat = Players.bMySeat = value;
            Talk.SetSeat(value);
        }
    }

    /// <summary>The seats and who sits on them.</summary>
    public TableSeats Players => field ??= Object.GetBelow<TableSeats>(includeHidden: true)!;

    /// <summary>The numbers of the table's seats.</summary>
    protected IEnumerable<byte> Seats => Enumerable.Range(0, _bMaxUser).Select(seat => (byte)seat);

    protected MenuPopup Menu => (MenuPopup)_goMenuPopup!;

    protected CommunityPopup Talk => (CommunityPopup)_goCommunityPopup!;

    private SeatKeys Keys => field ??= Object.GetBelow<SeatKeys>(includeHidden: true)!;

    public override void UpdateOption()
    {
        base.UpdateOption();
        if (IsSeated)
        {
            Players.EvtUser_UpdtateVoiceChat(App.GameManager.GetOption(eGameOption.GAME_OPTION_VOICECHAT));
        }
    }

    /// <summary>What all tables are told in the same words.</summary>
    protected override void InitHandlerTable()
    {
        Handle<MPSC_SeatInfo>(OnResSeatInfo);
        Handle<MPSC_SeatDown2>(OnResSeatDown2);
        Handle<MPSC_GameStartReq>(OnResGameStartReq);
        Handle<MPSC_R_StatusInfo>(OnResRStatusInfo);
        Handle<MPSC_BuyinInfo>(OnBuyinInfo);
        Handle<MPSC_AccountCashRes>(OnResAccountCashRes);
        Handle<MPSC_ChangeAccount>(OnResChangeAccount);
        Handle<MPSC_Bankrupt>(OnBankrupt);
        Handle<MPSC_TransferInfo>(OnTransferInfo);
        Handle<MPBT_SysError>(OnSysError);
        Handle<MPBT_SysMsg>(OnSysMsg);
        Handle<MPSC_VoiceNoticeInfo>(OnResVoiceNoticeInfo);
        Handle<MPSC_CloseInfo>(OnCloseInfo);
        Handle<LMSC_OperatorMessage>(OnResOperatorMessage);
        if (App.LobbyManager.IsClubUse)
        {
            Handle<MPSC_ChangeClubAccount>(OnResChangeClubAccount);
        }
    }

    /// <summary>Lays the table out for its seats. Done again it uses what there is, and everybody is seated anew.</summary>
    protected virtual void SetUpTable(byte seats)
    {
        Menu.ServerID = Keys.ServerID = _iServerId;
        bMySeat = -1;
        Players.InitUserSlot(seats, _iServerId);
        _bMaxUser = Players.bMaxUser;
    }

    // A full table offers its waiting list to whoever came for a seat and has none.
    protected override void UpdateUIWaitList()
    {
        Keys.EvtWaitList_Show(_bJoinType != TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH
            && !Reservation && !IsSeated && _bMaxUser > 0 && Players.EvtUser_GetUserCnt() == _bMaxUser);
        Keys.EvtWaitList_Count(bTotWaitUserCnt);
    }

    /// <summary>
    /// Whether a message's seat exists at this table. -1 means nobody and passes in silence, any other wrong number is logged.
    /// </summary>
    protected bool IsSeat(sbyte seat) => Players.BoxOf(seat) != null;
}
