using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell;

/// <summary>The parent of all popups, with what covers the whole screen behind and before them.</summary>
public sealed class PopupLayer : AppComponent
{
    [Node]
    internal SceneObject _sprBaseCurtain = null!;

    [Node]
    internal SceneObject _sprTranparentBlockBase = null!;

    [Node]
    internal PopupScrollList _goPopupScrollList = null!;
}
