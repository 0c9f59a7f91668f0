/*
 * Counts the frames in which a bar 100 pixels wide asks for drawing, while its value runs out or
 * its object swings. DrawsIn steps the screen and draws whenever the stage asks, so the next frame
 * answers only for itself.
 */
using Skivo.Platform.Motions;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

/// <summary>How often what moves slowly, or for ever, is drawn anew.</summary>
public sealed class PaceTests : IDisposable
{
    private readonly Bench _bench = new("<ProgressBar name=\"bar\" size=\"100 10\"/>");

    [Fact]
    public void A_bar_is_drawn_anew_for_a_pixel_and_not_for_less()
    {
        var bar = _bench.Get<ProgressBar>("bar");
        bar.EmptyIn(10);
        // Ten seconds for 100 pixels is a pixel every six frames, so 594 frames give about 99
        // draws.
        Assert.InRange(DrawsIn(9.9), 80, 100);
        Assert.InRange(bar.Value, 0.005f, 0.015f);
        DrawsIn(0.2);
        Assert.Equal(0, bar.Value);
        Assert.Equal(0, DrawsIn(1));
    }

    [Fact]
    public void A_lamp_that_swings_for_ever_takes_every_other_frame_and_is_drawn_exactly_once_it_stands()
    {
        var lamp = _bench.Get<ProgressBar>("bar").Object;
        lamp.MoveToX(50, 0.5f).Loop(TweenLoop.BackAndForth);
        DrawsIn(1);
        // Two seconds are 120 frames, of which half are drawn.
        Assert.Equal(60, DrawsIn(2));
        lamp.StopTweens();
        Assert.Equal(1, DrawsIn(1));
    }

    public void Dispose() => _bench.Dispose();

    private int DrawsIn(double seconds)
    {
        var draws = 0;
        // Rounding keeps a product such as 9.9 * 60 from losing a frame to the cast.
        for (var frame = 0; frame < (int)Math.Round(seconds * 60); frame++)
        {
            _bench.Screen.Run();
            if (_bench.Stage.NeedsDraw)
            {
                draws++;
                _bench.Screen.Draw().Dispose();
            }
        }

        return draws;
    }
}
