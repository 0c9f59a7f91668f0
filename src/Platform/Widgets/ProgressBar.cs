using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;

namespace Skivo.Platform.Widgets;

/// <summary>Shows a part from 0 to 1 as a filled track.</summary>
public sealed class ProgressBar : Widget
{
    private (float Now, float Shown) _fill;
    private Tween? _run;

    /// <summary>How much is filled, from 0 to 1; setting it ends a run.</summary>
    public float Value
    {
        get => _fill.Now;
        set
        {
            Stop();
            Show(value);
        }
    }

    /// <summary>Empties the full bar evenly in so many seconds; the tween tells when it has.</summary>
    public Tween EmptyIn(float seconds) => Run(1, 0, seconds);

    /// <summary>Leads the bar evenly from one value to another.</summary>
    public Tween Run(float from, float to, float seconds)
    {
        Stop();
        Show(from);
        return _run = Object.ValueTo(from, to, seconds, Show).By(Curve.Linear);
    }

    /// <summary>Ends a run where it is.</summary>
    public void Stop()
    {
        _run?.Stop();
        _run = null;
    }

    protected internal override void Draw(Painter painter)
    {
        painter.Box(Bounds, "track");
        if (_fill.Shown > 0)
        {
            painter.Box(Bounds with { Right = Bounds.Left + Math.Max(Bounds.Height, Bounds.Width * _fill.Shown) }, "track-filled");
        }
    }

    private void Show(float value) => SetFill(ref _fill, value, Width);
}
