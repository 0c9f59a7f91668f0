using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Scene;

/// <summary>Drawing, and finding what stands at a point: both go by the same list.</summary>
public sealed partial class Stage
{
    private readonly DrawList _drawList = new();
    private readonly Painter _painter = new();
    private readonly Changes _changes = new();
    private bool _layoutIsOld = true;

    /// <summary>The size of the window in pixels.</summary>
    public Vector2 PixelSize { get; private set; } = new(BaseWidth, BaseHeight);

    /// <summary>Pixels per unit.</summary>
    public float PixelScale => PixelSize.X / Size.X;

    /// <summary>Draws everything that is on. What is drawn comes with the size given to <see cref="Resize"/>.</summary>
    public void Draw(SKCanvas canvas)
    {
        Begin(canvas);
        DrawWidgets(only: null);
        _painter.End();
    }

    /// <summary>
    /// Brings a canvas up to date that still holds the picture of the last call: only what looks different is drawn, over what it had hidden.
    /// Returns the rectangles of pixels that were drawn.
    /// </summary>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas canvas)
    {
        Begin(canvas);
        var areas = _changes.Find(_drawList, _painter);
        for (var i = 0; i < areas.Count; i++)
        {
            _painter.OpenArea(areas[i]);
            DrawWidgets(areas[i]);
            _painter.CloseArea();
        }

        _painter.End();
        return areas;
    }

    private void Begin(SKCanvas canvas)
    {
        NeedsDraw = false;
        _drawnInFrame = _frame;
        RefreshLayout();
        _painter.Begin(canvas, this);
    }

    private void DrawWidgets(SKRectI? only)
    {
        var entries = _drawList.Entries;
        for (var i = 0; i < entries.Count; i++)
        {
            var (kind, widget, end) = entries[i];
            switch (kind)
            {
                case DrawKind.Widget when only == null ? _painter.Place(widget) : Reaches(widget.Trace.Look.Area, only) && _painter.Place(widget, widget.Trace.Look):
                    _painter.Draw(widget);
                    break;
                case DrawKind.Open when only != null && !Reaches(widget.Trace.Clip, only):
                    i = end;
                    break;
                case DrawKind.Open:
                    _painter.Open((Panel)widget);
                    break;
                case DrawKind.Close:
                    _painter.Close((Panel)widget);
                    break;
            }
        }
    }

    private static bool Reaches(SKRectI drawn, SKRectI? area) => area?.IntersectsWith(drawn) == true;

    /// <summary>The topmost widget that takes touches at a point of the screen.</summary>
    public Widget? WidgetAt(Vector2 point, Widget? except = null)
    {
        RefreshLayout();
        var entries = _drawList.Entries;
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var (kind, widget, start) = entries[i];
            if (kind == DrawKind.Close && ((Panel)widget).Clips && !((Panel)widget).ClipContains(point))
            {
                i = start;
            }
            else if (kind == DrawKind.Widget && widget.Touchable && widget != except && widget.Contains(point))
            {
                return widget;
            }
        }

        return null;
    }

    /// <summary>The widgets that are on, the one that is drawn last first.</summary>
    internal IEnumerable<Widget> WidgetsFromTop()
    {
        RefreshLayout();
        return _drawList.Entries.Where(entry => entry.Kind == DrawKind.Widget).Select(entry => entry.Widget).Reverse();
    }

    /// <summary>Of those, the ones whose middle the player can see: on the screen, not cut off by a panel and not wholly transparent.</summary>
    internal IEnumerable<Widget> WidgetsInSight()
    {
        RefreshLayout();
        var clips = new Stack<Panel>();
        for (var i = _drawList.Entries.Count - 1; i >= 0; i--)
        {
            var (kind, widget, _) = _drawList.Entries[i];
            if (kind == DrawKind.Close)
            {
                clips.Push((Panel)widget);
            }
            else if (kind == DrawKind.Open)
            {
                clips.Pop();
            }
            else if (widget.Object.WorldAlpha > 0 && Root.Widget!.Contains(widget.WorldMiddle) && clips.All(clip => !clip.Clips || clip.ClipContains(widget.WorldMiddle)))
            {
                yield return widget;
            }
        }
    }

    /// <summary>Makes the next drawing look at all objects anew, after one came, went or changed its depth.</summary>
    internal void ScheduleLayout()
    {
        _layoutIsOld = true;
        NeedsDraw = true;
    }

    private void RefreshLayout()
    {
        if (_layoutIsOld)
        {
            _layoutIsOld = false;
            _drawList.Build(Root);
        }
    }
}
