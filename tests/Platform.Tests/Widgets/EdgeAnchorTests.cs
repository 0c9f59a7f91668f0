/*
 * Sets the four edges of an EdgeAnchor against a neighbour and the screen, then reads the size and
 * position that Evaluate or a frame gives the row.
 */
using System.Numerics;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

public sealed class EdgeAnchorTests
{
    [Fact]
    public void A_row_hangs_below_the_one_before_and_reaches_to_the_edge_of_the_screen()
    {
        using var screen = new HeadlessScreen();
        var (above, row) = (screen.Stage.Root.AddChild("above"), screen.Stage.Root.AddChild("row"));
        above.Add<Widget>().Size = new Vector2(200, 100);
        above.Position = new Vector2(-100, 50);
        row.Add<Widget>().Size = new Vector2(10, 10);
        var anchor = row.Add<EdgeAnchor>();
        anchor.Top = new AnchorEdge(above, 0, -5);
        anchor.Bottom = new AnchorEdge(above, 0, -100);
        anchor.Left = new AnchorEdge(above, 0, 0);
        anchor.Right = new AnchorEdge(null, 1, -40);
        anchor.Evaluate();
        // Sideways the row goes from -200 to 640 - 40 = 600, so it is 800 wide with its centre at
        // 200; upright from -5 to -100, so 95 high around -52.5.
        Assert.Equal((new Vector2(800, 95), new Vector2(200, -52.5f)), (row.Widget!.Size, row.Position));

        above.Y = 80;
        screen.Run();
        Assert.Equal(-22.5f, row.Y);

        anchor.Reset();
        above.Y = 0;
        screen.Run();
        Assert.Equal(-22.5f, row.Y);
    }
}
