/*
 * Draws a grid of seat boxes, with six shapes across and four effects down, and no game behind
 * them. Fill creates a box for each pair, places and shapes it, gives it a player and a picture,
 * and schedules the row's action on it. The columns marked as mine use the user number stored as
 * the local player's.
 */
using System.Numerics;
using Skivo.Client;
using Skivo.Client.Seats;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Gallery.Samples;

/// <summary>The seat box without any game: a column for each shape, a row for each thing that it can show.</summary>
internal sealed class SeatBoxesSample : ISample
{
    private const int Me = 100;

    private static readonly (SeatShape Shape, bool IsMine, float X, string Picture)[] Columns =
    [
        (SeatShape.Left, false, -540, "raven"),
        (SeatShape.Right, false, -370, "owl"),
        (SeatShape.Upright(64, new Vector2(120, 46)), false, -200, "bear"),
        (SeatShape.Upright(72, new Vector2(120, 46)), true, -50, "fox"),
        (SeatShape.Upright(72, new Vector2(256, 50)), true, 170, "fox"),
        (SeatShape.Wide, true, 490, "fox"),
    ];

    /// <summary>
    /// Each action shows one effect on a finished box. The level-ups, 41 for mine and 36 for
    /// others, both lie above the 35 that Fill gives the player.
    /// </summary>
    private static readonly Action<SeatBox>[] Rows =
    [
        box => box.Clock.SetTurn(21, whole: 30),
        box => box.Photo.EvtUser_LevelUp(box.IsMe ? (byte)41 : (byte)36),
        box => box.Talk.EvtUser_ChatMsg("Good luck"),
        box => box.SetUserState(VLDefine.MD_ST_SITOUT),
    ];

    public string Template => "SeatBoxes";

    public void Fill(App app, SceneObject built)
    {
        app.GlobalData.g_iMyUserNo = Me;
        foreach (var (row, show) in Rows.Index())
        {
            foreach (var (shape, isMine, x, picture) in Columns)
            {
                var box = app.Stage.Instantiate<SeatBox>("SeatBox", built);
                // Rows go down in steps of 170, at heights 250, 80, -90 and -260.
                box.Object.Position = new Vector2(x, 250 - (row * 170));
                box.SetShape(shape);
                box.EvtUser(new MS_SeatData2 { nUserNo = isMine ? Me : Me + 1, osNickName = isMine ? "Mika" : "Ravn", bUserLevel = 35, n64Account = 188_200_000 });
                box.Object.GetBelow<TextureView>()!.Default = picture;
                // The box is declared inside the loop, so each delayed action keeps its own. The
                // first row's clock starts without delay and the other rows follow after 3.5.
                app.Stage.After(row == 0 ? 0 : 3.5, () => show(box));
            }
        }
    }
}
