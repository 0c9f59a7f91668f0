/*
 * Runs one seat's bet bar, turn clock and time bank. SetTurn starts the clock: Update drains the
 * ring frame by frame, while one routine waits to play the hurry effect and another hands over to
 * the time bank once the turn has run out. SetBet, StateClear and Clear all pass through
 * TurnClear, which stops the clock and its routines. What the player did stays in _BetState and
 * IsFold, from which UserInfoBox_Update chooses the look of the plate.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using SkiaSharp;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Seats;

/// <summary>What the player has done in the betting round, and the clock while he thinks.</summary>
public sealed partial class User
{
    // The last part of a turn in which the player is hurried.
    private const float HurryTime = 10;

    /// <summary>
    /// SetBet takes the first entry whose bit is set in the action, so the order decides when
    /// several are set. An all-in by raising shows the raise picture; only an all-in by calling
    /// shows the all-in one.
    /// </summary>
    private static readonly (uint Bit, string Picture)[] Actions =
    [
        (VLDefine.MD_BTN_SMALL, "room_action_smallblind"), (VLDefine.MD_BTN_BIG, "room_action_bigblind"), (VLDefine.MD_BTN_POST, "room_action_postblind"),
        (VLDefine.MD_BTN_CHECK, "room_action_check"), (VLDefine.MD_BTN_BET, "room_action_bet"), (VLDefine.MD_BTN_CALL, "room_action_call"),
        (VLDefine.MD_BTN_RAISE, "room_action_raise"), (VLDefine.MD_BTN_ALLIN_CALL, "room_action_allin"), (VLDefine.MD_BTN_ALLIN_RAISE, "room_action_raise"),
        (VLDefine.MD_BTN_FOLD, "room_action_fold"), (VLDefine.MD_BTN_BBING, "room_action_bbing"), (VLDefine.MD_BTN_HALF, "room_action_half"),
    ];

    [Node] private readonly SceneObject _objBetStateBar;
    [Node] private readonly Picture _sprBetStateText;
    [Node] private readonly TurnRing _sprTurn;
    [Node] private readonly TurnRing _sprWinnerRing;
    [Node] private readonly Effect _objHurryup;
    [Node] private readonly Pill _lblTurnTime;
    [Node] private readonly Pill _lblTimeBank;
    /// <summary>
    /// The whole action as SetBet got it, not just the bit that was found, or 0 when it held no
    /// known bit. StateClear and IsAllin test it later.
    /// </summary>
    private uint _BetState;
    private bool _isTurn;
    private float _fFixedTurnTime;
    private float _fCurrentTurnTime;
    /// <summary>
    /// The number last written to the turn label, so that Update writes only when it changes; -1
    /// makes the first number of a turn count as new.
    /// </summary>
    private int _secondsShown;
    /// <summary>
    /// TurnClear leaves this alone, so what is left serves the next turn until EvtUser_SetTimeBank
    /// or Clear sets it.
    /// </summary>
    private byte _bTimeBank_Time;

    /// <summary>Ends the turn and shows what the player did, just now or before the table was opened.</summary>
    public void SetBet(uint action, bool isNews = true)
    {
        TurnClear();
        UserInfoBox_Lock(0);
        // Without a known bit Find gives the default pair, bit 0 and a null picture.
        var (bit, picture) = Array.Find(Actions, known => (action & known.Bit) != 0);
        _BetState = bit == 0 ? 0 : action;
        if (picture != null)
        {
            _sprBetStateText.Name = picture;
            _sprBetStateText.FitToPicture();
        }

        ShowBet();
        switch (bit)
        {
            // Old actions end in this case or the next: a fold still marks the seat and its cards,
            // but no sound is played and no cards are thrown.
            case VLDefine.MD_BTN_FOLD when !isNews:
                SetUserFold();
                EvtUserCard_Fold();
                break;
            case var _ when !isNews:
                break;
            case VLDefine.MD_BTN_CHECK:
                App.AudioManager.SetSound(5, ServerID);
                break;
            // An all-in at any table but a tournament's final one matches no case and plays no
            // sound here.
            case VLDefine.MD_BTN_ALLIN_CALL or VLDefine.MD_BTN_ALLIN_RAISE when App.GameManager.FindBaseGameInfo(ServerID) is { isTounaFinalTable: true } table:
                table.isTounaAllinUser = true;
                App.AudioManager.SetSound(25, ServerID);
                break;
            case VLDefine.MD_BTN_FOLD:
                SetUserFold();
                EvtUserCard_Fold();
                ThrowCards();
                App.AudioManager.SetSound(3, ServerID);
                break;
        }

        UserInfoBox_Update();
    }

    /// <summary>Starts the player's clock; one that still runs ends.</summary>
    public void SetTurn(float seconds)
    {
        TurnClear();
        if (seconds <= 0)
        {
            return;
        }

        _isTurn = true;
        (_fFixedTurnTime, _fCurrentTurnTime, _secondsShown) = (seconds, 0, -1);
        _sprTurn.Color = Stage.Resources.Styles.Color("mint");
        _sprTurn.Fill = 1;
        _sprTurn.Object.SetActive(true);
        if ((_dwBoxState & (eInfoState.eBoxState_Sitout | eInfoState.eBoxState_Ready)) == 0)
        {
            HideBet();
        }

        // The ring is set up either way, but the routines start only on an active seat.
        if (Object.IsActive)
        {
            StartRoutine(AniHurryup());
            StartRoutine(IETimeBank_Delay());
        }
    }

    /// <summary>
    /// Ends the ring, the hurry effect and the time bank together. A routine that belongs to a turn
    /// must be stopped here by its name, or it would run on into the next turn.
    /// </summary>
    public void TurnClear()
    {
        _isTurn = false;
        StopRoutine(nameof(AniHurryup));
        StopRoutine(nameof(IETimeBank_Delay));
        StopRoutine(nameof(IETimeBank_Sec));
        _objHurryup.Clear();
        _sprTurn.Object.SetActive(false);
        _lblTurnTime.Object.SetActive(false);
        SetTimeBank(false);
    }

    /// <summary>Shows for so many seconds that the player's connection is awaited; 0 ends it.</summary>
    public void UserInfoBox_Lock(byte seconds)
    {
        var isLocked = seconds != 0;
        if (isLocked)
        {
            SetTurn(seconds);
            // SetTurn has just painted the ring mint, so this colour has to come after it.
            _sprTurn.Color = Stage.Resources.Styles.Color("ember-deep");
        }

        // Change draws the plate anew even when the bit stays as it is, so it is called only when
        // the bit turns. With 0 a running clock is left alone; SetBet ends it through TurnClear.
        if (isLocked != _dwBoxState.HasFlag(eInfoState.eBoxState_Lock))
        {
            Change(eInfoState.eBoxState_Lock, isLocked);
        }
    }

    /// <summary>Clears what belongs to one betting round; who is all-in or has folded stays marked.</summary>
    public void StateClear()
    {
        TurnClear();
        if ((_BetState & (VLDefine.MD_BTN_ALLIN_CALL | VLDefine.MD_BTN_ALLIN_RAISE | VLDefine.MD_BTN_FOLD)) == 0)
        {
            HideBet();
        }

        EndAllinBattle();
    }

    /// <summary>Ends the hand at this seat.</summary>
    public void Clear()
    {
        (_BetState, IsFold, _bTimeBank_Time, ltotGainMoney) = (0, false, 0, 0);
        // _BetState is already 0 here, so StateClear hides the bar of an all-in or folded player
        // too.
        StateClear();
        HideBet();
        ClearHandNames();
        SetRunitTwiceJokbo(false);
        EvtUser_WinnerErase();
        // A rate below 0 clears the win rate's bit and, through Change, draws the plate from the
        // state cleared above.
        UserInfoBox_InsuranceRate(-1);
    }

    /// <summary>
    /// Hides the hand names before PlaceStack, which reads their alpha to place my stack. The plate
    /// is not drawn anew here: the caller must do so with UserInfoBox_Update, as SetBet does at its
    /// end.
    /// </summary>
    public void SetUserFold()
    {
        _objJokboHi.Alpha = _objJokboLo.Alpha = 0;
        PlaceStack();
        IsFold = true;
    }

    /// <summary>Sets how much time the player has beyond his turn.</summary>
    public void EvtUser_SetTimeBank(byte seconds) => _bTimeBank_Time = seconds;

    /// <summary>The turn is over: from now on the player's own time runs, if he has some.</summary>
    public void EvtUser_StartTimeBank()
    {
        _objHurryup.Clear();
        if (_bTimeBank_Time > 0)
        {
            SetTimeBank(true);
            StartRoutine(IETimeBank_Sec());
        }
    }

    public void SetTimeBank(bool isShown)
    {
        _lblTimeBank.Object.SetActive(isShown);
        if (isShown)
        {
            _lblTurnTime.Object.SetActive(false);
            UpdateTimeBank_Label();
        }
    }

    public void UpdateTimeBank_Label() => _lblTimeBank.Text = Seconds(_bTimeBank_Time);

    protected override void Update(float seconds)
    {
        if (!_isTurn)
        {
            return;
        }

        _fCurrentTurnTime += seconds;
        _sprTurn.Fill = 1 - (_fCurrentTurnTime / _fFixedTurnTime);
        // With 3.75 of 15 seconds gone the ring is 0.75 full, and the 11.25 left are rounded up to
        // 12.
        var left = (int)MathF.Ceiling(_fFixedTurnTime - _fCurrentTurnTime);
        // At 0 nothing is written: _isTurn stays set while the time bank runs, and the turn's
        // label must not come back beside the bank's.
        if (IsMe && left != _secondsShown && left > 0)
        {
            _secondsShown = left;
            _lblTurnTime.Text = Seconds(left);
            _lblTurnTime.Object.SetActive(true);
        }
    }

    private string Seconds(int seconds) => string.Format(CultureInfo.InvariantCulture, App.StringPack.GetString("UI_SECONDS"), seconds);

    private void ShowBet()
    {
        _objBetStateBar.SetActive(true);
        _objBetStateBar.StopTweens();
        _objBetStateBar.Scale = new Vector2(0.5f);
        _objBetStateBar.ScaleTo(1, 0.2f).By(Curve.BackOut);
    }

    private void HideBet() => _objBetStateBar.SetActive(false);

    /// <summary>
    /// Fits the effect to the end of the turn: with 15 seconds it waits 5 and plays at speed 1,
    /// with 5 seconds it starts at once at speed 2. The division is sound because SetTurn lets no
    /// turn of 0 through.
    /// </summary>
    private IEnumerator<Wait> AniHurryup()
    {
        var speed = 1f;
        if (_fFixedTurnTime > HurryTime)
        {
            yield return Wait.Seconds(_fFixedTurnTime - HurryTime);
        }
        else
        {
            speed = HurryTime / _fFixedTurnTime;
        }

        _objHurryup.Speed = speed;
        _objHurryup.Play("animation");
        if (IsMe && App.GameManager.GetOption(eGameOption.GAME_OPTION_VIBRATION))
        {
            Shake();
        }
    }

    // What a hand feels on a phone, an eye sees here.
    private void Shake()
    {
        // Four swings of up to nearly 5 to each side, which shrink with 1 - part. At part 1 the
        // offset is 0, so the plate comes to rest in its place.
        _trInfoArea.ValueTo(0, 1, 0.4f, part => _trInfoArea.X = 5 * (1 - part) * MathF.Sin(part * 8 * MathF.PI)).By(Curve.Linear);
    }

    /// <summary>
    /// TurnClear stops this when the player acts, so it reaches its end only when the whole turn
    /// has passed.
    /// </summary>
    private IEnumerator<Wait> IETimeBank_Delay()
    {
        yield return Wait.Seconds(_fFixedTurnTime);
        yield return Wait.Frame;
        EvtUser_StartTimeBank();
    }

    private IEnumerator<Wait> IETimeBank_Sec()
    {
        // A second is taken off after its wait, so one that TurnClear breaks off is not charged.
        // The check keeps the byte from wrapping from 0 to 255.
        while (_bTimeBank_Time > 0)
        {
            yield return Wait.Seconds(1);
            _bTimeBank_Time--;
            UpdateTimeBank_Label();
        }
    }
}
