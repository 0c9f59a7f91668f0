/*
 * Gives each test a client and a web service in one process, both on the WorkClock that the test
 * moves. InitializeAsync starts the house before the App is pointed at it, because the client's
 * addresses come from House.Address, and DisposeAsync goes from the client back to the house and
 * then deletes the folder. Tests let time pass through UntilAsync and RunAsync, which wait for the
 * clock to be idle before each run of the screen. Derived classes shape the setup by overriding
 * Options, Settings and HasContent, which are read during InitializeAsync.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Gallery;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Web;

/// <summary>A client without a window beside a web service of its own, on one clock.</summary>
public abstract class WebClientTest : IAsyncLifetime
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-test-").FullName;

    protected WorkClock Clock { get; } = new();

    protected List<(LogKind Kind, string Text)> Lines { get; } = [];

    protected AccountBook Accounts { get; private set; } = null!;

    protected HouseWeb House { get; private set; } = null!;

    protected App App { get; private set; } = null!;

    protected HeadlessScreen Screen { get; private set; } = null!;

    protected Receiver Asker { get; } = new();

    protected string Folder => _folder;

    protected virtual WebOptions Options => new();

    protected virtual Settings Settings => new();

    /// <summary>Whether the test needs screens and texts.</summary>
    protected virtual bool HasContent => false;

    protected static CancellationToken Stop => TestContext.Current.CancellationToken;

    public async ValueTask InitializeAsync()
    {
        Accounts = new AccountBook(Clock);
        House = await HouseWeb.StartAsync(Options, Accounts, Clock, Stop);
        var log = new Log();
        log.Written += (kind, text) =>
        {
            // The list is its own lock, so that lines written from different threads cannot spoil
            // it.
            lock (Lines)
            {
                Lines.Add((kind, text));
            }
        };
        var content = HasContent ? Content.FromFolder(SampleStage.FindContent()) : Content.Empty;
        // With ThrowsFaults an exception in a callback comes out of the running frames and reaches
        // the test that awaits them.
        App = new App(new Stage(Clock, log, new Resources(content)) { ThrowsFaults = true }, Settings, _folder);
        if (HasContent)
        {
            App.StringPack.Load(ContentTexts.Read(content, App.GlobalDefine.eLanguage, log));
        }

        App.GlobalDefine.szApiUrl = App.GlobalDefine.szApiUrlHttps = House.Address;
        App.GlobalDefine.szApiUrlTOLA = House.Address + "/api/Mobile/";
        Screen = new HeadlessScreen(App.Stage, Clock);
    }

    public async ValueTask DisposeAsync()
    {
        App.Dispose();
        Screen.Dispose();
        await House.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs frames until the condition holds. Time stands still while a request is answered.</summary>
    protected async Task UntilAsync(Func<bool> condition, double limit = 30)
    {
        // The limit counts seconds of the stage, not of the wall clock. The condition is tested
        // before the first frame, so one that already holds runs none.
        for (var end = App.Stage.Now + limit; !condition();)
        {
            Assert.True(App.Stage.Now < end, $"it did not come within {limit} s; shown are {string.Join(" | ", App.Stage.Root.AllBelow<Label>().Select(label => label.Text))}");
            await Clock.IdleAsync(Stop);
            Screen.Run();
        }
    }

    /// <summary>Runs the frames of so many seconds.</summary>
    protected async Task RunAsync(double seconds)
    {
        // The end is tested between frames, so the last one may carry the stage a little past the
        // time asked for.
        for (var end = App.Stage.Now + seconds; App.Stage.Now < end;)
        {
            await Clock.IdleAsync(Stop);
            Screen.Run();
        }
    }

    /// <summary>Takes the answers of the queue.</summary>
    public sealed class Receiver
    {
        public List<string> Calls { get; } = [];

        public void Came(CDownManagerItem item) => Calls.Add("came " + item.objDownloaded);

        public void Failed(CDownManagerItem item) => Calls.Add("failed " + item.objDownloaded);
    }
}
