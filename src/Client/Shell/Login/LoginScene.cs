using Skivo.Client.Art;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Net;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Shell.Login;

/// <summary>
/// The login screen. It first asks what every login needs: on the first entry in a run the init information, then each time
/// where the servers are. After that its buttons rise.
/// </summary>
public sealed partial class LoginScene : AppComponent
{
    private const float Lowered = -100, Raised = 80, RiseTime = 0.8f, FadeTime = 0.2f;
    private const double NextButton = 0.1;

    private DeveloperPanel? objIpChange;

    [Node]
    private SceneObject goButtons = null!;

    [Node]
    private SceneObject[] _gologinButtons = null!;

    [Node]
    private Picture _texLoginBG = null!;

    [Node]
    private Label lblVersion = null!;

    /// <summary>Opens the form for an account of the service's own.</summary>
    public void OnClickVeloraLogin() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.LoginPopup);

    /// <summary>Opens the form for a new account.</summary>
    public void OnClickSingup() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.SignInPopup);

    /// <summary>Signs in with the social network.</summary>
    public void OnClickFacebook()
    {
        Object.Get<ButtonFunction>()!.StartFBLogin();
        App.TrackingManager.Track_Event(TrackingID.LOG_FB);
    }

    /// <summary>Logs in with the address that the program was started with; once, or else nobody could log out.</summary>
    public void OnAutoWebLogin()
    {
        var address = App.StartAddress;
        App.StartAddress = "";
        Object.Get<ButtonFunction>()!.webPlayerFacebookUserLogin(address);
    }

    /// <summary>Lets the login buttons rise, one after the other.</summary>
    public void LoginButtonAction_Start()
    {
        foreach (var button in _gologinButtons)
        {
            button.SetActive(false);
        }

        goButtons.SetActive(true);
        StartRoutine(RaiseButtons());
    }

    /// <summary>A message of the lobby server: only its notices are for this screen.</summary>
    public void OnPacket(PacketPackage package)
    {
        if (package.Packet is LMSC_NoticeMessage { bMessageCode: var code } && (int)code <= 2)
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString($"ERROR_NOTICE_MSG_{(int)code}"));
        }
    }

    public void OnSysError(ServerIdInfo info)
    {
        if (info.iArg1 == NetworkManager.Isolated)
        {
            App.PopupManager.CreatePopup_Ok($"{App.StringPack.GetString("STRING_LOGIN_ISOLATION")}\n{App.GlobalDefine._szHelpUrl}");
        }
    }

    /// <summary>A connection has ended. Nothing here depends on one.</summary>
    public void OnDisconnect(int serverId) => Log.Info("LoginScene::OnDisconnect " + serverId);

    protected override void Created()
    {
        ShowBuild();
        App.PopupManager.ClearLoading();
    }

    protected override void Started()
    {
        if (App.GlobalDefine._isDevoper)
        {
            OpenDeveloperPanel();
        }

        App.LobbyManager.Reset();
        App.GameManager.initBaseCardInfo();
        App.LobbyManager.ApiClubUseYN();
        if (!App.GameManager._isAppOnceLogin)
        {
            AskServerInfo();
            return;
        }

        App.GPGSManager.InitializeGPGS();
        if (App.NetworkManager.eServerKind == E_SERVER.REAL)
        {
            App.PingCheckerManager.Init();
        }

        AskInitInfo();
        StartRoutine(IEStringListReq());
    }

    protected override void Update(float seconds) => App.NetworkManager.PopPacket(Object);

    private void ShowBuild()
    {
        var define = App.GlobalDefine;
        _texLoginBG.Name = Rooms.Login(define.eLanguage);
        lblVersion.Text = $"VER. {define.strVersion} Build:{define.iBundleVersion} {App.GameManager.SimpleServerKindName()}{(define._isDevoper ? " - Dev" : "")}";
    }

    // A developer's addresses come from the settings, whatever the app configuration has said.
    private void OpenDeveloperPanel()
    {
        App.GlobalDefine.Initialize();
        App.GlobalDefine.InitApiDeveloper();
        objIpChange = Stage.Instantiate<DeveloperPanel>(nameof(DeveloperPanel), Object);
        objIpChange.ShowChoice();
        objIpChange.Switched = AskAnew;
    }

    private void AskAnew()
    {
        ShowBuild();
        if (App.GameManager._isAppOnceLogin)
        {
            AskInitInfo();
        }
        else
        {
            AskServerInfo();
        }
    }

    private void CompleteInit()
    {
        App.NetworkManager.DisConnectAll();
        LoginButtonAction_Start();
        Log.Info("The login screen is ready");
        OnAutoWebLogin();
    }

    private IEnumerator<Wait> RaiseButtons()
    {
        // The last one is the social network's.
        foreach (var button in _gologinButtons.SkipLast(App.SocialNetwork.IsOffered ? 0 : 1))
        {
            button.SetActive(true);
            button.Y = Lowered;
            button.Widget!.Alpha = 0;
            button.MoveToY(Raised, RiseTime).By(Curve.BackOut);
            button.FadeTo(1, FadeTime);
            yield return Wait.Seconds(NextButton);
        }
    }
}
