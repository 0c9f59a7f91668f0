using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Drawing;

internal enum DrawKind
{
    Widget,
    Open,
    Close,
}

/// <summary>
/// The widgets in drawing order. Panels with a depth of their own are layers, drawn one after the other;
/// inside a panel widgets go by depth, then by their order in the tree.
/// </summary>
internal sealed class DrawList
{
    private readonly List<Layer> _layers = [];
    private readonly Stack<List<Placed>> _spare = new();
    private int _order;

    /// <summary>What to draw, in order. Other is, for a panel that is opened, the index of the entry that closes it, and the other way round.</summary>
    public List<(DrawKind Kind, Widget Widget, int Other)> Entries { get; } = [];

    /// <summary>Counts how often the order was made.</summary>
    public int Version { get; private set; }

    public void Build(SceneObject root)
    {
        Version++;
        Entries.Clear();
        _layers.Clear();
        _order = 0;
        _layers.Add(new Layer(int.MinValue, 0, null, root));
        FindLayers(root);
        _layers.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Order.CompareTo(b.Order));
        foreach (var layer in _layers)
        {
            if (layer.Panel != null)
            {
                AddPanel(layer.Panel);
            }
            else
            {
                AddGroup(layer.Root, null);
            }
        }
    }

    private void FindLayers(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            if (!child.IsActive)
            {
                continue;
            }

            if (child.Widget is Panel { LayerDepth: { } depth } panel)
            {
                _layers.Add(new Layer(depth, ++_order, panel, child));
            }

            FindLayers(child);
        }
    }

    private void AddPanel(Panel panel)
    {
        var start = Entries.Count;
        Entries.Add((DrawKind.Open, panel, start));
        AddGroup(panel.Object, panel.Enabled ? panel : null);
        Entries[start] = (DrawKind.Open, panel, Entries.Count);
        Entries.Add((DrawKind.Close, panel, start));
    }

    // The panel's own box stands at depth 0 among what it holds, so that a curtain at -1 lies behind it.
    private void AddGroup(SceneObject root, Panel? own)
    {
        var group = _spare.TryPop(out var spare) ? spare : [];
        var sorted = true;
        if (own != null)
        {
            group.Add(new Placed(0, 0, own));
        }

        Collect(root, group, ref sorted);
        if (!sorted)
        {
            group.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Order.CompareTo(b.Order));
        }

        foreach (var (_, _, widget) in group)
        {
            if (widget is Panel panel && widget != own)
            {
                AddPanel(panel);
            }
            else
            {
                Entries.Add((DrawKind.Widget, widget, 0));
            }
        }

        group.Clear();
        _spare.Push(group);
    }

    private void Collect(SceneObject parent, List<Placed> group, ref bool sorted)
    {
        foreach (var child in parent.Children)
        {
            if (!child.IsActive || child.Widget is Panel { LayerDepth: not null })
            {
                continue;
            }

            if (child.Widget is { } widget && (widget.Enabled || widget is Panel))
            {
                sorted &= group.Count == 0 || group[^1].Depth <= widget.Depth;
                group.Add(new Placed(widget.Depth, group.Count, widget));
                if (widget is Panel)
                {
                    continue;
                }
            }

            Collect(child, group, ref sorted);
        }
    }

    // Types of its own: sorting tuples is compiled only when it first happens, in the frame that opens a popup.
    private readonly record struct Layer(int Depth, int Order, Panel? Panel, SceneObject Root);

    private readonly record struct Placed(int Depth, int Order, Widget Widget);
}
