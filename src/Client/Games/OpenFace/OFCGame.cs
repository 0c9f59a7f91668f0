/*
 * Sets up an open-face table and keeps it in step with the server between the deals.
 * InitHandlerTable adds this game's messages to those of the base class and calls HandleCards for
 * the ones about cards. The options size and clear the table, a snapshot rebuilds it through
 * ShowTable, and a stage message starts a hand that a later clear wipes. ResetGame is the common
 * way back to an empty table, so whatever is to be shown must come after it. The table state set
 * here also decides whether a fantasyland notice still counts.
 */
using Skivo.Cards;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using static Skivo.Client.Table.GameTableController;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Games.OpenFace;

/// <summary>A table of plain or progressive open-face: its options, its snapshots, its seats, and the frame of a hand.</summary>
public sealed partial class OFCGame : SeatedGame
{
    private const byte FewestSeats = 2, WholeBuyin = 100;
    private const float VoiceBesideOuts = 16;

    [Node] private readonly UserManager _UserManager;
    [Node] private readonly EventOFCButtonController _ButtonController;
    [Node] private readonly OFCOuts _Outs;
    [Node] private readonly OFCRounds _rounds;
    [Node] private readonly CursorDragItem _cursor;
    /// <summary>
    /// True while the last state shown was a pause, so that ShowMyState can tell a new pause from
    /// one already announced.
    /// </summary>
    private bool _isAwayCheck;

    public override sbyte bMySeat
    {
        get => base.bMySeat;
        set
        {
            base.bMySeat = value;
            // A negative seat means that the player only watches, and then the outs are hidden.
            _Outs.Show(value >= 0);
        }
    }

    /// <summary>The number of the hand that began last; 0 in one that the player has come to midway.</summary>
    public uint dwStageNo { get; private set; }

    /// <summary>
    /// The stake is 0 until the table's options have come, and an empty text is shown until then.
    /// </summary>
    public override string StakeText => lSBlind == 0 ? "" : App.StringPack.Format("STRING_GAME_ROOM_OFC_STAKE", Bare(lSBlind));

    protected override byte AutoRebuyPercent => WholeBuyin;

    protected override bool TellsBankrupt => false;

    protected override string NoMoneyForHand => "STRING_OFC_LIMIT_MONEY";

    protected override void Created()
    {
        _gameTableController.Shape = "_ofc";
        _gameTableController.TableColorChange(eColor_Type.eColorType_Middle);

        // The player's board lies where other games print their name, and the outs stand where they have the chat line.
        _sprVeloraTournaLogo!.Object.SetActive(false);
        Talk.KeepsLine = false;
        Object.FindAnywhere("voicePlace")!.X += VoiceBesideOuts;
        // Hidden areas are included because a seat that is hidden now may be used later, and its
        // drops must reach the buttons as well.
        foreach (var area in Object.AllBelow<OFCCardArea>(includeHidden: true))
        {
            area.Dropped += _ButtonController.EvtCard_MovePos;
        }
    }

    protected override void InitHandlerTable()
    {
        base.InitHandlerTable();
        Handle<MPSC_OFC_TableOption>(OnResTableOption);
        Handle<MPSC_OFC_TableInfo>(OnResTableInfo);
        Handle<MPSC_PRO_OFC_TableInfo>(OnResPROTableInfo);
        Handle<MPBT_OFC_CheckOptionInfo>(OnResCheckOptionInfo);
        Handle<MPSC_TableState>(message => SetTableState(message.dwTableState));
        Handle<MPSC_StageInfo>(OnResStageInfo);
        // The answer carries the number kept from the last MPSC_StageInfo, so it is 0 if none has
        // come yet.
        Handle<MPSC_StageEndReq>(_ => App.SendPacketManager.Send_MPCS_StageEndRes(_iServerId, dwStageNo));
        Handle<MPSC_StageClear>(_ => ResetGame());
        HandleCards();
    }

