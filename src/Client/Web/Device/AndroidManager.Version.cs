using System.Globalization;
using Skivo.Client.Shell.Startup;
using Skivo.Platform;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Web.Device;

/// <summary>The device's language, and newer versions of the program. Answers go to the first screen, by name.</summary>
public sealed partial class AndroidManager
{
    private const string UpdateFolder = "Updates";

    private static readonly string[] Traditional = ["TW", "HK", "MO", "Hant"];

    /// <summary>The name of the system's language.</summary>
    public string GetCountryCode() => App.Device.Language.Split('-', '_')[0] switch
    {
        "zh" => Traditional.Any(place => App.Device.Language.Contains(place, StringComparison.OrdinalIgnoreCase)) ? "ChineseTraditional" : "ChineseSimplified",
        "ko" => "Korean",
        "ja" => "Japanese",
        "ru" => "Russian",
        _ => "English",
    };

    /// <summary>Compares the version on offer with this one.</summary>
    public void VersionCheck(string offered)
    {
        var isNewer = Version.TryParse(offered, out var other) && other > Version.Parse(App.GlobalDefine.strVersion);
        Answer(isNewer ? nameof(LoadingScene.CheckDown) : nameof(LoadingScene.EqualsVersion));
    }

    /// <summary>Downloads a newer version. It is not run: the player installs it.</summary>
    public void VersionUpdate(string address) => StartRoutine(Download(address));

    /// <summary>Shows the player where the newer version lies, and ends the program so that it can be replaced.</summary>
    public void ShowUpdate()
    {
        App.Device.Open(new Uri(App.DataFolder.PathOf(UpdateFolder)));
        App.AssignManager.OnExitProgram();
    }

    private IEnumerator<Wait> Download(string address)
    {
        var name = address[(address.LastIndexOf('/') + 1)..];
        var file = App.DataFolder.Begin($"{UpdateFolder}/{(DataFolder.IsFileName(name) ? name : "update")}");
        using var request = App.WebClient.GetFile(address, file, Limits.Update);
        yield return Wait.Until(() =>
        {
            Answer(nameof(LoadingScene.SetDown), (request.Progress * 100).ToString("0", CultureInfo.InvariantCulture));
            return request.IsDone;
        });
        if (request.Error == null)
        {
            Answer(nameof(LoadingScene.DownloadSuccess));
        }
        else
        {
            App.Log.Error($"The new version can't be had: {request.Error}");
            Answer(nameof(LoadingScene.DownloadFail), file.IsRefused);
        }
    }

    private void Answer(string method, object? argument = null) =>
        App.Stage.Post(() => App.Stage.Root.AllBelow<LoadingScene>().FirstOrDefault()?.Object.Send(method, argument));
}
