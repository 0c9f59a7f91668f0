/*
 * Hurries the player near the end of his turn, then counts down his reserve once the turn runs
 * out. OnTurn starts the first routine, OnTimeOut the second, and OnTurnClear stops both. The
 * countdown lowers the stored reserve itself, so an interrupted one leaves the rest for later.
 */
using Skivo.Platform.Effects;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Seats.Poker;

/// <summary>The end of a turn: the player is hurried, and then his own time runs, if he has some.</summary>
public sealed class TimeBank : SeatPart
{
    private const float HurryTime = 10;

    [Node] private readonly Effect _objHurryup;
    [Node] private readonly Pill _lblTimeBank;
    private byte _bTimeBank_Time;

    /// <summary>Sets how much time the player has beyond his turn.</summary>
    public void EvtUser_SetTimeBank(byte seconds) => _bTimeBank_Time = seconds;

    protected internal override void OnTurn(float seconds) => StartRoutine(AniHurryup(seconds));

    protected internal override void OnTimeOut()
    {
        _objHurryup.Clear();
        if (_bTimeBank_Time > 0)
        {
            Seat.Clock.HideSeconds();
            _lblTimeBank.Object.SetActive(true);
            StartRoutine(IETimeBank_Sec());
        }
    }

    protected internal override void OnTurnClear()
    {
        StopRoutine(nameof(AniHurryup));
        StopRoutine(nameof(IETimeBank_Sec));
        _objHurryup.Clear();
        _lblTimeBank.Object.SetActive(false);
    }

    private IEnumerator<Wait> AniHurryup(float turn)
    {
        if (turn > HurryTime)
        {
            yield return Wait.Seconds(turn - HurryTime);
        }

        // A turn of 15 waits 5 seconds and plays at speed 1; a turn of 5 starts at once at speed
        // 2.
        _objHurryup.Speed = Math.Max(1, HurryTime / turn);
        _objHurryup.Play("animation");
        if (Seat.IsMe && App.GameManager.GetOption(eGameOption.GAME_OPTION_VIBRATION))
        {
            Seat.Plate.Shake();
        }
    }

    private IEnumerator<Wait> IETimeBank_Sec()
    {
        while (true)
        {
            // Written before the check, so a reserve of 2 shows 2, 1, 0.
            _lblTimeBank.Text = Seat.Clock.Seconds(_bTimeBank_Time);
            if (_bTimeBank_Time == 0)
            {
                yield break;
            }

            yield return Wait.Seconds(1);
            // The reserve may be set to 0 during the wait; unclamped, -1 would wrap to 255.
            _bTimeBank_Time = (byte)Math.Max(0, _bTimeBank_Time - 1);
        }
    }
}
