using System.Diagnostics;
using SkiaSharp;
using Skivo.Platform.Headless;

namespace Skivo.Benchmarks;

/// <summary>What the frames of a screen cost: the middle one of all.</summary>
/// <param name="Update">The steps of all objects.</param>
/// <param name="Issue">Handing the drawing over, as to a graphics card.</param>
/// <param name="Raster">Handing it over and drawing it without one.</param>
/// <param name="Allocated">Bytes in a frame in which nothing happens.</param>
internal readonly record struct FrameCost(double Update, double Issue, double Raster, long Allocated)
{
    private const int WarmUp = 30, Frames = 200;

    /// <summary>Lets the screen run; each time is measured after the change, which wants everything drawn anew.</summary>
    public static FrameCost Of(HeadlessScreen screen, Action<int> change)
    {
        var (updates, issues, rasters) = (new List<double>(), new List<double>(), new List<double>());
        using var recorder = new SKPictureRecorder();
        for (var i = 0; i < WarmUp + Frames; i++)
        {
            change(i);
            updates.Add(Time(() => screen.Run()));
            issues.Add(Time(() =>
            {
                screen.Stage.Draw(recorder.BeginRecording(new SKRect(0, 0, 1280, 720)));
                recorder.EndRecording().Dispose();
            }));
            rasters.Add(Time(() => screen.Draw().Dispose()));
        }

        return new FrameCost(Middle(updates), Middle(issues), Middle(rasters), IdleBytes(screen));
    }

    public override string ToString() => FormattableString.Invariant(
        $"a frame takes {Update + Issue:F2} ms: update {Update:F2}, issuing the drawing {Issue:F2}; drawn without a graphics card {Raster:F2}; an idle frame allocates {Allocated} bytes");

    private static long IdleBytes(HeadlessScreen screen)
    {
        screen.Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            screen.Stage.Frame();
        }

        return (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }

    private static double Middle(List<double> times) => times.Skip(WarmUp).Order().ElementAt(Frames / 2);

    /// <summary>Milliseconds that an action takes.</summary>
    public static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
