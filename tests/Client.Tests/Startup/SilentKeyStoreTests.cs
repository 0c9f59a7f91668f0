/*
 * Checks that a client reaches the lobby while its key store still blocks, and that the password
 * typed at the login is kept once the store answers. The test runs a practice house and an App on
 * a Stage with the system's clock, and draws the frames itself in its local UntilAsync. Desktop
 * hands the App a SilentStore, whose Load and Save block until Answer is called. UntilAsync tells
 * that store which thread runs a frame, so that a call from within a frame fails the test instead
 * of hanging it.
 */
using System.Diagnostics;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Login;
using Skivo.Client.Shell.Startup;
using Skivo.Gallery;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Startup;

/// <summary>
/// The desktop's key store is silent, as while it asks the user for its password. This runs in real time: a clock that stands
/// still while work is under way would wait for it too.
/// </summary>
public sealed class SilentKeyStoreTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-keys-").FullName;

    private static CancellationToken Stop => TestContext.Current.CancellationToken;

    [Fact]
    public async Task The_login_waits_for_no_key_store_and_its_password_is_kept_once_that_answers()
    {
        await using var house = await PracticeHouse.StartAsync(new HouseOptions { Content = SampleStage.FindContent(), Seed = 7, Promotes = false }, Stop);
        house.Accounts.Create(new SignUp("player", "secret", "Tester"), out _);
        var settings = Path.Combine(_folder, "settings.json");
        await File.WriteAllTextAsync(settings, house.SettingsJson, Stop);
        var stage = new Stage(TimeProvider.System, new Log(), new Resources(new BuiltInContent())) { ThrowsFaults = true };
        stage.Resize(1280, 720);
        // Declared before the app and so disposed after it, because usings end in reverse order:
        // the event must outlive the client that may wait on it.
        using var keys = new SilentStore();
        using var app = new App(stage, Settings.Load(settings), _folder, new Desktop(keys));
        app.Start();
        await UntilAsync(() => app.SceneManager._eOpenScene == SceneManager.eScene.Login && app.NetworkManager.HasServerInfo && app.PopupManager.LoadingCount == 0);

        var form = app.PopupManager.CreatePopup<Loadid>(PopupManager.Popup_Type.LoginPopup);
        stage.Frame();
        var fields = form.Object.AllBelow<TextInput>().ToList();
        (fields[0].Text, fields[1].Text) = ("player", "secret");
        form.OnClickLogin();
        // The lobby has to be reached before Answer is called below. Swapping the two would let a
        // login that waits for the key store pass.
        await UntilAsync(() => app.SceneManager._eOpenScene == SceneManager.eScene.Lobby);

        keys.Answer();
        Assert.Equal("secret", (await app.ProtectedStorage.ReadAsync())["pw"]);

        async Task UntilAsync(Func<bool> condition)
        {
            // The condition is checked before each frame, so one that already holds runs none. The
            // time limit only catches a client that keeps drawing; a frame that blocks never comes
            // back here, which is why Wait checks the thread.
            for (var time = Stopwatch.StartNew(); !condition(); await Task.Delay(5, Stop))
            {
                Assert.True(time.Elapsed < TimeSpan.FromMinutes(5), "the client hangs");
                // An await may resume on another thread, so the id is noted anew for each frame.
                // It goes back to 0 afterwards, so that background work which gets this same
                // thread between two frames may wait in the store.
                keys.MainThread = Environment.CurrentManagedThreadId;
                stage.Frame();
                keys.MainThread = 0;
            }
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private sealed class SilentStore : IKeyStore, IDisposable
    {
        /// <summary>
        /// Stays set once it has been set, so calls after Answer no longer wait.
        /// </summary>
        private readonly ManualResetEventSlim _answers = new();
        private byte[]? _key;

        /// <summary>The thread that runs a frame now.</summary>
        public int MainThread { get; set; }

        public void Answer() => _answers.Set();

        public (KeyState State, byte[]? Key) Load()
        {
            Wait();
            // The key is read after the wait, so a Load that was blocked reports what is stored
            // when it is let go: NoKey with null as long as nothing has been saved.
            return (_key == null ? KeyState.NoKey : KeyState.Found, _key);
        }

        public bool Save(byte[] key)
        {
            Wait();
            _key = key;
            return true;
        }

        public void Dispose() => _answers.Dispose();

        private void Wait()
        {
            Assert.NotEqual(MainThread, Environment.CurrentManagedThreadId);
            _answers.Wait();
        }
    }

    private sealed class Desktop(IKeyStore keys) : Device
    {
        public override IKeyStore KeyStore => keys;

        public override void PickPicture(string title, Action<string?> picked, Action<string> failed) => picked(null);

        public override void Open(Uri address)
        {
        }
    }
}
