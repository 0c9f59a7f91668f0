using System.Globalization;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using static Skivo.Client.Core.Define;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats.Betting;

/// <summary>What I choose while others act. It is done when my turn comes, if it is offered then.</summary>
public sealed partial class EventBetButtonController
{
    [Node] private readonly Toggle _objChkFold;
    [Node] private readonly Toggle _objChkFoldCheck;
    [Node] private readonly Toggle _objChkCheck;
    [Node] private readonly Toggle _objChkCall;
    [Node] private readonly Toggle _objChkBet;
    [Node] private readonly Toggle _objChkRaise;
    [Node] private readonly Button _btnQuickFold;

    private uint _uiShowSpeedBtn;
    private long _lCurSpeedMoney;

    /// <summary>What is chosen ahead: one bit, or 0.</summary>
    public uint dwSpeedFlag { get; private set; }

    private (Toggle Key, uint Flag)[] AheadKeys =>
    [
        (_objChkFold, MD_SPEEDBTN_FOLD), (_objChkFoldCheck, MD_SPEEDBTN_CHECKFOLD), (_objChkCheck, MD_SPEEDBTN_CHECK),
        (_objChkCall, MD_SPEEDBTN_CALL), (_objChkBet, MD_SPEEDBTN_BET), (_objChkRaise, MD_SPEEDBTN_RAISE),
    ];

    // Only Quarmel's Hold'em tables know the request.
    private bool HasQuickFold => IS_PRACTICE_GAME(_iServerId) && _GameKind is not (MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH);

    /// <summary>
    /// Shows what can be chosen ahead now. A choice that others have made more expensive is dropped. A key that still means the
    /// same keeps its place, so that a click on it counts.
    /// </summary>
    public void EvtSpeedBtn_ActiveFlag(uint offer)
    {
        if (_isAsked || IsAway)
        {
            EvtToggleBtnClear();
            return;
        }

        if (offer != _uiShowSpeedBtn || _lMaxBetMoney != _lCurSpeedMoney)
        {
            _objChkCheck.IsChecked = _objChkCall.IsChecked = _objChkBet.IsChecked = false;
        }

        (_uiShowSpeedBtn, _lSeenBetMoney) = (offer, _lMaxBetMoney);
        LockAhead();
        ShowCallAhead();
        var isCheckFold = (offer & MD_SPEEDBTN_CHECKFOLD) != 0;
        foreach (var (key, flag) in AheadKeys)
        {
            key.Object.SetActive((offer & flag) != 0 && !(isCheckFold && flag == MD_SPEEDBTN_FOLD));
        }

        _btnQuickFold.Object.SetActive(HasQuickFold && BITCOMPARE(offer, MD_SPEEDBTN_FOLD | MD_SPEEDBTN_CHECKFOLD));
        if (_objChkFold.Object.ActiveSelf && dwSpeedFlag == MD_SPEEDBTN_CHECKFOLD)
        {
            _objChkFold.IsChecked = true;
        }
    }

    /// <summary>Hides what can be chosen ahead; what is chosen stays.</summary>
    public void EvtToggleBtnClear()
    {
        _btnQuickFold.Object.SetActive(false);
        foreach (var (key, _) in AheadKeys)
        {
            key.Object.SetActive(false);
        }
    }

    /// <summary>Drops the choice. One key may keep its tick.</summary>
    public void EvtSpeedBtn_UnCheckExcept(SceneObject? except = null)
    {
        foreach (var (key, _) in AheadKeys)
        {
            if (key.Object != except)
            {
                key.IsChecked = false;
            }
        }

        dwSpeedFlag = 0;
    }

    /// <summary>A key has got or lost its tick.</summary>
    public void OnChangeToggle(SceneObject pressed)
    {
        var (key, flag) = Array.Find(AheadKeys, entry => entry.Key.Object == pressed);
        if (!key.IsChecked)
        {
            dwSpeedFlag &= ~flag;
            LockAhead();
            return;
        }

        EvtSpeedBtn_UnCheckExcept(pressed);
        dwSpeedFlag = flag;
        _lCurSpeedMoney = flag == MD_SPEEDBTN_FOLD ? _lCurSpeedMoney : _lMaxBetMoney;
    }

