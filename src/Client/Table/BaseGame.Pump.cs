using Skivo.Platform;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Table;

/// <summary>The pump: it starts at most one message's handler a frame and paces them by the table's lock.</summary>
public abstract partial class BaseGame
{
    private const float LongestLock = 18;
    private const int NoLock = -1;

    private readonly Dictionary<Type, Func<ZN_PK_HEADER, IEnumerator<Wait>>> _handlerTable = [];
    private readonly Queue<(ZN_PK_HEADER Message, double Arrival)> _packetQueue = new(64);
    private readonly Queue<ZN_PK_HEADER> _packetQuickQueue = new(64);
    private Type? _LockPacketType;
    private float _fLockTime;
    private double _arrival;
    private int _lockTurn;
    private int _running;
    private bool _isLockKept;
    private bool _isKnown;

    /// <summary>Held from the start of a normal message's handler until its end.</summary>
    public bool NetworkLock { get; private set; }

    /// <summary>Every message has been shown to its end.</summary>
    private bool IsAtRest => _running == 0 && !NetworkLock && _packetQueue.Count == 0 && _packetQuickQueue.Count == 0;

    /// <summary>The messages that wait for the lock: those that a quick one overtakes.</summary>
    protected IEnumerable<ZN_PK_HEADER> WaitingPackets => _packetQueue.Select(static waiting => waiting.Message);

    /// <summary>Takes a message of the table's own connection.</summary>
    public void PushPacket(ZN_PK_HEADER message)
    {
        if (IsQuickPacket(message))
        {
            OnQuickPacket(message);
        }
        else if (_packetQueue.Count < Limits.WaitingMessages)
        {
            _packetQueue.Enqueue((message, Stage.Now));
            Stage.HasWork = true;
        }
        else
        {
            // The table would never catch up. It goes like one whose connection is lost, and can be joined anew.
            Log.Error($"Server {ServerID} sends more than its table can show");
            _packetQueue.Clear();
            App.NetworkManager.DisconnectToServer(ServerID, false);
        }
    }

    /// <summary>Takes a message that does not wait for the lock; lobby messages come this way to every table.</summary>
    public void OnQuickPacket(ZN_PK_HEADER message)
    {
        _packetQuickQueue.Enqueue(message);
        Stage.HasWork = true;
    }

    /// <summary>
    /// What is left of a time that a message gives, for the first step of its handler: it runs since the message came, however
    /// long the table has been busy with what was before it. The last second stays, for the server's word that it is over.
    /// </summary>
    public float TimeLeft(int seconds) => seconds <= 0 ? 0 : (float)Math.Max(1, seconds - (Stage.Now - _arrival));

    /// <summary>Gives the lock back before the handler's end, or when an animation is over that <see cref="KeepLock"/> left it to.</summary>
    public void OnPacketUnLock()
    {
        NetworkLock = false;
        Stage.HasWork |= _packetQueue.Count > 0;
    }

    /// <summary>Called by a handler: the lock outlives it, until <see cref="OnPacketUnLock"/>.</summary>
    protected void KeepLock() => _isLockKept = true;

    /// <summary>Whether a message of the table's connection goes past the lock.</summary>
    protected virtual bool IsQuickPacket(ZN_PK_HEADER message) =>
        message is MPSC_CloseInfo or MPBT_SysMsg or MPCS_VoiceNoticeReq or MPSC_VoiceNoticeInfo;

    /// <summary>Names the handler of exactly that message class; what it waits for holds back the next message.</summary>
    protected void Handle<T>(Func<T, IEnumerator<Wait>> handler)
        where T : ZN_PK_HEADER => _handlerTable.Add(typeof(T), message => handler((T)message));

    /// <summary>Names the handler of exactly that message class; it has nothing to wait for.</summary>
    protected void Handle<T>(Action<T> handler)
        where T : ZN_PK_HEADER => _handlerTable.Add(typeof(T), message => Once(handler, (T)message));

    private static IEnumerator<Wait> Once<T>(Action<T> handler, T message)
    {
        handler(message);
        yield break;
    }

    private void UpdatePacket()
    {
        if (_packetQuickQueue.TryDequeue(out var quick) && _handlerTable.TryGetValue(quick.GetType(), out var atOnce))
        {
            Start(quick, Run(atOnce, quick, NoLock), arrival: Stage.Now);
        }
        else if (NetworkLock)
        {
            WatchLock();
        }
        else if (_packetQueue.TryDequeue(out var waiting))
        {
            var normal = waiting.Message;
            _LockPacketType = normal.GetType();
            if (_handlerTable.TryGetValue(_LockPacketType, out var handler))
            {
                NetworkLock = true;
                _isLockKept = false;
                _fLockTime = 0;
                Start(normal, Run(handler, normal, ++_lockTurn), waiting.Arrival);
            }
        }

        Stage.HasWork |= _packetQuickQueue.Count > 0 || (_packetQueue.Count > 0 && !NetworkLock);
    }

    private void Start(ZN_PK_HEADER message, IEnumerator<Wait> steps, double arrival)
    {
        _arrival = arrival;
        StartRoutine(steps, message.GetType().Name);
        Scene?.OnBaseGamePacket(this, message);
    }

    // The handler is called inside the routine, so that a fault in the call itself counts as the routine's. The lock is given
    // back on every way out; one that has been taken again since then belongs to another message.
    private IEnumerator<Wait> Run(Func<ZN_PK_HEADER, IEnumerator<Wait>> handler, ZN_PK_HEADER message, int lockTurn)
    {
        var hasEnded = false;
        _running++;
        try
        {
            using var steps = handler(message);
            while (steps.MoveNext())
            {
                yield return steps.Current;
            }

            hasEnded = true;
            _isKnown |= message is ISnapshot;
            TakeWantedSeat();
        }
        finally
        {
            _running--;
            if (lockTurn == _lockTurn && !(hasEnded && _isLockKept))
            {
                OnPacketUnLock();
            }
        }
    }

    private void WatchLock()
    {
        _fLockTime += Stage.Delta;
        if (_fLockTime > LongestLock)
        {
            Log.Error($"Error Network Lock(LastPacketName:{_LockPacketType?.Name})");
            _fLockTime = 0;
            OnPacketUnLock();
        }
    }
}
