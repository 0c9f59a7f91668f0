using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Platform.Scene;

namespace Skivo.Client.Shell;

/// <summary>Decides which screen exists: the login screen, the lobby or the game scene with all open tables.</summary>
public sealed class SceneManager(App app) : AppService(app)
{
    /// <summary>The open screen.</summary>
    public SceneObject? goOpenScene { get; private set; }

    /// <summary>What was opened last.</summary>
    public eScene _eOpenScene { get; private set; }

    /// <summary>Opens a screen. For a game the server id says which table comes; an open game scene takes it in.</summary>
    public SceneObject? SetScene(eScene eSceneState, int iServerid = 0)
    {
        switch (eSceneState)
        {
            case >= eScene.HoldemGame and <= eScene.BlackJack:
                if (App.GameManager.Stage != GameManager.eStage.STAGE_GAME)
                {
                    App.PopupManager.CloseAllButNotices(keepsReconnect: true);
                    Replace("GameScene");
                }

                goOpenScene!.Send("AddGameKind", new ServerIdInfo(iServerid, (int)eSceneState), required: true);
                App.Log.Info($"BlackJack iServerid Info : {iServerid}");
                App.GameManager.Stage = GameManager.eStage.STAGE_GAME;
                break;
            case eScene.Lobby:
                Replace("LobbyScene");
                App.GameManager.Stage = GameManager.eStage.STAGE_LOBBY;
                break;
            case eScene.Login:
                Replace("LoginScene");
                App.GameManager.Stage = GameManager.eStage.STAGE_LOGIN;
                break;
        }

        App.NetworkManager.OpenSceneHandler = goOpenScene;
        _eOpenScene = eSceneState;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        return goOpenScene;
    }

    // The old screen is hidden at once: it must not take the messages that are meant for the new one.
    private void Replace(string template)
    {
        if (goOpenScene.Alive() is { } old)
        {
            old.SetActive(false);
            old.Destroy();
        }

        // Shown whatever its template says: there is nothing else in the window.
        goOpenScene = App.Stage.Instantiate(template);
        goOpenScene.SetActive(true);
    }

    public enum eScene
    {
        Login = 0,
        Lobby = 1,
        HoldemGame = 2,
        AntiHoldemGame = 3,
        FLHoldemGame = 4,
        OmahaGame = 5,
        AnteOmahaGame = 6,
        SCardAndHiLo = 7,
        OFC = 8,
        BlackJack = 9,
    }
}
