using System.Numerics;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell.Kit;

/// <summary>A list of any length in a well. It fades at its foot while more follows, and says so when there is nothing to list.</summary>
public sealed class WellList : Component
{
    private const float Gap = 5, HeadsHeight = 24;

    [Node] private readonly ScrollView _wellView;
    [Node] private readonly UIDraggablePanel2 _wellRows;
    [Node] private readonly SceneObject _wellEnd;
    [Node] private readonly EmptyList _wellEmpty;

    /// <summary>The template of a row; one of size "* 58" is as wide as the well lets it.</summary>
    public Template Row
    {
        set => _wellRows.TemplatePrefab = value;
    }

    /// <summary>The height of a row's plate.</summary>
    public float RowHeight
    {
        set => _wellRows.Cell = new Vector2(CellWidth, value + Gap);
    }

    /// <summary>How many plates stand side by side.</summary>
    public int Columns
    {
        set
        {
            _wellRows.LineCount = value;
            _wellRows.Cell = _wellRows.Cell with { X = CellWidth };
        }
    }

    /// <summary>Whether the rows leave room for column heads.</summary>
    public bool Heads
    {
        set
        {
            var change = value == field ? 0 : value ? HeadsHeight : -HeadsHeight;
            field = value;
            _wellView.Object.Y -= change / 2;
            _wellView.Height -= change;
        }
    }

    /// <summary>The key of what an empty list says.</summary>
    [TextKey]
    public string Empty
    {
        set => _wellEmpty.Key = value;
    }

    [PictureName]
    public string EmptyIcon
    {
        set => _wellEmpty.Icon = value;
    }

    private float CellWidth => _wellRows.Object.Widget!.Width / _wellRows.LineCount;

    /// <summary>Lists the items, from their start or from where the list stands. Rows are used again: fill sets all that one shows.</summary>
    public void Show<TRow, TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> fill, bool keepsPlace = false)
        where TRow : Component
    {
        _wellRows.Init(items.Count, (row, index) => fill(row.Get<TRow>()!, items[index]), keepsPlace ? null : 0);
        _wellEmpty.Object.SetActive(items.Count == 0);
        ShowEnd();
    }

    /// <summary>Moves the list so that an item stands in the middle, or as near to it as the list's ends allow.</summary>
    public void Center(int index)
    {
        var linesAbove = (int)(_wellView.Height / 2 / _wellRows.Cell.Y);
        _wellView.ScrollTo(((index / _wellRows.LineCount) - linesAbove) * _wellRows.Cell.Y);
    }

    /// <summary>By how much the row of an item is higher than the others.</summary>
    public float GrowthOf(int index) => _wellRows.GrowthOf(index);

    /// <summary>Makes the row of an item higher than the others, with all of it in sight if there is room.</summary>
    public void Grow(int index, float growth)
    {
        var isOpening = growth > GrowthOf(index);
        _wellRows.Grow(index, growth);
        if (isOpening)
        {
            _wellRows.Reveal(index, _wellEnd.Widget!.Height);
        }
    }

    /// <summary>Fills the row of an item anew, if it is in view.</summary>
    public void Refresh(int index) => _wellRows.Refresh(index);

    protected override void Created() => _wellView.Moved += ShowEnd;

    private void ShowEnd() => _wellEnd.SetActive(_wellView.Offset < _wellView.Range - 1);
}
