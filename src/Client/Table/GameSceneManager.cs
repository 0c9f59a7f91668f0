using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Net;
using Skivo.Client.Table.Strip;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Table;

/// <summary>
/// The game scene: it holds every open table, gives each its messages, and shows one of them. It lives from the first table
/// that opens to the last one that closes.
/// </summary>
public sealed partial class GameSceneManager : AppComponent
{
    private const float WaitListDelay = 1, WaitListPause = 0.5f;
    private const int NoTable = -1;

    private static readonly Dictionary<eScene, (string Template, string Name)> Games = new()
    {
        [eScene.HoldemGame] = ("HoldemTable", "BaseGame(NLHoldem)"),
        [eScene.AntiHoldemGame] = ("HoldemTable", "BaseGame(AntiHoldem)"),
        [eScene.FLHoldemGame] = ("HoldemTable", "BaseGame(FLHoldem)"),
        [eScene.OmahaGame] = ("OmahaTable", "BaseGame(Omaha)"),
        [eScene.AnteOmahaGame] = ("OmahaTable", "BaseGame(AnteOmaha)"),
        [eScene.SCardAndHiLo] = ("SevenTable", "BaseGame(SCardAndHiLo)"),
        [eScene.OFC] = ("OFCTable", "BaseGame(OFC)"),
        [eScene.BlackJack] = ("BlackJackTable", "BaseGame(BlackJack)"),
    };

    [Node] private readonly MultiShortcut _MultiShortcut;
    [Node] private readonly Label _lblTurnActive;
    [Node] private readonly IAddTablePanel _goAddTablePop;
    [Node(Optional = true)] private ISidePanel? _gameRulePopup;

    private IGameScenePart[] _parts = [];

    /// <summary>The open tables by server id, in the order in which they were opened.</summary>
    public OrderedDictionary<int, BaseGame> listEnterRoom { get; } = [];

    /// <summary>The panel that opens one more table.</summary>
    public ISidePanel AddTablePanel => _goAddTablePop;

    /// <summary>The table on the screen.</summary>
    public BaseGame? ShownTable => listEnterRoom.GetValueOrDefault(App.GameManager.ActiveServerID);

    /// <summary>Opens the table of a connection that has been accepted, and shows it.</summary>
    public void AddGameKind(ServerIdInfo request)
    {
        var id = request.iServerId;
        if (!Games.TryGetValue((eScene)request.iArg1, out var game)
            || App.AssignManager.GetJoinGameInfo(id) is not { } join)
        {
            Log.Warning($"No table can be opened for server {id}, scene {request.iArg1}");
            return;
        }

        MakeRoom(id, join);
        if (ShownTable == null)
        {
            App.GameManager.ActiveServerID = NoTable;
        }

        var table = Stage.Instantiate<BaseGame>(game.Template, Object, $"{game.Name}-{id}");
        table.SetGameInfo(id, join);
        table.Park();
        App.GameManager.FindBaseGameInfo(id).Init();
        listEnterRoom.Add(id, table);
        App.GameManager.AddGameInfo(id, join);
        _MultiShortcut.AddTable(table);
        _goAddTablePop.RefreshList();
        App.NetworkManager.Tables.OnOpened(id);
        ResumeWaiting(table);
        ShowOpenedTable(id, join.IsCalled);
    }

    /// <summary>A table's server reports an error.</summary>
    public void OnSysError(ServerIdInfo error) => listEnterRoom.GetValueOrDefault(error.iServerId)?.OnSysError(error.iArg1);

    /// <summary>The back key.</summary>
    public void OnBackButton() => ShownTable?.OnBackButton();

    /// <summary>A free slot of the strip was clicked: the next table that opens takes it.</summary>
    public void OnAddTable(ShortcutItem slot)
    {
        if (ShownTable is { } table && table.ToggleLeftPop(BaseGame.eLeftPop.eLeftPop_AddTable))
        {
            _goAddTablePop.SetGameKind(table.SINo);
            _MultiShortcut.SetCurrentJoinShortCut(slot);
        }
    }

    /// <summary>The panel for more tables is done with.</summary>
    public void EvtAddTable_Close() => ShownTable?.OnCloseLeftPop();

    /// <summary>Shows the rules of the table's game.</summary>
    public void ShowGameRules() => _gameRulePopup?.SetActive(true);

    /// <summary>A seat was pressed: shows its player's profile.</summary>
    public void enemyInfoPopup(IPlayerSeat seat) => Array.ForEach(_parts, part => part.OnSeatPressed(seat));

    /// <summary>The player's own seat was pressed or let go: his figures show meanwhile.</summary>
    public void myInfoPopup(bool isHeld) => Array.ForEach(_parts, part => part.OnOwnSeatHeld(isHeld));

    /// <summary>The player's options have changed.</summary>
    public void UpdateOption()
    {
        foreach (var table in listEnterRoom.Values)
        {
            table.UpdateOption();
        }
    }

    // Nobody looks at a window that is put away: the tables go on, but need not tell every move at once.
    private void OnPaused(bool isPaused)
    {
        foreach (var id in listEnterRoom.Keys)
        {
            if (isPaused)
            {
                App.SendPacketManager.Send_MPCS_DO_NOT_WATCH_REQ(id);
            }
            else
            {
                App.SendPacketManager.Send_MPCS_DO_WATCH_REQ(id);
            }
        }
    }

    protected override void BecameActive()
    {
        Stage.Paused += OnPaused;
        App.NetworkManager.Sending += OnSending;
    }

    protected override void BecameInactive()
    {
        Stage.Paused -= OnPaused;
        App.NetworkManager.Sending -= OnSending;
    }

    protected override void Created() => _parts = [.. Object.AllBelow<IGameScenePart>(includeHidden: true)];

    protected override void Started()
    {
        StartRoutine(ConnectWaitList());
        Object.Send("ChangeScenarioEvent");
    }

    protected override void Update(float seconds)
    {
        SwitchAfterVoice();
        if (listEnterRoom.Count > 0 && App.SceneManager.goOpenScene == Object)
        {
            App.NetworkManager.PopPacket(Object);
        }
    }

    /// <summary>Joins the tables on whose waiting lists the player already was.</summary>
    private IEnumerator<Wait> ConnectWaitList()
    {
        yield return Wait.Seconds(WaitListDelay);
        var joined = App.GameManager.GetEnterRoomNoList();
        foreach (var entry in App.LobbyManager.listWaitInfo.ToArray())
        {
            if (!joined.Contains(entry.wTableNo) && App.DataHelper.Find<GameServerList>()?.Find(entry.bGSNo) is { } server)
            {
                App.NetworkManager.ConnectGameServer(server, new TargetGameTable(
                    entry.wTableNo, entry.bGSNo, server.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0) { IsCalled = true });
                yield return Wait.Seconds(WaitListPause);
            }
        }
    }
}
