using Skivo.Client.Art;
using Skivo.Client.Core;
using Skivo.Client.Lobby;
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Login;
using Skivo.Client.Shell.Startup;
using Skivo.Client.Web;
using Skivo.Client.Web.Device;
using Skivo.Client.Web.Diagnostics;
using Skivo.Client.Web.Tracking;
using Skivo.Client.Web.Xml;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Protocol.Frames;

namespace Skivo.Client;

/// <summary>
/// The application: one object that holds the stage and one of each long-lived service.
/// Nothing lives outside it, so that two of them run side by side and can be thrown away.
/// </summary>
public sealed class App : IDisposable
{
    /// <summary>Makes the application on a stage; files that it keeps go into the data folder. Without a device nothing outside it is touched.</summary>
    public App(Stage stage, Settings settings, string dataFolder, Device? device = null)
        : this(stage, settings, new DataFolder(dataFolder, stage.Log), device)
    {
    }

    /// <summary>Makes the application with a data folder that is in use already.</summary>
    public App(Stage stage, Settings settings, DataFolder dataFolder, Device? device = null)
    {
        Stage = stage;
        Settings = settings;
        DataFolder = dataFolder;
        Device = device ?? new HeadlessDevice();
        stage.Owner = this;
        stage.Log.Mask = Secrets.Mask;
        stage.Resources.Templates.Types.Add(typeof(App).Assembly);
        GamePictures.AddTo(stage.Resources);

        Preferences = new Preferences(DataFolder, stage.Log);
        ProtectedStorage = new ProtectedStorage(DataFolder, stage.Log, Device.KeyStore);
        WebClient = new WebClient(stage.Clock) { Wake = () => stage.Wake?.Invoke() };

        ConsoleLog = new ConsoleLog(this);
        GlobalDefine = new GlobalDefine(this);
        GlobalData = new GlobalData(this);
        DataHelper = new DataHelper(this);
        StringPack = new StringPack(this);
        TimerManager = new TimerManager(this);
        EventManager = new EventManager(this);
        AudioManager = new AudioManager(this);
        GameManager = new GameManager(this);
        AssignManager = new AssignManager(this);
        DownManager = new DownManager(this);
        WebApiManager = new WebApiManager(this);
        TOLAClient = new TOLAClient(this);
        XmlNetwork = new XmlNetwork(this);
        AndroidManager = new AndroidManager(this);
        AndroidPermissionManager = new AndroidPermissionManager(this);
        WebManager = new WebManager(this);
        PushManager = new PushManager(this);
        GPGSManager = new GPGSManager(this);
        TrackingManager = new TrackingManager(this);
        TextureManager = new TextureManager(this);
        AvatarManager = new AvatarManager(this);
        BuddyManager = new BuddyManager(this);
        SocialNetwork = new SocialNetwork(this);
        PingCheckerManager = stage.Root.AddChild(nameof(PingCheckerManager)).Add<PingCheckerManager>();
        NetworkManager = new NetworkManager(this);
        NetworkManager.LoggedIn += AndroidManager.OnLogin;
        NetworkManager.LoggedIn += SocialNetwork.OnLogin;
        RecentPlayers = new RecentPlayers(this);
        NetworkManager.LoggedIn += RecentPlayers.OnLogin;
        SendPacketManager = new SendPacketManager(this);
        PopupManager = new PopupManager(this);
        ToastPopup = new ToastPopup(this);
        LobbyManager = new LobbyManager(this);
        SceneManager = new SceneManager(this);
        AssetBundleManager = new AssetBundleManager(this);
        RememberedLogin = new RememberedLogin(this);
        NetworkManager.LoginAnswered += RememberedLogin.OnAnswer;

        GameManager.LoadOption();
        stage.Input.KeyPressed += AssignManager.OnKey;
    }

    public Stage Stage { get; }

    public Log Log => Stage.Log;

    public Settings Settings { get; }

    /// <summary>All files that outlive the run are read and written through it.</summary>
    public DataFolder DataFolder { get; }

    /// <summary>Small values that outlive the run.</summary>
    public Preferences Preferences { get; }

    /// <summary>The machine outside the window.</summary>
    public Device Device { get; }

    /// <summary>Passwords that outlive the run.</summary>
    public ProtectedStorage ProtectedStorage { get; }

    /// <summary>Lets the player pick a picture.</summary>
    public PicturePicker PicturePicker => field ??= new PicturePicker(Stage, Device, DataFolder) { Working = CountWork };

    /// <summary>Makes the web requests of all services.</summary>
    public WebClient WebClient { get; }

    public ConsoleLog ConsoleLog { get; }

    public GlobalDefine GlobalDefine { get; }

    public GlobalData GlobalData { get; }

    public GameManager GameManager { get; }

    public DataHelper DataHelper { get; }

    public RecentPlayers RecentPlayers { get; }

    public StringPack StringPack { get; }

    public AssignManager AssignManager { get; }

    public TimerManager TimerManager { get; }

    public EventManager EventManager { get; }

    public NetworkManager NetworkManager { get; }

    public SendPacketManager SendPacketManager { get; }

    public PingCheckerManager PingCheckerManager { get; }

    public DownManager DownManager { get; }

    public WebApiManager WebApiManager { get; }

    public TOLAClient TOLAClient { get; }

    public XmlNetwork XmlNetwork { get; }

    public AndroidManager AndroidManager { get; }

    public AndroidPermissionManager AndroidPermissionManager { get; }

    public WebManager WebManager { get; }

    public PushManager PushManager { get; }

    public GPGSManager GPGSManager { get; }

    public TrackingManager TrackingManager { get; }

    public TextureManager TextureManager { get; }

    public AvatarManager AvatarManager { get; }

    public BuddyManager BuddyManager { get; }

    public SocialNetwork SocialNetwork { get; }

    public SceneManager SceneManager { get; }

    public PopupManager PopupManager { get; }

    public ToastPopup ToastPopup { get; }

    public AudioManager AudioManager { get; }

    public LobbyManager LobbyManager { get; }

    public AssetBundleManager AssetBundleManager { get; }

    public RememberedLogin RememberedLogin { get; }

    /// <summary>The address that the program was started with, if a page has started it.</summary>
    public string StartAddress { get; set; } = "";

    /// <summary>Ends the program; the window sets how.</summary>
    public Action? Quit { get; set; }

    /// <summary>Begins with the first screen, which fetches all others.</summary>
    public void Start()
    {
        Stage.Instantiate("LoadingScene");
        new DiskNotice(this).Watch();
    }

    /// <summary>Runs a job away from the main thread; a clock that waits for work waits for it too.</summary>
    public Job<T> Work<T>(Func<T> job)
    {
        CountWork(1);
        return Job<T>.Start(job, () =>
        {
            CountWork(-1);
            Stage.Wake?.Invoke();
        });
    }

    /// <summary>A clock that waits for work waits for this task too.</summary>
    public void Watch(Task task)
    {
        CountWork(1);
        _ = task.ContinueWith(_ => CountWork(-1), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    public void Dispose()
    {
        Stage.IsQuitting = true;
        NetworkManager.DisConnectAll();
        AudioManager.Dispose();
        Preferences.Dispose();
        ProtectedStorage.Dispose();
        WebClient.Dispose();
    }

    private void CountWork(int change)
    {
        if (change > 0)
        {
            (Stage.Clock as IWorkClock)?.Begin(change);
        }
        else
        {
            (Stage.Clock as IWorkClock)?.End(-change);
        }
    }
}
