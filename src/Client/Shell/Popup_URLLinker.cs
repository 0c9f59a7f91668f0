using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>Makes the links of a label work: it goes onto the label's own node.</summary>
public sealed class Popup_URLLinker : AppComponent, IPointerTarget
{
    void IPointerTarget.OnClick() => App.PopupManager.OpenWebView(Object.Get<Label>()?.LinkAt(Stage.Input.Pointer));

    protected override void Created() => Object.Widget!.Touchable = true;
}
