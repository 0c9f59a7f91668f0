using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>Dims what lies behind a popup. Behind several popups the screen gets no darker than behind one.</summary>
public sealed class Curtain : AppComponent
{
    private const float FadeTime = 0.2f;

    // So much light the style "curtain" takes.
    private const float Density = 0.78f;

    private float _drawn;
    private int _layer;

    // The topmost one comes last.
    private List<Curtain> All => App.PopupManager.Curtains;

    /// <summary>Lets light and clicks through again, and ends.</summary>
    internal void Open()
    {
        Object.Widget!.Touchable = false;
        Object.StopTweens();
        Object.ValueTo(_drawn, 0, FadeTime, Draw).Then(() => Object.Destroy());
    }

    protected override void BecameActive()
    {
        _layer = LayerOf(Object);
        var above = All.FindIndex(other => other._layer > _layer);
        All.Insert(above < 0 ? All.Count : above, this);
        Draw(0);
        Object.ValueTo(0, 1, FadeTime, Draw);
    }

    protected override void BecameInactive()
    {
        All.Remove(this);
        ShareDarkness();
    }

    private static int LayerOf(SceneObject? at)
    {
        for (; at != null; at = at.Parent)
        {
            if (at.Widget is Panel { LayerDepth: { } depth })
            {
                return depth;
            }
        }

        return 0;
    }

    private void Draw(float drawn)
    {
        _drawn = drawn;
        ShareDarkness();
    }

    // From the top down, each takes only the light that those above it still let through.
    private void ShareDarkness()
    {
        var light = 1f;
        for (var i = All.Count - 1; i >= 0; i--)
        {
            var rest = Math.Min(light, 1 - (Density * All[i]._drawn));
            All[i].Object.Widget!.Alpha = (1 - (rest / light)) / Density;
            light = rest;
        }
    }
}