    // A new player is seen at once, unless something waits that would empty his seat again.
    protected override bool IsQuickPacket(ZN_PK_HEADER message) => message is MPSC_SeatDown2 taken
        ? !WaitingPackets.Any(waiting => waiting is MPSC_OFC_TableOption or ISnapshot || ((waiting as MPSC_SeatInfo)?.cSeat ?? (waiting as MPSC_SeatDown2)?.cSeat) == taken.cSeat)
        : base.IsQuickPacket(message);

    /// <summary>
    /// Buy-ins go in steps of the stake, whatever the least amount is.
    /// </summary>
    protected override long BuyinStep(long least) => lSBlind;

    /// <summary>
    /// A card in the player's hand goes back first, so that it is not carried along while the seats
    /// move.
    /// </summary>
    protected override void EvtSwitchMoving() => _cursor.ReturnCard();

    protected override void SatDown(sbyte seat, MS_SeatData player)
    {
        // A user number of 0 or less marks an empty seat. ShowTable passes blank data for such
        // seats and relies on this check.
        if (player.nUserNo > 0)
        {
            base.SatDown(seat, player);
        }
    }

    protected override void TakeMySeat(MS_SeatData me)
    {
        base.TakeMySeat(me);
        _ButtonController.ResetGame();
    }

    protected override void LeaveSeat(sbyte seat)
    {
        // This must be asked before the base class clears the seat, after which it may no longer
        // count as the player's.
        var wasMine = IsMySeat(seat);
        base.LeaveSeat(seat);
        if (wasMine)
        {
            _ButtonController.ResetGame();
        }
    }

    // The key for coming back is offered once for each pause, and never during a hand, whose keys stand in its place.
    protected override void ShowMyState(uint state)
    {
        var isAway = (state & MD_ST_SITOUT) != 0;
        // Only the first state of a pause reaches the base class, and later ones just update the
        // sit-out check. For away, away, back, away the base class is called for the first, third
        // and fourth.
        if (isAway && _isAwayCheck)
        {
            Menu.EvtSitoutCheck_SetSitout(state);
            return;
        }

        _isAwayCheck = isAway;
        // The time-over mark is taken out, so the base class never acts on it here.
        base.ShowMyState(state & ~MD_ST_SELECT_TIMEOVER);
    }

    protected override void OnResRStatusInfo(MPSC_R_StatusInfo message)
    {
        base.OnResRStatusInfo(message);
        if (message.bType == RingStatusBody.Type.eSI_DEALER_SEAT)
        {
            _UserManager.EvtDealerChip_SetPos((byte)message.n64Data);
        }
        else if (message.bType == RingStatusBody.Type.eSI_FANTASY_SEAT && _iTableState < VLDefineOFCState.OFC_STATE_SHOW)
        {
            // The number holds one bit for each server seat: 5 is binary 101 and marks seats 0 and
            // 2.
            foreach (var user in _UserManager.Users.Where(user => (message.n64Data >> user.Seat.bServerSeatNum & 1) != 0))
            {
                user.Evt_SetFantasyLand();
            }
        }
    }

    private void OnResTableOption(MPSC_OFC_TableOption option)
    {
        (TurnTime, lSBlind) = (option.wSelectTime, option.n64SeedMoney);
        // The seat count is kept between two and the game's maximum, so an option of 1 still gives
        // a table for two.
        SetUpTable(Math.Clamp(option.bMaxPlayer, FewestSeats, (byte)MD_OFC_MAX_SEAT));
        ResetGame();
        WarningMessage(option.bRebuyPercent);
    }

    private void OnResTableInfo(MPSC_OFC_TableInfo table) => ShowTable(table, table.rHCardF, table.rBCard, table.rThrowCard);

    private void OnResPROTableInfo(MPSC_PRO_OFC_TableInfo table)
    {
        // Only the table's colour sets this snapshot apart. The rest is shown in the same way.
        _gameTableController.TableColorChange(eColor_Type.eColorType_VIP);
        ShowTable(table, table.rHCardF, table.rBCard, table.rThrowCard);
    }

