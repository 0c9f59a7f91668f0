/*
 * Builds an App on a stage with a clock moved by hand, for tests that set state and ask for it
 * directly.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;

namespace Skivo.Client.Tests.Core;

/// <summary>A client without screens and servers: what it knows can be set and asked.</summary>
internal sealed class KnownClient : IDisposable
{
    /// <summary>
    /// A folder of its own for each client, so saved options don't leak between tests.
    /// </summary>
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("skivo");

    public KnownClient()
    {
        // Clock and Log have initializers, which run before this body, so both are ready here.
        var stage = new Stage(Clock) { ThrowsFaults = true };
        stage.Log.Written += (kind, text) => Log.Add((kind, text));
        App = new App(stage, new Settings { TextHost = "http://texts", WebHost = "http://web" }, _folder.FullName);
    }

    public ManualClock Clock { get; } = new();

    public App App { get; }

    public List<(LogKind Kind, string Text)> Log { get; } = [];

    public void Dispose()
    {
        // The app goes first, because the folder deleted next is its data folder.
        App.Dispose();
        _folder.Delete(recursive: true);
    }
}
