/*
 * Keeps no scroll position of its own: drawing and dragging both work from the view's Position and
 * Range. A drag sets Position, which moves the content and raises Moved, and that calls Changed
 * here.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Lists;

/// <summary>Shows where a scroll view stands and moves it by its thumb; not drawn while all fits.</summary>
public sealed class ScrollBar : Widget, IDragTarget
{
    private const float ShortestThumb = 24;

    // So far beside it the pointer still takes the thumb.
    private const float Reach = 5;

    private ScrollView? _view;

    public ScrollBar() => Touchable = true;

    /// <summary>The view that it belongs to.</summary>
    public ScrollView? View
    {
        get => _view;
        set
        {
            if (_view != null)
            {
                // Otherwise the former view would go on calling this bar.
                _view.Moved -= Changed;
            }

            _view = value;
            if (value != null)
            {
                value.Moved += Changed;
            }
        }
    }

    /// <summary>
    /// The visible share of the content, scaled to the bar: height 200, view 200 and range 600 give
    /// 50.
    /// </summary>
    private float ThumbLength => View == null ? 0 : Math.Max(ShortestThumb, Height * View.Height / (View.Height + View.Range));

    public override bool Contains(Vector2 point)
    {
        var (local, bounds) = (Object.FromWorld(point), Bounds);
        bounds.Inflate(Reach, 0);
        // World y points up, bounds y down.
        return View is { Range: > 0 } && bounds.Contains(local.X, -local.Y);
    }

    public void OnDrag(Vector2 distance)
    {
        if (View is { Range: > 0 } view)
        {
            // Dragging down gives a negative y, so subtracting raises Position; the thumb's free
            // way counts as 1.
            view.Position -= distance.Y / (Height - ThumbLength);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (View is not { Range: > 0 } view)
        {
            return;
        }

        // Position leaves 0..1 while content is pulled past its ends; the thumb stays on the
        // track.
        var top = Bounds.Top + (Math.Clamp(view.Position, 0, 1) * (Height - ThumbLength));
        painter.Box(Bounds, "scroll-track");
        painter.Box(SKRect.Create(Bounds.Left, top, Width, ThumbLength), "scroll-thumb");
    }
}