    /// <summary>Shows the table as it is now. Whatever it showed before is gone.</summary>
    private void ShowTable(OpenFaceSnapshotBody table, CardsRecord[] hands, ZGS_OFCBCard[] boards, CardsRecord discards)
    {
        // The reset comes first because it also sets the round to 0, which SetTableState then
        // replaces with the real one.
        ResetGame();
        // A snapshot starts afresh, so a pause that is still on is announced again.
        _isAwayCheck = false;
        SetTableState(table.dwTableState);
        // Empty seats are replaced by blank data rather than left out, because a player's index is
        // his seat.
        SeatPlayers([.. table.rSeatData.Select(player => player.nUserNo > 0 ? player : new MS_SeatData2())], table.cSeat);
        _UserManager.EvtDealerChip_SetPos(table.cDealerSeat);
        foreach (var user in _UserManager.Users)
        {
            var seat = user.Seat.bServerSeatNum;
            // A seat that holds cards is the one still to act, so its clock runs. For the others
            // the time is shown as sent.
            var isTurn = hands[seat].bCount > 0;
            user.UserArea.EvtUser_SetTime(isTurn ? TimeLeft(table.wTime[seat]) : table.wTime[seat], isTurn, TurnTime);
            // An empty hand is not null, so a seat that waits still gets its board shown. Unknown
            // cards in either part leave the seat's cards as the reset left them.
            if (CardsOf(hands[seat]) is { } hand && AreKnown(boards[seat].bCard))
            {
                ShowCards(user, hand, boards[seat], table.dwActionId);
            }
        }

        // This comes after SeatPlayers because discards are shown only to a seated player.
        ShowDiscards(discards.bCard);
        _ButtonController.UpdateButtonCheck();
    }

    private void ShowCards(OFCUser user, byte[] hand, ZGS_OFCBCard board, uint actionId)
    {
        // A snapshot has no separate message type for fantasyland, so the hand's length tells it:
        // more cards than a normal deal can hold.
        var (isMine, isFantasy) = (user == _UserManager.Mine, hand.Length > VLDefineOFC.OFC_MAX_HCARD);
        if (isFantasy && !isMine)
        {
            // Each slot gets a back and the hand stays empty, which is how another player's
            // fantasyland looks after its deal.
            user.CardArea.SetCards([.. board.bCard.Select(_ => CardDefine.CX_CARD_BLANK)], []);
        }
        else
        {
            user.CardArea.SetCards(board.bCard, hand);
        }

        user.EvtCard_EventHandsState(board.bHandState);
        if (isFantasy)
        {
            user.Evt_SetFantasyLand();
        }

        _Outs.UseCard([.. hand, .. board.bCard]);
        if (isMine)
        {
            // No cards fly in a snapshot, so the board can open at once.
            user.Board.IsOpen = true;
            _ButtonController.SetActionID(actionId, isFantasy);
        }
    }

    private void SetTableState(uint state)
    {
        // OnResRStatusInfo reads this later to judge whether a fantasyland notice comes in time.
        _iTableState = state;
        _rounds.Show(VLDefineOFCState.RoundOf(state));
    }

    private void OnResStageInfo(MPSC_StageInfo stage)
    {
        // The number is kept for the answer to MPSC_StageEndReq. ResetGame leaves it alone.
        dwStageNo = stage.dwStageNo;
        _UserManager.EvtDealerChip_SetPos(stage.cDealerSeat);
        _UserManager.EvtUser_SetPlayUser(stage.dwSeatedMark);
        foreach (var user in _UserManager.Users)
        {
            // The clocks are filled to a whole turn but do not run until a deal makes it the
            // seat's turn.
            user.UserArea.EvtUser_SetTime(TurnTime, isTurn: false);
        }
    }

    private void ResetGame()
    {
        // The players stay seated and only what belongs to the hand is cleared. The table state is
        // not touched, so a caller that needs another must set it.
        foreach (var user in _UserManager.Users)
        {
            user.Evt_ResetGame();
        }

        _Outs.Reset();
        _rounds.Show(0);
        _ButtonController.ResetGame();
    }
}
