using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>Turns: the server asks a player, his time runs, and he acts.</summary>
public abstract partial class BettingGame
{
    /// <summary>Chips that are put in reach their place after this time.</summary>
    protected const double Throw = 0.5;

    private const int TurnSound = 1;

    /// <summary>How much longer the table dwells on each action, in seconds.</summary>
    protected virtual double ActionPause => 0;

    /// <summary>The server asks the player to act; it asks nobody else through this connection.</summary>
    protected void Ask(sbyte seat, long account, SelectRecord offer, uint actionId)
    {
        _goBetEventController.EvtBettingBtnSelect(offer);
        _goBetEventController.EvtBettingBtn(seat, account, actionId);
        App.AudioManager.SetSound(TurnSound, _iServerId);
    }

    /// <summary>A player has acted.</summary>
    protected IEnumerator<Wait> OnResSelectInfo(SelectBody message)
    {
        if (!IsSeat(message.cSeat))
        {
            yield break;
        }

        var (seat, isFold) = ((byte)message.cSeat, Define.BITCOMPARE(message.dwBtnFlags, VLDefine.MD_BTN_FOLD));
        _goUserSlot.EvtUser_SetBet(message.cSeat, message.n64Account == 0 && !isFold ? VLDefine.MD_BTN_ALLIN_CALL : message.dwBtnFlags);
        _goUserSlot.EvtUser_SetPanMoney(message.cSeat, message.n64Account);
        _goUserChip.EvtChipAni(seat, message.n64Bet);
        _goBetEventController.EvtBetData_AddBet(seat, message.n64Bet);
        if (IsMySeat(message.cSeat))
        {
            _goBetEventController.EvtBettingBtnClear();
            _goBetEventController.IsFolded = isFold;
        }

        if (isFold)
        {
            Folded(seat);
        }

        if (message.n64Bet <= 0)
        {
            yield return Wait.Seconds(0.3 + ActionPause);
            yield break;
        }

        yield return Wait.Seconds(Throw);
        _goUserChip.EvtBetChip_AddBetting(seat, message.n64Bet);
        _goBetEventController.EvtBetData_Show();
        yield return Wait.Seconds(0.4 + ActionPause);
    }

    /// <summary>A player is out of the hand.</summary>
    protected virtual void Folded(byte seat)
    {
    }

    /// <summary>A player's time runs: for his turn, or to come back.</summary>
    protected virtual void OnResTimeInfo(MPSC_TimeInfo message)
    {
        switch (message.bTimerType)
        {
            case TimeInfoBody.TimerType.eTI_NORMAL:
                StartTurn(message.cSeat, message.bTime);
                break;
            case TimeInfoBody.TimerType.eTI_LOCK:
                _goUserSlot.EvtUser_Lock(message.cSeat, message.bTime);
                break;
        }
    }

    private void StartTurn(sbyte seat, byte seconds, int whole = 0)
    {
        var left = TimeLeft(seconds);
        whole = Math.Max(seconds, whole);
        _goUserSlot.EvtUser_SetTurn(seat, left, whole);
        if (IsMySeat(seat))
        {
            _goBetEventController.EvtBet_SetTurn(left, whole);
        }
    }
}
