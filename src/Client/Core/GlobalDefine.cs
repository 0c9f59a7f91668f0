namespace Skivo.Client.Core;

/// <summary>The build's settings: version, language, site keys and the base addresses of every web service.</summary>
public sealed class GlobalDefine(App app) : AppService(app)
{
    /// <summary>The set of servers that the client starts with; NetworkManager.eServerKind is the one in use.</summary>
    public E_SERVER _eServerKind { get; set; } = Enum.TryParse<E_SERVER>(app.Settings.ServerKind, out var kind) ? kind : E_SERVER.REAL;

    public string strVersion { get; } = CurrentBundleVersion.Version;

    /// <summary>The version of the screens: the build's own, or a newer one that the download server has.</summary>
    public int iBundleVersion { get; private set; } = CurrentBundleVersion.BundleVersionCode;

    /// <summary>The language of the screens; the start-up chooses it.</summary>
    public E_LANGUAGE eLanguage { get; set; } = E_LANGUAGE.eLanguage_Eng;

    /// <summary>Names the client to Velora servers and web services.</summary>
    public int iSiteKey { get; private set; } = 162;

    /// <summary>Names the client to Quarmel servers.</summary>
    public int iQMSiteKey { get; set; } = 202;

    public int iPlatform { get; private set; } = 3;

    /// <summary>A developer's build: the login screen offers other servers.</summary>
    public bool _isDevoper => App.Settings.Developer;

    /// <summary>The log may be shown on the screen.</summary>
    public bool _isConsoleLog { get; set; } = true;

    /// <summary>The page that offers a newer version.</summary>
    public string szUpdateUrl { get; private set; } = "";

    /// <summary>Where the app configuration is found.</summary>
    public string _szInitUrl { get; private set; } = "";

    /// <summary>Where players in China find it.</summary>
    public string _szInitUrlGlobal { get; private set; } = "";

    public string szApiUrl { get; set; } = "";

    public string szApiUrlTOLA { get; set; } = "";

    /// <summary>Used for signing in.</summary>
    public string szApiUrlHttps { get; set; } = "";

    /// <summary>The player's country: two letters.</summary>
    public string szCountry { get; set; } = "";

    /// <summary>The folder on the download server.</summary>
    public string _FtpPath { get; private set; } = "";

    /// <summary>Stands under error messages of the servers, on a line of its own.</summary>
    public string _szHelpUrl { get; private set; } = "";

    /// <summary>Holds the version file, the relay list and the content.</summary>
    public string szFtpUrl { get; set; } = "";

    /// <summary>The string table. It stays where it is, whatever the app configuration says.</summary>
    public string szStringXmlUrl { get; private set; } = "";

    public string szAPKFileName { get; set; } = "";

    /// <summary>Sent with a new account; always empty.</summary>
    public string _szDeviceIP { get; } = "";

    /// <summary>Sets the addresses that come with the build.</summary>
    public void Initialize()
    {
        _FtpPath = "Skivo";
        _szHelpUrl = App.Settings.HelpSite;
        szStringXmlUrl = App.Settings.TextHost + "/Mobile/11/stringxml_ver2.xml";
    }

    /// <summary>Sets where the app configuration is fetched from.</summary>
    public void InitApi()
    {
        var file = _eServerKind switch
        {
            E_SERVER.DEVELOPER => "UrlList_SkivoDev.php",
            E_SERVER.QA => "UrlList_SkivoQA.php",
            _ => "UrlList_Skivo.php",
        };
        _szInitUrl = $"{App.Settings.AppConfigHost}/Mobile-ini/{file}";
        _szInitUrlGlobal = _eServerKind == E_SERVER.DEVELOPER ? _szInitUrl : $"{App.Settings.PartnerHost}/Mobile-ini/{file}";
        szUpdateUrl = App.Settings.UpdatePage;
    }

    /// <summary>Points all web services at the chosen set of servers, without an app configuration.</summary>
    public void InitApiDeveloper()
    {
        App.Log.Info("InitDefineLanguage Language:" + eLanguage);
        var (kind, folder) = App.NetworkManager.eServerKind switch
        {
            E_SERVER.QA => (E_SERVER.QA, "_qa"),
            E_SERVER.REAL => (E_SERVER.REAL, ""),
            _ => (E_SERVER.DEVELOPER, "_test"),
        };
        var hosts = App.Settings.WebHosts.GetValueOrDefault(kind.ToString()) ?? new WebHosts(App.Settings.WebHost);
        szFtpUrl = $"{App.Settings.TextHost}/Mobile/11/{_FtpPath}{folder}";
        szApiUrl = hosts.Api;
        szApiUrlTOLA = (hosts.Signed ?? hosts.Api) + "/api/Mobile/";
        szApiUrlHttps = hosts.SignIn ?? hosts.Api;
        App.Log.Info("API url:" + szApiUrl);
        ResetSiteKey();
    }

    /// <summary>Sets the keys that servers know this client by.</summary>
    public void ResetSiteKey()
    {
        iPlatform = 2;
        iSiteKey = 166;
        iQMSiteKey = 205;
        App.Log.Info($"GlobalDefine::ResetSiteKey siteKey:{iSiteKey} Platform:{iPlatform}");
    }

    /// <summary>Takes the newest version of the screens, unless it was made for another build: then the hundreds differ.</summary>
    public void TakeBundleVersion(int newest)
    {
        if (newest / 100 == iBundleVersion / 100)
        {
            iBundleVersion = Math.Max(iBundleVersion, newest);
        }
    }

    /// <summary>The language for web queries.</summary>
    public string LangCode() => eLanguage switch
    {
        E_LANGUAGE.eLanguage_Kor => "KR",
        E_LANGUAGE.eLanguage_Chn_TC => "TC",
        E_LANGUAGE.eLanguage_Chn_SC => "SC",
        E_LANGUAGE.eLanguage_JP => "JP",
        _ => "EN",
    };
}
