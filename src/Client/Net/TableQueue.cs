using System.Diagnostics.CodeAnalysis;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol;

namespace Skivo.Client.Net;

/// <summary>
/// Every way to a table begins here, whoever wants it: a click, a call of the service, the question after a lost connection. It
/// knows what is open, on its way or wanted, so that nothing is opened twice, and opens one table at a time.
/// </summary>
public sealed class TableQueue(App app, Networker[] networkers)
{
    private const int MaxTables = 4;

    // So long a table that is closing may take to make room. A click is repeated sooner than a call.
    private const double ClickPatience = 3, CallPatience = 10;

    // Between two tries to reach a tournament.
    private const double RetryPause = 3;

    // Who is called to a table that is open, and loses it within such a time, was called to the next one.
    private const double NextTableTime = 10;

    // So long the screen is held for a table whose turn does not come.
    private const double LongestHold = 15;

    private readonly List<TableWay> _ways = [];
    private readonly Dictionary<int, TableWay> _callsToOpen = [];
    private readonly Dictionary<int, double> _letGo = [];
    private bool _isReady;

    /// <summary>The next table's connection may be opened.</summary>
    public bool IsReady
    {
        get => _isReady && !_ways.Exists(static way => way.Id != null);
        set => _isReady = value;
    }

    /// <summary>The player is on his way to a table: its connection waits for its turn, is being opened, or waits for the server's answer.</summary>
    public bool IsJoining => !IsReady || _ways.Exists(IsDue);

    private Dictionary<int, TargetGameTable> Open => app.GameManager.ListTargetGameInfo;

    private double Now => app.Stage.Now;

    /// <summary>Brings the player to a table, unless he is there or on his way.</summary>
    public void Want(TargetGameTable table)
    {
        if (!table.IsMove && Open.FirstOrDefault(open => open.Value.IsSameAs(table) && IsStanding(open.Key)) is { Value: { } there, Key: var id })
        {
            TakeToOpen(id, there, table);
            return;
        }

        if (Find(table) is not { } way)
        {
            _ways.Add(way = new TableWay(table, Now));
        }
        else
        {
            way.AskAgain(table, Now);
        }

        app.PopupManager.WithdrawWay(table);
        HoldScreen();
    }

    /// <summary>Whether the player is on his way to a table, or to another one of the same tournament.</summary>
    public bool IsOnTheWay(TargetGameTable table) => Find(table) != null;

    /// <summary>The player takes no part in a tournament any more: its table need not be reached.</summary>
    public void GiveUp(int tournament)
    {
        if (_ways.Find(way => way is { Id: null, Table.IsTournament: true } && way.Table.nTournamentNo == tournament) is { } way)
        {
            End(way);
            app.PopupManager.WithdrawWay(way.Table);
        }
    }

    /// <summary>The player leaves an open table by himself, or is out of its tournament: no call that came before brings him back.</summary>
    public void OnLeave(int id) => _callsToOpen.Remove(id);

    /// <summary>
    /// A tournament's table says that the player goes on elsewhere. The call to the next one may come before or after that, and
    /// nobody has to end this line.
    /// </summary>
    public void OnLetGo(int id)
    {
        _letGo[id] = Now;
        FollowCall(id);
    }

    /// <summary>The table of a connection is on the screen.</summary>
    public void OnOpened(int id)
    {
        _isReady = true;
        _letGo.Remove(id);
        End(id);
        if (app.AssignManager.GetJoinGameInfo(id) is { } table)
        {
            app.PopupManager.WithdrawWay(table);
        }

        app.AssignManager.DelJoinGameInfo(id);
    }

    /// <summary>The connection of an open table has ended.</summary>
    internal void OnClosed(int id) => FollowCall(id);

    /// <summary>The way to a table is over: its server has refused the player, or has hung up.</summary>
    internal void End(int id)
    {
        if (_ways.Find(way => way.Id == id) is { } way)
        {
            End(way);
        }
    }

    /// <summary>A table's server could not be reached, or has not answered. False when nothing is left but to say so.</summary>
    internal bool TakeFailure(int id)
    {
        if (_ways.Find(way => way.Id == id) is not { } way)
        {
            return false;
        }

        // Who is moved has an indicator at the table that he comes from.
        app.PopupManager.DeleteLoading();
        if (way.Table.IsTournament)
        {
            way.TryLater(Now + RetryPause);
            way.Tell(app, "UI_TOURNAMENT_UNREACHED");
            HoldScreen();
            return true;
        }

        End(way);
        if (way.Table is { IsCalled: false, IsReturn: false })
        {
            return false;
        }

        // His seat there is kept for a while.
        app.PopupManager.ReconnectPopup(way.Table);
        return true;
    }

