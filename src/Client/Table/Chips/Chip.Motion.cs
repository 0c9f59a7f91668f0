using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;

namespace Skivo.Client.Table.Chips;

/// <summary>How a stack slides over the felt, and how its number waits for the chips.</summary>
public sealed partial class Chip
{
    private const float SeatTime = 1, PotTime = 0.3f, WinnerTime = 0.5f, AppearTime = 0.12f;

    // Chips are seen almost until they arrive.
    private static readonly Curve Vanish = Curve.FromPoints((0, 0), (0.65f, 0), (1, 1));

    private Tween? _move;
    private Tween? _fade;
    private double _changedAt = -1;
    private double _appearedAt = -1;
    private double _heldUntil;
    private long _before;
    private long _shown;

    /// <summary>Keeps what was shown before this frame until the chips that are on their way have come.</summary>
    public void ShowAfter(float seconds)
    {
        if (_changedAt == Stage.Now && _shown != _before)
        {
            Display(_before);
        }

        StopRoutine(nameof(IEShowLater));
        if (Object.IsActive)
        {
            _heldUntil = Stage.Now + seconds;
            StartRoutine(IEShowLater(seconds));
        }
        else
        {
            Display(lMoney);
        }
    }

    /// <summary>Slides the stack from one place to another, where it stays.</summary>
    public void Move(Vector2 start, Vector2 end, float seconds, Curve? curve = null)
    {
        if (_ChipType == eChipType.Normal && _sprChip.Alpha > 0)
        {
            App.AudioManager.SetSound(9, ServerID);
        }

        _move?.Stop();
        Object.Position = Object.IsActive ? start : end;
        _move = Object.MoveTo(end, seconds).By(curve ?? Curve.Gentle);
    }

    /// <summary>Moves the stack's place: what is shown glides there, what has just come stands there at once.</summary>
    internal void Slide(Vector2 place, float seconds)
    {
        var isNew = Object.Position == _posDefault && _appearedAt == Stage.Now;
        SetDefaultPos(place);
        if (isNew)
        {
            SetInitPos();
        }
        else
        {
            Move(Object.Position, place, seconds, Curve.QuadOut);
        }
    }

    /// <summary>Lets the stack follow its seat after the seats have turned.</summary>
    public void SetClientSeat(Vector2 position)
    {
        if (_shown > 0 && _appearedAt != Stage.Now)
        {
            Move(Object.Position, position, SeatTime, Curve.ExpoOut);
        }
        else
        {
            SetInitPos();
        }

        if (_shown > 0)
        {
            UpdateChipAnchor();
        }
    }

    /// <summary>The bet is collected.</summary>
    public void MovePot(Vector2 pot) => Leave(_posDefault, pot, PotTime, Curve.QuadOut);

    /// <summary>The stack goes from a pot to a winner.</summary>
    public void MoveWinner(Vector2 pot, Vector2 winner) => Leave(pot, winner, WinnerTime, Curve.SineOut);

    /// <summary>Lets the chips fade.</summary>
    public void FadeOut(float seconds, Curve? curve = null)
    {
        _fade?.Stop();
        _fade = _sprChip.Object.FadeTo(0, seconds).By(curve ?? Curve.Gentle);
        if (!Object.IsActive)
        {
            _sprChip.Alpha = 0;
        }
    }

    protected override void BecameInactive()
    {
        if (_heldUntil > Stage.Now)
        {
            _heldUntil = 0;
            Display(lMoney);
        }
    }

    private void Leave(Vector2 start, Vector2 end, float seconds, Curve curve)
    {
        _trMoney.Widget!.Alpha = 0;
        Move(start, end, seconds, curve);
        FadeOut(seconds, Vanish);
    }

    private IEnumerator<Wait> IEShowLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        _heldUntil = 0;
        if (_shown != lMoney)
        {
            Display(lMoney);
            _trMoney.Widget!.Alpha = 0;
            _trMoney.FadeTo(1, AppearTime);
        }
    }
}