    /// <summary>The strip's fold key: checks or folds now, or as soon as it is my turn.</summary>
    public void OnShortcutFold()
    {
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"OnShortcutFold Asked:{_isAsked} BtnFlags:{_rSelect.dwBtnFlags} SpeedBtn:{_uiShowSpeedBtn}"));
        if (_objFold.Object.ActiveSelf)
        {
            if (IsOffered(MD_BTN_CHECK))
            {
                OnCheckButton();
            }
            else
            {
                OnFoldButton();
            }
        }
        else
        {
            Array.Find([_objChkFoldCheck, _objChkFold], key => key.Object.ActiveSelf)?.IsChecked = true;
        }
    }

    /// <summary>Folds without waiting for my turn, and asks for another table.</summary>
    public void OnQuickFoldMoveButton()
    {
        App.SendPacketManager.Send_MPCS_HO_QUICKFOLD_REQ(_iServerId);
        _btnQuickFold.Object.SetActive(false);
    }

    /// <summary>Answers with what was chosen ahead, if it is offered and costs no more than it did then.</summary>
    private bool CheckSpeedBtnProcess()
    {
        bool Chosen(uint flags) => (dwSpeedFlag & flags) != 0;
        var (flag, amount) = (0u, 0L);
        if (Chosen(MD_SPEEDBTN_CHECK | MD_SPEEDBTN_CHECKFOLD) && IsOffered(MD_BTN_CHECK))
        {
            flag = MD_BTN_CHECK;
        }
        else if (Chosen(MD_SPEEDBTN_FOLD | MD_SPEEDBTN_CHECKFOLD) && IsOffered(MD_BTN_FOLD))
        {
            flag = MD_BTN_FOLD;
        }
        else if (Chosen(MD_SPEEDBTN_CALL) && _lCurSpeedMoney >= _rSelect.n64Bet + MyRoundBet)
        {
            (flag, amount) = (_rSelect.dwBtnFlags & (MD_BTN_CALL | MD_BTN_ALLIN_CALL), _rSelect.n64Bet);
        }

        if (flag == 0)
        {
            return false;
        }

        SendBetPacket(flag, amount);
        return true;
    }

    private void CheckSpeedBtnProcessBetAndRaise()
    {
        var chosen = dwSpeedFlag;
        EvtSpeedBtn_UnCheckExcept();

        // A bet of one size would go out at once, and cost more than it did when it was chosen.
        if (IsFixedLimit && _lCurSpeedMoney != _lMaxBetMoney)
        {
            return;
        }

        if (chosen == MD_SPEEDBTN_RAISE && IsOffered(MD_BTN_RAISE))
        {
            OnRaiseButton();
        }
        else if (chosen == MD_SPEEDBTN_BET && IsOffered(MD_BTN_BET))
        {
            OnBetButton();
        }
    }

    // What is chosen holds for the bets that lie on the table. While a higher one is on its way there, only a fold means what it says;
    // what is chosen already can be taken back.
    private void LockAhead()
    {
        foreach (var (key, flag) in AheadKeys)
        {
            key.IsEnabled = _lSeenBetMoney == _lMaxBetMoney || flag == MD_SPEEDBTN_FOLD || key.IsChecked;
        }
    }

    // Whoever has less calls with all that he has.
    private void ShowCallAhead()
    {
        var cost = _bMySeat is >= 0 and < Seats ? _lMaxBetMoney - _listBetMoney[_bMySeat] : 0;
        var amount = cost <= 0 ? "" : Money(Math.Min(cost, Players?.BoxOf(_bMySeat)?.lUserMoney ?? cost));
        if (_objChkCall.SecondLine != amount)
        {
            _objChkCall.SecondLine = amount;
            _objChkCall.Object.StandAnew();
        }
    }
}
