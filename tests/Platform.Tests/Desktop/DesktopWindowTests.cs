/*
 * Drives a real DesktopWindow on SDL's dummy video driver and checks when it updates, draws,
 * pauses and takes clicks. A Counter widget on the stage counts updates and drawings. Tests
 * schedule what should happen with the stage's timers, then call Run, which blocks in the window's
 * loop until a timer closes it. Input and window changes come in as SDL events pushed by Tell.
 */
using SDL;
using Skivo.Platform.Desktop;
using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static SDL.SDL3;

namespace Skivo.Platform.Tests.Desktop;

/// <summary>Runs the real window and its loop on SDL's display without a screen.</summary>
[Collection("SDL")]
public sealed class DesktopWindowTests : IDisposable
{
    private readonly Stage _stage = new(TimeProvider.System) { ThrowsFaults = true };
    private readonly DesktopWindow _window;
    private readonly Counter _counter;

    public DesktopWindowTests()
    {
        // The hint has to be set before the window is made, because SDL picks its video driver
        // when video starts. Override priority also beats an environment variable.
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "dummy", SDL_HintPriority.SDL_HINT_OVERRIDE);
        _window = new DesktopWindow(_stage, new WindowOptions("test", 640, 360));
        _counter = new Counter { Size = new(10) };
        _stage.Root.AddChild("counter").Add(_counter);
    }

    [Fact]
    public void What_can_not_be_seen_yet_keeps_nothing_busy()
    {
        // The fade waits 60 seconds, far beyond this half second, so nothing visible changes while
        // the routine still runs in each frame. Updates go on, but hardly anything is drawn.
        _counter.Object.FadeTo(0, 1).After(60);
        _counter.StartRoutine(EachFrame());
        Run(0.5);
        Assert.InRange(_counter.Frames, 5, 50);
        Assert.InRange(_counter.Drawn, 1, 5);
    }

    [Fact]
    public void What_changes_in_every_frame_is_drawn_at_the_pace_of_a_display()
    {
        _counter.ChangesAlways = true;
        Run(1);
        Assert.InRange(_counter.Drawn, 25, 65);
    }

    [Fact]
    public void Work_that_piles_up_is_not_held_to_the_pace_of_the_display_nor_does_it_hold_up_the_drawing()
    {
        _counter.ChangesAlways = true;
        _counter.StartRoutine(Work());
        Run(0.5);
        // At most one frame in four may be drawn: 40 updates allow 10 drawings. The range needs at
        // least 12 updates to hold any value.
        Assert.InRange(_counter.Drawn, 3, _counter.Frames / 4);

        IEnumerator<Wait> Work()
        {
            while (true)
            {
                _stage.HasWork = true;
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void A_window_that_was_put_away_goes_on_but_draws_nothing_until_it_is_back()
    {
        // The window is put away at 0.2 s, the drawings are counted at 0.4 s and again at 1.1 s,
        // and then it comes back. The 0.8 s turn therefore ends while nothing is drawn, and the
        // run goes on to 1.5 s to see drawing resume.
        var (before, meanwhile, hasTurned) = (0, 0, false);
        List<bool> pauses = [];
        _stage.Paused += pauses.Add;
        var turning = _counter.Object.RotateTo(90, 0.8f);
        _stage.After(0.2, () => Tell(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED));
        _stage.After(0.4, () => before = _counter.Drawn);
        _stage.After(1.1, () =>
        {
            meanwhile = _counter.Drawn;
            hasTurned = !turning.IsRunning;
            Tell(SDL_EventType.SDL_EVENT_WINDOW_SHOWN);
            Tell(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        });
        Run(1.5);

        Assert.True(before > 0);
        Assert.Equal(before, meanwhile);
        Assert.True(hasTurned, "what moves goes on at its own speed");
        Assert.True(_counter.Drawn > meanwhile);
        Assert.Equal([true, false], pauses);
    }

    [Fact]
    public void A_short_click_that_comes_twice_counts_once()
    {
        var clicks = 0;
        var button = new Button { Size = _stage.Size, Click = [new Handler(_ => clicks++)] };
        _stage.Root.AddChild("button").Add(button);
        _stage.After(0.4, () =>
        {
            // The second press comes 1 ms after the first release at 1001 and is dropped; the one
            // at 1200 counts, which makes two clicks.
            foreach (var milliseconds in (ulong[])[1000, 1002, 1200])
            {
                Tell(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, milliseconds);
                Tell(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, milliseconds + 1);
            }
        });
        Run(0.6);
        Assert.Equal(2, clicks);
    }

    public void Dispose()
    {
        _window.Dispose();
        SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
    }

    private static IEnumerator<Wait> EachFrame()
    {
        while (true)
        {
            yield return Wait.Frame;
        }
    }

    private static unsafe void Tell(SDL_EventType type, ulong milliseconds = 0)
    {
        var e = new SDL_Event { type = (uint)type };
        // Window events leave the time at 0 and need no button data. For clicks, SDL counts in
        // nanoseconds, so 1000 ms becomes 1,000,000,000, and 320, 180 is the middle of the 640 by
        // 360 window.
        if (milliseconds > 0)
        {
            (e.button.timestamp, e.button.button, e.button.x, e.button.y) = (milliseconds * 1_000_000, 1, 320, 180);
        }

        SDL_PushEvent(&e);
    }

    private void Run(double seconds)
    {
        // The closing must be scheduled before the loop starts, since Run does not return until
        // the window closes.
        _stage.After(seconds, _window.Close);
        _window.Run();
    }

    private sealed class Counter : Widget
    {
        public bool ChangesAlways { get; set; }

        public int Frames { get; private set; }

        public int Drawn { get; private set; }

        protected internal override void Update(float seconds)
        {
            Frames++;
            if (ChangesAlways)
            {
                Changed();
            }
        }

        protected internal override void Draw(Painter painter) => Drawn++;
    }
}
