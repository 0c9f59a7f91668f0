using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Lists;

/// <summary>
/// The content of a scroll view with any number of equal rows, of which only those exist that can be seen: rows that leave
/// the view come back at its other end and are filled anew.
/// </summary>
public sealed class UIDraggablePanel2 : Component
{
    private readonly List<SceneObject> _rows = [];

    // The item that each row shows; -1 for none.
    private readonly List<int> _items = [];

    private ChangeIndexDelegate? _fill;
    private ScrollView? _view;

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
        Forget();
        Object.Widget!.Height = (((count + LineCount - 1) / LineCount) * Cell.Y) + EndGap;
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
            }
        }

        var first = (int)MathF.Max(0, _view.Offset / Cell.Y) * LineCount;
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

        // Bounds have y down, places y up.
        var (line, column) = Math.DivRem(item, LineCount);
        var bounds = Object.Widget!.Bounds;
        _rows[row].Position = new Vector2(bounds.Left + ((column + 0.5f) * Cell.X), -bounds.Top - ((line + 0.5f) * Cell.Y));
    }
}
