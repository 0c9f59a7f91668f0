using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games.Dealing;

/// <summary>The frame that the hands of all games share: ready, start, states, end, and clearing the table.</summary>
internal sealed class Stages(TableSetup setup, Pace pace, Visitors visitors, Places places)
{
    private const byte ReadySeconds = 2;

    private static readonly TimeSpan LongestConfirmation = TimeSpan.FromSeconds(5);

    private readonly HashSet<Connection> _toConfirm = [];
    private Phase _phase;
    private DateTimeOffset _clearsAt;
    private TimeSpan _patience;

    /// <summary>The result is told, and clients are about to be asked to confirm the end.</summary>
    public event Action? Ending;

    /// <summary>The last moment at which clients still show the cards.</summary>
    public event Action? Clearing;

    /// <summary>The cards are gone, and the table is <see cref="IsResting"/> again.</summary>
    public event Action? Cleared;

    private enum Phase
    {
        Resting,
        Ready,
        Playing,
        Ending,
    }

    /// <summary>The number of the hand, or of the last one.</summary>
    public uint Number { get; private set; }

    /// <summary>What was told last of the hand, in the game's own bits; 0 between hands.</summary>
    public uint State { get; private set; }

    /// <summary>No hand is under way, and none is announced.</summary>
    public bool IsResting => _phase == Phase.Resting;

    /// <summary>The hand is settled, and clients are about to take its cards away.</summary>
    public bool IsEnding => _phase == Phase.Ending;

    /// <summary>Announces a hand, which may still come to nothing.</summary>
    public void GetReady(Action begin)
    {
        _phase = Phase.Ready;
        if (setup.Stakes.Family == Family.Velora)
        {
            visitors.Tell(new MPSC_StageReady { bWaitTime = ReadySeconds });
        }

        pace.Next(pace.Lag + TimeSpan.FromSeconds(ReadySeconds), () =>
        {
            _phase = Phase.Resting;
            begin();
        });
    }

    /// <param name="dealerSeat">-1 where the button doesn't move.</param>
    /// <param name="seatedMark">Bit n is set when seat n plays.</param>
    public void Begin(int dealerSeat, uint seatedMark)
    {
        (_phase, Number) = (Phase.Playing, Number + 1);
        foreach (var place in places)
        {
            place.IsPlaying = (seatedMark >> place.Seat & 1) != 0;
        }

        visitors.Tell(new MPSC_StageInfo { dwStageNo = Number, cDealerSeat = (sbyte)dealerSeat, dwSeatedMark = seatedMark }, 0.8);
    }

    public void TellState(uint state, double seconds = 0)
    {
        State = state;
        visitors.Tell(new MPSC_TableState { dwTableState = state }, seconds);
    }

    /// <summary>All players are settled. The table is cleared when every visitor has confirmed the end, or has had time to.</summary>
    /// <param name="seconds">How long clients take to confirm.</param>
    /// <param name="notBefore">Until when they go on showing the result after that.</param>
    public void End(double seconds, DateTimeOffset notBefore)
    {
        (_phase, _clearsAt, _patience) = (Phase.Ending, notBefore, LongestConfirmation);
        Ending?.Invoke();
        visitors.Tell(new MPSC_StageEndReq(), seconds);
        _toConfirm.Clear();
        _toConfirm.UnionWith(visitors.Connections);
        pace.Next(pace.Lag + _patience, Clear);
    }

    /// <summary>At <see cref="Ending"/>: somebody has a question to answer before he confirms.</summary>
    public void WaitFor(TimeSpan answer) => _patience = answer + Pace.Grace;

    /// <summary>Whatever number he names: who came during a hand may not know it.</summary>
    public void Confirm(Connection connection)
    {
        if (_phase == Phase.Ending && _toConfirm.Remove(connection) && _toConfirm.Count == 0)
        {
            pace.Next(pace.Until(_clearsAt), Clear);
        }
    }

    /// <summary>Takes away a hand that has ended, and no other.</summary>
    public void Clear()
    {
        if (_phase != Phase.Ending)
        {
            return;
        }

        Clearing?.Invoke();
        visitors.Tell(new MPSC_StageClear());
        (_phase, State) = (Phase.Resting, 0);
        foreach (var place in places)
        {
            place.IsKept = false;
        }

        Cleared?.Invoke();
    }
}
