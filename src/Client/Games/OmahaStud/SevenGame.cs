/*
 * Runs a table of seven-card stud on top of the shared betting game. InitHandlerTable ties each
 * message type to a method, which hands the message's seats, amounts and cards to inherited
 * betting code or to the slots that draw them. The table option sets stakes, turn time and seats,
 * while a whole table in progress arrives as one snapshot. A change of state ends a betting round,
 * and ClearHand drops what the last hand left behind.
 */
using Skivo.Client.Games.Betting;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.Stud.VLDefineSCTableState;

namespace Skivo.Client.Games.OmahaStud;

/// <summary>A table of seven-card stud, for the high hand or for high and low. It has an ante, and neither blinds nor a board.</summary>
public sealed partial class SevenGame : BettingGame
{
    private const int ChoiceSound = 11;

    /// <summary>The ante stands where other games have their small blind.</summary>
    public override string StakeText => lSBlind == 0 ? "" : App.StringPack.Format("UI_STUD_STAKE", Bare(lSBlind));

    protected override int MaxSeats => VLDefine.MD_SC_MAX_SEAT;

    protected override double ActionPause => 0.7;

    protected override void InitHandlerTable()
    {
        base.InitHandlerTable();
        Handle<MPSC_SC_TableOption>(OnResTableOption);
        Handle<MPSC_SC_TableInfo2>(OnResTableInfo2);
        Handle<MPBT_SC_CheckOptionInfo>(OnResCheckOptionInfo);
        Handle<MPSC_StageInfo>(BeginHand);
        Handle<MPSC_TableState>(OnResTableState);
        Handle<MPSC_SC_AnteInfo>(OnResAnteInfo);
        Handle<MPSC_SC_PCard3Info>(OnResPCard3Info);
        Handle<MPSC_SC_Choice3GuStart>(OnResChoice3GuStart);
        Handle<MPSC_SC_Choice3GuRes>(OnResChoice3GuRes);
        Handle<MPSC_SC_Choice3GuInfo>(OnResChoice3GuInfo);
        Handle<MPSC_SC_PCard1Info>(OnResPCard1Info);
        Handle<MPSC_SC_SelectReq>(OnResSelectReq);
        Handle<MPSC_SC_SelectInfo>(OnResSelectInfo);
        Handle<MPSC_SC_ReturnChipInfo>(OnResReturnChipInfo);
        Handle<MPSC_SC_ChipTableInfo>(OnResChipTableInfo);
        Handle<MPSC_SC_Choice7GuStart>(OnResChoice7GuStart);
        Handle<MPSC_SC_Choice7GuInfo>(OnResChoice7GuInfo);
        Handle<MPSC_SC_ShowReq>(OnResShowReq);
        // A handler may be a plain method or, as here, one that returns a routine of waits.
        Handle<MPSC_SC_PCardInfo>(OnResPCardInfo);
        Handle<MPSC_SC_CardHandInfo>(OnResCardHandInfo);
        Handle<MPSC_SC_HandsInfo>(OnResHandsInfo);
        Handle<MPSC_SC_PotInfo>(OnResPotInfo);
        Handle<MPSC_SC_ResultInfo>(OnResStudResult);
        Handle<MPCS_SC_ResultUsersInfo>(OnResResultUserInfo);

        // The table shows nothing for a single declaration, but the strip hears only of what a table takes.
        Handle<MPSC_SC_Choice7GuRes>(_ => { });
    }

    /// <summary>
    /// The step is the least amount itself, so a least of 1000 gives a step of 1000.
    /// </summary>
    protected override long BuyinStep(long least) => least;

    protected override void SetUpTable(byte seats)
    {
        // Set before the base call, so that whatever is set up there already finds no board.
        _goUserChip.HasBoard = false;
        base.SetUpTable(seats);
    }

    protected override void OnResRStatusInfo(MPSC_R_StatusInfo message)
    {
        base.OnResRStatusInfo(message);
        // For this type the data is a seat number, and the dealer mark moves there; the base has
        // already had the message, as it has for all types.
        if (message.bType == RingStatusBody.Type.eSI_FIRST_SEAT)
        {
            MoveDealer((sbyte)message.n64Data);
        }
    }

    protected override void OnResTimeInfo(MPSC_TimeInfo message)
    {
        // Other timer types end here and never reach the base.
        if (message.bTimerType == TimeInfoBody.TimerType.eTI_NORMAL)
        {
            base.OnResTimeInfo(message);
        }
    }

    protected override void LeaveSeat(sbyte seat)
    {
        // The chooser is the player's own, so another seat's leaving keeps it open. The seat is
        // checked before the base gives it up.
        if (IsMySeat(seat))
        {
            CloseChooser();
        }

        base.LeaveSeat(seat);
    }

    /// <summary>
    /// Besides what the base clears, an open chooser and the kept hands and declarations go, so
    /// that none of them reaches the next hand.
    /// </summary>
    protected override void ClearHand()
    {
        base.ClearHand();
        CloseChooser();
        (tmpHandsInfo, _declarations) = (null, null);
    }

    private void OnResTableOption(MPSC_SC_TableOption option)
    {
        // The big blind is what a raise steps by.
        lSBlind = lBBlind = option.n64SeedMoney;
        TurnTime = option.bSelectTime;
        SetUpTable(option.bMaxPlayer);
        _gameTableController.TableColorChange(GameTableController.eColor_Type.eColorType_Normal);
    }

    private void OnResTableInfo2(MPSC_SC_TableInfo2 message) =>
        ShowTable(TableSnapshot.Of(message, message.rSeatData, message.rPCard, message.n64CurPot, message.n64PBet));

    // The bar is not told the state: its quick bets are parts of the pot on every street.
    private void OnResTableState(MPSC_TableState message)
    {
        // The choice leaves the round as it stands and only plays a sound; any other state clears
        // the round.
        if (message.dwTableState == SC_STATE_CHOICE_3GU)
        {
            App.AudioManager.SetSound(ChoiceSound, _iServerId);
        }
        else
        {
            ClearRound();
        }
    }

    private void OnResAnteInfo(MPSC_SC_AnteInfo message)
    {
        // The ante only picks the seats, and PayIn gets the account from the message. Antes of
        // 100, 0 and 100 pay in for seats 0 and 2 and pass over seat 1.
        foreach (var seat in Seats.Where(seat => message.n64Ante[seat] != 0))
        {
            PayIn(seat, message.n64Account[seat]);
        }
    }

    private void OnResPCard3Info(MPSC_SC_PCard3Info message)
    {
        KeepLock();
        _goUserSlot.EvtUserCard_SetCard(message);
    }

    private void OnResPCard1Info(MPSC_SC_PCard1Info message)
    {
        // Positions run from 0 to SC_MAX_PCARD - 1. One beyond them is logged and dropped before
        // the lock or the slots are touched.
        if (message.bCardPos >= VLDefineSC.SC_MAX_PCARD)
        {
            Log.Warning($"A stud hand has no card {message.bCardPos}");
            return;
        }

        KeepLock();
        _goUserSlot.EvtUserCard_SetCard(message);
    }

    private void OnResSelectReq(MPSC_SC_SelectReq message) => Ask(message.cSeat, message.n64Account, message.rSelect, message.dwTableActionID);

    /// <summary>
    /// Returns Open's routine, so its waits are taken by whoever steps through it.
    /// </summary>
    private IEnumerator<Wait> OnResPCardInfo(MPSC_SC_PCardInfo message) => Open(message.cSeat, message.rPCard);
}
