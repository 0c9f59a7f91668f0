/*
 * Checks the life of scene objects and components, and how messages, routines, faults, places,
 * layers, touches and idle frames behave. Each test builds a small tree under the root of its own
 * headless stage and moves time on with Run. Most results are read from the Steps of a Probe,
 * where adding and activating leave marks at once, while "started" and "update" need a frame.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Scene;

public sealed class SceneTests : IDisposable
{
    private readonly HeadlessScreen _screen = new();

    private Stage Stage => _screen.Stage;

    [Fact]
    public void Steps_run_in_order_and_set_up_comes_before_started()
    {
        var parent = Stage.Root.AddChild("parent");
        var probe = parent.Add<Probe>();
        // Written between Add and the first frame: "created" and "active" must already stand
        // before it and "started" must come after it, so a caller can set up a component once it
        // has been added.
        probe.Steps.Add("set up");
        _screen.Run();
        _screen.Run();
        parent.SetActive(false);
        parent.SetActive(true);
        // DestroyNow acts without a further frame, and an active component hears "inactive" before
        // "destroyed".
        parent.DestroyNow();

        Assert.Equal(["created", "active", "set up", "started", "update", "update", "inactive", "active", "inactive", "destroyed"], probe.Steps);
        Assert.Null(probe.Alive());
    }

    [Fact]
    public void A_hidden_object_is_created_at_its_first_activation()
    {
        var hidden = Stage.Root.AddChild("hidden");
        hidden.SetActive(false);
        // Nothing is called on a component of an inactive object, not even Created, until the
        // object is shown.
        var probe = hidden.Add<Probe>();
        _screen.Run();
        Assert.Empty(probe.Steps);

        hidden.SetActive(true);
        Assert.Equal(["created", "active"], probe.Steps);
    }

    [Fact]
    public void A_disabled_or_removed_component_neither_starts_nor_updates()
    {
        var target = Stage.Root.AddChild("table");
        // One probe is disabled before it is added, the other is added enabled and taken away
        // before the first frame. Neither may start.
        var (disabled, removed) = (new Probe { Enabled = false }, target.Add<Probe>());
        target.Add(disabled);
        target.Remove(removed);
        _screen.Run(0.1);

        // Being disabled holds back "active" but not "created", unlike a component on a hidden
        // object, which gets neither.
        Assert.Equal(["created"], disabled.Steps);
        Assert.DoesNotContain("started", removed.Steps);
        disabled.Enabled = true;
        _screen.Run();
        Assert.Equal(["created", "active", "started", "update"], disabled.Steps);
    }

    [Fact]
    public void Messages_reach_every_component_that_has_the_method()
    {
        var target = Stage.Root.AddChild("target");
        var (first, second) = (target.Add<Probe>(), target.Add<Probe>());

        Assert.True(target.Send(nameof(Probe.OnPacket), "hello"));
        Assert.True(target.Send(nameof(Probe.OnQuit)));
        Assert.False(target.Send("OnNothing"));
        // The first two steps are "created" and "active"; what follows is the messages alone.
        Assert.Equal(["hello", "quit"], first.Steps.Skip(2));
        Assert.Equal(first.Steps, second.Steps);

        target.Destroy();
        // Destroy is given a frame to take effect, after which a message finds no receiver and
        // Send says false.
        _screen.Run();
        Assert.False(target.Send(nameof(Probe.OnQuit)));
    }

    [Fact]
    public void A_routine_runs_its_first_step_at_once_and_keeps_its_waits()
    {
        var probe = Stage.Root.AddChild("target").Add<Probe>();
        probe.Steps.Clear();
        var routine = probe.StartRoutine(probe.Count());
        Assert.Equal("Count", routine.Name);
        // No frame has run yet, so "0" can only come from StartRoutine itself.
        Assert.Equal(["0"], probe.Steps.Where(step => step != "update"));

        // 0.95 seconds lie past the first wait, which ends at 0.5, and before the end of the
        // second at 1.0. Another 0.1 brings the total to 1.05 and ends the routine.
        _screen.Run(0.95);
        Assert.Equal(["0", "1"], probe.Steps.Where(step => step is not ("update" or "started")));
        _screen.Run(0.1);
        Assert.False(routine.IsRunning);
        Assert.Equal("2", probe.Steps.Last(step => step is not "update"));
    }

    [Fact]
    public void Routines_of_one_name_run_side_by_side_and_stop_together()
    {
        var target = Stage.Root.AddChild("target");
        var (one, other) = (target.Add<Probe>(), target.Add<Probe>());
        var routines = new[] { one.StartRoutine(nameof(Probe.Count)), one.StartRoutine(nameof(Probe.Count)), other.StartRoutine(nameof(Probe.Count)) };
        Assert.All(routines, routine => Assert.True(routine!.IsRunning));

        // Asked of one component, yet the routine of the other one stops too: the name is looked
        // up across the whole object.
        one.StopRoutine(nameof(Probe.Count));
        Assert.All(routines, routine => Assert.False(routine!.IsRunning));
    }

    [Fact]
    public void A_fault_in_any_step_is_logged_and_the_frame_goes_on()
    {
        var lines = new List<string>();
        // With this off, a fault goes to the log instead of coming out of Run or Send and ending
        // the test.
        Stage.ThrowsFaults = false;
        Stage.Log.Written += (_, text) => lines.Add(text);
        var faulty = Stage.Root.AddChild("faulty").Add<Faulty>();
        // Added after the faulty component, so its complete list of steps shows that a frame
        // carries on past a fault.
        var sound = Stage.Root.AddChild("sound").Add<Probe>();
        faulty.StartRoutine(faulty.Fail());
        faulty.Object.Send(nameof(Faulty.OnFail));
        _screen.Run();
        _screen.Run();

        Assert.Equal(["created", "active", "started", "update", "update"], sound.Steps);
        // A line begins with the type and the member that threw, for an update, a routine and a
        // message alike.
        Assert.Contains(lines, line => line.StartsWith("Faulty.Update", StringComparison.Ordinal));
        Assert.Contains(lines, line => line.StartsWith("Faulty.Fail", StringComparison.Ordinal));
        Assert.Contains(lines, line => line.StartsWith("Faulty.OnFail", StringComparison.Ordinal));
    }

    [Fact]
    public void A_widget_that_can_not_be_drawn_hides_no_other()
    {
        var lines = new List<string>();
        Stage.ThrowsFaults = false;
        Stage.Log.Written += (_, text) => lines.Add(text);
        Add("faulty", Stage.Root, new FaultyWidget());
        Add("sound", Stage.Root, new Box { Style = new BoxStyle { Fill = [SKColors.Red] } });
        // Drawn twice, so that neither the empty clip nor the open group of the faulty widget
        // spoils the box beside it or the picture after it.
        for (var i = 0; i < 2; i++)
        {
            using var picture = _screen.Draw();
            using var pixels = SKBitmap.FromImage(picture);
            Assert.Equal(SKColors.Red, pixels.GetPixel(640, 360));
        }

        Assert.StartsWith("FaultyWidget.Draw", lines[0]);
    }

    [Fact]
    public void Places_scale_and_turn_with_their_parents()
    {
        var parent = Stage.Root.AddChild("parent");
        var child = parent.AddChild("child");
        parent.Position = new Vector2(100, 50);
        parent.Scale = new Vector2(2);
        parent.Rotation = 90;
        child.Position = new Vector2(10, 0);
        // The child's (10, 0) is doubled to (20, 0), turned by 90 degrees to (0, 20) and moved by
        // (100, 50), which gives (100, 70). Any other order would end elsewhere.
        AssertNear(new Vector2(100, 70), child.WorldPosition);

        // The place on the screen stays, so the local position is worked out anew. Under the root
        // it equals the world position, without the old parent's scale and turn.
        child.SetParent(Stage.Root, keepWorldPosition: true);
        AssertNear(new Vector2(100, 70), child.Position);
    }

    /// <summary>
    /// Both sides are divided by the smaller of width / 1280 and height / 720, so neither falls
    /// below 1280 by 720. For 2520 by 1080 that is 1.5, giving 1680 by 720; for 1080 by 1920 it is
    /// 0.84375, giving 1280 by 2275 with the fraction dropped.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(1280, 800, 1280, 800)]
    [InlineData(2048, 1536, 1280, 960)]
    [InlineData(1080, 1920, 1280, 2275)]
    [InlineData(2520, 1080, 1680, 720)]
    public void The_screen_grows_higher_or_wider_but_never_smaller(int width, int height, float wide, float high)
    {
        Stage.Resize(width, height);
        Assert.Equal(new Vector2(wide, high), Stage.Size);
    }

    [Fact]
    public void Layers_go_by_their_depth_and_widgets_by_theirs()
    {
        // The popup is added first, so only its layer depth can put it above the table, which
        // covers the same place.
        var popup = Add("popup", Stage.Root, new Panel { LayerDepth = 500 });
        var table = Add("table", Stage.Root, new Panel { LayerDepth = 0 });
        // With a depth of -1 this widget lies beneath the panel of its own layer, and with 1 above
        // it. The layer decides first, the widget's depth only within it.
        var back = Add("back", popup, new Widget { Depth = -1 });
        Assert.Equal("popup", Stage.WidgetAt(Vector2.Zero)!.Object.Name);

        popup.SetActive(false);
        Assert.Equal("table", Stage.WidgetAt(Vector2.Zero)!.Object.Name);
        popup.SetActive(true);
        back.Widget!.Depth = 1;
        Assert.Equal("back", Stage.WidgetAt(Vector2.Zero)!.Object.Name);
        Assert.NotNull(table);
    }

    [Fact]
    public void A_widget_that_has_just_appeared_takes_no_press()
    {
        Stage.Input.MovePointer(Vector2.Zero);
        var probe = Add("popup", Stage.Root, new Widget()).Add<Probe>();
        // After 0.2 seconds the widget is still too new: a press and release right on it bring no
        // click. This protects a player who was about to tap what lay there before.
        _screen.Run(0.2);
        Stage.Input.PressPointer();
        Stage.Input.ReleasePointer();
        Assert.DoesNotContain("click", probe.Steps);

        _screen.Click(probe.Object);
        Assert.Contains("click", probe.Steps);
    }

    [Fact]
    public void Nothing_is_allocated_while_nothing_moves()
    {
        for (var i = 0; i < 50; i++)
        {
            Add("widget", Stage.Root, new Widget()).Add<Quiet>();
        }

        // Start-up work and the first drawing allocate, so they have to be over before the count
        // begins. The stage must also have nothing left to draw.
        _screen.Run(1);
        _screen.Draw().Dispose();
        _screen.Run(1);
        Assert.False(Stage.NeedsDraw);
        // Counts this thread only, so Stage.Frame is called directly here. The exact zero means
        // that a single small allocation in any of the hundred frames fails the test.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            Stage.Frame();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(Stage.RestTime() > 0.01);
    }

    public void Dispose() => _screen.Dispose();

    /// <summary>
    /// Size and touch are set before the widget joins the object. Widgets added here under the root
    /// keep the default position, so they overlap in the middle of the screen, where the tests
    /// point and read pixels.
    /// </summary>
    private static SceneObject Add(string name, SceneObject parent, Widget widget)
    {
        var child = parent.AddChild(name);
        widget.Size = new Vector2(100);
        widget.Touchable = true;
        child.Add(widget);
        return child;
    }

    /// <summary>
    /// Turning by an angle leaves small rounding errors in floats, so an exact comparison would
    /// fail.
    /// </summary>
    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} instead of {expected}");
}
