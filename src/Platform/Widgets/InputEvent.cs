using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets;

/// <summary>Tells another object when the text field beside it has given up the keys.</summary>
public sealed class InputEvent : Component
{
    private SceneObject? _goEvtTarget = null;

    protected internal override void Created() =>
        Object.Get<TextInput>()?.Deselect.Add(new Handler(_ => _goEvtTarget?.Send("OnDeselectEvent", Object)));
}
