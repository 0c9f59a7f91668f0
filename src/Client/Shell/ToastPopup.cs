using Skivo.Platform.Scene;

namespace Skivo.Client.Shell;

/// <summary>Short messages that come and go by themselves. A new one replaces the one that stands at its place.</summary>
public sealed class ToastPopup(App app) : AppService(app)
{
    private readonly Toast?[] objToastUnit = new Toast?[3];
    private ToastLayer? _layer;
    private Toast? tempToast;

    private ToastLayer Layer => _layer.Alive() ?? (_layer = App.Stage.Instantiate<ToastLayer>("ToastLayer"));

    /// <summary>Shows a message where messages usually stand.</summary>
    public void simpleToastMessage(string message, ToastKind kind = ToastKind.Info) =>
        Show(ref tempToast, Layer._root, message, kind, isSimple: true);

    /// <summary>Shows a message that rises to its place.</summary>
    public void toastMessage(string message, ePos pos, ToastKind kind = ToastKind.Wrong) =>
        Show(ref objToastUnit[(int)pos], Layer.movePath[(int)pos], message, kind, isSimple: false);

    private void Show(ref Toast? shown, SceneObject place, string message, ToastKind kind, bool isSimple)
    {
        shown.Alive()?.Object.DestroyNow();
        shown = App.Stage.Instantiate<Toast>("Toast", place);
        shown.Init(message, kind, isSimple);
    }

    public enum ePos
    {
        ePos_Center = 0,
        ePos_Top = 1,
        ePOs_Bottom = 2,
    }
}
