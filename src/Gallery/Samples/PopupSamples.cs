/*
 * Fills four small popups with fixed content: a message box, a toast, a pick list and a reconnect
 * notice. The message box and the reconnect notice are reached by sending a method name to the
 * built object, the other two through their component.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

internal sealed class MessageBoxSample : ISample
{
    public string Template => "MessageBox";

    public void Fill(App app, SceneObject built) => built.Send(nameof(SetPopUp.SetPopup), new PopupType
    {
        txtMsg = app.StringPack.GetString("STRING_STATIC_MSG_EXIT"),
        flagButton = PopupType.ePopupButton.POPUP_BUTTON_OKCANCEL,
    });
}

internal sealed class ToastSample : ISample
{
    public string Template => "Toast";

    public void Fill(App app, SceneObject built) => built.Get<Toast>()!.Init(app.StringPack.GetString("UI_TABLE_READY"), ToastKind.Info, isSimple: true);
}

internal sealed class PickListSample : ISample
{
    public string Template => "PopupScrollList";

    /// <summary>
    /// Thousands are added as text, giving "5,000" up to "60,000". That reads properly only while
    /// stake * 5 stays below 1,000.
    /// </summary>
    public void Fill(App app, SceneObject built) =>
        built.Get<PopupScrollList>()!.SetItem(built, [.. Enumerable.Range(1, 12).Select(stake => $"{stake * 5},000")], chosen: 2);
}

internal sealed class ReconnectSample : ISample
{
    public string Template => "Reconnect";

    /// <summary>
    /// The method name is a plain string here, so the compiler won't notice if SetPopup is renamed.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Send("SetPopup", new TargetGameTable { _iTableNo = 1204 });
}
