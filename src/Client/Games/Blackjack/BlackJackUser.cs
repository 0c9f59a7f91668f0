using System.Numerics;
using Skivo.Client.Seats;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Templates;

namespace Skivo.Client.Games.Blackjack;

/// <summary>The player of a box. What he has on the felt stays there when he goes, until the table is cleared.</summary>
public sealed class BlackJackUser : SeatPart
{
    private static readonly SeatShape InFront = SeatShape.Upright(72, new Vector2(256, 50)) with { Photo = new(0, 29) };

    // Results stand on the plate, beside the photo.
    private static readonly Vector2 ResultInFront = new(-112, 12), ResultAtSide = new(54, 18);

    [Node] private readonly ResultMoney _resultMoney;

    /// <summary>My own clock has run out.</summary>
    public event Action? TimedOut;

    /// <summary>Where he sits: -1 on the left, 0 in front, 1 on the right.</summary>
    public int Side { get; set; }

    /// <summary>His cards and chips.</summary>
    public BlackJackBox Box { get; set; } = null!;

    // While a result is being shown its player may have gone, and somebody else have come.
    private bool IsInRound => Seat.IsPlaying;

    /// <summary>Shows what he has now, as the round tells it.</summary>
    public void ShowMoney(long money)
    {
        if (IsInRound)
        {
            Seat.SetPanMoney(money);
        }
    }

    public void Action_ResultMoney(long gain)
    {
        if (IsInRound)
        {
            _resultMoney.Show(gain, Seat.ServerID);
        }
    }

    protected internal override void OnTable()
    {
        var shape = Side < 0 ? SeatShape.Left : Side > 0 ? SeatShape.Right : InFront;
        Seat.SetShape(shape with { Clock = shape.Photo + new Vector2(0, (shape.PhotoSize / 2) + 8) });
        Seat.Plate.TellsReady = false;
        _resultMoney.Hide();
        _resultMoney.Object.Position = Side == 0 ? ResultInFront : ResultAtSide * new Vector2(-Side, 1);
    }

    protected internal override void OnSeated() => Box.initOwnCard();

    protected internal override void OnEmptied()
    {
        foreach (var hand in Box.Hands)
        {
            hand.ShowTurn(false);
            hand.Action_ReplaceCardGroup();
        }
    }

    protected internal override void OnTimeOut()
    {
        Seat.Clock.TurnClear();
        if (Seat.IsMe)
        {
            TimedOut?.Invoke();
        }
    }
}
