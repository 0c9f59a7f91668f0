using Skivo.Platform.Templates;

namespace Skivo.Client.Shell;

/// <summary>The parent of all popups, with the list of texts that any of them can open.</summary>
public sealed class PopupLayer : AppComponent
{
    [Node]
    internal PopupScrollList _goPopupScrollList = null!;
}
