using System.Numerics;
using Skivo.Client.Core.Lists;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The seats around a small table.</summary>
public sealed class SeatMap : AppComponent
{
    // Closer to the corners than an ellipse, as the table is.
    private const float Squareness = 0.8f;

    private readonly List<SeatSpot> _seats = [];

    /// <summary>The template of a seat.</summary>
    public Template Seat { get; set; } = null!;

    /// <summary>How far the seats are from the middle.</summary>
    public Vector2 Reach { get; set; }

    /// <summary>What is called with the number of a free seat that was clicked.</summary>
    [CalledWith(typeof(sbyte))]
    public List<Handler> Take { get; set; } = [];

    internal void TakeSeat(SeatSpot seat) => Stage.Input.Invoke(Object, Take, (sbyte)_seats.IndexOf(seat));

    /// <summary>Shows a table with those who sit there. While they aren't known, no seat can be taken, unless the list says that all are free.</summary>
    public void Show(GameTable table, IReadOnlyList<TablePlayer>? players)
    {
        var canTake = (players != null || table.bSeatCount == 0) && App.LobbyManager.AccessTo(table) == TableAccess.Join;
        while (_seats.Count < table.bMaxSeat)
        {
            _seats.Add(Seat.Instantiate(Object).Get<SeatSpot>()!);
        }

        for (var i = 0; i < _seats.Count; i++)
        {
            _seats[i].Object.SetActive(i < table.bMaxSeat);
            if (i < table.bMaxSeat)
            {
                _seats[i].Object.Position = PlaceOf(i, table);
                _seats[i].Show(players?.FirstOrDefault(player => player.Seat == i), canTake);
            }
        }
    }

    // As a watcher of the table sees them: clockwise from the seat in front of him, but blackjack's boxes from left to right.
    private Vector2 PlaceOf(int seat, GameTable table)
    {
        var turn = table.bSINo == VLDefine.MD_CLIENTTYPE_MBJ ? -MathF.Tau : MathF.Tau;
        var (x, y) = MathF.SinCos(turn * (seat - App.GameManager.GetUserCenterIdx(table.bMaxSeat)) / table.bMaxSeat);
        return new Vector2(-Bulge(x), -Bulge(y)) * Reach;
    }

    private static float Bulge(float part) => MathF.CopySign(MathF.Pow(MathF.Abs(part), Squareness), part);
}
