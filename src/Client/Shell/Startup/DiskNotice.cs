using Skivo.Client.Core;
using Skivo.Platform.Scene;

namespace Skivo.Client.Shell.Startup;

/// <summary>Tells the player, once in a run, that nothing can be saved.</summary>
internal sealed class DiskNotice(App app) : AppService(app)
{
    public void Watch() => StartRoutine(Tell());

    private IEnumerator<Wait> Tell()
    {
        yield return Wait.Until(() => App.DataFolder.HasRefused && App.SceneManager.goOpenScene.Alive() != null && App.PopupManager.LoadingCount == 0);
        var text = LoadingTexts.Of(App.GlobalDefine.eLanguage).NothingIsSaved;

        // At a table a box would stand between the player and his turn.
        if (App.GameManager.Stage == GameManager.eStage.STAGE_GAME)
        {
            App.ToastPopup.toastMessage(text, ToastPopup.ePos.ePos_Top);
        }
        else
        {
            App.PopupManager.CreatePopup_Ok(text);
        }
    }
}
