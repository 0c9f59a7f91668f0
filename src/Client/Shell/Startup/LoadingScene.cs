using Skivo.Client.Art;
using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Startup;

/// <summary>
/// The first screen. It finds out the language, the country, the addresses of all services and the newest version, one after
/// the other, and ends with the login screen, an update, or a message from which one can try again.
/// </summary>
public sealed partial class LoadingScene : AppComponent
{
    private LoadingTexts _texts = LoadingTexts.Of(E_LANGUAGE.eLanguage_Eng);
    private Action? _retry;
    private bool _isResumed;

    [Node]
    private Picture _texLoadingImg = null!;

    [Node]
    private Picture sprMainTitleLogo = null!;

    [Node]
    private Label _lblProgress = null!;

    [Node]
    private ProgressBar _pgbPercent = null!;

    [Node]
    private SceneObject _goUpdate = null!;

    [Node]
    private Label _lblUpdateTitle = null!;

    [Node]
    private Label _lblUpdateMessage = null!;

    [Node]
    private Button _lblUpdateOK = null!;

    [Node]
    private Button _lblUpdateCancel = null!;

    [Node]
    private SceneObject _goDownload = null!;

    [Node]
    private Label _lblDownloadTitle = null!;

    [Node]
    private Label _lblDownloadMessage = null!;

    [Node]
    private Label _labelDown = null!;

    [Node]
    private ProgressBar _pgbDownload = null!;

    [Node]
    private Button _lblDownloadCancel = null!;

    [Node]
    private SceneObject _goMessage = null!;

    [Node]
    private Label _lblMessageTitle = null!;

    [Node]
    private Label _lblMessageMsg = null!;

    [Node]
    private Button _lblMeesageOK = null!;

    [Node]
    private Button _lblMessageRetry = null!;

    /// <summary>The cancel buttons.</summary>
    public void FinishApp() => App.AssignManager.OnExitProgram();

    /// <summary>Gives up after a message.</summary>
    public void OnClickOkMessage()
    {
        _goMessage.SetActive(false);
        App.AssignManager.OnExitProgram();
    }

    /// <summary>Tries again after a message.</summary>
    public void OnClickRetry()
    {
        _goMessage.SetActive(false);
        _retry?.Invoke();
    }

    /// <summary>There is a newer version.</summary>
    public void CheckDown()
    {
        _goUpdate.SetActive(true);
        _lblUpdateTitle.Text = _texts.Title;
        _lblUpdateMessage.Text = _texts.UpdateOffer;
        _lblUpdateOK.Text = _texts.Ok;
        _lblUpdateCancel.Text = _texts.Cancel;
    }

    /// <summary>The player wants the newer version. From where anybody could have changed it he doesn't get it to install, but the page that offers it.</summary>
    public void StartDownload()
    {
        var address = $"{App.GlobalDefine.szFtpUrl}/{App.GlobalDefine.szAPKFileName}";
        if (!WebClient.IsSafe(new Uri(address)))
        {
            App.PopupManager.OpenWebView(App.GlobalDefine.szUpdateUrl);
            FinishApp();
            return;
        }

        _goUpdate.SetActive(false);
        _goDownload.SetActive(true);
        _lblDownloadTitle.Text = _texts.Title;
        _lblDownloadMessage.Text = _texts.Downloading;
        _lblDownloadCancel.Text = _texts.Cancel;
        SetDown("0");
        App.AndroidManager.VersionUpdate(address);
    }

    /// <summary>So many percent of the newer version have arrived.</summary>
    public void SetDown(string s)
    {
        _labelDown.Text = $"{s} %";
        _pgbDownload.Value = int.TryParse(s, out var percent) ? percent / 100f : 0;
    }

    /// <summary>The newer version lies ready. The player installs it: nothing that was downloaded is run unchecked.</summary>
    public void DownloadSuccess()
    {
        Log.Info("DownloadSuccess");
        _goDownload.SetActive(false);
        ShowMessage(_texts.Downloaded, _texts.Ok, App.AndroidManager.ShowUpdate);
    }

    /// <summary>The newer version could not be had.</summary>
    public void DownloadFail(bool isDiskAtFault)
    {
        _goDownload.SetActive(false);
        CreateLoadingPopUp(isDiskAtFault ? _texts.UpdateIsNotSaved : _texts.FetchFailed, StartDownload);
    }

    /// <summary>Stands in for screens that have turned out to be damaged, and offers to fetch them anew.</summary>
    internal void Resume()
    {
        _isResumed = true;
        _texts = LoadingTexts.Of(App.GlobalDefine.eLanguage);
        OfferNewFetch(_texts.Damaged);
    }

    protected override void Started()
    {
        if (!_isResumed)
        {
            GetDeviceLanguage();
            _lblProgress.Text = _texts.VersionCheck;
            App.GlobalDefine.Initialize();
            App.GlobalDefine.InitApi();
            StartRoutine(IEGetAPICountry());
        }

        _texLoadingImg.Name = Rooms.Login(App.GlobalDefine.eLanguage);
        sprMainTitleLogo.FitToPicture();
    }

    // The Enter key answers the box that is open, also after a click beside its keys.
    protected override void Update(float seconds)
    {
        var key = _goMessage.IsActive ? _lblMessageRetry : _lblUpdateOK;
        if (Stage.Input.Focus.Alive() is not { IsActive: true } && Stage.Input.CanClick(key))
        {
            Stage.Input.FocusOn(key.Object);
        }
    }

    private void GetDeviceLanguage()
    {
        _lblProgress.Text = "Language Check ..";
        var name = App.AndroidManager.GetCountryCode();
        Log.Info("GetDeviceLanguage :" + name);
        SetSkinPossibleLanguage(name);
        App.GlobalDefine.ResetSiteKey();
        _texts = LoadingTexts.Of(App.GlobalDefine.eLanguage);
    }

    private void SetSkinPossibleLanguage(string strLanguage) => App.GlobalDefine.eLanguage = Languages.Choose(App.Settings.Language, strLanguage);

    private void CreateLoadingPopUp(string strMsg, Action retry) => ShowMessage(strMsg, _texts.Retry, retry);

    private void ShowMessage(string text, string action, Action act)
    {
        _retry = act;
        _goMessage.SetActive(true);
        _lblMessageTitle.Text = _texts.Title;
        _lblMessageMsg.Text = text;
        _lblMeesageOK.Text = _texts.Quit;
        _lblMessageRetry.Text = action;
    }
}
