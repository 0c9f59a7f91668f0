using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Finds what looks different since the last picture. Each widget knows how it stood there; what moved, changed, came or went leaves
/// its old place and its new one to be drawn.
/// </summary>
internal sealed class Changes
{
    // From so much of the screen on, one whole picture is cheaper than its parts.
    private const double Whole = 0.7;

    private readonly Areas _areas = new();
    private readonly Stack<(SKRectI Area, bool IsNew)> _clips = new();
    private readonly List<SKRectI> _shapes = [];
    private List<Widget> _shown = [];
    private List<Widget> _spare = [];
    private int _version;
    private bool _isForgotten = true;

    /// <summary>Makes the next picture a whole one.</summary>
    public void Forget() => _isForgotten = true;

    /// <summary>The rectangles of pixels in which the picture is no longer right, and notes all for the next time.</summary>
    public IReadOnlyList<SKRectI> Find(DrawList order, Painter painter)
    {
        var screen = painter.Screen;
        _areas.Clear();
        _shapes.Clear();
        var clip = (Area: screen, IsNew: _isForgotten);
        var isNewOrder = _version != order.Version;
        var last = -1;
        foreach (var (kind, widget, _) in order.Entries)
        {
            switch (kind)
            {
                case DrawKind.Open:
                    _clips.Push(clip);
                    clip = Open((Panel)widget, clip, painter);
                    break;
                case DrawKind.Close:
                    widget.LooksDifferent = false;
                    clip = _clips.Pop();
                    break;
                default:
                    if (clip.IsNew || IsTouched(widget))
                    {
                        Compare(widget, clip.Area, painter);
                    }

                    if (widget.Trace.IsShape)
                    {
                        _shapes.Add(widget.Trace.Look.Area);
                    }

                    if (isNewOrder)
                    {
                        last = Follow(widget, last, order.Version);
                    }

                    break;
            }
        }

        if (isNewOrder)
        {
            TakeAway(order.Version);
        }

        // What is taken in may cut another.
        while (_shapes.Exists(_areas.Complete))
        {
        }

        if (_isForgotten || _areas.Size > Whole * screen.Width * screen.Height)
        {
            _areas.Clear();
            _areas.Add(screen);
        }

        _isForgotten = false;
        return _areas.All;
    }

    // Most have not been touched since the last picture, and are passed over.
    private bool IsTouched(Widget widget) =>
        widget.LooksDifferent || widget.Object.MayHaveMoved || widget.Trace.Look.WasMoving || widget.Trace.Version != _version;

    // What a soft edge fades has to be drawn anew when the edge moves, though itself it stands still.
    private (SKRectI Area, bool IsNew) Open(Panel panel, (SKRectI Area, bool IsNew) outer, Painter painter)
    {
        var clip = panel.Clips ? outer.Area.Overlap(painter.ClipOf(panel)) : outer.Area;
        var isNew = panel.LooksDifferent || panel.Trace.Clip != clip;
        if (isNew && panel.Clips && panel.ClipSoftness != default)
        {
            _areas.Add(panel.Trace.Clip);
            _areas.Add(clip);
        }

        panel.Trace.Clip = clip;
        return (clip, isNew || outer.IsNew);
    }

    private void Compare(Widget widget, SKRectI clip, Painter painter)
    {
        var look = painter.Look(widget);
        look = look with { Area = look.Area.Overlap(clip) };
        ref var trace = ref widget.Trace;
        if (widget.LooksDifferent || trace.Look.WasMoving || trace.Look != look)
        {
            _areas.Add(trace.Look.Area);
            _areas.Add(look.Area);
            trace.Look = look;
            trace.IsShape = !look.Area.IsEmpty && (widget.DrawsShapes || look.WasMoving || look.Matrix is not { SkewX: 0, SkewY: 0 });
            widget.LooksDifferent = false;
        }

        widget.Object.MayHaveMoved = false;
    }

    // Of two widgets that have changed places at least one now comes after one that it came before.
    private int Follow(Widget widget, int last, int version)
    {
        ref var trace = ref widget.Trace;
        var order = trace.Version == _version && _version > 0 ? trace.Order : -1;
        if (order < last)
        {
            _areas.Add(trace.Look.Area);
        }

        (trace.Version, trace.Order) = (version, _spare.Count);
        _spare.Add(widget);
        return Math.Max(order, last);
    }

    private void TakeAway(int version)
    {
        foreach (var widget in _shown)
        {
            if (widget.Trace.Version != version)
            {
                _areas.Add(widget.Trace.Look.Area);
                widget.Trace = default;
            }
        }

        _shown.Clear();
        (_shown, _spare, _version) = (_spare, _shown, version);
    }
}
