using Skivo.Client.Shell;
using Skivo.Platform.Input;

namespace Skivo.Client.Core;

/// <summary>The back key, which leads out of everything, and the end of the program.</summary>
public sealed partial class AssignManager
{
    /// <summary>Ends the program.</summary>
    public void OnExitProgram()
    {
        App.Log.Info("Assignmanager::OnExitProgram");
        App.Stage.IsQuitting = true;
        App.Quit?.Invoke();
    }

    /// <summary>Takes the keys that nobody else wanted: Escape closes what is on top, and with nothing open leads out of the scene.</summary>
    internal void OnKey(KeyPress key)
    {
        if (key is not { Key: Key.Escape, IsRepeat: false } || App.Stage.Input.CloseTop() || App.SceneManager.goOpenScene is not { } scene)
        {
            return;
        }

        if (App.SceneManager._eOpenScene == SceneManager.eScene.Login)
        {
            OnExitProgram();
        }
        else
        {
            scene.Send("OnBackButton", scene);
        }
    }
}
