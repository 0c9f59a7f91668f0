using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Lists;

/// <summary>
/// The content of a scroll view with any number of rows, of which only those exist that can be seen: rows that leave the view
/// come back at its other end and are filled anew. All are equal, but in a list with one row in a line some may have grown.
/// </summary>
public sealed class UIDraggablePanel2 : Component
{
    private readonly List<SceneObject> _rows = [];

    // The item that each row shows; -1 for none.
    private readonly List<int> _items = [];

    // By how much the rows of some items are higher than all others.
    private readonly Dictionary<int, float> _growth = [];

    private ChangeIndexDelegate? _fill;
    private ScrollView? _view;
    private float _rowHeight;

    /// <summary>Fills a row with an item.</summary>
    public delegate void ChangeIndexDelegate(SceneObject row, int index);

    /// <summary>The template of a row.</summary>
    public Template TemplatePrefab { get; set; } = null!;

    /// <summary>Width and height of a row, with the gap to the next.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>Rows side by side.</summary>
    public int LineCount { get; set; } = 1;

    /// <summary>The room below the last row.</summary>
    public float EndGap { get; set; }

    /// <summary>How many items there are.</summary>
    public int ItemCount { get; private set; }

    /// <summary>The rows in view with the places of their items, in order.</summary>
    public IEnumerable<(SceneObject Row, int Index)> Shown => _rows.Zip(_items).Where(shown => shown.Second >= 0).OrderBy(shown => shown.Second);

    /// <summary>Shows other items, from so many units below their start or from where the view stands, as far as they reach.</summary>
    public void Init(int count, ChangeIndexDelegate callback, float? offset = null)
    {
        (ItemCount, _fill) = (count, callback);
        _growth.Clear();
        Forget();
        Object.Widget!.Height = TopOf(count + LineCount - 1) + EndGap;
        var view = Watch();
        view.Offset = Math.Clamp(offset ?? view.Offset, 0, view.Range);
    }

    /// <summary>Fills the row of an item anew, if it is in view.</summary>
    public void Refresh(int index)
    {
        var row = _items.IndexOf(index);
        if (index >= 0 && row >= 0)
        {
            _fill!(_rows[row], index);
        }
    }

    /// <summary>By how much the row of an item is higher than the others.</summary>
    public float GrowthOf(int index) => _growth.GetValueOrDefault(index);

    /// <summary>Makes the row of an item higher than the others; those below it make room.</summary>
    public void Grow(int index, float growth)
    {
        Object.Widget!.Height += growth - GrowthOf(index);
        _growth[index] = growth;
        Watch().Refresh();
    }

    /// <summary>Moves the view no further than it takes to see the whole row of an item, or the upper part of one that is too high.</summary>
    /// <param name="index">The item.</param>
    /// <param name="margin">The room to leave below it.</param>
    public void Reveal(int index, float margin = 0)
    {
        var (view, top) = (Watch(), TopOf(index));
        var goal = Math.Min(top, Math.Max(view.Offset, top + Cell.Y + GrowthOf(index) + margin - view.Height));
        if (goal != view.Offset)
        {
            view.ScrollTo(goal);
        }
    }

    protected internal override void Created() => Watch();

    // A list on a hidden page may get its items before it is first shown.
    private ScrollView Watch()
    {
        if (_view == null)
        {
            _view = Object.Parent!.Get<ScrollView>()!;
            _view.Moved += PutRows;
        }

        return _view;
    }

    private void Forget()
    {
        for (var row = 0; row < _items.Count; row++)
        {
            _items[row] = -1;
        }
    }

    private void PutRows()
    {
        var needed = ((int)MathF.Ceiling(_view!.Height / Cell.Y) + 1) * LineCount;
        if (_rows.Count < needed)
        {
            // With more rows each item gets another one.
            Forget();
            while (_rows.Count < needed)
            {
                _rows.Add(TemplatePrefab.Instantiate(Object, $"{TemplatePrefab.Name}_{_rows.Count}"));
                _items.Add(-1);
                _rowHeight = _rows[^1].Widget!.Height;
            }
        }

        var first = (int)MathF.Max(0, _view.Offset / Cell.Y) * LineCount;
        while (first > 0 && TopOf(first) > _view.Offset)
        {
            first -= LineCount;
        }

        for (var item = first; item < first + _rows.Count; item++)
        {
            Put(item % _rows.Count, item);
        }
    }

    private void Put(int row, int item)
    {
        _rows[row].SetActive(item < ItemCount);
        if (item >= ItemCount)
        {
            _items[row] = -1;
            return;
        }

        if (_items[row] != item)
        {
            _items[row] = item;
            _fill!(_rows[row], item);
        }

        _rows[row].Widget!.Height = _rowHeight + GrowthOf(item);

        // Bounds have y down, places y up.
        var bounds = Object.Widget!.Bounds;
        _rows[row].Position = new Vector2(bounds.Left + (((item % LineCount) + 0.5f) * Cell.X), -bounds.Top - TopOf(item) - ((Cell.Y + GrowthOf(item)) / 2));
    }

    private float TopOf(int item)
    {
        var top = item / LineCount * Cell.Y;
        foreach (var (grown, growth) in _growth)
        {
            top += grown < item ? growth : 0;
        }

        return top;
    }
}
