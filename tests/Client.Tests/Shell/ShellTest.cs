/*
 * Base of the shell tests: it builds an application on the sample stage with content that mixes
 * real templates with those of the test. TestContent answers for one made-up template file from
 * memory and passes other reads on to the real folder. Derived classes hand in bare Template
 * elements and then work through App, Screen, Popups and Log.
 */
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Headless;
using Skivo.Platform.Templates;

namespace Skivo.Client.Tests.Shell;

/// <summary>An application with the shell's own templates and those of the test, whatever other screens the client has.</summary>
public abstract class ShellTest : IDisposable
{
    private readonly SampleStage _stage;

    protected ShellTest(string templates = "")
    {
        _stage = new SampleStage(new TestContent(templates));
        App.Stage.ThrowsFaults = true;
        // Lets templates name components that are classes of this test assembly, such as TestPopup
        // or TableWitness.
        App.Stage.Resources.Templates.Types.Add(typeof(ShellTest).Assembly);
        App.Log.Written += (_, text) => Log.Add(text);
    }

    protected App App => _stage.App;

    protected HeadlessScreen Screen => _stage.Screen;

    protected List<string> Log { get; } = [];

    /// <summary>The names of what stands below the popups' parent, in order.</summary>
    protected IEnumerable<string> Popups =>
        App.Stage.Root.AllBelow<PopupBase>().Select(popup => popup.Object.Name);

    public void Dispose()
    {
        _stage.Dispose();
        GC.SuppressFinalize(this);
    }

    private sealed class TestContent(string templates) : Content
    {
        private const string File = "templates/test.xml";

        private readonly Content _real = FromFolder(SampleStage.FindContent());

        public override byte[]? Read(string path) =>
            path == File ? System.Text.Encoding.UTF8.GetBytes($"<Templates>{templates}</Templates>") : _real.Read(path);

        /// <summary>
        /// The templates folder is cut down to the kit, the popups and the test's own file, so a
        /// screen such as LobbyScene exists only if the test supplies it. Other folders are listed
        /// as they are.
        /// </summary>
        public override IReadOnlyList<string> List(string folder) => folder == "templates" ? ["templates/kit.xml", "templates/popups.xml", File] : _real.List(folder);
    }
}
