using System.Diagnostics;
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Startup;
using Skivo.Client.Table;
using Skivo.Gallery;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Benchmarks;

/// <summary>
/// How late a turn prompt shows while the lobby talks without a pause, and how far behind the lobby's own news fall.
/// In real time over real sockets, at a client whose every frame waits for a display.
/// </summary>
public sealed class BusyLobbyBenchmark(PracticeHouse house, App app, Account player)
{
    private const int MessagesASecond = 200, Prompts = 5;
    private const double DisplayFrame = 1.0 / 60, Pause = 1, Longest = 60, Budget = 0.1;

    private readonly Stopwatch _busy = new();
    private readonly HouseTable _table = house.Floor.Open(Stakes.All.First(stakes => stakes is { Family: Family.Velora, Kind: VLDefine.MD_CLIENTTYPE_HO, SmallBlind: 1_000 }));
    private int _told;

    private BaseGame? Game => app.SceneManager.goOpenScene?.Get<GameSceneManager>()?.ShownTable;

    public static async Task RunAsync(TextWriter output)
    {
        var folder = Directory.CreateTempSubdirectory("skivo-bench-").FullName;
        var settings = Path.Combine(folder, "settings.json");
        await using var house = await PracticeHouse.StartAsync(new HouseOptions { Content = SampleStage.FindContent(), Promotes = false });
        await File.WriteAllTextAsync(settings, house.SettingsJson);
        house.Accounts.Create(new SignUp("player", "secret", "Player"), out var player);
        using (var app = new App(new Stage(TimeProvider.System, new Log(), new Resources(new BuiltInContent())), Settings.Load(settings), folder))
        {
            await new BusyLobbyBenchmark(house, app, player!).MeasureAsync(output);
        }

        Directory.Delete(folder, recursive: true);
    }

    private async Task MeasureAsync(TextWriter output)
    {
        await SitDownAsync();
        var quiet = await PromptDelayAsync();
        _busy.Start();
        var busy = await PromptDelayAsync();
        house.VeloraMembers.Tell(player, new LMSC_AccountInfo { account_info = new() { n64TotalAccount = 1, nAccountSeqNo = int.MaxValue } });
        var news = await TimeUntilAsync(() => app.DataHelper.Find<MS_DBLoginInfo4>()!.n64TotalAccount == 1);
        output.WriteLine(FormattableString.Invariant(
            $"a turn prompt shows after {quiet:F2} s; at {MessagesASecond} lobby messages a second after {busy:F2} s (budget {Budget} more), the lobby's own news after {news:F2} s"));
    }

    private async Task SitDownAsync()
    {
        _table.Script.IsClosed = true;
        app.Start();
        await TimeUntilAsync(() => app.NetworkManager.HasServerInfo);
        app.RememberedLogin.LogIn("player", "secret");
        await TimeUntilAsync(() => app.SceneManager._eOpenScene == SceneManager.eScene.Lobby && app.LobbyManager.isQMTableListRes);
        app.LobbyManager.JoinVelora(_table.Server, new TargetGameTable(
            _table.Number, _table.Server, 0, VLDefine.MD_APST_SITDOWN | VLDefine.MD_APST_BUYIN, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0));
        await TimeUntilAsync(() => Game is { IsSeated: true });
    }

    // The slowest of some prompts, each after a pause in which the lobby's messages can pile up.
    private async Task<double> PromptDelayAsync()
    {
        var (fold, slowest) = (Game!.Object.FindAnywhere("_objFold")!, 0.0);
        for (var turn = 1u; turn <= Prompts; turn++)
        {
            var pause = Stopwatch.StartNew();
            await TimeUntilAsync(() => pause.Elapsed.TotalSeconds >= Pause);
            _table.Tell(player, new MPSC_HO_SelectReq { cSeat = Game.bMySeat, dwTableActionID = turn, rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD | VLDefine.MD_BTN_CALL } });
            slowest = Math.Max(slowest, await TimeUntilAsync(() => fold.IsActive));
            Game.OnShortcutFold();
            await TimeUntilAsync(() => !fold.IsActive);
        }

        return slowest;
    }

    private async Task<double> TimeUntilAsync(Func<bool> condition)
    {
        var time = Stopwatch.StartNew();
        for (var frame = 1; !condition(); frame++)
        {
            if (time.Elapsed.TotalSeconds > Longest)
            {
                throw new TimeoutException("the client does not get on");
            }

            for (; _told < _busy.Elapsed.TotalSeconds * MessagesASecond; _told++)
            {
                house.VeloraMembers.Tell(player, new LMSC_SummaryInfo { bGSNo = _table.Server, wTableNo = _table.Number });
            }

            app.Stage.Frame();
            app.Stage.CatchUp();
            await Task.Delay(TimeSpan.FromSeconds(Math.Max(0, (frame * DisplayFrame) - time.Elapsed.TotalSeconds)));
        }

        return time.Elapsed.TotalSeconds;
    }
}
