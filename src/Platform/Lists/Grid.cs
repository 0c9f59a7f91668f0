using System.Numerics;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Lists;

/// <summary>The order in which a grid takes its children.</summary>
public enum GridOrder
{
    /// <summary>As they stand in the tree.</summary>
    Tree,

    /// <summary>By name, ascending.</summary>
    Name,

    /// <summary>From the highest to the lowest.</summary>
    Height,
}

/// <summary>Lays its shown children out in cells when told to; until then they keep their places.</summary>
public sealed class Grid : Component
{
    private bool _isDue;

    /// <summary>Width and height of a cell, with the gap to the next.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>Cells in a line; 0 puts all into one line.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>The order of the children.</summary>
    public GridOrder Order { get; set; }

    /// <summary>Whether lines stand around the middle instead of beginning at the left.</summary>
    public bool IsCentered { get; set; }

    /// <summary>Whether it lays out by itself when it is first shown.</summary>
    public bool Auto { get; set; } = true;

    /// <summary>Lays out now, makes the widget as high as its lines, and brings a scroll view around it up to date.</summary>
    public void Arrange()
    {
        _isDue = false;
        var shown = Object.Children.Where(child => child.ActiveSelf);
        SceneObject[] cells = Order switch
        {
            GridOrder.Name => [.. shown.OrderBy(child => child.Name, StringComparer.Ordinal)],
            GridOrder.Height => [.. shown.OrderByDescending(child => child.Y)],
            _ => [.. shown],
        };
        var columns = Columns > 0 ? Columns : Math.Max(1, cells.Length);
        var lines = (cells.Length + columns - 1) / columns;
        var widget = Object.Widget!;
        if (!IsCentered)
        {
            widget.Height = lines * Cell.Y;
        }

        var bounds = widget.Bounds;
        for (var i = 0; i < cells.Length; i++)
        {
            var (line, column) = Math.DivRem(i, columns);
            var left = IsCentered ? bounds.MidX - (Math.Min(columns, cells.Length - (line * columns)) * Cell.X / 2) : bounds.Left;
            var top = IsCentered ? bounds.MidY - (lines * Cell.Y / 2) : bounds.Top;
            cells[i].Position = new Vector2(left + ((column + 0.5f) * Cell.X), -top - ((line + 0.5f) * Cell.Y));
        }

        if (Object.Parent?.Get<ScrollView>() is { } view && view.Content == Object)
        {
            view.Refresh();
        }
    }

    /// <summary>Lays out at the next frame, once, however often it is asked.</summary>
    public void ArrangeSoon() => _isDue = true;

    protected internal override void Started()
    {
        if (Auto)
        {
            Arrange();
        }
    }

    protected internal override void Update(float seconds)
    {
        if (_isDue)
        {
            Arrange();
        }
    }
}
