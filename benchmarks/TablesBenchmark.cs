using System.Diagnostics;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Gallery;
using Skivo.Gallery.Samples;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using SkiaSharp;

namespace Skivo.Benchmarks;

/// <summary>What a frame costs while hands are played at four tables, from the deal to the payout.</summary>
public static class TablesBenchmark
{
    private const int Tables = 4, Frames = 60 * 38, Budget = 4;

    public static void Run(TextWriter output)
    {
        using var stage = new SampleStage(Content.FromFolder(SampleStage.FindContent()));
        var app = stage.App;
        for (var id = 1; id <= Tables; id++)
        {
            app.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = id, _SINo = VLDefine.MD_CLIENTTYPE_HO });
            app.SceneManager.SetScene(SceneManager.eScene.HoldemGame, id);
            app.SceneManager.goOpenScene!.Get<GameSceneManager>()!.listEnterRoom[id].PushPacket(new MPSC_HO_TableOption { bMaxPlayer = 9, n64BBlind = 100 });
        }

        // The first hands fill the caches.
        stage.Screen.Run(1);
        Play(stage);
        var (update, issue, raster) = Play(stage);
        output.WriteLine($"four busy tables: a frame takes {update.Middle + issue.Middle:F2} ms, the 99th of 100 {update.Slow + issue.Slow:F2} ms "
            + $"(budget {Budget} ms): update {update.Middle:F2}, issuing the drawing {issue.Middle:F2}; drawn without a graphics card {raster.Middle:F2}");
    }

    private static (Cost Update, Cost Issue, Cost Raster) Play(SampleStage stage)
    {
        foreach (var table in stage.App.SceneManager.goOpenScene!.Get<GameSceneManager>()!.listEnterRoom.Values)
        {
            _ = new SampleHand(stage.App, table.Object, 9, 0);
        }

        var (updates, issues, rasters) = (new double[Frames], new double[Frames], new double[Frames]);
        using var recorder = new SKPictureRecorder();
        for (var i = 0; i < Frames; i++)
        {
            updates[i] = Time(() => stage.Screen.Run());
            issues[i] = Time(() =>
            {
                stage.App.Stage.Draw(recorder.BeginRecording(new SKRect(0, 0, 1280, 720)));
                recorder.EndRecording().Dispose();
            });
            rasters[i] = i % 20 == 0 ? Time(() => stage.Screen.Draw().Dispose()) : 0;
        }

        return (new(updates), new(issues), new([.. rasters.Where(time => time > 0)]));
    }

    private static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private readonly record struct Cost(double Middle, double Slow)
    {
        public Cost(double[] times)
            : this(0, 0)
        {
            Array.Sort(times);
            (Middle, Slow) = (times[times.Length / 2], times[times.Length * 99 / 100]);
        }
    }
}
