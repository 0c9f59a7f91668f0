using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Betting;

/// <summary>My time to act, and the time bank that goes on when it is over. The server hears from here that it has run out.</summary>
public sealed partial class EventBetButtonController
{
    [Node] private readonly Button _btnTimeBank;

    private byte _bTimeBankRemain;
    private bool _isTimeBankUse;
    private bool _isTimeBankUseReq;
    private bool _isTimeBanking;

    /// <summary>My turn has begun; a clock that still runs gives way.</summary>
    /// <param name="seconds">What is left of it.</param>
    /// <param name="whole">How long it was, where it has begun earlier.</param>
    public void EvtBet_SetTurn(float seconds, float whole = 0)
    {
        StopTurnClock();
        _isTimeBanking = _isTimeBankUse = _isTimeBankUseReq = false;
        StartRoutine(TurnTimeOut(seconds, Math.Max(seconds, whole) / 2));
    }

    /// <summary>The server tells how much of my time bank is left: it will be used.</summary>
    public void EvtTimeBank_Info(byte reserved, byte seconds) => (_isTimeBankUse, _bTimeBankRemain) = (true, seconds);

    /// <summary>The server asks whether I want to use my time bank.</summary>
    public void EvtTimeBank_UseReq(byte reserved, byte seconds) => (_isTimeBankUseReq, _bTimeBankRemain) = (true, seconds);

    public void OnTimeBank()
    {
        _isTimeBankUse = true;
        _btnTimeBank.IsEnabled = false;
        App.SendPacketManager.Send_MPCS_TimeBankUseRes(_iServerId, 1, _uiActionID);
    }

    private IEnumerator<Wait> TurnTimeOut(float seconds, float half)
    {
        yield return Wait.Seconds(Math.Max(0, seconds - half));
        if (_isTimeBankUse)
        {
            _btnTimeBank.IsEnabled = _isTimeBankUseReq && _bTimeBankRemain > 0;
            _btnTimeBank.Touchable = true;
            _btnTimeBank.Object.SetActive(true);
            UpdateTimeBankLable();
        }

        yield return Wait.Seconds(Math.Min(seconds, half));
        if (!_isTimeBankUse || _bTimeBankRemain == 0)
        {
            SendJaribium();
            yield break;
        }

        // From here on the key only counts the seconds.
        _isTimeBanking = true;
        _btnTimeBank.IsEnabled = true;
        _btnTimeBank.Touchable = false;
        App.SendPacketManager.Send_MPCS_TimeBankStart(_iServerId, 1, _uiActionID);
        StartRoutine(IETimeBankRemain());
    }

    private IEnumerator<Wait> IETimeBankRemain()
    {
        for (; _bTimeBankRemain > 0; _bTimeBankRemain--)
        {
            UpdateTimeBankLable();
            yield return Wait.Seconds(1);
        }

        UpdateTimeBankLable();
        yield return Wait.Seconds(1);
        App.SendPacketManager.Send_MPCS_TimeBankEnd(_iServerId, 0, 0);
        SendJaribium();
    }

    private void EvtTimeBank_Stop()
    {
        _isTimeBanking = false;
        App.SendPacketManager.Send_MPCS_TimeBankEnd(_iServerId, _bTimeBankRemain, 0);
    }

    // The server acts for me now: what I would choose comes too late.
    private void SendJaribium()
    {
        App.SendPacketManager.Send_MPCS_TimeOutInfo(_iServerId, _uiActionID);
        EvtBettingBtnClear();
    }

    private void StopTurnClock()
    {
        StopRoutine(nameof(TurnTimeOut));
        StopRoutine(nameof(IETimeBankRemain));
        _btnTimeBank.Object.SetActive(false);
    }

    private void UpdateTimeBankLable() =>
        _btnTimeBank.Text = App.StringPack.Format("TIMEBANK_SEC", _bTimeBankRemain);
}
