using System.Numerics;

namespace Skivo.Platform.Widgets;

/// <summary>Groups widgets: they are drawn together, may be clipped, and may form a layer over or under others.</summary>
public class Panel : Box
{
    private int? _layerDepth;
    private bool _clips;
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

    /// <summary>Whether what stands outside the panel is cut off.</summary>
    public bool Clips
    {
        get => _clips;
        set => Set(ref _clips, value);
    }

    /// <summary>Over how many units the content fades out at the left and right, and at the top and bottom.</summary>
    public Vector2 ClipSoftness
    {
        get => _softness;
        set => Set(ref _softness, value);
    }

    internal bool ClipContains(Vector2 point)
    {
        var local = Object.FromWorld(point);
        return Bounds.Contains(local.X, -local.Y);
    }
}
