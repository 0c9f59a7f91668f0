/*
 * Sets up a screen for widget tests from a few template nodes and records the handlers they call.
 * The nodes are wrapped in a template whose component is Witness, so names such as OnClick in the
 * nodes lead to its methods. These add entries to one list, which a test reads as a string through
 * Heard.
 */
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Tests.Widgets;

/// <summary>A screen with the real styles and one template, whose handlers call <see cref="Witness"/>.</summary>
internal sealed class Bench : IDisposable
{
    public Bench(string nodes)
    {
        var resources = RealContent.Load();
        // Must precede Instantiate, which needs the type to resolve the name Witness in the
        // template.
        resources.Templates.Types.Add(typeof(Bench).Assembly);
        resources.Templates.Add("bench.xml", $"<Template name=\"Bench\" component=\"Witness\" size=\"* *\">{nodes}</Template>");
        Screen = new HeadlessScreen(resources);
        Witness = Screen.Stage.Instantiate<Witness>("Bench");
        // Widgets that have just appeared do not take clicks, so a second passes before a test
        // begins.
        Screen.Run(1);
    }

    public HeadlessScreen Screen { get; }

    public Stage Stage => Screen.Stage;

    public Witness Witness { get; }

    /// <summary>What was heard since the last look.</summary>
    public string Heard
    {
        // Reading empties the list, so a second look right after the first gives an empty string.
        get
        {
            var heard = string.Join(' ', Witness.Calls);
            Witness.Calls.Clear();
            return heard;
        }
    }

    /// <summary>
    /// Also finds nodes that are not active. A wrong name ends in a null reference here.
    /// </summary>
    public T Get<T>(string name)
        where T : Component => Stage.Root.FindAnywhere(name)!.Get<T>()!;

    public void Dispose() => Screen.Dispose();
}

/// <summary>Notes which widget called which handler.</summary>
internal sealed class Witness : Component
{
    public List<string> Calls { get; } = [];

    public void OnClick(SceneObject from) => Note("click", from);

    public void OnDouble(SceneObject from) => Note("double", from);

    public void OnHold(SceneObject from) => Note("hold", from);

    public void OnPress(SceneObject from) => Note("press", from);

    public void OnRelease(SceneObject from) => Note("release", from);

    public void OnChange(SceneObject from) => Note("change", from);

    private void Note(string what, SceneObject from)
    {
        // While a handler runs, the input has to name the same object as the one passed to it.
        Assert.Same(from, Stage.Input.Current);
        Calls.Add($"{what}:{from.Name}");
    }
}
