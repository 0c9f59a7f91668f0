using Skivo.Gallery;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Client.Tests.Templates;

/// <summary>Who does nothing shall hear no fan: once all has arrived, been counted or run out, only clocks and the caret are drawn.</summary>
public sealed class StillnessTests
{
    private const int Frames = 60, MostSeconds = 60, StillSeconds = 2;

    // A caret comes and goes within a second, and two clocks may step at different moments.
    private const int DrawsASecond = 2;

    // What moves for as long as it is shown: waiting, decoration, a text that runs past its room, and turns that take longer than this test.
    private static readonly string[] Restless =
    [
        "Loading", "LoadingScene", "LobbySlideLeft", "MultiShortcut", "DailyBonusPopup", "LuckyBonus", "LobbyWheel", "WheelShapes", "Faces", "widgets",
        "AddTableTournaments", "NoticeEmergency", "BlackJackTable", "BlackJackLongHands", "OpenFaceFantasyland", "SeatStates",
    ];

    [Fact]
    public void Every_screen_comes_to_rest()
    {
        var content = Content.FromFolder(SampleStage.FindContent());
        using var sample = new SampleStage(content);
        var names = sample.App.Stage.Resources.Templates.Names.Except(Restless);
        Assert.Equal([], names.Where(name => !ComesToRest(sample, name)));
    }

    private static bool ComesToRest(SampleStage sample, string template)
    {
        using var recorder = new SKPictureRecorder();
        var stage = sample.App.Stage;
        var before = stage.Root.Children.ToArray();
        sample.Show(template);
        var still = 0;
        for (var second = 0; second < MostSeconds && still < StillSeconds; second++)
        {
            var draws = 0;
            for (var frame = 0; frame < Frames; frame++)
            {
                sample.Screen.Run();
                if (stage.NeedsDraw)
                {
                    draws++;
                    stage.Draw(recorder.BeginRecording(new SKRect(0, 0, Stage.BaseWidth, Stage.BaseHeight)));
                    recorder.EndRecording().Dispose();
                }
            }

            still = draws <= DrawsASecond ? still + 1 : 0;
        }

        sample.App.PopupManager.CloseAllPopupImmediate();
        foreach (var built in stage.Root.Children.Except(before).ToArray())
        {
            built.DestroyNow();
        }

        return still == StillSeconds;
    }
}
