using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Entries on paper, of which one is the current value. Its handlers get the list's object.</summary>
public sealed class ValueList : Panel, IPointerTarget
{
    private const float TickSize = 18;

    private readonly List<Caption> _entries = [];
    private float _padding = 6;
    private float _unfolded = 1;
    private int _index = -1;
    private int _marked = -1;

    public ValueList() => Touchable = true;

    /// <summary>The texts of the entries.</summary>
    public IReadOnlyList<string> Items
    {
        get => [.. _entries.Select(entry => entry.TextIn(Stage.Resources))];
        set => Fill(value, static (entry, text) => entry.Set(text));
    }

    /// <summary>The keys of the texts, for entries that follow the language shown.</summary>
    public string[] Keys
    {
        get => [.. _entries.Select(entry => entry.Key)];
        set => Fill(value, static (entry, key) => entry.Key = key);
    }

    /// <summary>Texts that need no translation, for templates, with "|" between them.</summary>
    public string Plain
    {
        get => string.Join('|', Items);
        set => Items = value.Split('|');
    }

    /// <summary>Whether marks in the texts are read; off for names that come from outside.</summary>
    public bool Markup { get; set; } = true;

    /// <summary>The place of the current entry; -1 for none. Every change is told once the list has appeared.</summary>
    public int Index
    {
        get => _index;
        set
        {
            if (Set(ref _index, value >= 0 && value < _entries.Count ? value : -1))
            {
                IndexChanged?.Invoke();
                if (IsCreated)
                {
                    Stage.Input.Invoke(Object, Change, Object);
                }
            }
        }
    }

    /// <summary>The text of the current entry, or an empty one. Setting it takes the first entry with that text.</summary>
    public string Value
    {
        get => _index < 0 ? "" : _entries[_index].TextIn(Stage.Resources);
        set => Index = _entries.FindIndex(entry => entry.TextIn(Stage.Resources) == value);
    }

    /// <summary>What is called when another entry is the current one.</summary>
    public List<Handler> Change { get; set; } = [];

    /// <summary>Called when another entry is the current one, also while the list is hidden.</summary>
    internal event Action? IndexChanged;

    /// <summary>Called with its place whenever an entry is picked, also the current one.</summary>
    public event Action<int>? Picked;

    /// <summary>The room above the first and below the last entry.</summary>
    public float Padding
    {
        get => _padding;
        set => Set(ref _padding, value);
    }

    /// <summary>How much of the list is unfolded, from 0 to 1. Entries take clicks only while all of it is.</summary>
    internal float Unfolded
    {
        get => _unfolded;
        set
        {
            Set(ref _unfolded, value);
            Alpha = value;
        }
    }

    private float EntryHeight => (Height - (2 * _padding)) / Math.Max(1, _entries.Count);

    void IPointerTarget.OnHover(bool over)
    {
        if (!over)
        {
            Mark(-1);
        }
    }

    void IPointerTarget.OnMove() => Mark(EntryAtPointer());

    void IPointerTarget.OnClick()
    {
        if (_unfolded == 1 && EntryAtPointer() is >= 0 and var entry)
        {
            Stage.Input.ReportClick(Object);
            Pick(entry);
        }
    }

    /// <summary>Marks an entry as the one that a click would take.</summary>
    internal void Mark(int entry) => Set(ref _marked, entry);

    /// <summary>Moves the mark up or down.</summary>
    internal void MoveMark(int by) => Mark(Math.Clamp((_marked < 0 ? _index : _marked) + by, 0, _entries.Count - 1));

    /// <summary>Takes the marked entry.</summary>
    internal void PickMarked()
    {
        if (_marked >= 0)
        {
            Pick(_marked);
        }
    }

    protected internal override SKRect DrawnBounds => Bounds.Grown(PaperStyle.ShadowReach);

    private BoxStyle PaperStyle => Style ?? Stage.Resources.Styles.Get<BoxStyle>("paper");

    protected internal override void Draw(Painter painter)
    {
        var shown = Bounds with { Bottom = Bounds.Top + (Height * _unfolded) };
        painter.Box(shown, PaperStyle);
        painter.Canvas.Save();
        painter.Canvas.ClipRect(shown);
        for (var i = 0; i < _entries.Count; i++)
        {
            DrawEntry(painter, i, SKRect.Create(Bounds.Left, Bounds.Top + _padding + (i * EntryHeight), Width, EntryHeight));
        }

        painter.Canvas.Restore();
    }

    protected internal override void Destroyed() => _entries.ForEach(entry => entry.Dispose());

    private void DrawEntry(Painter painter, int index, SKRect bounds)
    {
        const float edge = 6, indent = 16;
        var styles = painter.Resources.Styles;
        if (index == _marked && index != _index)
        {
            painter.Box(new SKRect(bounds.Left + edge, bounds.Top, bounds.Right - edge, bounds.Bottom), "entry-hover");
        }

        var tick = index == _index ? TickSize + edge : 0;
        var type = styles.Get<TextStyle>(index == _index ? "entry-chosen" : "entry");
        _entries[index].Lay(painter.Resources, type, bounds.Width - (2 * indent) - tick);
        _entries[index].Draw(painter, bounds with { Left = bounds.Left + indent }, 0, type.Color);
        if (index == _index)
        {
            var place = SKRect.Create(bounds.Right - indent - TickSize, bounds.MidY - (TickSize / 2), TickSize, TickSize);
            painter.Picture("icon_check_bold", place, styles.Color("ember-mark"));
        }
    }

    private int EntryAtPointer()
    {
        var y = -Object.FromWorld(Stage.Input.Pointer).Y - Bounds.Top - _padding;
        var entry = (int)MathF.Floor(y / EntryHeight);
        return entry >= 0 && entry < _entries.Count ? entry : -1;
    }

    private void Pick(int entry)
    {
        Index = entry;
        Picked?.Invoke(entry);
    }

    private void Fill(IReadOnlyList<string> texts, Action<Caption, string> set)
    {
        _entries.ForEach(entry => entry.Dispose());
        _entries.Clear();
        foreach (var text in texts)
        {
            var entry = new Caption { Markup = Markup };
            set(entry, text);
            _entries.Add(entry);
        }

        _index = _marked = -1;
        Changed();
    }
}
