/*
 * Measures how long large popups, lobby pages and the panel for adding tables take to open, and
 * the slowest frame that follows. Run prepares one stage for all of them, then hands each opening
 * to Measure as a function that receives a timer. That function decides which part of its work is
 * timed, so sample data can be made outside the clock. Between two measurements the stage is
 * closed down and settled, so that one opening does not pay for the last.
 */
using Skivo.Client.Events.Clubs;
using Skivo.Client.Lobby.AddTable;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Lobby.Players;
using Skivo.Client.Shell;
using Skivo.Client.Store.Wheel;
using Skivo.Gallery;
using Skivo.Gallery.Samples;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using SkiaSharp;
using static Skivo.Client.Shell.PopupManager;

namespace Skivo.Benchmarks;

/// <summary>Large popups and pages as they open for the first time: nothing of a popup is read or drawn yet.</summary>
public static class PopupBenchmark
{
    private const int Budget = 16, Frames = 40;

    private static readonly Popup_Type[] Popups =
        [Popup_Type.StorePopup, Popup_Type.ProfilePopup, Popup_Type.OptionPopup, Popup_Type.DailyBonusPopup, Popup_Type.TournamentPopup, Popup_Type.ClubLobbyUIPopup];

    public static void Run(TextWriter output)
    {
        using var stage = new SampleStage(Content.FromFolder(SampleStage.FindContent()));

        // Nobody comes to the lobby without having seen a popup.
        var popups = stage.App.PopupManager;
        // Opening and closing one popup first takes the cost that all popups share out of the
        // first measurement.
        popups.CreatePopup(Popup_Type.LoginPopup);
        stage.Settle();
        popups.CloseAllPopupImmediate();
        stage.App.LobbyManager.IsClubUse = true;
        var lobby = stage.Show("LobbyScene");
        stage.Settle();
        WheelPageSample.Load(lobby);
        foreach (var type in Popups)
        {
            // The sample's data are not the popup's work, nor is compiling what makes them.
            Measure($"popup {type}", stage, output, time =>
            {
                // Only CreatePopup runs inside the timer. The rest of what stage.Add does stays
                // outside, and the time is carried out of the inner function through this
                // variable.
                var building = 0.0;
                stage.Add($"{type}", () =>
                {
                    PopupBase? popup = null;
                    building = time(() => popup = popups.CreatePopup(type));
                    return popup!.Object;
                });
                return building;
            });
            popups.CloseAllPopupImmediate();
            stage.Settle();
        }

        // The players are added before the player list opens, so that its opening includes showing
        // them.
        stage.App.LobbyManager.LobbyUsers.Players.AddRange(SamplePlayers.All);
        LobbyPage[] pages =
            [lobby.GetBelow<PlayerListPage>(includeHidden: true)!, lobby.GetBelow<ClubPage>(includeHidden: true)!, lobby.GetBelow<LuckyBonus>(includeHidden: true)!];
        foreach (var page in pages)
        {
            Measure($"page {page.GetType().Name}", stage, output, time => time(() => page.Open()));
            stage.Settle();
            page.GoRoomPage();
            stage.Settle();
        }

        MeasureAddTable(stage, output);
    }

    /// <summary>The panel that opens over a table, with as many tables as a large lobby has.</summary>
    private static void MeasureAddTable(SampleStage stage, TextWriter output)
    {
        // The thousand tables and the panel itself are made and settled before the clock starts;
        // only showing the panel and choosing its game count as building.
        LobbySample.Fill(stage.App, 1_000);
        var panel = stage.App.Stage.Instantiate<AddTablePop>(nameof(AddTablePop));
        stage.Settle();
        Measure("panel AddTablePop", stage, output, time => time(() =>
        {
            panel.SetActive(true);
            panel.SetGameKind(VLDefine.MD_CLIENTTYPE_HO);
        }));
    }

    private static void Measure(string name, SampleStage stage, TextWriter output, Func<Func<Action, double>, double> open)
    {
        using var recorder = new SKPictureRecorder();
        // The drawing is recorded into a picture and dropped, so a frame here holds the steps and
        // the issuing of the drawing, but no painting of pixels.
        void Frame()
        {
            stage.Screen.Run();
            stage.App.Stage.Draw(recorder.BeginRecording(new SKRect(0, 0, 1280, 720)));
            recorder.EndRecording().Dispose();
        }

        // What was left behind before is not its own.
        GC.Collect();
        var build = open(FrameCost.Time);
        // Work put off until the first frame belongs to the opening, so this time is added to the
        // building; the 40 frames after it are judged by their slowest.
        var first = FrameCost.Time(Frame);
        var worst = Enumerable.Range(0, Frames).Max(_ => FrameCost.Time(Frame));
        output.WriteLine(FormattableString.Invariant(
            $"{name} (budget {Budget} ms): opens in {build + first:F1} ms, of which building {build:F1}; the slowest frame after that takes {worst:F1}"));
    }
}
