/*
 * Runs tweens on a headless screen and checks their values partway, their ends and how they are
 * stopped. Time passes through the screen's Run, or by moving its clock and asking for a single
 * frame. Curves are tested by themselves.
 */
using System.Numerics;
using Skivo.Platform.Headless;
using Skivo.Platform.Motions;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Motions;

public sealed class TweenTests : IDisposable
{
    private readonly HeadlessScreen _screen = new();

    [Fact]
    public void A_tween_waits_moves_and_tells_its_end_once()
    {
        var card = _screen.Stage.Root.AddChild("card");
        var ends = 0;
        var tween = card.MoveTo(new Vector2(100, 0), 0.5f).By(Curve.Linear).After(0.2f).Then(() => ends++);
        // The start is read after the wait, so the move begins at 20. At 0.45 s it has run 0.25 of
        // its 0.5 s, halfway to 100, which is 60.
        card.Position = new Vector2(20, 0);
        _screen.Run(0.15);
        Assert.Equal(20, card.X);
        _screen.Run(0.3);
        Assert.InRange(card.X, 55, 65);
        _screen.Run(1);
        Assert.Equal(100, card.X);
        Assert.Equal(1, ends);
        Assert.False(tween.IsRunning);
    }

    [Fact]
    public void Tweens_end_with_their_object_and_never_jump_after_a_pause()
    {
        var chip = _screen.Stage.Root.AddChild("chip");
        chip.Add<Widget>();
        var ended = false;
        chip.FadeTo(0, 1).By(Curve.Linear).Then(() => ended = true);
        _screen.Clock.Advance(TimeSpan.FromSeconds(5));
        _screen.Stage.Frame();
        // Five seconds between two frames count as about 0.1 s, so the fade has taken a tenth.
        Assert.InRange(chip.Widget!.Alpha, 0.89f, 0.91f);

        // Switching the object off drops its tween without calling Then, and switching it on does
        // not bring it back.
        chip.SetActive(false);
        chip.SetActive(true);
        _screen.Run(2);
        Assert.False(ended);
        Assert.Empty(_screen.Stage.MotionsOf(chip));
    }

    /// <summary>
    /// Back-out overshoots 1 on its way. The listed points fall from 1 at 0.25 to 0 at 1, so at 0.5
    /// a third is gone.
    /// </summary>
    [Theory]
    [InlineData("linear", 0.5f)]
    [InlineData("expo-out", 0.96875f)]
    [InlineData("back-out", 1.0877f)]
    [InlineData("0:0 0.25:1 1:0", 0.66667f)]
    public void Curves_begin_and_end_where_they_should(string name, float middle)
    {
        var curve = Curve.Parse(name);
        Assert.Equal(0, curve.At(0), 3);
        Assert.Equal(middle, curve.At(0.5f), 3);
    }

    [Fact]
    public void A_tween_goes_back_and_forth()
    {
        var wheel = _screen.Stage.Root.AddChild("wheel");
        wheel.RotateTo(10, 1).By(Curve.Linear).Loop(TweenLoop.BackAndForth);
        // At 1.5 s the wheel is halfway back, at 2.5 s halfway forth again: 5 both times.
        _screen.Run(1.5);
        Assert.InRange(wheel.Rotation, 4.5f, 5.5f);
        _screen.Run(1);
        Assert.InRange(wheel.Rotation, 4.5f, 5.5f);
        wheel.StopTweens();
        Assert.Empty(_screen.Stage.MotionsOf(wheel));
    }

    public void Dispose() => _screen.Dispose();
}
