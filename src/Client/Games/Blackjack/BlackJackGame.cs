/*
 * Holds the table together: it binds each server message to its handler, rebuilds the whole felt
 * from a snapshot, and keeps the clocks, keys and signs in step with the server. InitHandlerTable
 * is the way in for messages, and the handlers for bets, cards and results work on the same three
 * nodes: the boxes, the dispenser and the buttons. OnResMBJTableInfo has to set limits and clear
 * the felt before it seats players and lays cards. ClearStage brings the table back to its empty
 * state, both for a snapshot and for the server's own clearing message.
 */
using Skivo.Client.Core;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Table.GameTableController;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Client.Games.Blackjack;

/// <summary>
/// Three boxes against the dealer. The server runs the game: this shows each step, and offers the player's keys when he is asked.
/// The small blind of the table is its minimum bet, the big blind its maximum.
/// </summary>
public sealed partial class BlackJackGame : SeatedGame
{
    [Node] private readonly BlackJackUserSlot _goUserSlot;
    [Node] private readonly BlackJackButtonController _goButtonController;
    [Node] private readonly BlackJackCardDispenser _goDispenser;
    [Node] private readonly SceneObject _sprBetReady;

    /// <summary>The number of the round; 0 in one that was joined midway.</summary>
    public uint StageNo { get; private set; }

    /// <summary>
    /// Until a snapshot has brought the limits the big blind is 0, and the text stays empty rather
    /// than showing a range of zeros.
    /// </summary>
    public override string StakeText => lBBlind == 0 ? "" : App.StringPack.Format("UI_BET_RANGE", Bare(lSBlind), Bare(lBBlind));

    public override void UpdateOption()
    {
        base.UpdateOption();
        // Open cards draw their face again so that a changed option shows at once; closed ones
        // have no face to renew.
        foreach (var card in Object.AllBelow<BlackJackCard>().Where(card => card.IsOpen))
        {
            card.SetCard_Front();
        }
    }

    protected override void Created()
    {
        base.Created();
        _gameTableController.Shape = "_blackjack";
        _gameTableController.TableColorChange(eColor_Type.eColorType_Normal);
        // All boxes are bound once, whoever sits there: BlackJackUser raises TimedOut only for the
        // player's own seat, so a change of seat needs no new binding.
        foreach (var user in _goUserSlot.Users)
        {
            user.TimedOut += _goButtonController.OnTimeOut;
        }
    }

    protected override void InitHandlerTable()
    {
        base.InitHandlerTable();
        Handle<MPSC_MBJ_TableInfo>(OnResMBJTableInfo);
        Handle<MPBT_MBJ_CheckOption_Info>(OnResCheckOptionInfo);
        Handle<MPSC_TableState>(OnResTableState);
        Handle<MPSC_TimeInfo>(OnResTimeInfo);
        Handle<MPSC_StageInfo>(OnResStageInfo);
        Handle<MPSC_MBJ_BetReq>(OnResMBJBetReq);
        Handle<MPSC_MBJ_BetInfo>(OnResMBJBetInfo);
        Handle<MPSC_MBJ_FirstCardInfo>(OnResMBJFirstCardInfo);
        Handle<MPSC_MBJ_InsuranceReq>(OnResMBJInsuranceReq);
        Handle<MPSC_MBJ_InsuranceSelectEnd>(OnResMBJInsuranceSelectEnd);
        Handle<MPSC_MBJ_InsuranceInfo>(OnResMBJInsuranceInfo);
        Handle<MPSC_MBJ_CommandReq>(OnResMBJCommandReq);
        Handle<MPSC_MBJ_CommnadInfo>(OnResMBJCommandInfo);
        Handle<MPSC_MBJ_CardInfo>(OnResMBJCardInfo);
        Handle<MPSC_MBJ_DearlerCardInfo>(OnResMBJDealerCardInfo);
        Handle<MPSC_MBJ_PlaceResultInfo>(OnResMBJPlaceResultInfo);
        Handle<MPSC_StageEndReq>(OnResStageEndReq);
        Handle<MPSC_StageClear>(_ => ClearStage());
    }

    // News of the seats don't wait for the cards. They do wait for a snapshot, which would undo them, for the word that a player
    // is broke, which he gets only while he sits, and then for each other.
    protected override bool IsQuickPacket(ZN_PK_HEADER message) => message is MPSC_SeatDown2 or MPSC_SeatInfo
        ? !WaitingPackets.Any(waiting => waiting is ISnapshot or MPSC_Bankrupt or MPSC_SeatDown2 or MPSC_SeatInfo)
        : base.IsQuickPacket(message);

    /// <summary>
    /// Chips are bought in steps of the minimum bet, whatever the least amount is.
    /// </summary>
    protected override long BuyinStep(long least) => lSBlind;

    protected override void OnResRStatusInfo(MPSC_R_StatusInfo message) => Log.Info($"OnResRStatusInfo bType:{message.bType} n64Data:{message.n64Data}");

    protected override void ShowMyState(uint state)
    {
        base.ShowMyState(state);
        var isAway = Define.BITCOMPARE(state, VLDefine.MD_ST_SITOUT | VLDefine.MD_ST_SELECT_TIMEOVER);
        _goButtonController.EvtSitoutCheck_SetSitout(isAway);
        if (isAway)
        {
            // Coming back doesn't light the sign again; that waits for the next request for bets.
            _sprBetReady.SetActive(false);
        }
    }

