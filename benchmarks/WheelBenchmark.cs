/*
 * Measures the lucky wheel page in three stages: opening, turning and showing a prize. Run loads
 * sample data into a settled lobby, and the local Measure begins each action and times the frames
 * after it. The stages build on each other, since the wheel turns on the page that the first one
 * opened.
 */
using Skivo.Client.Store.Wheel;
using Skivo.Gallery;
using Skivo.Gallery.Samples;
using Skivo.Platform.Templates;

namespace Skivo.Benchmarks;

/// <summary>The lucky wheel, which moves more pixels than anything else, drawn without a graphics card.</summary>
public static class WheelBenchmark
{
    public static void Run(TextWriter output)
    {
        using var stage = new SampleStage(Content.FromFolder(SampleStage.FindContent()));
        var lobby = stage.Show("LobbyScene");
        var page = lobby.GetBelow<LuckyBonus>(includeHidden: true)!;

        // The lobby's own question about the wheel fails first.
        stage.Settle();
        WheelPageSample.Load(lobby);
        stage.Settle();
        GC.Collect();

        var (face, card) = (page.Object.GetBelow<WheelFace>(includeHidden: true)!, page.Object.GetBelow<PrizeCard>(includeHidden: true)!);
        Measure("opens", 2, () => page.Open());
        Measure("turns", 10, () => face.TurnTo(9));
        Measure("shows its prize", 2.8, () => page.StartRoutine(card.Show(new WheelPrize(WheelPrize.Chips, 3, 5000))));

        void Measure(string what, double seconds, Action begin)
        {
            // Beginning the action is added to the first frame, as both pass before anything new
            // is seen.
            var start = FrameCost.Time(begin);
            // The seconds only set a number of frames, 600 for 10 seconds; they run without a
            // pause between them.
            var frames = Enumerable.Range(0, (int)(seconds * 60)).Select(_ => FrameCost.Time(() =>
            {
                stage.Screen.Run();
                stage.Screen.Draw().Dispose();
            })).ToList();
            output.WriteLine(FormattableString.Invariant(
                $"the wheel {what}: the first frame takes {start + frames[0]:F1} ms, the middle one {frames.Order().ElementAt(frames.Count / 2):F1}, the slowest {frames.Max():F1}"));
        }
    }
}
