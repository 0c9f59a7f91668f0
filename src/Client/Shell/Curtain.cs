using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>Dims what lies behind a popup. Behind several popups the screen gets no darker than behind one.</summary>
public sealed class Curtain : AppComponent
{
    private const float FadeTime = 0.2f;

    private float _drawn;
    private int _layer;

    // The part of the light that it takes when it is drawn.
    private float Density => ((Box)Object.Widget!).Style!.Fill[0].Alpha / 255f;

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
    protected override void Update(float seconds) => Dim();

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

    private void ShareDarkness() => All.ForEach(static curtain => curtain.Dim());

    // It takes only the light that those above it still let through.
    private void Dim()
    {
        var light = 1f;
        for (var above = All.IndexOf(this) + 1; above < All.Count; above++)
        {
            light = All[above].Covers(this) ? Math.Min(light, All[above].Light) : light;
        }

        Object.Widget!.Alpha = (1 - (Math.Min(light, Light) / light)) / Density;
    }

    // What a table asks waits beside the screen while another table is shown.
    private bool Covers(Curtain other)
    {
        var way = Vector2.Abs(Object.WorldPosition - other.Object.WorldPosition);
        return way.X < Stage.Size.X && way.Y < Stage.Size.Y;
    }
}
