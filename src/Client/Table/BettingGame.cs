using Skivo.Client.Seats;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.History;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Seats.Talk;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Client.Table.GameTableController;

namespace Skivo.Client.Table;

/// <summary>
/// A table that is played with hole cards, bets and pots: Hold'em, Omaha and stud. They differ in the numbers below, and in
/// message classes that share their bodies (Protocol/GameCommon, BettingHand and HandRecords), so that one method here
/// handles the message of all three. What only one of them has stands in its own class.
/// </summary>
public abstract class BettingGame : BaseGame
{
    private const long VipBlind = 2_000_000, MiddleBlind = 100_000;

    [Node] protected readonly UserSlot _goUserSlot;
    [Node] protected readonly TableCard _goTableCard;
    [Node] protected readonly UserChip _goUserChip;
    [Node] protected readonly GameTableController _gameTableController;
    [Node] protected readonly EventBetButtonController _goBetEventController;
    [Node] protected readonly Buyin _goBuyin;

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

    public override void OnShortcutFold() => _goBetEventController.OnShortcutFold();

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

    protected override void InitHandlerTable()
    {
        Handle<MPSC_TableState>(OnResTableState);
        Handle<MPSC_CloseInfo>(OnCloseInfo);
    }

    /// <summary>The table's options come before everything else, and again when they change.</summary>
    protected virtual void OnResTableOption(TableOptionBody option)
    {
        App.GameManager.SetTableOption(_iServerId, option.bOptionType);
        _goBetEventController.ServerID = Menu.ServerID = _iServerId;
        lSBlind = option.n64SBlind;
        lBBlind = option.n64BBlind;
        _bMaxUser = (byte)Math.Min(option.bMaxPlayer, MaxSeats);
        _goUserSlot.InitUserSlot(_bMaxUser, _iServerId);
        _goUserChip.InitChips(_bMaxUser, _iServerId);
        _goTableCard.InitTableCard(_iServerId);
        History.setDefaultGameInfo(_bGameKind, _bMaxUser, lSBlind, lBBlind);
        SetFelt((option.bOptionType & VLDefine.MD_GAME_TYPE2_CLUB_ROOM) != 0);
    }

    protected override void HideBuyin() => _goBuyin.Hide();

    /// <summary>Gives the table the colours of its kind and stakes.</summary>
    protected void SetFelt(bool isClub) => _gameTableController.TableColorChange(
        IsTournament ? eColor_Type.eColorType_Tourna
        : isClub ? eColor_Type.eColorType_Club
        : lBBlind >= VipBlind ? eColor_Type.eColorType_VIP
        : lBBlind >= MiddleBlind ? eColor_Type.eColorType_Middle
        : eColor_Type.eColorType_Normal);

    /// <summary>
    /// Whether a message's seat exists at this table. -1 means nobody and passes in silence, any other wrong number is logged.
    /// </summary>
    protected bool IsSeat(sbyte seat)
    {
        if (seat >= 0 && seat < MaxSeats)
        {
            return true;
        }

        if (seat != -1)
        {
            Log.Warning($"{GetType().Name} has no seat {seat}");
        }

        return false;
    }

    private void OnResTableState(MPSC_TableState message) => _iTableState = message.dwTableState;

    private void OnCloseInfo(MPSC_CloseInfo message) => App.AssignManager.bTryToLeaveGameRoom = true;
}
