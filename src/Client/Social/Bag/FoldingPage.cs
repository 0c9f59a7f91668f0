using Skivo.Client.Shell.Kit;
using Skivo.Platform.Motions;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Bag;

/// <summary>
/// A page of the bag that lists texts by their titles. A row opens to show its text and is then as high as that: those below it
/// make room, and come back when it is closed.
/// </summary>
public abstract class FoldingPage : AppComponent
{
    private const float FoldTime = 0.2f;

    [Node] private readonly WellList _list;

    // As wide as the text of a row: it tells how high a text is whose row may be out of sight.
    [Node] private readonly Label _measure;

    private IReadOnlyList<FoldingItem> _items = [];

    /// <summary>What an open row has around its text, above and below.</summary>
    public float Around { get; set; }

    /// <summary>What the questions for the list are about.</summary>
    protected object ListTopic => _list;

    /// <summary>Opens a row or closes it.</summary>
    internal void Toggle(FoldingItem item)
    {
        item.IsOpen = !item.IsOpen;
        if (item.IsOpen)
        {
            AskForText(item);
        }

        Fold(item);
    }

    /// <summary>A row was opened: its text may still have to come.</summary>
    protected abstract void AskForText(FoldingItem item);

    protected internal void ShowItems<TItem>(IReadOnlyList<TItem> items)
        where TItem : FoldingItem
    {
        Object.StopTweens();
        _items = items;
        foreach (var (index, item) in items.Index())
        {
            item.Index = index;
        }

        _list.Show<FoldingRow, TItem>(items, (row, item) => row.Show(item));
    }

    protected internal void ShowText(FoldingItem item, string text)
    {
        _measure.Text = item.Text = text;
        item.Height = _measure.Height + Around;
        Fold(item);
    }

    protected void Close(FoldingItem item)
    {
        item.IsOpen = false;
        Fold(item);
    }

    private void Fold(FoldingItem item)
    {
        // A late text may be that of an earlier list.
        if (!_items.Contains(item))
        {
            return;
        }

        item.Folding?.Stop();
        var (growth, goal) = (_list.GrowthOf(item.Index), item.IsOpen ? item.Height : 0);
        item.Folding = growth == goal ? null : Object.ValueTo(growth, goal, FoldTime, height => _list.Grow(item.Index, height)).By(Curve.QuadOut).Then(() =>
        {
            item.Folding = null;
            _list.Refresh(item.Index);
        });
        _list.Refresh(item.Index);
    }
}