    protected override void LeaveSeat(sbyte seat)
    {
        // The keys are cleared before the base lets the seat go, while it still counts as the
        // player's own.
        if (IsMySeat(seat))
        {
            AskNothing();
        }

        base.LeaveSeat(seat);
    }

    /// <summary>
    /// Rebuilds the table as it stands in the middle of a round, without the waits and motions of
    /// the live handlers.
    /// </summary>
    private void OnResMBJTableInfo(MPSC_MBJ_TableInfo table)
    {
        (lSBlind, lBBlind) = (table.n64MinBet, table.n64MaxBet);
        SetUpTable(BJ_MAX_SEAT);
        // Must come before the cards are laid: they are added to the rows, so a second snapshot
        // would otherwise pile them on the old ones.
        ClearStage();
        _gameTableController.TableColorChange(App.GameManager.FindBaseGameInfo(_iServerId).IsClub ? eColor_Type.eColorType_Club : eColor_Type.eColorType_Normal);
        _goButtonController.BetKeys.init(table.n64MinBet, table.n64MaxBet);
        // FindIndex gives -1 when the player has no seat here. The seat state is tested too, so an
        // empty seat that carries his number doesn't count.
        SeatPlayers(table.rSeatData, (sbyte)Array.FindIndex(table.rSeatData, player => player.dwSeatState != 0 && player.nUserNo == App.GlobalData.g_iMyUserNo));
        foreach (var seat in Seats)
        {
            ShowBox(table, seat);
        }

        foreach (var card in table.bDealerCard.Where(card => card != 0))
        {
            _goDispenser.SetDealerCard(card, isPreset: true);
        }

        // A single known card means the other is still closed, so one is laid as 0. With no cards,
        // or with two and more, nothing is added.
        if (_goDispenser.Row.Cards.Count == 1)
        {
            _goDispenser.SetDealerCard(0, isPreset: true);
        }

        // Many rows share a width, so each width is prepared once.
        foreach (var width in Object.AllBelow<CardRow>().Select(row => row.CardWidth).Distinct())
        {
            CardFaces.Prepare(App, width);
        }
    }

    private void ShowBox(MPSC_MBJ_TableInfo table, int seat)
    {
        var box = _goUserSlot.Users[seat].Box;
        // Any card or bet on the second hand proves a split. The box is divided before the hands
        // are filled, so that they are laid out in their final places.
        if (table.bPlayerCardCount[seat, 1] > 0 || table.n64BetAmount[seat, 1] > 0 || table.n64DoubleBetAmount[seat, 1] > 0)
        {
            box.Divide(isPreset: true);
        }

        foreach (var (index, hand) in box.Hands.Index())
        {
            // A doubled amount replaces the first bet instead of adding to it: with 100 and 200 in
            // the snapshot, 200 is laid. With both at 0 there is no bet to show.
            var doubled = table.n64DoubleBetAmount[seat, index];
            if ((doubled > 0 ? doubled : table.n64BetAmount[seat, index]) is > 0 and var bet)
            {
                // Chips are laid only while the hand has no result; after that they have already
                // been paid or taken.
                hand.Bet.Preset(bet, doubled > 0, hasChips: table.bResult[seat, index] is ME_BJResult.NONE or ME_BJResult.NEED_CHECK);
            }

            foreach (var card in Enumerable.Range(0, table.bPlayerCardCount[seat, index]).Select(place => table.bPlayerCard[seat, index, place]).Where(card => card != 0))
            {
                hand.SetMyHandCard(_goDispenser.CreateCard(card), isPreset: true);
            }
        }

        // The main hand was scored while the second was still empty, when the split aces could not
        // yet be seen, so its total is settled again here.
        if (box.HasSplitAces)
        {
            box.Main.ResultCardScore();
        }

        if (table.n64InsurnaceBetAmount[seat] > 0)
        {
            // OnResMBJInsuranceInfo relies on this amount to avoid taking the stake from the
            // player's money twice.
            box.Insurance.Preset(table.n64InsurnaceBetAmount[seat]);
        }
    }

    private void OnResTableState(MPSC_TableState message)
    {
        _goUserSlot.EvtUser_TableState();
        _goButtonController.EvtBtnClear();
    }

    /// <summary>
    /// A normal clock gets both the time left and the whole time, so one joined late starts partly
    /// run down. A lock with time 0 ends the wait for a lost connection. Other timer types are
    /// ignored.
    /// </summary>
    private void OnResTimeInfo(MPSC_TimeInfo message)
    {
        switch (message.bTimerType)
        {
            case TimeInfoBody.TimerType.eTI_NORMAL:
                _goUserSlot.StartClock(message.cSeat, TimeLeft(message.bTime), message.bTime);
                break;
            case TimeInfoBody.TimerType.eTI_LOCK:
                _goUserSlot.AwaitConnection(message.cSeat, message.bTime);
                break;
        }
    }

    private void ClearStage()
    {
        AskNothing();
        _goDispenser.init();
        _goUserSlot.EvtUser_StageClear();
    }

    /// <summary>
    /// Withdraws whatever the player could still answer. It is called when his bet is settled, when
    /// he leaves and when the table is cleared.
    /// </summary>
    private void AskNothing()
    {
        _goButtonController.EvtBtnClear();
        _goButtonController.HideQuestions();
        _sprBetReady.SetActive(false);
    }

    /// <summary>
    /// The number of the enum member is the sound's index, so members can't be renumbered freely.
    /// </summary>
    private void Play(BlackJackSound sound) => App.AudioManager.SetSound((int)sound, _iServerId);
}
