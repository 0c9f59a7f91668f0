/*
 * Builds a client that tests feed with messages by hand. The stage and the headless screen share
 * one manual clock, so time passes as the test runs frames. Logged errors and exceptions gather in
 * Errors for a test to read, and Dispose takes everything down again.
 */
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Table;

/// <summary>A client without a service: the real content, a screen, and a data folder of its own.</summary>
internal sealed class TableStage : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-table").FullName;

    public TableStage()
    {
        var clock = new ManualClock();
        var content = Content.FromFolder(SampleStage.FindContent());
        var resources = new Resources(content);
        App = new App(new Stage(clock, resources: resources) { ThrowsFaults = true }, new Settings { Language = "EN" }, _folder);
        // App.Start is not called here, so the texts have to be loaded by hand.
        App.StringPack.Load(ContentTexts.Read(content, App.GlobalDefine.eLanguage, App.Log));
        App.Log.Written += (kind, line) => Errors.AddRange(kind is LogKind.Error or LogKind.Exception ? [line] : []);
        Screen = new HeadlessScreen(App.Stage, clock);
    }

    public App App { get; }

    public HeadlessScreen Screen { get; }

    public List<string> Errors { get; } = [];

    /// <summary>The texts that can be read below an object.</summary>
    public IEnumerable<string> TextsBelow(SceneObject target) => target.AllBelow<Label>().Select(label => label.Text);

    public void Dispose()
    {
        // The folder goes last, after the client that works in it has ended.
        Screen.Dispose();
        App.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
