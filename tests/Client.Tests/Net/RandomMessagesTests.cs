/*
 * Sends the client every message class it can decode, filled with random values, and looks for
 * exceptions and network locks in the log at the end. Prepare seeds the one random source and sets
 * what the fields may hold, FindGamesAsync learns which kinds of table open, and then the lobby
 * and each of those games get their rounds. SendAsync is the core: it makes the place ready, sends
 * a batch, waits until all handlers are done and presses what is on the screen. As messages may
 * close tables or end the login, getting back there comes before each batch.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Skivo.Client.Core;
using Skivo.Client.Net;
using Skivo.Client.Table;
using Skivo.Client.Tests.Lobby;
using Skivo.House.Net;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Tests.Net;

/// <summary>
/// Servers that send well-framed nonsense of every class that the client can decode, to a player who presses whatever it brings
/// onto the screen. Classes and games are found by reflection: new ones are in it as they come. SKIVO_SEEDS=100-199 tries other streams.
/// </summary>
public sealed class RandomMessagesTests : LobbyTest
{
    /// <summary>
    /// The tables that the test opens carry these numbers, and the random values aim at them too,
    /// so that many messages concern the table that is open.
    /// </summary>
    private const int TableNo = 7, TournamentNo = 5, LobbyRounds = 2, TableRounds = 4;
    private const double LongThought = 20;

    /// <summary>
    /// Taken from the constants themselves, so a new kind joins in without a change here. The cast
    /// holds only for int constants. A kind named in both classes is tried twice, which does no
    /// harm.
    /// </summary>
    private static readonly int[] Kinds = [.. new[] { typeof(VLDefine), typeof(VLDefine_T) }.SelectMany(type => type.GetFields())
        .Where(field => field.Name.StartsWith("MD_CLIENTTYPE_", StringComparison.Ordinal)).Select(field => (int)field.GetRawConstantValue()!)];

    private Random _random = null!;
    private HostileValues _values = null!;
    /// <summary>
    /// What could be pressed at the last look; whatever isn't in it counts as new.
    /// </summary>
    private Control[] _seen = [];
    private int _batches;

    /// <summary>
    /// "100-199" gives the hundred seeds from 100 to 199, both ends included. Without the variable,
    /// or with other than two parts, only seed 1 runs; a part that is no number throws.
    /// </summary>
    public static TheoryData<int> Seeds => Environment.GetEnvironmentVariable("SKIVO_SEEDS")?.Split('-').Select(int.Parse).ToArray() is [var first, var last]
        ? [.. Enumerable.Range(first, last - first + 1)]
        : [1];

    private NetworkManager Network => App.NetworkManager;

    /// <summary>
    /// Both lobbies must be connected; losing one is enough to log in again.
    /// </summary>
    private bool IsLoggedIn => Network.getNetworker(NetworkManager.SERVER_TYPE_LOBBY)!.CONNECTED && Network.getNetworker(NetworkManager.SERVER_TYPE_QMLOBBY)!.CONNECTED;

    private IEnumerable<Sent> FromLobbies => From(House.VeloraLobby, Family.Velora).Concat(From(House.QuarmelLobby, Family.Quarmel));

    private GameSceneManager? Scene => App.SceneManager.goOpenScene?.Get<GameSceneManager>();

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task No_message_breaks_the_lobby_or_a_table(int seed)
    {
        Prepare(seed);
        var games = await FindGamesAsync();
        for (var round = 0; round < LobbyRounds; round++)
        {
            await SendAsync([.. FromLobbies], BackToLobbyAsync);
        }

        foreach (var game in games)
        {
            // Several kinds may open the same class of game. Find gives the first of them, so only
            // that one gets the full set with the lobby's messages, and the others just the rounds
            // of hands.
            await PlayAsync(game.Family, game.Kind, getsAll: game == games.Find(first => (first.Family, first.Class) == (game.Family, game.Class)));
        }

        await BackToLobbyAsync();
        // Ends at the question whether to leave the game, which shows that the lobby still answers
        // to keys after all of this.
        await EscapeAsync(() => Find(Text("STRING_MSG_EXIT_GAME")) != null);
        // Looks at the whole log and not just the last step. Equal faults are told once, as one
        // broken handler may fail many times.
        var faults = Log.Where(line => line.Kind == LogKind.Exception || line.Text.Contains("Network Lock", StringComparison.Ordinal)).Select(line => line.Text);
        Assert.True(!faults.Any(), string.Join("\n\n", faults.Distinct()));
    }

    /// <summary>
    /// A class counts by its own attributes, of which it may have several; one that isn't for
    /// servers only and includes the family is enough. Inherited ones are left out, so a base class
    /// doesn't bring in its children.
    /// </summary>
    private static IEnumerable<Sent> From(ServerPort port, Family family) =>
        typeof(ZN_PK_HEADER).Assembly.GetTypes()
            .Where(type => type.GetCustomAttributes<MessageAttribute>(inherit: false).Any(id => !id.ServerOnly && id.Family.HasFlag(family)))
            .Select(type => new Sent(port, type));

    private static Sent[] Named(Sent[] messages, string pattern) =>
        Array.FindAll(messages, message => Regex.IsMatch(message.Class.Name, pattern, RegexOptions.IgnoreCase));

    private static bool IsOfLobby(Sent message) => message.Class.Namespace == typeof(LMSC_LoginRes4).Namespace;

    private void Prepare(int seed)
    {
        // What is sent together has to meet on the screen.
        House.Manners.Pause = default;

        // Faults are collected from the log, so that one run shows them all.
        (App.Stage.ThrowsFaults, FrameTime, _random) = (false, 0.25, new Random(seed));
        // The numbers of tables that really stand in the house, so half of the random TableNo
        // values below name one of these and the other half the open table.
        var listed = House.Floor.Of(Family.Velora).Concat(House.Floor.Of(Family.Quarmel)).ToArray();
        // Pure noise would mostly miss the player, so names that match get likely values. A seat
        // is his own two times in three once he sits, and otherwise -1 to 5, where -1 is no valid
        // index. Cards run from 1 to 52, since the upper bound of Next is left out. All draws come
        // from _random, so a seed repeats them.
        _values = new HostileValues(
            _random,
            [
                ("^c.*Seat$", () => Scene?.ShownTable is { IsSeated: true } table && _random.Next(3) > 0 ? table.bMySeat : _random.Next(-1, 6)),
                ("Max(Player|Seat)", () => _random.GetItems([2, 3, 5, 6, 9], 1)[0]),
                ("SeatState", () => _random.Next(3) == 0 ? 0 : VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SITPLAY | (_random.Next(2) << _random.Next(20))),
                ("BtnFlag", () => _random.NextInt64()),
                ("Card", () => _random.Next(1, 53)),
                ("UserNo", () => _random.Next(4) switch { 0 => App.GlobalData.g_iMyUserNo, 1 => App.GlobalData.g_iMyQMUserNo, _ => _random.Next(1, 20) }),
                ("TableNo", () => _random.Next(2) == 0 ? TableNo : listed[_random.Next(listed.Length)].Number),
                ("GSNo|SINo", () => Kinds[_random.Next(Kinds.Length)]),
                ("TournamentNo", () => TournamentNo),
                ("ErrorCode", () => 0),
            ]);
        // The game servers accept a join and answer nothing else, so what happens at a table comes
        // from the test's own messages.
        House.VeloraGames.Line.Answer = message => message is JoinRequest ? [new MPSC_ConnectRes()] : [];
        House.QuarmelGames.Line.Answer = message => message is JoinRequest ? [new MPSC_CONNECT_RES()] : [];
    }

    // The kinds that the client opens a table for: between them they must use every class of game.
    private async Task<List<(Family Family, int Kind, Type Class)>> FindGamesAsync()
    {
        var games = new List<(Family Family, int Kind, Type Class)>();
        // Every kind is tried with Velora, but only one with Quarmel. Those that open nothing are
        // passed over here.
        foreach (var (family, kind) in Kinds.Select(kind => (Family.Velora, kind)).Append((Family.Quarmel, VLDefine.MD_CLIENTTYPE_HO)))
        {
            if (await TryToOpenAsync(family, kind) is { } table)
            {
                games.Add((family, kind, table.GetType()));
            }
        }

        // Fails when a class of game exists that no kind opens, since its handlers would otherwise
        // go untested without anyone noticing.
        var classes = typeof(BaseGame).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BaseGame)) && !type.IsAbstract);
        Assert.Empty(classes.Except(games.Select(game => game.Class)));
        return games;
    }

    private async Task<BaseGame?> TryToOpenAsync(Family family, int kind)
    {
        await BackToLobbyAsync();
        var table = new TargetGameTable(TableNo, (byte)kind, (byte)kind, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, TournamentNo);
        if (family == Family.Velora)
        {
            Network.ConnectGameServer(new MS_GSInfo { dwServerIp = [127, 0, 0, 1], wGSPort = (ushort)House.VeloraGames.Port }, table);
        }
        else
        {
            // Quarmel tables are kept under raised numbers, so the target has to be raised before
            // the connection as well.
            table._iTableNo += Define.CHAGE_QM_ROOM_NUM;
            Network.ConnectQMGameServer(new MS_MC_GS_INFO { dwServerIp = [127, 0, 0, 1], wGSPort = (ushort)House.QuarmelGames.Port }, table);
        }

        // A kind without a table is no fault, so this wait gives up and returns null. With a
        // longest lag of 0.5 it would last 5 + 4 * 0.5 = 7.
        var end = App.Stage.Now + 5 + (4 * House.Manners.Lag.Most);
        await UntilAsync(() => Opened() != null || App.Stage.Now > end);
        return Opened();

        // Looks for the table that was asked for and not for any open one, because a random
        // message may have opened another.
        BaseGame? Opened() => Scene?.listEnterRoom.Values.FirstOrDefault(open => App.GameManager.FindGameInfo(open.ServerID)?.IsSameAs(table) == true);
    }

    private async Task PlayAsync(Family family, int kind, bool getsAll)
    {
        BaseGame? table = null;
        var all = From(family == Family.Velora ? House.VeloraGames : House.QuarmelGames, family).ToArray();
        var (options, snapshots) = (Named(all, "Table_?Option"), Array.FindAll(all, message => message.Class.IsAssignableTo(typeof(ISnapshot))));
        // Here the messages that close or move tables and those of the lobby are in it too; the
        // rounds below leave them out.
        if (getsAll)
        {
            await SendAsync([.. all, .. FromLobbies.Where(IsOfLobby)], StayAsync);
        }

        // A table that is closed every moment never gets into the middle of a hand.
        var ofHands = all.Where(message => !IsOfLobby(message)).Except(Named(all, "Error|Close|Transfer")).ToArray();
        for (var round = 0; round < TableRounds; round++)
        {
            // Send doesn't check anything itself, so the table must be there first. Options go out
            // ahead in rounds 0 and 2 only, so hands are played both with fresh options and with
            // older ones; the snapshots follow each time to set up a hand.
            await StayAsync();
            Send([.. round % 2 == 0 ? options : [], .. snapshots]);
            await SendAsync([.. ofHands.Except(options)], StayAsync);
        }

        await StayAsync();
        // The way out by Escape must work from a table that has been through all the rounds.
        await EscapeAsync(() => App.SceneManager._eOpenScene == eScene.Lobby);

        // Some messages rightly close the table, open another or end the login.
        async Task StayAsync()
        {
            // Opens the table again when it has gone or a login is lost, which TryToOpenAsync
            // makes good on its way through the lobby. After four failed tries the test ends with
            // the last 60 log lines; as the message is built on each pass, it takes none while all
            // is well.
            for (var tries = 0; table.Alive() == null || !IsLoggedIn; tries++)
            {
                Assert.True(tries < 4, "No table opens any more: " + string.Join('\n', Log.TakeLast(tries < 4 ? 0 : 60).Select(line => line.Text)));
                table = await TryToOpenAsync(family, kind);
            }

            // Other tables that messages have opened are closed, so the next batch meets the one
            // under test.
            CloseTables(but: table);
        }
    }

    /// <summary>Sends one message of each class, in any order, a few at a time.</summary>
    private async Task SendAsync(Sent[] messages, Func<Task> getReady)
    {
        // Shuffles the array in place, so callers hand over a fresh one. Chunks of 12 turn 30
        // messages into 12, 12 and 6.
        _random.Shuffle(messages);
        foreach (var batch in messages.Chunk(12))
        {
            await getReady();
            Send(batch);
            await RunAsync(FrameTime);
            // Handlers may run on for many frames, and pressing or sending into them would mix up
            // the batches. Without a scene there is no lock to wait for; a lock that is never
            // released ends the test at the limit.
            await UntilAsync(() => !App.Stage.HasWork && Scene?.listEnterRoom.Values.Any(table => table.NetworkLock) != true, "the end of all handlers", 200);
            // Drawing is slow, so only every 24th batch is drawn. The picture is thrown away: what
            // counts is that drawing such a state doesn't fail.
            if (++_batches % 24 == 0)
            {
                Screen.Draw().Dispose();
            }

            await PressAroundAsync();
        }
    }

    private void Send(Sent[] messages)
    {
        foreach (var (port, type) in messages)
        {
            // Set before Fill, which uses these values. Even a message from a lobby gets the port
            // of its family's games, the only place where a table can be joined.
            _values.Port = (port == House.VeloraLobby || port == House.VeloraGames ? House.VeloraGames : House.QuarmelGames).Port;
            port.TellAll((ZN_PK_HEADER)_values.Fill(Activator.CreateInstance(type)!));
        }
    }

    // What has just appeared is pressed first, somewhere along its width; and then what that brings up.
    private async Task PressAroundAsync()
    {
        // In three cases of four the screen is cleared first, so that the table below can be
        // reached; in the fourth, popups stay and pile up.
        if (_random.Next(4) > 0)
        {
            App.PopupManager.CloseAllPopupImmediate();
            App.PopupManager.ClearLoading();
        }

        for (var presses = 0; presses < 4; presses++)
        {
            var shown = App.Stage.Root.AllBelow<Control>().Where(control => control.IsEnabled).ToArray();
            _random.Shuffle(shown);
            // New controls come first. On the first press any shown one will do, later only new
            // ones, so the loop ends when a press has brought up nothing. A control counts only if
            // it is the one hit at its middle and not covered by another.
            var chosen = shown.Except(_seen).Concat(presses == 0 ? shown : []).FirstOrDefault(control => App.Stage.WidgetAt(Along(control, 0.5f)) == control);
            _seen = shown;
            if (chosen == null)
            {
                return;
            }

            var place = Along(chosen, _random.NextSingle());
            // One press in twenty comes after a long pause, so that timers and decisions run out
            // in the meantime. The place was worked out before, so the control may have moved or
            // gone by then.
            await RunAsync(_random.Next(20) == 0 ? LongThought : InputRouter.StandingTime);
            App.Stage.Input.MovePointer(place);
            App.Stage.Input.PressPointer();
            App.Stage.Input.ReleasePointer();
            await RunAsync(2 * FrameTime);
        }

        static Vector2 Along(Widget widget, float part)
        {
            // Corners 0 and 2 lie opposite each other. With (10, 20) and (110, 60), a part of 0.25
            // gives (35, 40): a quarter along the width, at half height.
            var corners = widget.WorldCorners();
            return new(float.Lerp(corners[0].X, corners[2].X, part), (corners[0].Y + corners[2].Y) / 2);
        }
    }

    // Escape, and yes to the question whether the player means it.
    private async Task EscapeAsync(Func<bool> isOut)
    {
        // Asks isOut before each press, so nothing is pressed if the goal is already reached.
        // Popups may lie on top of each other and take one press each, hence the limit of 40.
        for (var presses = 0; !isOut(); presses++)
        {
            Assert.True(presses < 40, $"Escape does not lead out. On the screen: {string.Join(" | ", Texts)}");
            // Waits for the indicator to go first, as a press under it could be lost and would
            // still count.
            await UntilAsync(() => App.PopupManager.LoadingCount == 0, "the end of the indicator");
            await PressAsync(Key.Escape);
            await RunAsync(1);
            if (Array.Exists(["STRING_STATIC_MSG_EXIT", "UI_LEAVE_TOURNAMENT", "STRING_STATIC_MSG_WAIT_EXIT"], key => Find(Text(key)) != null))
            {
                await ClickAsync("OK");
                await RunAsync(1);
            }
        }
    }

    private void CloseTables(BaseGame? but = null)
    {
        // ToArray takes a copy, because OnQuitGame changes the list that is being walked. Without
        // an exception given all tables go, and without a scene there are none.
        foreach (var table in Scene?.listEnterRoom.Values.Where(table => table != but).ToArray() ?? [])
        {
            Scene!.OnQuitGame(table.ServerID);
        }
    }

    private async Task BackToLobbyAsync()
    {
        CloseTables();
        if (!IsLoggedIn)
        {
            // Leftover popups go first, so that they can't lie over the login page. The login is
            // done only when both lobbies are connected and no indicator is left.
            App.PopupManager.CloseAllPopupImmediate();
            Network.OnGotoLoginPage();
            await SeeAsync("Log in");
            App.RememberedLogin.LogIn("player", "secret");
            await UntilAsync(() => IsLoggedIn && App.PopupManager.LoadingCount == 0, "the lobby");
        }
    }

    /// <summary>
    /// Holds the class and not a message, so each sending builds a new one with new values.
    /// </summary>
    private sealed record Sent(ServerPort Port, Type Class);
}
