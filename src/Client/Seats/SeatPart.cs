namespace Skivo.Client.Seats;

/// <summary>
/// One concern of a seat, as a component beside its <see cref="SeatBox"/>. The box has its own (photo, plate, clock, talk, touch),
/// and a game adds more: <c>&lt;Template name="User" template="SeatBox" component="User"/&gt;</c>. Each is told what happens there.
/// </summary>
public abstract class SeatPart : AppComponent
{
    /// <summary>The box that it is a part of.</summary>
    public SeatBox Seat => field ??= Object.Get<SeatBox>()!;

    /// <summary>The seat has been told its table.</summary>
    protected internal virtual void OnTable()
    {
    }

    /// <summary>A player has come, or his record has been sent again.</summary>
    protected internal virtual void OnSeated()
    {
    }

    /// <summary>Nobody sits here any more: nothing of the last player may be left for the next.</summary>
    protected internal virtual void OnEmptied()
    {
    }

    /// <summary>The box has another <see cref="SeatBox.Shape"/>.</summary>
    protected internal virtual void OnShape()
    {
    }

    /// <summary>The player's state has changed: away, ready, or awaited.</summary>
    protected internal virtual void OnState()
    {
    }

    /// <summary>The player's chips have changed.</summary>
    protected internal virtual void OnMoney()
    {
    }

    /// <summary>The player's clock has started.</summary>
    protected internal virtual void OnTurn(float seconds)
    {
    }

    /// <summary>The clock has run out before the player has acted; it stands empty until it is cleared.</summary>
    protected internal virtual void OnTimeOut()
    {
    }

    /// <summary>The clock has been taken away.</summary>
    protected internal virtual void OnTurnClear()
    {
    }
}