    internal void Clear()
    {
        _ways.FindAll(static way => way.Word != null).ForEach(way => app.PopupManager.WithdrawWay(way.Table));
        _ways.Clear();
        _callsToOpen.Clear();
        HoldScreen();
    }

    /// <summary>Once a second: one table at a time, so that each finds its place before the next one comes.</summary>
    internal void Serve()
    {
        if (_ways.Count == 0)
        {
            return;
        }

        foreach (var way in _ways.Where(IsPointless).ToArray())
        {
            End(way);
            app.PopupManager.WithdrawWay(way.Table);
        }

        HoldScreen();
        if (!IsReady || _ways.Find(way => IsDue(way) && !IsHeldUp(way)) is not { } next)
        {
            return;
        }

        if (HasPlaceFor(next.Table, out var free))
        {
            next.Id = free.ID;
            app.AssignManager.AddJoinGameInfo(free.ID, next.Table);
            app.NetworkManager.ConnectToTable(free.ID, next.Table.Server);
        }
        else
        {
            End(next);
            app.PopupManager.CreatePopup_Ok(app.StringPack.GetString("ERROR_MAX_MULTI_ROOM_COUNT"));
        }
    }

    private TableWay? Find(TargetGameTable table) => _ways.Find(way => way.Table.IsSameAs(table));

    private bool IsDue(TableWay way) => way.Begin <= Now;

    // Neither lost nor about to be closed.
    private bool IsStanding(int id) => networkers[id] is { CONNECTED: true, REQUEST_DISCONNECT: false };

    // It has ended, or the player's part in it, while he could not get there.
    private bool IsPointless(TableWay way) => way is { Id: null, Word: not null }
        && app.DataHelper.Find<TournamentList>()?.Find(way.Table.nTournamentNo) is { IsOver: true };

    // The table that he comes from makes room for the next one. One that still shows what its line has brought keeps its slot.
    private bool HasPlaceFor(TargetGameTable table, [NotNullWhen(true)] out Networker? free)
    {
        var first = table.Server.Family == Family.Quarmel ? NetworkManager.SERVER_TYPE_QMGAME : NetworkManager.SERVER_TYPE_GAME;
        free = Open.Values.Count(open => !open.IsSameAs(table)) < MaxTables ? Array.Find(networkers[first..(first + 5)], networker => networker.READY && !Open.ContainsKey(networker.ID)) : null;
        return free != null;
    }

    // A table that is closing makes room in a moment, and a tournament waits for its place as long as it takes.
    private bool IsHeldUp(TableWay way)
    {
        if (HasPlaceFor(way.Table, out _))
        {
            return false;
        }

        if (!Open.Keys.All(IsStanding) && Now < way.Since + (way.Table.IsCalled ? CallPatience : ClickPatience))
        {
            return true;
        }

        if (way.Table.IsTournament)
        {
            way.Tell(app, "UI_TOURNAMENT_WAITS");
        }

        return way.Table.IsTournament;
    }

    // A call to a tournament may be meant for its next table. That is sure if this one has let the player go, or does so soon, or
    // is played at another server.
    private void TakeToOpen(int id, TargetGameTable open, TargetGameTable table)
    {
        if (!table.IsCalled)
        {
            app.NetworkManager.OpenSceneHandler?.Send("OnClickShortItem", id);
            return;
        }

        _callsToOpen[id] = new TableWay(table, Now);
        if (table.IsTournament && (table.Server != open.Server || (_letGo.TryGetValue(id, out var time) && Now <= time + NextTableTime)))
        {
            FollowCall(id);
        }
    }

    private void FollowCall(int id)
    {
        if (_callsToOpen.Remove(id, out var call) && Now <= call.Since + NextTableTime)
        {
            Want(call.Table with { IsMove = true });
        }
    }

    private void End(TableWay way)
    {
        _ways.Remove(way);
        HoldScreen();
    }

    // Nothing can be clicked until the table is there. Who is at a table goes on playing instead, where the free place of the next
    // one tells that it is on its way, and who has been told that it takes longer can do something else.
    private void HoldScreen() => app.PopupManager.AwaitsTable = app.GameManager.Stage != GameManager.eStage.STAGE_GAME
        && _ways.Exists(way => way.Word == null && (way.Id != null || Now < way.Since + LongestHold));
}
