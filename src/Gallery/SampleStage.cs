using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Gallery;

/// <summary>An application without a window or a service, on which single templates are looked at.</summary>
public sealed class SampleStage : IDisposable
{
    // How long nothing must move before the picture counts as finished, and when it is taken in any case.
    private const double Quiet = 0.5, Longest = 6;

    private static readonly ISample[] Samples = [.. typeof(ISample).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(ISample)))
        .Select(type => (ISample)Activator.CreateInstance(type)!)];

    private readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("skivo");

    /// <summary>Makes the application with the files of a content, and with the gallery's own templates and components.</summary>
    public SampleStage(Content content, E_LANGUAGE language = E_LANGUAGE.eLanguage_Eng, int pixelWidth = 1280, int pixelHeight = 720)
    {
        var clock = new ManualClock();
        var resources = new Resources(content.With(Content.FromFolder(Path.Combine(FindContent(), "..", "src", "Gallery"))));
        resources.Templates.Types.Add(typeof(SampleStage).Assembly);
        App = new App(new Stage(clock, resources: resources), new Settings(), _data.FullName);
        App.GlobalDefine.eLanguage = language;
        App.StringPack.Load(ContentTexts.Read(content, language, App.Log));
        Screen = new HeadlessScreen(App.Stage, clock, pixelWidth, pixelHeight);
    }

    /// <summary>The application.</summary>
    public App App { get; }

    /// <summary>Its screen.</summary>
    public HeadlessScreen Screen { get; }

    /// <summary>The content folder of the project that the program was built in.</summary>
    public static string FindContent()
    {
        for (var at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            if (Directory.Exists(Path.Combine(at, "content", "templates")))
            {
                return Path.Combine(at, "content");
            }
        }

        throw new DirectoryNotFoundException("no folder above the program holds a folder \"content\"");
    }

    /// <summary>Builds a template on the plain ground, with its sample if it has one.</summary>
    public SceneObject Show(string template)
    {
        App.Stage.Instantiate("Ground");
        return Add(template, () => App.Stage.Instantiate(template));
    }

    /// <summary>Builds a template over what is there, with its sample if it has one.</summary>
    public SceneObject Add(string template, Func<SceneObject> build)
    {
        var sample = Array.Find(Samples, sample => sample.Template == template);
        sample?.Prepare(App);
        var built = build();
        sample?.Fill(App, built);
        return built;
    }

    /// <summary>Lets time pass until nothing moves any more; what turns for ever is stopped somewhere.</summary>
    public void Settle()
    {
        var (quiet, step) = (0.0, 1.0 / 60);
        for (var time = 0.0; quiet < Quiet && time < Longest; time += step)
        {
            Screen.Run(step);
            quiet = App.Stage.NeedsDraw ? 0 : quiet + step;
            Screen.Draw().Dispose();
        }
    }

    public void Dispose()
    {
        Screen.Dispose();
        App.Dispose();
        _data.Delete(recursive: true);
    }
}
