using System.Numerics;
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

    private float Light => 1 - (Density * _drawn);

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

    // Tables come and go with their curtains.
    protected override void Update(float seconds) => ShareDarkness();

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

    // Each takes only the light that those above it still let through.
    private void ShareDarkness()
    {
        for (var i = 0; i < All.Count; i++)
        {
            var light = 1f;
            for (var above = i + 1; above < All.Count; above++)
            {
                light = All[above].Covers(All[i]) ? Math.Min(light, All[above].Light) : light;
            }

            All[i].Object.Widget!.Alpha = (1 - (Math.Min(light, All[i].Light) / light)) / Density;
        }
    }

    // What a table asks waits beside the screen while another table is shown.
    private bool Covers(Curtain other)
    {
        var way = Vector2.Abs(Object.WorldPosition - other.Object.WorldPosition);
        return way.X < Stage.Size.X && way.Y < Stage.Size.Y;
    }
}
