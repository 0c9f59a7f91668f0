/*
 * Runs the desktop client from its command line to its exit code. Run reads the settings first,
 * then builds the app on one stage and one log that the later parts share. A request about the
 * mail password ends the run before the app starts or a window opens. Otherwise the app starts,
 * the window is made on the same stage, and window.Run holds control until it returns.
 */
using System.Text.Json;
using Skivo.Client.Art;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Startup;
using Skivo.Client.Web.Diagnostics;
using Skivo.Platform.Desktop;
using Skivo.Platform.Desktop.Audio;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using SkiaSharp;

namespace Skivo.Client;

/// <summary>
/// The client in its window:
/// --settings FILE [--data DIR] [--language XX] [--size WxH] [--full-screen] [--shot FILE.png] [--mail-password [ACCOUNT]] [--tell-sight]
/// </summary>
internal static class DesktopClient
{
    /// <summary>Runs until the player quits, and tells the program's exit code.</summary>
    public static int Run(string[] arguments)
    {
        NativeHeap.KeepSmall();
        // Gives the word after the first occurrence of the name, or the other value when the name
        // is absent or stands last.
        string Value(string name, string other) => arguments.SkipWhile(word => word != name).Skip(1).FirstOrDefault(other);
        if (ReadSettings(Value("--settings", "settings.json")) is not { } settings)
        {
            return 2;
        }

        var data = Value("--data", Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "skivo"));
        // "1280x720" gives 1280 and 720; a lone "800" serves as both width and height, since the
        // last part is read as the height.
        var size = Array.ConvertAll(Value("--size", "1280x720").Split('x'), int.Parse);
        settings = settings with { Language = Value("--language", settings.Language) };

        var log = new Log();
        var stage = new Stage(TimeProvider.System, log, new Resources(new BuiltInContent()));
        var folder = new DataFolder(data, log);
        // Disposal runs in reverse order, window, app, then log file, so the log file outlives
        // both.
        using var file = new LogFile(folder, log, Console.Error);
        using var app = new App(stage, settings, folder, new DesktopDevice(stage));
        if (MailPassword.IsWanted(arguments))
        {
            return MailPassword.Keep(app, arguments);
        }

        app.StartAddress = arguments.FirstOrDefault(word => word.StartsWith("skivo://", StringComparison.OrdinalIgnoreCase), "");
        app.Start();

        // The large ground is drawn while the window opens.
        stage.Resize(size[0], size[^1]);
        var room = Rooms.Login(Languages.Choose(settings.Language, app.AndroidManager.GetCountryCode()));
        // Needs the stage resized first, because it draws for the stage's size.
        _ = stage.Resources.Pictures.Prepare(room, new SKSize(stage.Size.X, stage.Size.Y), stage.PixelScale);
        using var window = new DesktopWindow(stage, new WindowOptions("Skivo", size[0], size[^1], arguments.Contains("--full-screen")));
        app.AudioManager.Loudspeaker = new SdlAudio();
        app.Quit = window.Close;
        window.FirstShown += () => log.Info("The first picture is shown");
        var shot = arguments.Contains("--shot") ? new LoginShot(app, Value("--shot", "shot.png")) : null;
        if (shot != null)
        {
            stage.Root.AddChild(nameof(LoginShot)).Add(shot);
        }

        if (arguments.Contains("--tell-sight"))
        {
            _ = new SightTeller(stage, Console.In, Console.Out);
        }

        window.Run();
        // 1 only when a shot was asked for and its IsLogin is false; unreadable settings have
        // already returned 2.
        return shot is { IsLogin: false } ? 1 : 0;
    }

    private static Settings? ReadSettings(string file)
    {
        try
        {
            return Settings.Load(file);
        }
        catch (Exception exception) when (exception is JsonException || DataFolder.IsDiskFault(exception))
        {
            Console.Error.WriteLine($"{file}, which names the service to play on, can't be read: {exception.Message}\nStart ./play for a service on this machine.");
            return null;
        }
    }
}
