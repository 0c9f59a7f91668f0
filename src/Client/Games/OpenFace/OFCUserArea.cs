using Skivo.Client.Seats;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Games.OpenFace;

/// <summary>What an open-face player's box has of its own: his time, the marks of fantasyland, and the money of the last hand.</summary>
public sealed class OFCUserArea : SeatPart
{
    [Node] private readonly SceneObject _objFantasy;
    [Node] private readonly SceneObject _objNextFantasy;
    [Node] private readonly ResultMoney _resultMoney;

    // What was left when the clock last stood still; null while it runs.
    private int? _sTime = 0;

    private OFCUser User => field ??= Object.GetAbove<OFCUser>()!;

    /// <summary>The whole seconds that are left, never less than 0.</summary>
    public int GetTime() => _sTime ?? (int)Seat.Clock.Left;

    /// <summary>Gives the player so many seconds, which run down if it is his turn.</summary>
    /// <param name="whole">The seconds of a usual turn.</param>
    public void EvtUser_SetTime(float seconds, bool isTurn, int whole = 0)
    {
        Seat.Clock.SetTurn(isTurn ? seconds : 0, whole);
        _sTime = isTurn ? null : Math.Max(0, (int)seconds);
    }

    public void SetClientPos(OFCLayout layout)
    {
        Seat.SetServerSeat(layout.Seat);
        _objFantasy.Position = layout.Fantasy - layout.Seat;
        _objNextFantasy.Position = layout.NextFantasy - layout.Seat;
    }

    public void ShowFantasyland(bool isThere, bool isNext)
    {
        _objFantasy.SetActive(isThere);
        _objNextFantasy.SetActive(isNext);
    }

    public void EvtUser_IncommeAccount(long gain) => _resultMoney.Show(gain, Seat.ServerID);

    protected internal override void OnTable()
    {
        Seat.SetShape(SeatShape.Upright(64, new(120, 46)));
        (Seat.AwayStates, Seat.Plate.TellsReady) = (MD_ST_SITOUT | MD_ST_SITOUTNEXTHAND, false);
    }

    protected internal override void OnSeated() => User.ShowBoard(true);

    protected internal override void OnEmptied()
    {
        _sTime = 0;
        _resultMoney.Hide();
        User.Evt_ResetGame();
        User.ShowBoard(false);
    }

    protected internal override void OnTimeOut()
    {
        EvtUser_SetTime(0, isTurn: false);
        Object.GetAbove<OFCGame>()!.OnTimeOut(Seat.bServerSeatNum);
    }
}
