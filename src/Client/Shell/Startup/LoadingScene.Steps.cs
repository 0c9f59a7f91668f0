/*
 * Runs the requests that come before the first real screen: country, service addresses, version,
 * then the bundle. Each step leaves its result in App.GlobalDefine, where the next one reads it,
 * so the order matters. The version step hands over to AndroidManager, and EqualsVersion takes the
 * start up again with the bundle. A missing country is passed over, while a failure in a later
 * step opens a popup whose callback begins again at the addresses or at the version.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Platform;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Shell.Startup;

/// <summary>The requests of the start, each begun by the one before.</summary>
public sealed partial class LoadingScene
{
    /// <summary>
    /// Seconds allowed for one try, not for all: the country check gives up after about 3 × 2 = 6
    /// seconds of frame time, the address step after about 45.
    /// </summary>
    private const float CountryTime = 2, ConfigurationTime = 15;
    private const int Tries = 3;

    /// <summary>The installed version is the newest.</summary>
    public void EqualsVersion() => CheckAssetBundleVersion();

    // Only "CN" makes a difference, so an unknown country holds nobody up for long.
    private IEnumerator<Wait> IEGetAPICountry()
    {
        var address = $"{App.Settings.PartnerHost}/CheckData/UserCheck_Get_CN.asp?Val={Uri.EscapeDataString(App.Settings.CountryCheckValue)}";
        for (var tries = 0; tries < Tries; tries++)
        {
            using var request = App.WebClient.Get(address, mostBytes: Limits.ShortAnswer);
            yield return Answer(request, CountryTime);
            if (request is { IsDone: true, Error: not null })
            {
                break;
            }

            if (request.IsDone && Json.Parse(request.Text) is { } answer)
            {
                Log.Info("IEGetAPICountry result:" + request.Text);
                App.GlobalDefine.szCountry = answer["CountryId"].Text is { Length: > 0 } country ? country : answer["country"].Text;
                break;
            }

            // Reached after a timeout or an answer that can't be parsed, so the partner's host is
            // asked once and this address in the tries that remain.
            address = $"{App.Settings.WebHost}/api/env/getClientIP.asp";
        }

        // Runs however the loop ended; without a country the next step uses the default address
        // and the "Default" set.
        StartRoutine(IEGetGlobalApi());
    }

    private IEnumerator<Wait> IEGetGlobalApi()
    {
        var isChina = App.GlobalDefine.szCountry == "CN";
        for (var tries = 1; tries <= Tries; tries++)
        {
            // A new number in each try makes the address differ, so that no cache on the way
            // answers with an old copy. The invariant culture keeps the decimal point from turning
            // into a comma.
            var random = Random.Shared.NextSingle().ToString(CultureInfo.InvariantCulture);
            var address = $"{(isChina ? App.GlobalDefine._szInitUrlGlobal : App.GlobalDefine._szInitUrl)}?t={random}";
            Log.Info($"IEGetGlobalApi:{tries} Url - {address}");
            using var request = App.WebClient.Get(address, mostBytes: Limits.ShortAnswer);
            yield return Answer(request, ConfigurationTime);
            // An error shows at once that there is no network, but the loop goes on. A timeout or
            // an answer without usable addresses leads to the next try with the text unchanged.
            if (request is { IsDone: true, Error: { } error })
            {
                Log.Error("Error IEGetGlobalApi - " + error);
                _lblProgress.Text = _texts.NoNetwork;
            }
            else if (request.IsDone && TakeAddresses(Json.Parse(request.Text), isChina ? "CN" : "Default"))
            {
                VersionCheck();
                yield break;
            }
        }

        Log.Error("Connection failed due to local domain issue. If the problem persists, please contact");
        // The country is kept: the retry starts with the addresses and has three new tries.
        CreateLoadingPopUp(_texts.NetworkError + "\n(ErrorCode:1001)", () => Try(IEGetGlobalApi()));
    }

    /// <summary>
    /// Stores the sets that the answer names and puts one of them into use. False means that
    /// GlobalDefine was left as it was, so the caller can simply try again.
    /// </summary>
    private bool TakeAddresses(Json? answer, string wanted)
    {
        var sets = App.GlobalData._dicAPIInfo;
        foreach (var name in answer == null ? [] : new[] { "Default", "CN" })
        {
            if (answer![name] is { Exists: true } set)
            {
                sets[name] = new APIINFO
                {
                    _szStringXml = set["STRING_URL"].Text,
                    _szFtp = set["FTP_URL"].Text,
                    _szApi = set["DOMAIN_URL"].Text,
                    _szTOLA = set["DOMAIN_TOLA_URL"].Text,
                    _szAuth = set["DOMAIN_AUTH_URL"].Text,
                };
            }
        }

        // The wanted set comes first, then "Default". If "CN" is wanted but has no valid FTP_URL,
        // the whole default set is taken; addresses of two sets are never mixed.
        if (answer == null || Array.Find([sets.GetValueOrDefault(wanted), sets.GetValueOrDefault("Default")], IsEnough) is not { } chosen)
        {
            Log.Error("Error IEGetGlobalApi - the answer names no addresses");
            return false;
        }

        var define = App.GlobalDefine;
        (define.szFtpUrl, define.szApiUrl, define.szApiUrlTOLA, define.szApiUrlHttps) = (chosen._szFtp, chosen._szApi, chosen._szTOLA, chosen._szAuth);
        return true;
    }

    // Without these two the start gets no further.
    private static bool IsEnough(APIINFO? set) => set != null && IsAddress(set._szFtp) && IsAddress(set._szApi);

    private static bool IsAddress(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) && WebClient.IsOfTheWeb(address);

    private void VersionCheck() => StartRoutine(IEVersionCheck());

    private IEnumerator<Wait> IEVersionCheck()
    {
        var address = App.GlobalDefine.szFtpUrl + "/appVersionCheck_v3.php";
        Log.Info("VersionCheck:Url - " + address);
        using var request = App.WebClient.Get(address, mostBytes: Limits.ShortAnswer);
        // Waits until the request itself ends; the time limits of the earlier steps don't apply
        // here.
        yield return Wait.For(request);
        var answer = request.Error == null ? Json.Parse(request.Text) : null;
        // Comparing with true also catches a null answer, which stands for a failed request or a
        // text that can't be parsed.
        if (answer?.Has("APP_VERSION") != true)
        {
            Log.Error("Error VersionCheck - " + (request.Error ?? "the answer is no version record"));

            // The address may be the one that is wrong.
            CreateLoadingPopUp(_texts.NetworkError, () => Try(IEGetGlobalApi()));
            yield break;
        }

        Log.Info("IEVersionCheck " + request.Text);
        // Stored before AndroidManager is called, because the bundle step that follows
        // EqualsVersion reads iBundleVersion.
        App.GlobalDefine.TakeBundleVersion(answer["BUNDLE_VERSION_ANDROID"].Int);
        App.GlobalDefine.szAPKFileName = answer["APK_NAME"].Text;
        App.AndroidManager.VersionCheck(answer["APP_VERSION"].Text);
    }

    private void CheckAssetBundleVersion()
    {
        _lblProgress.Text = _texts.GameLoading;
        // The callback runs only when a download has failed or its bundle can't be used; a bad
        // kept bundle is first replaced by a download.
        StartRoutine(App.AssetBundleManager.CheckDownloadAndCache(
            "MainScene", App.GlobalDefine.iBundleVersion, _lblProgress, _pgbPercent, () => OfferNewFetch(_texts.FetchFailed)));
    }

    // The next try begins at the version: a service that has mended its bundle has given it a new one.
    private void OfferNewFetch(string why)
    {
        _lblProgress.Text = _texts.FetchFailed;
        CreateLoadingPopUp(why, () => Try(IEVersionCheck()));
    }

    /// <summary>
    /// Takes a step that has not begun: an iterator's body runs only once the routine is started.
    /// The callbacks create a new one for each retry, since a finished one can't be run again.
    /// </summary>
    private void Try(IEnumerator<Wait> step)
    {
        _lblProgress.Text = _texts.VersionCheck;
        StartRoutine(step, nameof(Try));
    }

    // Until the answer is there, or for so many seconds of frame time.
    private Wait Answer(WebRequest request, float seconds)
    {
        var time = 0f;
        // The time grows each time the condition is checked: with a limit of 2 and frames of 0.5
        // the wait ends at 2.5, as 2 is not yet past it. It ends the same way for an answer and a
        // timeout, so callers must look at IsDone before they read the request.
        return Wait.Until(() => request.IsDone || (time += Stage.Delta) > seconds);
    }
}
