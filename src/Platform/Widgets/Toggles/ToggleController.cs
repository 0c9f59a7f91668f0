using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>Notes in the log which element of a bar was tapped.</summary>
public sealed class ToggleController : Component
{
    [Node] private ReleaseAbleToggleController toggleCon = null!;

    protected internal override void Started() => toggleCon.onClick_Toggle = SwitchGameKind;

    private void SwitchGameKind(SceneObject tapped) => Log.Info($"Switch Game Kind : {tapped.Name}");
}
