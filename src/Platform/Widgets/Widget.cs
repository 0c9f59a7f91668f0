using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A rectangle on the screen. This base draws nothing: it gives a size to what stands on it.</summary>
public class Widget : Component
{
    private Vector2 _size;
    private Vector2 _pivot = new(0.5f);
    private SKColor _color = SKColors.White;
    private float _alpha = 1;
    private int _depth;

    /// <summary>Width and height in units.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            if (_size != value)
            {
                var old = _size;
                _size = value;
                Changed();
                Resized(old);
            }
        }
    }

    /// <summary>The width alone.</summary>
    public float Width
    {
        get => _size.X;
        set => Size = _size with { X = value };
    }

    /// <summary>The height alone.</summary>
    public float Height
    {
        get => _size.Y;
        set => Size = _size with { Y = value };
    }

    /// <summary>Which point of the rectangle stands at the object's place: (0, 0) is the left top, (0.5, 0.5) the centre.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>The tint; white leaves the colours as they are.</summary>
    public virtual SKColor Color
    {
        get => _color;
        set => Set(ref _color, value);
    }

    /// <summary>The opacity of the widget and of all below it.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha != value)
            {
                _alpha = value;
                Object?.InvalidateTransform();
            }
        }
    }

    /// <summary>The place in the drawing order of the panel; equal depths go by the order in the tree.</summary>
    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth != value)
            {
                _depth = value;
                Object?.Stage.ScheduleLayout();
            }
        }
    }

    /// <summary>True for widgets whose size comes from their content, such as a label.</summary>
    public virtual bool FindsOwnSize => false;

    /// <summary>Whether the widget takes presses, drags and the wheel, and keeps them from what lies under it.</summary>
    public bool Touchable { get; set; }

    /// <summary>The rectangle as <see cref="Draw"/> sees it: origin at the object's place, y down.</summary>
    public SKRect Bounds => SKRect.Create(-_pivot.X * _size.X, -_pivot.Y * _size.Y, _size.X, _size.Y);

    /// <summary>The rectangle that is drawn on, with shadows and glows; what lies outside the screen is left out.</summary>
    protected internal virtual SKRect DrawnBounds => Bounds;

    /// <summary>
    /// Whether it draws lines and curves itself. Cut anywhere, their smooth edges would come out a little different, so such a widget
    /// is drawn whole or not at all.
    /// </summary>
    protected internal virtual bool DrawsShapes => false;

    /// <summary>The middle of the rectangle on the screen.</summary>
    public Vector2 WorldMiddle => Vector2.Transform(new Vector2(Bounds.MidX, -Bounds.MidY), Object.World);

    /// <summary>The four corners on the screen: left bottom, left top, right top, right bottom.</summary>
    public Vector2[] WorldCorners()
    {
        var (bounds, world) = (Bounds, Object.World);
        return
        [
            Vector2.Transform(new Vector2(bounds.Left, -bounds.Bottom), world), Vector2.Transform(new Vector2(bounds.Left, -bounds.Top), world),
            Vector2.Transform(new Vector2(bounds.Right, -bounds.Top), world), Vector2.Transform(new Vector2(bounds.Right, -bounds.Bottom), world),
        ];
    }

    /// <summary>Whether a point of the screen lies on the widget.</summary>
    public virtual bool Contains(Vector2 point)
    {
        var local = Object.FromWorld(point);
        return Bounds.Contains(local.X, -local.Y);
    }

    /// <summary>Whether it was <see cref="Changed"/> since the last picture.</summary>
    internal bool LooksDifferent { get; set; } = true;

    /// <summary>How it stands in the last picture.</summary>
    internal Trace Trace;

    /// <summary>Draws the widget: origin at the object's place, y down, units of the screen.</summary>
    protected internal virtual void Draw(Painter painter)
    {
    }

    /// <summary>Called after the size has changed. Children that hold on to an edge follow it.</summary>
    protected virtual void Resized(Vector2 oldSize)
    {
        if (Object != null)
        {
            foreach (var child in Object.Children)
            {
                child.Widget?.Placement?.Follow(child, _size - oldSize, _pivot);
            }
        }
    }

    /// <summary>Marks the widget to be drawn anew.</summary>
    protected internal void Changed()
    {
        LooksDifferent = true;
        Object?.Stage.DrawSoon();
    }

    /// <summary>
    /// Stores how much of something is filled, from 0 to 1. It is drawn anew once its end has moved by a pixel: what runs down slowly
    /// costs little.
    /// </summary>
    /// <param name="fill">What is filled, and what was when that was last to be drawn.</param>
    /// <param name="value">What is filled now; other values are held to the range.</param>
    /// <param name="way">How far the end moves from empty to full, in units.</param>
    protected void SetFill(ref (float Now, float Shown) fill, float value, float way)
    {
        fill.Now = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        var moved = Math.Abs(fill.Now - fill.Shown) * way;
        if (moved == 0 || Object == null)
        {
            fill.Shown = fill.Now;
        }
        else if (fill.Now is 0 or 1 || moved * Stage.PixelScale >= 1)
        {
            fill.Shown = fill.Now;
            Changed();
        }
        else
        {
            Stage.MoveUnseen();
        }
    }

    /// <summary>Stores a changed value and marks the widget to be drawn anew.</summary>
    protected bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
        {
            return false;
        }

        field = value;
        Changed();
        return true;
    }

    /// <summary>How the widget holds on to its parent's edges.</summary>
    public Placement? Placement { get; set; }
}
