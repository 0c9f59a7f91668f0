using System.Globalization;
using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Startup;

/// <summary>Fetches the bundle that holds all screens, keeps it for later starts, and opens the first screen out of it.</summary>
public sealed class AssetBundleManager(App app) : AppService(app)
{
    private readonly BundleCache _cache = new(Path.Combine(app.DataFolder, "Bundles"), app.Log);

    /// <summary>Where a bundle is downloaded from.</summary>
    public string GetBundleURL(string levelName, int version)
    {
        var language = App.GlobalDefine.eLanguage switch
        {
            E_LANGUAGE.eLanguage_Chn_SC => "Cs",
            E_LANGUAGE.eLanguage_Chn_TC => "Ct",
            E_LANGUAGE.eLanguage_JP => "Jp",
            _ => "En",
        };
        return $"{App.GlobalDefine.szFtpUrl}/assetbundle/android/{version}/{levelName}_{language}";
    }

    /// <summary>Takes the kept bundle or downloads it, and opens the screen. After a failure it tells so and opens nothing.</summary>
    public IEnumerator<Wait> CheckDownloadAndCache(string levelName, int version, Label label, ProgressBar bar, Action failed)
    {
        var (address, texts) = (GetBundleURL(levelName, version), LoadingTexts.Of(App.GlobalDefine.eLanguage));
        bool isCaching;
        do
        {
            isCaching = _cache.Has(address, version);
            App.Log.Info($"CheckDownloadAndCache Caching:{isCaching} url:{address}");
            WebRequest? request = null;
            if (isCaching)
            {
                label.Text = texts.FromCache;
            }
            else
            {
                _cache.Delete(levelName);
                request = App.WebClient.Get(address);
                bar.Object.SetActive(true);
                yield return Wait.Until(() => ShowProgress(request, label, bar, texts));
                bar.Object.SetActive(false);
            }

            var open = App.Work(() => Open(address, version, request));
            yield return Wait.For(open);
            if (open.Error == null)
            {
                label.Text = texts.Fetched;
                LoadLevelAddScene(levelName, open.Value.Content, open.Value.Texts);
                yield break;
            }

            App.Log.Error("The bundle can't be used: " + open.Error);
            _cache.Delete(levelName);
        }
        while (isCaching);

        label.Text = texts.FetchFailed;
        failed();
    }

    private static bool ShowProgress(WebRequest request, Label label, ProgressBar bar, LoadingTexts texts)
    {
        bar.Value = request.Progress;
        label.Text = string.Format(CultureInfo.InvariantCulture, texts.Progress, request.Progress * 100);
        return request.IsDone;
    }

    private (Content Content, IReadOnlyDictionary<string, string> Texts) Open(string address, int version, WebRequest? download)
    {
        if (download is { Error: { } error })
        {
            throw new IOException(error);
        }

        if (download != null)
        {
            _cache.Write(address, version, download.Bytes);
        }

        var content = Content.FromBundle(_cache.PathOf(address, version));
        return (content, ContentTexts.Read(content, App.GlobalDefine.eLanguage, App.Log));
    }

    private void LoadLevelAddScene(string name, Content content, IReadOnlyDictionary<string, string> texts)
    {
        App.Log.Info("LoadLevelAddScene Name:" + name);
        App.Stage.Resources.Use(content);
        App.StringPack.Load(texts);
        App.OpenMainScene();
    }
}
