using Skivo.Client.Web.Tracking;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Table.Strip;

/// <summary>The player's turn: the time that is left, and folding without a switch to the table.</summary>
public sealed partial class ShortcutItem
{
    private const int TickSound = 13, LastSeconds = 9;

    private float _fTurnTime, _fSelectTime;
    private int _iTurnTime;
    private bool _isAwaited;

    /// <summary>It is the player's turn in the hand: a bet, a choice or cards to place.</summary>
    internal bool IsAsked { get; set; }

    /// <summary>The table asks how many chips the player brings.</summary>
    internal bool AsksForChips { get; set; }

    /// <summary>How soon an answer is due. A turn whose clock has run out lives on the time bank; what has no clock can wait.</summary>
    internal float TimeLeft => _fTurnTime > 0 ? _fTurnTime : IsAsked ? 0 : float.MaxValue;

    // A table may wait without a clock, or on after it: while the player's time bank runs.
    private bool IsCalling => IsTurn || _isAwaited;

    // A fold that was chosen ahead will answer, unless the player takes it back.
    private bool IsTurn => _fTurnTime > 0 && Game?.FoldsAhead != true;

    /// <summary>The table waits for the player, or no longer.</summary>
    internal void SetAwaited(bool isAwaited)
    {
        if (isAwaited != _isAwaited)
        {
            _isAwaited = isAwaited;
            Refresh();
        }
    }

    /// <summary>The player has so many seconds now; 0 ends his turn.</summary>
    /// <param name="seconds">What is left of it.</param>
    /// <param name="whole">What a full ring stands for, where the turn has begun earlier.</param>
    public void SetTurn(float seconds, float whole = 0)
    {
        (_fTurnTime, _fSelectTime) = (seconds, Math.Max(seconds, whole));
        _iTurnTime = (int)MathF.Ceiling(seconds);
        _sprTurnImage.Fill = _fTurnTime / _fSelectTime;
        Refresh();
    }

    /// <summary>The actions offered to the player now: MD_BTN_ bits, 0 once he has acted.</summary>
    public void SetBetButton(uint actions) =>
        Offer(actions, (actions & MD_BTN_FOLD) != 0 ? eSpeedBtn.eSpeed_Fold : eSpeedBtn.eSpeed_None);

    /// <summary>What the player may choose ahead of his turn: MD_SPEEDBTN_ bits.</summary>
    public void SetSpeedButton(uint choices) => Offer(choices, IsAway ? eSpeedBtn.eSpeed_None
        : (choices & MD_SPEEDBTN_CHECKFOLD) != 0 ? eSpeedBtn.eSpeed_CheckFold
        : (choices & MD_SPEEDBTN_FOLD) != 0 ? eSpeedBtn.eSpeed_Fold
        : eSpeedBtn.eSpeed_None);

    /// <summary>The slot was clicked: its table is shown, or a free slot asks for one.</summary>
    public void OnClickItem()
    {
        App.TrackingManager.Track_Event(TrackingID.TABLE_MULTI_TAB);
        if (Game is { } table)
        {
            Scene!.OnClickShortItem(table.ServerID);
        }
        else
        {
            Scene?.OnAddTable(this);
        }
    }

    /// <summary>The fold button was clicked.</summary>
    public void OnClickCheckFold()
    {
        _eSpdType = eSpeedBtn.eSpeed_None;
        Game?.OnShortcutFold();
        _isSpeedBtnReservation = Game?.FoldsAhead == true;
        Refresh();
    }

    protected override void Update(float seconds)
    {
        if (_fTurnTime <= 0)
        {
            return;
        }

        // Counted as at the player's seat: a second that has begun still stands there.
        _fTurnTime = Math.Max(0, _fTurnTime - seconds);
        _sprTurnImage.Fill = _fTurnTime / _fSelectTime;
        if ((int)MathF.Ceiling(_fTurnTime) is var left && left != _iTurnTime)
        {
            _iTurnTime = left;
            Refresh();
            if (_isActive && _iTurnTime is > 0 and <= LastSeconds)
            {
                App.AudioManager.SetSound(TickSound);
            }
        }
    }

    // Whoever has chosen the fold here, and perhaps taken it back at the table, is not offered it again until he has acted.
    private void Offer(uint flags, eSpeedBtn button)
    {
        _isSpeedBtnReservation &= flags != 0;
        _eSpdType = _isActive || _isSpeedBtnReservation || _dwTableStateFlag > LastStateWithFold ? eSpeedBtn.eSpeed_None : button;
        Refresh();
    }
}
