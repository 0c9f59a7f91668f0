using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>The ring that empties while the player thinks, or while his connection is awaited. Mine shows the seconds too.</summary>
public sealed class SeatClock : SeatPart
{
    [Node] private readonly SceneObject _trClock;
    [Node] private readonly TurnRing _sprTurn;
    [Node] private readonly Pill _lblTurnTime;
    private bool _isTurn;
    private float _fFixedTurnTime;
    private int _secondsShown;

    /// <summary>The seconds that are left of the turn, never less than 0.</summary>
    public float Left { get; private set; }

    /// <summary>The player's connection is awaited.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>Starts the player's turn; a clock that still runs ends.</summary>
    /// <param name="seconds">What is left of it.</param>
    /// <param name="whole">What a full ring stands for, where the turn has begun earlier.</param>
    public void SetTurn(float seconds, float whole = 0)
    {
        SetLocked(false);
        Run(seconds, whole, "mint");
    }

    /// <summary>Shows for so many seconds that the player's connection is awaited; 0 ends it.</summary>
    public void UserInfoBox_Lock(byte seconds)
    {
        if (seconds != 0)
        {
            Run(seconds, seconds, "ember-deep");
        }

        SetLocked(seconds != 0);
    }

    public void TurnClear()
    {
        (_isTurn, Left) = (false, 0);
        StopRoutine(nameof(RunOut));
        _sprTurn.Object.SetActive(false);
        HideSeconds();
        Seat.Tell(static part => part.OnTurnClear());
    }

    /// <summary>Makes room for another count in the place of the seconds.</summary>
    public void HideSeconds() => _lblTurnTime.Object.SetActive(false);

    /// <summary>Seconds as a clock tells them.</summary>
    public string Seconds(int seconds) => App.StringPack.Format("UI_SECONDS", seconds);

    protected internal override void OnEmptied()
    {
        TurnClear();
        SetLocked(false);
    }

    protected internal override void OnShape() => _trClock.Position = Seat.Shape.Clock;

    protected override void Update(float seconds)
    {
        if (!_isTurn)
        {
            return;
        }

        Left = Math.Max(0, Left - seconds);
        _sprTurn.Fill = Left / _fFixedTurnTime;
        var shown = (int)MathF.Ceiling(Left);
        if (Seat.IsMe && shown != _secondsShown && shown > 0)
        {
            _secondsShown = shown;
            _lblTurnTime.Text = Seconds(shown);
            _lblTurnTime.Object.SetActive(true);
        }
    }

    private void Run(float seconds, float whole, string color)
    {
        TurnClear();
        if (seconds <= 0 || !Object.IsActive)
        {
            return;
        }

        (_isTurn, Left, _fFixedTurnTime, _secondsShown) = (true, seconds, Math.Max(seconds, whole), -1);
        _sprTurn.Color = Stage.Resources.Styles.Color(color);
        _sprTurn.Fill = Left / _fFixedTurnTime;
        _sprTurn.Object.SetActive(true);
        Seat.Tell(part => part.OnTurn(seconds));
        StartRoutine(RunOut(seconds));
    }

    private IEnumerator<Wait> RunOut(float seconds)
    {
        yield return Wait.Seconds(seconds);
        yield return Wait.Frame;
        Seat.Tell(static part => part.OnTimeOut());
    }

    private void SetLocked(bool isLocked)
    {
        if (isLocked != IsLocked)
        {
            IsLocked = isLocked;
            Log.Info($"UpdateState cSeat:{Seat.bServerSeatNum} Lock:{isLocked}");
            Seat.UpdateState();
        }
    }
}
