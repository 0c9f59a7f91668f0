/*
 * Checks that SetScene replaces the open screen, except that a second table joins the game scene
 * already there. Open does each change and compares the places that record the open scene, then
 * runs a frame so that the old screen can go. TableWitness stands in the GameScene template and
 * notes the tables it is given.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Platform.Scene;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Tests.Shell;

public sealed class SceneManagerTests : ShellTest
{
    public SceneManagerTests()
        : base("""
            <Template name="LoginScene"/>
            <Template name="LobbyScene"/>
            <Template name="GameScene" component="TableWitness"/>
            """)
    {
    }

    [Fact]
    public void One_screen_is_open_and_tables_share_theirs()
    {
        var login = Open(eScene.Login, GameManager.eStage.STAGE_LOGIN);
        Assert.Equal("LoginScene", login.Name);
        var lobby = Open(eScene.Lobby, GameManager.eStage.STAGE_LOBBY);
        Assert.True(login.IsDestroyed);
        // Asking for the lobby while it is open still builds a new one.
        Assert.NotSame(lobby, Open(eScene.Lobby, GameManager.eStage.STAGE_LOBBY));
        Assert.True(lobby.IsDestroyed);

        var game = Open(eScene.OmahaGame, GameManager.eStage.STAGE_GAME, 3);
        // Different games, one scene object: the second table is added to the first one's scene.
        Assert.Same(game, Open(eScene.BlackJack, GameManager.eStage.STAGE_GAME, 7));
        // The first number of each entry is the server id passed to Open, in the order of opening.
        Assert.Equal([new ServerIdInfo(3, 5), new ServerIdInfo(7, 9)], game.Get<TableWitness>()!.Tables);
        Open(eScene.Lobby, GameManager.eStage.STAGE_LOBBY);
        Assert.True(game.IsDestroyed);
    }

    private SceneObject Open(eScene scene, GameManager.eStage stage, int serverId = 0)
    {
        var opened = App.SceneManager.SetScene(scene, serverId)!;
        // The network manager has to point at the same object as the scene manager.
        Assert.Same(opened, App.NetworkManager.OpenSceneHandler);
        Assert.Same(opened, App.SceneManager.goOpenScene);
        Assert.Equal((scene, stage), (App.SceneManager._eOpenScene, App.GameManager.Stage));
        Screen.Run();
        return opened;
    }
}

/// <summary>Notes the tables that come to the game scene.</summary>
internal sealed class TableWitness : Component
{
    public List<ServerIdInfo> Tables { get; } = [];

    public void AddGameKind(ServerIdInfo table) => Tables.Add(table);
}
