using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Shows the current one of several values and unfolds the list of all. Its handlers get the box's object.</summary>
public class SelectBox : Control
{
    // Above everything else, so that no panel covers the list.
    private const int ListDepth = 10_000;
    private protected const float ArrowSize = 18;
    private const float EntryHeight = 40, ListPadding = 14, Gap = 4, UnfoldTime = 0.3f;

    private readonly Caption _caption = new();
    private ValueList? _list;
    private Tween? _motion;

    /// <summary>The texts of the entries.</summary>
    public IReadOnlyList<string> Items
    {
        get => List.Items;
        set => List.Items = value;
    }

    /// <summary>The keys of the texts, for entries that follow the language shown.</summary>
    public string[] Keys
    {
        get => List.Keys;
        set => List.Keys = value;
    }

    /// <summary>Texts that need no translation, for templates, with "|" between them.</summary>
    public string Plain
    {
        get => List.Plain;
        set => List.Plain = value;
    }

    /// <summary>The place of the current entry; -1 for none. Every change is told once the box has appeared.</summary>
    public int Index
    {
        get => List.Index;
        set => List.Index = value;
    }

    /// <summary>The text of the current entry, or an empty one. Setting it takes the first entry with that text.</summary>
    public string Value
    {
        get => List.Value;
        set => List.Value = value;
    }

    /// <summary>Whether marks in the texts are read; off for names that come from outside.</summary>
    public bool Markup
    {
        get => _caption.Markup;
        set => _caption.Markup = List.Markup = value;
    }

    /// <summary>How wide the list is where its entries need more room than the box; it then reaches towards the middle of what holds the box.</summary>
    public float ListWidth { get; set; }

    /// <summary>What is called when another entry is the current one.</summary>
    public List<Handler> Change { get; set; } = [];

    /// <summary>Whether the list is open or opening.</summary>
    public bool IsUnfolded { get; private set; }

    /// <summary>The list that unfolds.</summary>
    internal ValueList List => _list ??= MakeList();

    /// <inheritdoc/>
    public override bool KeepsFocusOfClick => true;

    /// <summary>Opens the list, below the box or where there is more room.</summary>
    public void Unfold(bool atOnce = false)
    {
        if (IsUnfolded || List.Items.Count == 0)
        {
            return;
        }

        IsUnfolded = true;

        // Where neither side has room for all entries, they stand closer.
        var (middle, screen) = (Object.WorldPosition.Y, Stage.Size.Y / 2);
        var room = screen + Math.Abs(middle) - (Height / 2) - (2 * Gap);
        List.Size = new Vector2(Math.Max(Width, ListWidth), Math.Min((2 * ListPadding) + (EntryHeight * List.Items.Count), room));
        List.Mark(List.Index);
        var way = ((Height + List.Height) / 2) + Gap;
        var isAbove = middle - way - (List.Height / 2) < -screen;
        List.Object.Position = new Vector2(Bounds.MidX - (MathF.Sign(Object.X) * (List.Width - Width) / 2), -Bounds.MidY + (isAbove ? way : -way));
        List.Object.SetActive(true);
        Stage.Input.FocusOn(Object);
        Lead(1, atOnce);
    }

    /// <summary>Closes the list.</summary>
    public void Fold(bool atOnce = false)
    {
        if (IsUnfolded)
        {
            IsUnfolded = false;
            Lead(0, atOnce);
        }
    }

    protected override void TakeFocus(bool focused)
    {
        base.TakeFocus(focused);
        if (!focused)
        {
            Fold();
        }
    }

    protected override bool TakeKey(KeyPress key)
    {
        switch (key.Key)
        {
            case Key.Escape when IsUnfolded:
                Fold();
                return true;
            case Key.Up or Key.Down when IsEnabled:
                Unfold();
                List.MoveMark(key.Key == Key.Up ? -1 : 1);
                return true;
            case Key.Enter or Key.Space when IsUnfolded:
                List.PickMarked();
                return true;
            default:
                return base.TakeKey(key);
        }
    }

    protected override void Clicked()
    {
        if (IsUnfolded)
        {
            Fold();
        }
        else
        {
            Unfold();
        }
    }

    protected internal override void BecameInactive()
    {
        base.BecameInactive();
        Fold(atOnce: true);
    }

    protected internal override void Destroyed() => _caption.Dispose();

    protected internal override void Draw(Painter painter)
    {
        const float indent = 14, edge = 10;
        var look = painter.Resources.Styles.Get<ButtonStyle>("select").LookAt(Height);
        var (hover, press) = (HoverPart(), PressPart());
        painter.Box(Bounds, look.Normal, look.Hover, IsEnabled ? Math.Max(hover, press) : 0);
        DrawFocus(painter, Bounds, look.Normal.Corner);
        var text = Bounds with { Left = Bounds.Left + indent, Right = Bounds.Right - edge - ArrowSize };
        LayCaption(Value, look.Text, text.Width);
        DrawCaption(painter, text, look.ColorAt(IsEnabled, hover, press));
        DrawArrow(painter, text, text.Right, painter.Resources.Styles.Color(IsEnabled ? "mist" : "off-icon"));
    }

    /// <summary>Lays out what the box says, and gives its width.</summary>
    private protected float LayCaption(string text, TextStyle type, float room)
    {
        _caption.Set(text);
        return _caption.Lay(Stage.Resources, type, room).X;
    }

    /// <summary>Draws that text from the left end of its room.</summary>
    private protected void DrawCaption(Painter painter, SKRect room, SKColor color) => _caption.Draw(painter, room, 0, color);

    /// <summary>Draws the arrow that tells of the list.</summary>
    private protected static void DrawArrow(Painter painter, SKRect room, float left, SKColor color) =>
        painter.Picture("icon_down", SKRect.Create(left, room.MidY - (ArrowSize / 2), ArrowSize, ArrowSize), color);

    private void Lead(float unfolded, bool atOnce)
    {
        _motion?.Stop();
        if (atOnce)
        {
            Show(unfolded);
        }
        else
        {
            _motion = List.Object.ValueTo(List.Unfolded, unfolded, UnfoldTime, Show).By(Curve.SineOut);
        }
    }

    private void Show(float unfolded)
    {
        List.Unfolded = unfolded;
        if (unfolded == 0)
        {
            List.Object.SetActive(false);
        }
    }

    private ValueList MakeList()
    {
        var list = Object.AddChild("list").Add<ValueList>();
        list.Object.SetActive(false);
        list.LayerDepth = ListDepth;
        list.Padding = ListPadding;
        list.Unfolded = 0;
        list.Picked += _ => Fold();
        list.IndexChanged += () =>
        {
            Changed();
            if (IsCreated)
            {
                Stage.Input.Invoke(Object, Change, Object);
            }
        };
        return list;
    }
}
