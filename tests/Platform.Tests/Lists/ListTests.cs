/*
 * Tests scrolling by drag, wheel and scroll bar on a headless screen. The constructor puts ten
 * rows under a content node, adds a grid that stacks them 50 apart and runs a frame so that the
 * layout is done before a test begins. The rows come to 500 in a view 300 high, which leaves a
 * range of 200. World positions start in the middle of the screen with y upwards, so the view
 * reaches from 150 down to -150.
 */
using System.Numerics;
using Skivo.Platform.Headless;
using Skivo.Platform.Lists;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Lists;

public sealed class ListTests : IDisposable
{
    private readonly HeadlessScreen _screen = new();
    private readonly ScrollView _view = new() { Size = new Vector2(200, 300) };
    private readonly Grid _grid;

    public ListTests()
    {
        var view = _screen.Stage.Root.AddChild("view");
        var content = view.AddChild("content");
        content.Add(new Widget { Size = new Vector2(200, 0) });
        view.Add(_view);
        _grid = new Grid { Cell = new Vector2(200, 50) };
        for (var i = 0; i < 10; i++)
        {
            content.AddChild($"row{i}").Add(new Widget { Size = new Vector2(200, 45), Touchable = true });
        }

        content.Add(_grid);
        _screen.Run();
    }

    [Fact]
    public void A_grid_stacks_shown_children_and_gives_the_view_its_range()
    {
        Assert.Equal(200, _view.Range);
        // The first cell's middle is half a cell below the view's top: 150 - 25.
        Assert.Equal(125, _grid.Object.Children[0].WorldPosition.Y);

        _grid.Object.Children[0].SetActive(false);
        // Hiding a child does not arrange the rest here; the request is carried out in the next
        // frame. Nine rows leave 450 - 300 = 150.
        _grid.ArrangeSoon();
        _screen.Run();
        Assert.Equal(150, _view.Range);
        Assert.Equal(125, _grid.Object.Children[1].WorldPosition.Y);
    }

    [Fact]
    public void A_drag_on_a_row_moves_the_view_and_runs_out_inside_its_bounds()
    {
        _screen.Run(0.5);
        // The finger moves up by 80, so the offset lands near 80 and then runs on, but not beyond
        // 200.
        _screen.Drag(new Vector2(0, -50), new Vector2(0, 30));
        Assert.InRange(_view.Offset, 60, 90);
        _screen.Run(3);
        Assert.InRange(_view.Offset, 80, 200);

        // Two pulls of 240 go well past the start; the view must then settle back at 0.
        _screen.Drag(new Vector2(0, 100), new Vector2(0, -140));
        _screen.Drag(new Vector2(0, 100), new Vector2(0, -140));
        _screen.Run(3);
        Assert.Equal(0, _view.Offset, 1);
    }

    [Fact]
    public void A_list_that_still_runs_can_be_caught_and_drawn_back()
    {
        _screen.Run(0.5);
        _screen.Drag(new Vector2(0, -50), new Vector2(0, 30));
        Assert.InRange(_view.Offset, 60, 90);
        _screen.Drag(new Vector2(0, 50), new Vector2(0, -30));
        // Taking back 80 from an offset of 60 to 90 may pull the list a little past its start,
        // hence the lower bound of -20.
        Assert.InRange(_view.Offset, -20, 40);
    }

    [Theory]
    [InlineData(1, 0, 30, 100)]
    [InlineData(16, 0, 30, 100)]
    [InlineData(1, 0.5, 0, 0)]
    public void What_is_let_go_runs_on_as_fast_as_it_was_moved(int eventsAFrame, double heldStill, float least, float most)
    {
        _screen.Run(0.5);
        var input = _screen.Stage.Input;
        input.MovePointer(new Vector2(0, -50));
        input.PressPointer();
        // The pointer moves 5 in a frame for eight frames, either at once or in 16 steps of
        // 0.3125. The speed on release must not depend on the number of events, and a pause of
        // half a second before it leaves no speed.
        for (var i = 1; i <= 8 * eventsAFrame; i++)
        {
            input.MovePointer(new Vector2(0, -50 + (i * 5f / eventsAFrame)));
            if (i % eventsAFrame == 0)
            {
                _screen.Run();
            }
        }

        _screen.Run(heldStill);
        // Taken just before the release, so that the difference shows the running on without the
        // drag.
        var offset = _view.Offset;
        input.ReleasePointer();
        _screen.Run(3);
        Assert.InRange(_view.Offset - offset, least, most);
    }

    [Fact]
    public void The_thumb_can_be_taken_a_little_beside_it()
    {
        var bar = new ScrollBar { Size = new Vector2(6, 300), View = _view };
        var place = _screen.Stage.Root.AddChild("bar");
        place.Add(bar);
        place.X = 120;
        _screen.Run(0.5);
        // The bar is 6 wide around 120 and ends at 123, so a grip at 125 misses it by 2. A thumb
        // of 300/500 of the bar is 180 long and has 120 to travel; 60 down is half.
        _screen.Drag(new Vector2(125, 140), new Vector2(125, 80));
        Assert.InRange(_view.Position, 0.4f, 0.6f);
    }

    [Fact]
    public void The_wheel_moves_softly_and_stops_at_the_end()
    {
        // The pointer must be over the view for the wheel to reach it.
        _screen.Stage.Input.MovePointer(Vector2.Zero);
        for (var i = 0; i < 6; i++)
        {
            _screen.Stage.Input.TurnWheel(-1);
        }

        _screen.Run();
        Assert.InRange(_view.Offset, 1, 199);
        _screen.Run(1);
        Assert.Equal(200, _view.Offset);
        Assert.Equal(1, _view.Position);
    }

    [Fact]
    public void What_fits_is_not_dragged()
    {
        _view.Height = 600;
        _screen.Run(0.5);
        _screen.Drag(Vector2.Zero, new Vector2(0, 100));
        Assert.Equal(0, _view.Offset);
    }

    [Fact]
    public void Rows_outside_the_view_take_no_clicks()
    {
        Assert.Equal("row0", _screen.Stage.WidgetAt(new Vector2(0, 140))!.Object.Name);
        // Row 6 has its middle at -175, below the view's edge at -150, and must not be found
        // there.
        Assert.Null(_screen.Stage.WidgetAt(new Vector2(0, -175)));
    }

    public void Dispose() => _screen.Dispose();
}
