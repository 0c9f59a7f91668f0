using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.HoldemOmaha.VLDefineTableState;

namespace Skivo.Client.Games.Betting;

/// <summary>A hand begins: dealer, blinds, antes and cards. Then one state of the table follows the other.</summary>
public abstract partial class BettingGame
{
    // Chips reach their place after the first time, and have settled after the second.
    private const double Throw = 0.5, Settle = 0.1;

    /// <summary>The table answers the question whether the hand's end has been seen; a rebuy offer may do it instead.</summary>
    protected bool _isStageEndCondition = true;

    /// <summary>A blind, or what a late player pays for it.</summary>
    protected IEnumerator<Wait> Post(sbyte seat, long account, BlindRecord blind)
    {
        _goUserSlot.EvtUser_SetBet(seat, blind.dwBtnFlags);
        return PutIn(seat, account, blind.n64Bet);
    }

    /// <summary>Everybody puts his ante in, one after the other.</summary>
    protected IEnumerator<Wait> OnResAnteInfo_R(AnteBody message)
    {
        foreach (var seat in Seats.Where(seat => message.n64Ante[seat] > 0))
        {
            for (var steps = PutIn((sbyte)seat, message.n64Account[seat], message.n64Ante[seat]); steps.MoveNext();)
            {
                yield return steps.Current;
            }
        }
    }

    /// <summary>In a tournament the antes go straight into the pot.</summary>
    protected void OnAnteInfo(AnteBody message)
    {
        foreach (var seat in Seats)
        {
            _goUserSlot.EvtUser_SetPanMoney((sbyte)seat, message.n64Account[seat]);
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

    /// <summary>Ends a betting round: its bets are in the pots.</summary>
    protected void ClearRound()
    {
        _goUserSlot.EvtUser_TableState();
        _goUserChip.EvtBetChip_Delete();
        _goBetEventController.EvtBetData_Clear();
        _goBetEventController.EvtrunitTwice_Disable(false);
    }

    private IEnumerator<Wait> OnResStageInfo(MPSC_StageInfo message)
    {
        MoveDealer(message.cDealerSeat);
        _goBetEventController.EvtShowMuck_SetStageNo(message.dwStageNo);
        _goUserSlot.EvtUser_SetPlayUser(message.dwSeatedMark);
        _CardInfo.dwStageNo = message.dwStageNo;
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

    private IEnumerator<Wait> PutIn(sbyte seat, long account, long amount)
    {
        if (!IsSeat(seat))
        {
            yield break;
        }

        _goUserSlot.EvtUser_SetPanMoney(seat, account);
        _goBetEventController.EvtBetData_AddBet((byte)seat, amount);
        _goUserChip.EvtChipAni((byte)seat, amount);
        yield return Wait.Seconds(Throw);

        _goUserChip.EvtBetChip_AddBetting((byte)seat, amount);
        yield return Wait.Seconds(Settle);
    }
}
