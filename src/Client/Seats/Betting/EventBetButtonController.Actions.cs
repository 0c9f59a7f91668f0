using System.Globalization;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.Define;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats.Betting;

/// <summary>My turn: the actions offered, and the answer.</summary>
public sealed partial class EventBetButtonController
{
    private const int FoldSound = 3;

    [Node] private readonly Widget _objBar;
    [Node] private readonly Button _objFold;
    [Node] private readonly Button _objCheck;
    [Node] private readonly Button _objCall;
    [Node] private readonly Button _objBet;
    [Node] private readonly Button _objRaise;
    [Node] private readonly Button _objAllin;
    [Node] private readonly Button _objConfirm;

    // The number of an offer goes back once.
    private bool _isAsked;
    private uint _uiButtonFlag;

    private Button[] ActionKeys => [_objFold, _objCheck, _objCall, _objBet, _objRaise, _objAllin, _objConfirm];

    /// <summary>Takes over what the server offers, just before <see cref="EvtBettingBtn"/>.</summary>
    public void EvtBettingBtnSelect(SelectRecord offer) => _rSelect.SetZGS_SELECT(offer);

    /// <summary>It is my turn. What was chosen ahead is answered at once.</summary>
    public void EvtBettingBtn(sbyte seat, long account, uint actionId)
    {
        EvtToggleBtnClear();
        EvtrunitTwice_Disable(false);
        HideActions();
        (dwSendBtnFlag, _uiActionID, _cSeat, _n64Account, _isAsked) = (0, actionId, seat, account, true);
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"EvtBettingBtn Seat:{seat} Account:{account} BtnFlags:{_rSelect.dwBtnFlags} Bet:{_rSelect.n64Bet} Raise:{_rSelect.n64Raise} MaxRaise:{_rSelect.n64MaxRaise}"));
        if (CheckSpeedBtnProcess())
        {
            return;
        }

        ShowChoice(false);
        Show(_objFold, MD_BTN_FOLD);
        Show(_objCheck, MD_BTN_CHECK);
        Show(_objCall, MD_BTN_CALL | MD_BTN_ALLIN_CALL, _rSelect.n64Bet);
        Show(_objBet, MD_BTN_BET, MyRoundBet + _rSelect.n64Bet);
        Show(_objRaise, MD_BTN_RAISE, MyRoundBet + _rSelect.n64Raise);

        // It stands where the bet does, whose slider ends with the same amount.
        if (!IsOffered(MD_BTN_RAISE | MD_BTN_BET))
        {
            Show(_objAllin, MD_BTN_ALLIN_RAISE, MyRoundBet + (IsFixedLimit ? _rSelect.n64Raise : _rSelect.n64MaxRaise));
        }

        PrepareSlider();
        CheckSpeedBtnProcessBetAndRaise();
    }

    /// <summary>Closes the offer: it was answered, here or by the server.</summary>
    public void EvtBettingBtnClear()
    {
        StopTurnClock();
        _isAsked = false;
        HideActions();
    }

    public void OnFoldButton()
    {
        SendBetPacket(MD_BTN_FOLD, 0);
        App.AudioManager.SetSound(FoldSound, _iServerId);
    }

    public void OnCheckButton() => SendBetPacket(MD_BTN_CHECK, 0);

    public void OnCallButton() => SendBetPacket(_rSelect.dwBtnFlags & (MD_BTN_CALL | MD_BTN_ALLIN_CALL), _rSelect.n64Bet);

    public void OnBetButton() => Choose(MD_BTN_BET, _objBet);

    public void OnRaiseButton() => Choose(MD_BTN_RAISE, _objRaise);

    public void OnAllinButton()
    {
        if (IsFixedLimit)
        {
            SendBetPacket(MD_BTN_ALLIN_RAISE, _rSelect.n64Raise);
        }
        else if (IsOffered(MD_BTN_ALLIN_CALL))
        {
            SendBetPacket(MD_BTN_ALLIN_CALL, _rSelect.n64Bet);
        }
        else if (IsOffered(MD_BTN_ALLIN_RAISE))
        {
            SendBetPacket(MD_BTN_ALLIN_RAISE, _rSelect.n64MaxRaise);
        }
    }

    /// <summary>Bets or raises by the amount of the slider, or puts all chips in where there was no other.</summary>
    public void OnConfirmButton()
    {
        if (_uiButtonFlag == MD_BTN_ALLIN_RAISE)
        {
            OnAllinButton();
        }
        else
        {
            SendBetPacket(_uiButtonFlag, _lBetMoney);
        }
    }

    /// <summary>Answers the offer. The server judges the amount; one that it did not offer is reported besides.</summary>
    public void SendBetPacket(uint flag, long amount)
    {
        if (!_isAsked)
        {
            return;
        }

        _isAsked = false;
        if (!IsFixedLimit && amount > Math.Max(_rSelect.n64MaxRaise, _rSelect.n64Bet))
        {
            ReportAmount(amount);
        }

        if (_isTimeBanking)
        {
            EvtTimeBank_Stop();
        }

        if (_GameKind is MD_CLIENTTYPE_HO or MD_CLIENTTYPE_OH && _isRunitTwicePossible && _objRunItTwice is { IsChecked: true, Object.ActiveSelf: true })
        {
            flag |= MD_BTN_RUN_IT_TWICE;
        }

        dwSendBtnFlag = flag;
        IsFolded |= flag == MD_BTN_FOLD;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"SendBetPacket ServerId:{_iServerId} Flag:{flag} Bet:{amount}"));
        App.SendPacketManager.Send_MPCS_SelectRes(_GameKind, _iServerId, flag, amount, _uiActionID);
        EvtBettingBtnClear();
        EvtSpeedBtn_UnCheckExcept();
    }

    private bool IsOffered(uint flags) => BITCOMPARE(_rSelect.dwBtnFlags, flags);

    private void Show(Button key, uint flags, long? amount = null)
    {
        key.Object.SetActive(IsOffered(flags));
        key.SecondLine = amount is { } value ? Money(value) : "";
    }

    // A bet of one size goes out at once, any other is chosen first.
    private void Choose(uint flag, Button key)
    {
        if (IsFixedLimit)
        {
            SendBetPacket(flag, _scale._lDefualtMoney);
            return;
        }

        AskToConfirm(flag, key, "main");
        ShowChoice(true);
        ShowAmount();
    }

    // The key that sends stands in the place of the one that was pressed.
    private void AskToConfirm(uint flag, Button key, string style)
    {
        _uiButtonFlag = flag;
        key.Object.SetActive(false);
        (_objConfirm.Key, _objConfirm.SecondLine, _objConfirm.Style) = (key.Key, key.SecondLine, Stage.Resources.Styles.Get<ButtonStyle>(style));
        _objConfirm.Object.SetActive(true);
    }

    private void HideActions()
    {
        foreach (var key in ActionKeys)
        {
            key.Object.SetActive(false);
        }

        ShowChoice(false);

        // Else Enter would press the key that Tab went to last as soon as it is back.
        if (Stage.Input.Focus.Alive()?.GetAbove<EventBetButtonController>() == this)
        {
            Stage.Input.FocusOn(null);
        }
    }

    private void ReportAmount(long amount)
    {
        var text = string.Create(
            CultureInfo.InvariantCulture,
            $"Time:{Stage.Clock.GetLocalNow():MMddHmm}RN:{App.GameManager.FindGameInfo(_iServerId)?._iTableNo}UID:{App.GlobalData.g_iMyUserNo}StageNo:{_uiStageNo}MyBet:{amount}n64Bet:{_rSelect.n64Bet}n64MaxRaise:{_rSelect.n64MaxRaise}");
        App.GameManager.DebugAPILog(text);
        Log.Error("SendBetPacket - " + text);
    }
}
