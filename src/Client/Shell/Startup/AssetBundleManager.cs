using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Shell.Login;
using Skivo.Platform;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Shell.Startup;

/// <summary>
/// Fetches the bundle that holds all screens, opens the first screen out of it, and keeps it for later starts as long as all that
/// is asked of it can be built.
/// </summary>
public sealed class AssetBundleManager(App app) : AppService(app)
{
    // A download is kept only after so many: one that takes for ever to be drawn must not be there at the next start.
    private const int TrialFrames = 20;

    // Without these the player would get nowhere, and could be told nothing.
    private static readonly string[] Needed = ["LoginScene", "LoginPopup", "LobbyScene", "GameScene", "MessageBox", "MessageBoxRetry"];

    private readonly BundleCache _cache = new(app.DataFolder);

    private TemplateLibrary Templates => App.Stage.Resources.Templates;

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
        var pulse = label.Object.Get<TemplateTween>();
        for (var isCaching = _cache.Has(address, version); ; isCaching = false)
        {
            App.Log.Info($"CheckDownloadAndCache Caching:{isCaching} url:{address}");
            using var download = isCaching ? null : App.WebClient.Get(address, mostBytes: Limits.Bundle);
            bar.Object.SetActive(true);
            if (download == null)
            {
                (label.Text, bar.Value) = (texts.FromCache, 1);
                pulse?.Restart();
            }
            else
            {
                _cache.Delete(levelName);
                yield return Wait.Until(() => ShowProgress(download, label, bar, texts));
            }

            var unpack = App.Work(() => Unpack(download == null ? _cache.Read(address, version) ?? [] : BytesOf(download)));
            yield return Wait.For(unpack);
            bar.Object.SetActive(false);
            pulse?.Stop();
            (label.Text, label.Alpha) = (texts.Fetched, 1);

            var builtIn = App.Stage.Resources.Content;
            if ((unpack.Error ?? LoadLevelAddScene(levelName, unpack.Value.Content, unpack.Value.Texts)) is not { } problem)
            {
                StartRoutine(Watch(levelName, builtIn, download == null ? null : () => _cache.Write(address, version, download.Bytes)));
                yield break;
            }

            App.Log.Error("The bundle can't be used: " + problem);
            _cache.Delete(levelName);
            if (unpack.Error == null)
            {
                CloseScreens(builtIn);
            }

            if (!isCaching)
            {
                failed();
                yield break;
            }
        }
    }

    private static bool ShowProgress(WebRequest request, Label label, ProgressBar bar, LoadingTexts texts)
    {
        bar.Value = request.Progress;
        label.Text = string.Format(CultureInfo.InvariantCulture, texts.Progress, request.Progress * 100);
        return request.IsDone;
    }

    private static byte[] BytesOf(WebRequest download) => download.Error is { } error ? throw new IOException(error) : download.Bytes;

    private (Content Content, IReadOnlyDictionary<string, string> Texts) Unpack(byte[] bundle)
    {
        var content = Content.FromBundle(bundle);
        return (content, ContentTexts.Read(content, App.GlobalDefine.eLanguage, App.Log));
    }

    // Returns what is wrong with the bundle.
    private string? LoadLevelAddScene(string name, Content content, IReadOnlyDictionary<string, string> texts)
    {
        App.Log.Info("LoadLevelAddScene Name:" + name);
        try
        {
            App.Stage.Resources.Use(content);
            App.StringPack.Load(texts);
            Array.ForEach(Needed, template => Templates.Get(template));
            if (App.SceneManager.SetScene(SceneManager.eScene.Login)?.Get<LoginScene>() == null || Templates.Damage != null)
            {
                return Templates.Damage ?? "its login screen is none";
            }
        }
        catch (Exception exception)
        {
            // Its values go into every widget and component: there is no telling what they throw.
            return exception.Message;
        }

        App.Stage.Root.AllBelow<LoadingScene>().FirstOrDefault()?.Object.Destroy();
        App.AudioManager.Start();
        return null;
    }

    // The other templates are read when they are first shown, which keeps the start short.
    private IEnumerator<Wait> Watch(string levelName, Content builtIn, Func<bool>? keep)
    {
        var frames = 0;
        yield return Wait.Until(() => ++frames > TrialFrames || Templates.Damage != null);
        if (keep != null && Templates.Damage == null)
        {
            yield return Wait.For(App.Work(keep));
        }

        yield return Wait.Until(() => Templates.Damage != null);
        App.Log.Error("The bundle is damaged: " + Templates.Damage);
        _cache.Delete(levelName);
        if (IsAtTable())
        {
            // The player may be in a hand: he is not taken out of it for a popup.
            App.Stage.Guard(LoadingTexts.Of(App.GlobalDefine.eLanguage).Damaged, text => App.ToastPopup.toastMessage(text, ToastPopup.ePos.ePos_Top), nameof(Watch));
            yield return Wait.Until(() => !IsAtTable());
        }

        CloseScreens(builtIn);
        App.Stage.Instantiate<LoadingScene>("LoadingScene").Resume();

        bool IsAtTable() => App.GameManager.ActiveServerID > 0 && App.SceneManager.goOpenScene.Alive() is { IsActive: true };
    }

    private void CloseScreens(Content builtIn)
    {
        App.DataHelper.Remove<MS_DBLoginInfo4>();
        App.NetworkManager.DisConnectAll();
        App.AudioManager.StopBGM();
        App.SceneManager.goOpenScene.Alive()?.DestroyNow();
        App.PopupManager.CloseAllPopupImmediate();
        App.PopupManager.ClearLoading();
        App.Stage.Resources.Use(builtIn);
    }
}
