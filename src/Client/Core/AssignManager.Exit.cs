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

    /// <summary>Takes the keys that nobody else wanted: Escape is the back key.</summary>
    internal void OnKey(KeyPress key)
    {
        if (key is not { Key: Key.Escape, IsRepeat: false })
        {
            return;
        }

        if (App.PopupManager.LoadingCount > 0)
        {
            App.Log.Warning("because of loading, AndroidBackKey action is canceled.");
            return;
        }

        if (App.SceneManager.goOpenScene is not { } scene)
        {
            return;
        }

        switch (App.SceneManager._eOpenScene)
        {
            case >= SceneManager.eScene.HoldemGame:
                scene.Send("OnBackButton", scene);
                break;
            case var open when !App.PopupManager.IsOrderClosePopup():
                if (open == SceneManager.eScene.Login)
                {
                    OnExitProgram();
                }
                else
                {
                    App.PopupManager.CreatePopup_OkCancel(App.StringPack.GetString("STRING_MSG_EXIT_GAME"), OnExitProgram);
                }

                break;
        }
    }
}
