/*
 * Draws the player's progress anew from a single count of steps done. Steps below the count are
 * shown, the bar is set to match, and the marker moves to the step after them.
 */
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>The steps that lead to double and fivefold prizes: those that are done are filled, the next one blinks.</summary>
public sealed class LuckyBonusProgress : Component
{
    [Node] private readonly Widget[] sprStep;
    [Node] private readonly Widget _next;
    [Node] private readonly ProgressBar _way;

    public void SetProgressInfo(int count)
    {
        foreach (var (i, step) in sprStep.Index())
        {
            step.Object.SetActive(i < count);
        }

        // The bar spans the gaps between steps, one fewer than the steps: with six, a count of 3
        // gives 0.6, and 6 is held at 1.
        _way.Value = Math.Clamp(count / (sprStep.Length - 1f), 0, 1);
        _next.Object.SetActive(false);
        // Once all steps are done there is no next one, and the marker stays hidden.
        if (sprStep.ElementAtOrDefault(count) is { } next)
        {
            (_next.Object.Position, _next.Size, _next.Alpha) = (next.Object.Parent!.Position, next.Size, 1);
            _next.Object.SetActive(true);
            _next.Object.FadeTo(0.5f, 0.5f).Loop(TweenLoop.BackAndForth);
        }
    }
}
