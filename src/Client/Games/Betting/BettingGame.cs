/*
 * Ties the seat slots, the chips and the bet buttons of a table to the game that the base class
 * runs. Values that several of these nodes need, such as the player's own seat and the big blind,
 * go through one property setter that passes them on, so they must be set there and not on a node.
 * InitHandlerTable binds server messages to methods, SetUpTable readies the nodes for the number
 * of seats, and the other overrides add the chip or button step to what the base does.
 */
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Games.Betting;

/// <summary>
/// A table that is played with hole cards, bets and pots: Hold'em, Omaha and stud. Their message classes share their bodies
/// (Protocol/GameCommon, BettingHand and HandRecords), so that one method here handles the message of all three. What only
/// games with a board have stands in <see cref="BoardGame"/>.
/// </summary>
public abstract partial class BettingGame : SeatedGame
{
    [Node] protected readonly UserSlot _goUserSlot;
    [Node] protected readonly UserChip _goUserChip;
    [Node] protected readonly EventBetButtonController _goBetEventController;

    /// <summary>
    /// The assignment runs from right to left: buttons first, then chips, then the base, and all
    /// three receive the same value. Setting the seat on one node alone would leave the others
    /// working for another seat.
    /// </summary>
    public override sbyte bMySeat
    {
        get => base.bMySeat;
        set => base.bMySeat = _goUserChip.bMySeat = _goBetEventController.bMySeat = value;
    }

    /// <summary>
    /// A new level in a tournament sets the blind through here too, so the bet buttons learn of it
    /// without a call of their own.
    /// </summary>
    public override long lBBlind
    {
        get => base.lBBlind;
        set => base.lBBlind = _goBetEventController.lBBlind = value;
    }

    public override uint GetSendBtnFlag => _goBetEventController.dwSendBtnFlag;

    /// <summary>
    /// Both choices made ahead count as folding, although the second one folds only if the player
    /// cannot check.
    /// </summary>
    public override bool FoldsAhead => _goBetEventController.dwSpeedFlag is VLDefine.MD_SPEEDBTN_FOLD or VLDefine.MD_SPEEDBTN_CHECKFOLD;

    /// <summary>The most seats that a table of this game can have: the length of every array with one element a seat.</summary>
    protected abstract int MaxSeats { get; }

    public override void OnShortcutFold() => _goBetEventController.OnShortcutFold();

    public override void UpdateOption()
    {
        base.UpdateOption();
        _goUserSlot.EvtUser_UpdateOptionColorDeck();
        _goUserSlot.EvtUser_UpdateOptionShowRank(App.GameManager.GetOption(eGameOption.GAME_OPTION_SHOWRANKHAND));
    }

    protected override void InitHandlerTable()
    {
        base.InitHandlerTable();
        Handle<MPSC_StageReady>(OnResStageReady);
        // OnResTimeInfo is virtual, so the delegate runs the override of a derived game if there
        // is one.
        Handle<MPSC_TimeInfo>(OnResTimeInfo);
        Handle<MPSC_StageEndReq>(OnResStageEndReq);
        Handle<MPSC_StageClear>(OnResStageClear);
    }

    protected override void SetUpTable(byte seats)
    {
        (_goBetEventController.ServerID, _goBetEventController.Players) = (_iServerId, _goUserSlot);
        // The server's number is capped, because arrays with one element a seat are MaxSeats long:
        // 10 seats with a MaxSeats of 9 become 9.
        base.SetUpTable((byte)Math.Min(seats, MaxSeats));
        _goUserChip.InitChips(_bMaxUser, _iServerId);
    }

    protected override void SatDown(sbyte seat, MS_SeatData player)
    {
        base.SatDown(seat, player);
        _goUserSlot.EvtUser_SeatDown(seat);
    }

    protected override void TurnSeats()
    {
        base.TurnSeats();
        // A seated player sees the table from his own seat; for a spectator the centre seat for
        // this table size takes its place.
        _goUserChip.EvtChip_ResetPos(IsSeated ? bMySeat : App.GameManager.GetUserCenterIdx(_bMaxUser));
    }

    protected override void TakeMySeat(MS_SeatData me)
    {
        _goBetEventController.EvtNextHand_ShowButton(true);
        base.TakeMySeat(me);
    }

    protected override void ShowMyState(uint state)
    {
        base.ShowMyState(state);
        _goBetEventController.EvtSitoutCheck_SetSitout(state);
    }

    protected override void LeaveSeat(sbyte seat)
    {
        _goUserChip.EvtBetChip_OutUser(seat);
        base.LeaveSeat(seat);
    }

    protected override void OnResCheckOptionInfo(CheckOptionBody option)
    {
        base.OnResCheckOptionInfo(option);
        switch (option.bType)
        {
            // Other players' options get no further than the base call, since the check boxes show
            // the player's own choice.
            case CheckOptionBody.Type.eCI_WAITFORBB when IsMySeat(option.cSeat):
                _goBetEventController.EvtWaitBB_Check(option.bCheck != 0);
                break;
            case CheckOptionBody.Type.eCI_SITOUTNEXTHAND when IsMySeat(option.cSeat):
                _goBetEventController.EvtNextHand_Check(option.bCheck != 0);
                break;
        }
    }

    protected override void OnResRStatusInfo(MPSC_R_StatusInfo message)
    {
        base.OnResRStatusInfo(message);
        if (message.bType == RingStatusBody.Type.eSI_DEALER_SEAT)
        {
            // For this type the data is a seat number. MoveDealer ignores one that is no seat, and
            // the button stays where it was.
            MoveDealer((sbyte)message.n64Data);
        }
    }

    protected void MoveDealer(sbyte seat)
    {
        if (IsSeat(seat))
        {
            _goUserChip.EvtDealerChip_Move(seat);
            _goUserSlot.bDealer = (byte)seat;
        }
    }
}
