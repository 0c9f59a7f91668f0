using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell;

/// <summary>The places where toasts appear, above everything else.</summary>
public sealed class ToastLayer : AppComponent
{
    [Node]
    internal SceneObject _root = null!;

    [Node]
    internal SceneObject[] movePath = [];
}
