using System.Diagnostics;
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Startup;
using Skivo.Client.Table;
using Skivo.Gallery;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Benchmarks;

/// <summary>A client that plays in a house of its own: in real time, over real sockets, and with a display's pause between two frames.</summary>
internal sealed class Guest : IAsyncDisposable
{
    private const double DisplayFrame = 1.0 / 60, Longest = 60;

    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-bench-").FullName;

    private Guest(PracticeHouse house)
    {
        House = house;
        var settings = Path.Combine(_folder, "settings.json");
        File.WriteAllText(settings, house.SettingsJson);
        house.Accounts.Create(new SignUp("player", "secret", "Player"), out var player);
        Player = player!;
        App = new App(new Stage(TimeProvider.System, new Log(), new Resources(new BuiltInContent())), Settings.Load(settings), _folder);
    }

    public PracticeHouse House { get; }

    public App App { get; }

    public Account Player { get; }

    /// <summary>The table on the screen.</summary>
    public BaseGame? Game => App.SceneManager.goOpenScene?.Get<GameSceneManager>()?.ShownTable;

    /// <summary>Opens a house and goes into its lobby.</summary>
    public static async Task<Guest> ComeAsync()
    {
        var guest = new Guest(await PracticeHouse.StartAsync(new HouseOptions { Content = SampleStage.FindContent(), Promotes = false }));
        var app = guest.App;
        app.Start();
        await guest.UntilAsync(() => app.NetworkManager.HasServerInfo);
        app.RememberedLogin.LogIn("player", "secret");
        await guest.UntilAsync(() => app.SceneManager._eOpenScene == SceneManager.eScene.Lobby && app.LobbyManager.isQMTableListRes);
        return guest;
    }

    /// <summary>Takes a seat at one more table, with the usual chips.</summary>
    public async Task SitDownAsync(HouseTable table)
    {
        App.LobbyManager.JoinVelora(table.Server, new TargetGameTable(
            table.Number, table.Server, (byte)table.Stakes.Kind, VLDefine.MD_APST_SITDOWN | VLDefine.MD_APST_BUYIN, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0));
        await UntilAsync(() => App.SceneManager.goOpenScene?.Get<GameSceneManager>()?.listEnterRoom.Values.Any(open => open.TableNo == table.Number && open.IsSeated) == true);
    }

    /// <summary>Runs frames until the condition holds, and tells how many seconds that took.</summary>
    /// <param name="condition">Asked before each frame.</param>
    /// <param name="frame">Runs the frame in another way than the window does without its drawing.</param>
    public async Task<double> UntilAsync(Func<bool> condition, Action? frame = null)
    {
        var time = Stopwatch.StartNew();
        for (var number = 1; !condition(); number++)
        {
            if (time.Elapsed.TotalSeconds > Longest)
            {
                throw new TimeoutException("the client does not get on");
            }

            (frame ?? Frame)();
            await Task.Delay(TimeSpan.FromSeconds(Math.Max(0, (number * DisplayFrame) - time.Elapsed.TotalSeconds)));
        }

        return time.Elapsed.TotalSeconds;
    }

    /// <summary>What the window does for a frame, but for the drawing.</summary>
    public void Frame()
    {
        App.Stage.Frame();
        App.Stage.CatchUp();
    }

    public async ValueTask DisposeAsync()
    {
        App.Dispose();
        await House.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }
}
