using System.Numerics;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Groups widgets: they are drawn together, may be clipped, and may form a layer over or under others.</summary>
public class Panel : Box
{
    private int? _layerDepth;
    private bool _clips;
    private Vector2 _clipCenter;
    private Vector2? _clipSize;
    private Vector2 _softness;

    /// <summary>The depth across all panels. Without one the panel is drawn at its place in the tree.</summary>
    public int? LayerDepth
    {
        get => _layerDepth;
        set
        {
            if (_layerDepth != value)
            {
                _layerDepth = value;
                Object?.Stage.ScheduleLayout();
            }
        }
    }

    /// <summary>Whether what stands outside the clip region is cut off.</summary>
    public bool Clips
    {
        get => _clips;
        set => Set(ref _clips, value);
    }

    /// <summary>The middle of the clip region, seen from the panel's centre.</summary>
    public Vector2 ClipCenter
    {
        get => _clipCenter;
        set => Set(ref _clipCenter, value);
    }

    /// <summary>The size of the clip region; the panel's own when not set.</summary>
    public Vector2 ClipSize
    {
        get => _clipSize ?? Size;
        set
        {
            _clipSize = value;
            Changed();
        }
    }

    /// <summary>Over how many units the content fades out at the left and right, and at the top and bottom of the clip region.</summary>
    public Vector2 ClipSoftness
    {
        get => _softness;
        set => Set(ref _softness, value);
    }

    /// <summary>The clip region as it is drawn: y down.</summary>
    internal SKRect ClipBounds
    {
        get
        {
            var (size, bounds) = (ClipSize, Bounds);
            return SKRect.Create(bounds.MidX + _clipCenter.X - (size.X / 2), bounds.MidY - _clipCenter.Y - (size.Y / 2), size.X, size.Y);
        }
    }

    internal bool ClipContains(Vector2 point)
    {
        var local = Object.FromWorld(point);
        return ClipBounds.Contains(local.X, -local.Y);
    }
}
