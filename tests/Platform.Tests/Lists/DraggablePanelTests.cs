/*
 * Checks a scrolling panel that makes rows for the visible part of a long list and uses them again
 * as it scrolls. The template gives a view 300 by 200 with cells 100 by 50, three to a line. Fill
 * starts a list whose callback records the filled indexes in _filled, while RowOf and Local look
 * up a shown row. Tests that count fillings clear _filled first, because it keeps growing.
 */
using System.Numerics;
using Skivo.Platform.Headless;
using Skivo.Platform.Lists;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Lists;

public sealed class DraggablePanelTests : IDisposable
{
    private readonly HeadlessScreen _screen = new();
    private readonly ScrollView _view;
    private readonly UIDraggablePanel2 _panel;
    private readonly List<int> _filled = [];

    public DraggablePanelTests()
    {
        _screen.Stage.Resources.Templates.Add("panel.xml", """
            <Templates>
              <Template name="Row" size="100 45"/>
              <Template name="List" widget="ScrollView" size="300 200">
                <Node component="UIDraggablePanel2" templatePrefab="Row" cell="100 50" lineCount="3" endGap="10" size="300 0"/>
              </Template>
            </Templates>
            """);
        _view = _screen.Stage.Instantiate<ScrollView>("List");
        _panel = _view.Object.GetBelow<UIDraggablePanel2>()!;
        _screen.Run();
    }

    [Fact]
    public void A_thousand_items_need_only_the_rows_that_are_seen()
    {
        Fill(1000);
        // Four lines of 50 fill the view and one more stands ready, which makes 15 items.
        Assert.Equal(Enumerable.Range(0, 15), _panel.Shown.Select(shown => shown.Index));
        // A thousand items in threes need 334 lines, the last one holding a single item.
        Assert.Equal((334 * 50) + 10 - 200, _view.Range);

        _view.Position = 1;
        Assert.Equal(999, _panel.Shown.Last().Index);
        // Item 999 is in the first column. Its middle lies above the view's bottom at -100 by the
        // end gap of 10 and half a cell of 25.
        Assert.Equal(new Vector2(-100, -65), Local(999));
        Assert.Equal(15, _panel.Object.Children.Count);
    }

    [Fact]
    public void Rows_are_filled_only_when_their_item_is_another_one()
    {
        Fill(1000);
        _filled.Clear();
        // The five lines reach down to 250. Scrolled by 30 the view ends at 230 and needs nothing
        // new; at 60 it ends at 260, so the first line is reused for items 15 to 17.
        _view.ScrollBy(30);
        Assert.Empty(_filled);
        _view.ScrollBy(30);
        Assert.Equal([15, 16, 17], _filled);

        _filled.Clear();
        _panel.Refresh(5);
        _panel.Refresh(900);
        Assert.Equal([5], _filled);
    }

    [Fact]
    public void A_shorter_list_ends_where_its_items_end_and_a_larger_view_shows_more()
    {
        Fill(1000);
        _view.Position = 1;
        Fill(4);
        Assert.Equal([0, 1, 2, 3], _panel.Shown.Select(shown => shown.Index));
        Assert.Equal(0, _view.Offset);

        Fill(1000);
        _view.Height = 400;
        Assert.Equal(Enumerable.Range(0, 27), _panel.Shown.Select(shown => shown.Index));
    }

    [Fact]
    public void A_grown_row_pushes_the_next_ones_down_until_another_list_comes()
    {
        _panel.LineCount = 1;
        Fill(1000);
        _panel.Grow(2, 500);
        Assert.Equal((50_010 - 200 + 500f, 545), (_view.Range, RowOf(2).Height));
        // The middles are 300 apart: the usual 50 plus half of the 500 grown.
        Assert.Equal(Local(1) - new Vector2(0, 300), Local(2));
        _panel.Reveal(2, margin: 30);
        Assert.Equal((100, 2), (_view.Offset, _panel.Shown.First().Index));

        _view.Offset = 640;
        // Item 2 now covers 100 to 650, so 10 of it still show at offset 640. Item 3 follows with
        // its middle at 675, 35 below the view's top.
        Assert.Equal((2, new Vector2(-100, 65)), (_panel.Shown.First().Index, Local(3)));
        _panel.Grow(2, 20);
        _panel.Reveal(900, margin: 30);
        // An item revealed from below stops with its lower edge 30 above the view's bottom; 25 is
        // half its cell.
        Assert.Equal(_view.WorldCorners()[0].Y + 30 + 25, Local(900).Y);

        Fill(1000);
        Assert.All(_panel.Shown, shown => Assert.Equal(45, shown.Row.Widget!.Height));
        Assert.Equal(50_010 - 200, _view.Range);
    }

    public void Dispose() => _screen.Dispose();

    private void Fill(int count) => _panel.Init(count, (_, index) => _filled.Add(index));

    /// <summary>
    /// Single throws when the index is not shown or is shown twice, so each lookup is a check too.
    /// </summary>
    private Widget RowOf(int index) => _panel.Shown.Single(shown => shown.Index == index).Row.Widget!;

    private Vector2 Local(int index) => _panel.Shown.Single(shown => shown.Index == index).Row.WorldPosition;
}
