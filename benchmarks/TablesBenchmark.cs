/*
 * Plays at four tables of different games at once and measures each frame in real time. RunAsync
 * fills the tables with invented players and seats the guest, then MeasureAsync plays a warm-up
 * and a measured stretch. PlayAsync hands Frame to the guest's wait loop, and Frame answers a
 * prompt, runs the update and times the ways of drawing. The lists of times are shared fields,
 * which is why they are emptied between the two stretches.
 */
using System.Diagnostics;
using Skivo.Gallery;
using Skivo.House.Games;
using Skivo.Protocol;
using SkiaSharp;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Benchmarks;

/// <summary>What a frame costs while a player answers at four tables of different games, as fast as they ask him.</summary>
internal sealed class TablesBenchmark(Guest guest)
{
    /// <summary>
    /// The guest's wait loop throws after 60 seconds, so WarmUp and Measured must each stay below
    /// that.
    /// </summary>
    private const double WarmUp = 20, Measured = 40, Thinking = 0.5, MiddleBudget = 0.5, SlowBudget = 4;
    private const int WholeEvery = 20;

    private static readonly int[] Games = [MD_CLIENTTYPE_HO, MD_CLIENTTYPE_SC, MD_CLIENTTYPE_OFC, MD_CLIENTTYPE_MBJ];

    private readonly SKPictureRecorder _recorder = new();
    /// <summary>
    /// _kept holds its picture from frame to frame, so only changes need painting on it; _surface
    /// takes the whole picture and stays separate so as not to disturb it.
    /// </summary>
    private readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(1280, 720)), _kept = SKSurface.Create(new SKImageInfo(1280, 720));
    private readonly List<double> _updates = [], _issues = [], _rasters = [], _changes = [], _frames = [];
    private double _answersAt;

    public static async Task RunAsync(TextWriter output)
    {
        await using var guest = await Guest.ComeAsync();
        foreach (var kind in Games)
        {
            var table = guest.House.Floor.Open(Stakes.All.Where(stakes => stakes.Kind == kind && stakes.Family == Family.Velora).MinBy(stakes => stakes.SmallBlind)!);
            // One seat fewer than the table has is filled, which leaves a place for the guest.
            foreach (var (player, seat) in guest.House.Accounts.Invented.Zip(Enumerable.Range(0, table.Seats - 1)))
            {
                table.Come(player, seat, table.Stakes.UsualBuyIn);
            }

            await guest.SitDownAsync(table);
        }

        await new TablesBenchmark(guest).MeasureAsync(output);
    }

    private async Task MeasureAsync(TextWriter output)
    {
        // The first hands fill the caches.
        await PlayAsync(WarmUp);
        _updates.Clear();
        _issues.Clear();
        _rasters.Clear();
        _changes.Clear();
        _frames.Clear();
        await PlayAsync(Measured);
        output.WriteLine(FormattableString.Invariant(
            $"four busy tables of different games: a frame takes {At(_frames, 0.5):F2} ms (budget {MiddleBudget}), the 99th of 100 {At(_frames, 0.99):F2} (budget {SlowBudget}); update {At(_updates, 0.5):F2}, issuing the drawing {At(_issues, 0.5):F2}; drawn without a graphics card {_changes.Average():F2} on the average, as a whole {At(_rasters, 0.5):F2}"));
    }

    /// <summary>
    /// Of 2,400 times, a part of 0.99 picks index 2,376 in rising order. The part must be below 1
    /// and the list not empty.
    /// </summary>
    private static double At(List<double> times, double part) => times.Order().ElementAt((int)(times.Count * part));

    private async Task PlayAsync(double seconds)
    {
        var time = Stopwatch.StartNew();
        await guest.UntilAsync(() => time.Elapsed.TotalSeconds > seconds, Frame);
    }

    private void Frame()
    {
        var stage = guest.App.Stage;
        // The conditions run from left to right, so nothing is clicked before the thinking time is
        // over, and a click that fails is tried again in the next frame.
        if (stage.Now > _answersAt && guest.Game is { } game && HastyPlayer.KeyAt(game) is { } key && stage.Input.ClickFor(key))
        {
            _answersAt = stage.Now + Thinking;
        }

        var update = FrameCost.Time(guest.Frame);
        // Frames without a change add nothing here, so the average printed is that of frames that
        // had something to paint.
        if (stage.NeedsDraw)
        {
            _changes.Add(FrameCost.Time(() =>
            {
                stage.DrawChanges(_kept.Canvas);
                _kept.Flush();
            }));
        }

        var issue = FrameCost.Time(() =>
        {
            stage.Draw(_recorder.BeginRecording(new SKRect(0, 0, 1280, 720)));
            _recorder.EndRecording().Dispose();
        });
        _updates.Add(update);
        _issues.Add(issue);
        // Painting without a graphics card is left out of the frame's time and reported by itself.
        _frames.Add(update + issue);
        // Painting the whole picture is slow, so one frame in 20 has to do; more would hold up the
        // play being measured.
        if (_frames.Count % WholeEvery == 0)
        {
            _rasters.Add(FrameCost.Time(() =>
            {
                stage.Draw(_surface.Canvas);
                _surface.Flush();
            }));
        }
    }
}
