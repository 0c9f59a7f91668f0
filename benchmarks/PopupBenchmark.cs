using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Gallery.Kit;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Benchmarks;

/// <summary>Large popups as they open for the first time: nothing of them is read or drawn yet.</summary>
public static class PopupBenchmark
{
    private const int Budget = 16, Frames = 40;

    public static void Run(TextWriter output)
    {
        using var stage = new SampleStage(Content.FromFolder(SampleStage.FindContent()));

        // Nobody comes to the lobby without having seen a popup.
        stage.App.PopupManager.CreatePopup(PopupManager.Popup_Type.LoginPopup);
        stage.Settle();
        stage.App.PopupManager.CloseAllPopupImmediate();
        stage.Show("LobbyScene");
        stage.Settle();
        Open<KitTabs>(stage, output);
        Open<KitCard>(stage, output);
    }

    private static void Open<T>(SampleStage stage, TextWriter output) where T : PopupBase
    {
        using var recorder = new SKPictureRecorder();
        void Frame()
        {
            stage.Screen.Run();
            stage.App.Stage.Draw(recorder.BeginRecording(new SKRect(0, 0, 1280, 720)));
            recorder.EndRecording().Dispose();
        }

        // What the making of the stage has left behind is not the popup's.
        GC.Collect();
        var build = FrameCost.Time(() => stage.App.PopupManager.CreatePopup<T>());
        var first = FrameCost.Time(Frame);
        var worst = Enumerable.Range(0, Frames).Max(_ => FrameCost.Time(Frame));
        stage.App.PopupManager.CloseAllPopupImmediate();
        output.WriteLine(FormattableString.Invariant(
            $"popup {typeof(T).Name} (budget {Budget} ms): opens in {build + first:F1} ms, of which building {build:F1}; the slowest frame of its motion takes {worst:F1}"));
    }
}
