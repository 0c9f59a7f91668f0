using Skivo.Client.Core;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.History;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Seats.Talk;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Client.Table.GameTableController;

namespace Skivo.Client.Games.Betting;

/// <summary>
/// A table that is played with hole cards, bets and pots: Hold'em, Omaha and stud. They differ in the numbers below, and in
/// message classes that share their bodies (Protocol/GameCommon, BettingHand and HandRecords), so that one method here
/// handles the message of all three. What only one of them has stands in its own class.
/// </summary>
public abstract partial class BettingGame : BaseGame
{
    private const long VipBlind = 2_000_000, MiddleBlind = 100_000;

    [Node] protected readonly UserSlot _goUserSlot;
    [Node] protected readonly TableCard _goTableCard;
    [Node] protected readonly UserChip _goUserChip;
    [Node] protected readonly GameTableController _gameTableController;
    [Node] protected readonly EventBetButtonController _goBetEventController;
    [Node] protected readonly Buyin _goBuyin;

    /// <summary>Which board is being dealt when a hand is run twice.</summary>
    protected ME_RunItTwice _eRunItTwice;

    public override sbyte bMySeat
    {
        get => base.bMySeat;
        set
        {
            base.bMySeat = _goUserSlot.bMySeat = _goUserChip.bMySeat = _goBetEventController.bMySeat = value;
            Talk.SetSeat(value);
        }
    }

    public override long lBBlind
    {
        get => base.lBBlind;
        set => base.lBBlind = _goBetEventController.lBBlind = value;
    }

    public override uint GetSendBtnFlag => _goBetEventController.dwSendBtnFlag;

    /// <summary>The menu.</summary>
    protected MenuPopup Menu => (MenuPopup)_goMenuPopup!;

    /// <summary>The panel for chat, faces and phrases.</summary>
    protected CommunityPopup Talk => (CommunityPopup)_goCommunityPopup!;

    /// <summary>The last hand, which the messages of the one being played are told to.</summary>
    protected HandHistoryPopup History => (HandHistoryPopup)_handHistory!;

    /// <summary>The most seats that a table of this game can have: the length of every array with one element a seat.</summary>
    protected abstract int MaxSeats { get; }

    /// <summary>How many cards a player holds.</summary>
    protected abstract int HoleCards { get; }

    /// <summary>The numbers of the table's seats.</summary>
    protected IEnumerable<byte> Seats => Enumerable.Range(0, _bMaxUser).Select(seat => (byte)seat);

    public override void OnShortcutFold() => _goBetEventController.OnShortcutFold();

    public override void UpdateOption()
    {
        base.UpdateOption();
        _goTableCard.EvtTableCard_Change4ColorDeck();
        _goUserSlot.EvtUser_UpdateOptionColorDeck();
        _goUserSlot.EvtUser_UpdateOptionShowRank(App.GameManager.GetOption(eGameOption.GAME_OPTION_SHOWRANKHAND));
        if (!IsSeated)
        {
            return;
        }

        _goUserSlot.EvtUser_UpdtateVoiceChat(App.GameManager.GetOption(eGameOption.GAME_OPTION_VOICECHAT));
        _goBetEventController.EvtRunitTwice_ShowButton(App.GameManager.GetOption(eGameOption.GAME_OPTION_RUNITWICE));
        if (!_goUserSlot.GetIsAllinBattle())
        {
            _goBetEventController.EvtrunitTwice_Disable(false);
        }
    }

    /// <summary>What all betting games are told in the same words.</summary>
    protected override void InitHandlerTable()
    {
        Handle<MPSC_SeatInfo>(OnResSeatInfo);
        Handle<MPSC_SeatDown2>(OnResSeatDown2);
        Handle<MPSC_GameStartReq>(OnResGameStartReq);
        Handle<MPSC_StageReady>(OnResStageReady);
        Handle<MPSC_R_StatusInfo>(OnResRStatusInfo);
        Handle<MPSC_StageInfo>(OnResStageInfo);
        Handle<MPSC_TableState>(OnResTableState);
        Handle<MPSC_TimeInfo>(OnResTimeInfo);
        Handle<MPSC_TimeBankUseReq>(OnTimeBankUseReq);
        Handle<MPSC_TimeBankUseInfo>(OnTimeBankUseInfo);
        Handle<MPSC_StatusInfo>(OnStatusInfo);
        Handle<MPSC_StageEndReq>(OnResStageEndReq);
        Handle<MPSC_StageClear>(OnResStageClear);
        Handle<MPSC_BuyinInfo>(OnBuyinInfo);
        Handle<MPSC_AccountCashRes>(OnResAccountCashRes);
        Handle<MPSC_ChangeAccount>(OnResChangeAccount);
        Handle<MPSC_TransferInfo>(OnTransferInfo);
        Handle<MPBT_SysError>(OnSysError);
        Handle<MPBT_SysMsg>(OnSysMsg);
        Handle<MPSC_VoiceNoticeInfo>(OnResVoiceNoticeInfo);
        Handle<MPSC_CloseInfo>(OnCloseInfo);
        if (App.LobbyManager.IsClubUse)
        {
            Handle<MPSC_ChangeClubAccount>(OnResChangeClubAccount);
        }
    }

    // A full table offers its waiting list to whoever came for a seat and has none.
    protected override void UpdateUIWaitList()
    {
        var isOffered = _bJoinType != TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH
            && !Reservation && !IsSeated && _bMaxUser > 0 && _goUserSlot.EvtUser_GetUserCnt() == _bMaxUser;
        _goBetEventController.EvtWaitList_Show(isOffered);
        _goBetEventController.EvtWaitList_Count((sbyte)Math.Min(bTotWaitUserCnt, sbyte.MaxValue));
    }

    protected override void HideBuyin() => _goBuyin.Hide();

    /// <summary>Gives the table the colours of its kind and stakes.</summary>
    private void SetFelt() => _gameTableController.TableColorChange(
        IsTournament ? eColor_Type.eColorType_Tourna
        : App.GameManager.FindBaseGameInfo(_iServerId).IsClub ? eColor_Type.eColorType_Club
        : lBBlind >= VipBlind ? eColor_Type.eColorType_VIP
        : lBBlind >= MiddleBlind ? eColor_Type.eColorType_Middle
        : eColor_Type.eColorType_Normal);

    /// <summary>
    /// Whether a message's seat exists at this table. -1 means nobody and passes in silence, any other wrong number is logged.
    /// </summary>
    protected bool IsSeat(sbyte seat)
    {
        if (seat >= 0 && seat < _bMaxUser)
        {
            return true;
        }

        if (seat != -1)
        {
            Log.Warning($"{GetType().Name} has no seat {seat}");
        }

        return false;
    }
}
