using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.HoldemOmaha.VLDefineTableState;

namespace Skivo.Client.Games.Betting;

/// <summary>Blinds, antes and cards; then one state of the table follows the other.</summary>
public abstract partial class BoardGame
{
    // Chips that have been put in settle in this time.
    private const double Settle = 0.1;

    /// <summary>A blind, or what a late player pays for it.</summary>
    protected IEnumerator<Wait> Post(sbyte seat, long account, BlindRecord blind, double settle = Settle)
    {
        _goUserSlot.EvtUser_SetBet(seat, blind.dwBtnFlags);
        return PutIn(seat, account, blind.n64Bet, settle);
    }

    /// <summary>Everybody puts his ante in, one after the other.</summary>
    protected IEnumerator<Wait> OnResAnteInfo_R(AnteBody message)
    {
        foreach (var seat in Seats.Where(seat => message.n64Ante[seat] > 0))
        {
            for (var steps = PutIn((sbyte)seat, message.n64Account[seat], message.n64Ante[seat], Settle); steps.MoveNext();)
            {
                yield return steps.Current;
            }
        }
    }

    /// <summary>Records the player's own cards while they are dealt. The lock waits for the last card.</summary>
    protected void NoteDeal(IReadOnlyList<CardsRecord> cards)
    {
        KeepLock();
        if (IsSeated)
        {
            History.setMyCard(cards[bMySeat].bCard);
            History.setUserHand((byte)bMySeat, cards[bMySeat].bCard);
            NoteCards((byte)bMySeat, cards[bMySeat].bCard);
        }
    }

    /// <summary>What the player can choose before it is his turn.</summary>
    protected void OnResSpeedBtnInfo(SpeedBtnBody message)
    {
        if (IsSeated)
        {
            _goBetEventController.EvtSpeedBtn_ActiveFlag(message.dwSpeedBtn[bMySeat]);
        }
    }

    protected void OnResWaitForBB(WaitForBBBody message)
    {
        _goBetEventController.EvtWaitBB_ShowButton(message.bShow != 0);
        _goBetEventController.EvtWaitBB_Check(message.bCheck != 0);
    }

    protected override void Folded(byte seat)
    {
        History.setFoldUser(seat);
        if (seat == bMySeat)
        {
            // What my cards made with the board no longer matters.
            _goTableCard.EvtTableCard_ResetEdge();
            _goUserSlot.EvtUserCard_ResetEdge(seat);
        }
    }

    protected override void ClearRound()
    {
        base.ClearRound();
        _goBetEventController.EvtrunitTwice_Disable(false);
    }

    /// <summary>What a state means for the table; the states between the betting rounds clear what lay in front of the seats.</summary>
    protected virtual void EnterState(uint state)
    {
        switch (state)
        {
            case HO_STATE_START_TIME:
                _isStageEndCondition = true;
                ClearRound();
                History.StartGame();
                break;
            case HO_STATE_BLIND or HO_STATE_ANTE:
                _goUserSlot.EvtUser_TableState();
                break;
            case HO_STATE_SHOW:
                listKnockedOut.Clear();
                break;
            case HO_STATE_BET_FIRST or HO_STATE_END:
                break;
            default:
                ClearRound();
                break;
        }
    }

    // The blinds wait for the button.
    private IEnumerator<Wait> OnResStageInfo(MPSC_StageInfo message)
    {
        BeginHand(message);
        yield return Wait.Seconds(0.8);
    }

    // A state that does not rise is how the server tells that the second board begins.
    private IEnumerator<Wait> OnResTableState(MPSC_TableState message)
    {
        var state = message.dwTableState;
        Log.Info($"____Table State : {state} _eRunItTwice ; {_eRunItTwice}");
        _goBetEventController.SetTableState(state);
        if (_iTableState >= state && _eRunItTwice == ME_RunItTwice.FIRST_TIME)
        {
            _eRunItTwice = ME_RunItTwice.SECOND_TIME;
            yield return Wait.Seconds(2);
        }

        _iTableState = state;
        EnterState(state);
    }

    private IEnumerator<Wait> PutIn(sbyte seat, long account, long amount, double settle)
    {
        if (!IsSeat(seat))
        {
            yield break;
        }

        PayIn((byte)seat, account);
        _goBetEventController.EvtBetData_AddBet((byte)seat, amount);
        _goUserChip.EvtChipAni((byte)seat, amount);
        yield return Wait.Seconds(Throw);

        _goUserChip.EvtBetChip_AddBetting((byte)seat, amount);
        _goBetEventController.EvtBetData_Show();
        yield return Wait.Seconds(settle);
    }
}
