/*
 * Opens three tables in one game scene, makes the first active and puts the others into different
 * states. Open registers each game, adds it to the scene and sends its options and cards. Fill
 * then picks the active room, moves the tables to the same place, and sends a turn timer to table
 * 2 and a check/fold choice to table 3.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Gallery.Samples;

/// <summary>Three tables in the game scene: one is shown, one waits for the player, one offers to fold ahead.</summary>
public sealed class GameSceneSample : ISample
{
    public string Template => "GameScene";

    public void Fill(App app, SceneObject built)
    {
        var scene = built.Get<GameSceneManager>()!;
        Open(app, scene, 1, VLDefine.MD_CLIENTTYPE_HO, [27, 25]);
        Open(app, scene, 2, VLDefine.MD_CLIENTTYPE_OH, [27, 25, 1, 44]);
        Open(app, scene, 3, VLDefine.MD_CLIENTTYPE_OH, [12, 40, 3, 4]);
        scene.SetActiveGameRoom(1);
        foreach (var table in scene.listEnterRoom.Values)
        {
            // Tables are stacked at the origin.
            table.Object.Position = default;
        }

        // After the table has taken its options.
        app.Stage.After(0.1, () => _ = new SampleHand(app, scene.listEnterRoom[1].Object, 9, 0));
        scene.OnBaseGamePacket(scene.listEnterRoom[2], new MPSC_TimeInfo { cSeat = 0, bTime = 12, bTimerType = TimeInfoBody.TimerType.eTI_NORMAL });
        scene.OnBaseGamePacket(scene.listEnterRoom[3], new MPSC_HO_SpeedBtnInfo { dwSpeedBtn = [VLDefine.MD_SPEEDBTN_CHECKFOLD, 0, 0, 0, 0, 0, 0, 0, 0] });
    }

    private static void Open(App app, GameSceneManager scene, int id, int kind, byte[] cards)
    {
        // The join info is stored under the same id before AddGameKind, which puts the table into
        // listEnterRoom; the lookup that follows relies on that.
        app.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = 1203 + id, _SINo = (byte)kind });
        scene.AddGameKind(new ServerIdInfo(id, (int)eScene.HoldemGame));
        var table = scene.listEnterRoom[id];
        // Blinds grow with the id: table 3 plays 3,000,000 and 6,000,000.
        table.PushPacket(new MPSC_HO_TableOption { bMaxPlayer = 9, n64SBlind = 1_000_000 * id, n64BBlind = 2_000_000 * id });
        scene.OnBaseGamePacket(table, new MPSC_HO_TableInfo5 { cSeat = 0, rPCard = [new() { bCount = (byte)cards.Length, bCard = cards }] });
    }
}
