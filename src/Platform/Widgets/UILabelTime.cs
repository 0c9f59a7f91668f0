using System.Globalization;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets;

/// <summary>Shows the time that is left as hh:mm:ss, with days as d.hh:mm:ss, and counts it down to zero.</summary>
public sealed class UILabelTime : Component
{
    // A frame comes a little before or after the full second.
    private const double Tolerance = 0.05;

    private Label? _lblTime = null;
    private double _endsAt;

    /// <summary>Whether it shows minutes and seconds only, as mm:ss.</summary>
    public bool IsShort { get; set; }

    /// <summary>Counts the whole seconds down to a moment of the stage's clock.</summary>
    public void CountTo(DateTimeOffset moment) => SetTime((long)(moment - Stage.Clock.GetUtcNow()).TotalSeconds);

    /// <summary>Takes the seconds that are left and shows them at once.</summary>
    public void SetTime(long lTime)
    {
        // Counted from a moment, so that the time spent hidden is not forgotten.
        _endsAt = Stage.Now + lTime;
        PrintTime();
        if (IsOn)
        {
            StopRoutine(nameof(IEUpdateTime));
            StartRoutine(IEUpdateTime());
        }
    }

    protected internal override void BecameActive() => StartRoutine(IEUpdateTime());

    protected internal override void BecameInactive() => StopRoutine(nameof(IEUpdateTime));

    private IEnumerator<Wait> IEUpdateTime()
    {
        while (PrintTime() is > 0 and var seconds)
        {
            yield return Wait.Seconds(_endsAt - Stage.Now - (seconds - 1));
        }
    }

    private double PrintTime()
    {
        var seconds = Math.Max(0, Math.Ceiling(_endsAt - Stage.Now - Tolerance));
        if ((_lblTime ??= Object.Get<Label>()) is { } label)
        {
            if (!label.Style.Tabular)
            {
                label.Style = label.Style with { Tabular = true };
            }

            label.Text = IsShort
                ? string.Create(CultureInfo.InvariantCulture, $"{(long)seconds / 60:00}:{seconds % 60:00}")
                : TimeSpan.FromSeconds(seconds).ToString("c", CultureInfo.InvariantCulture);
        }

        return seconds;
    }
}
