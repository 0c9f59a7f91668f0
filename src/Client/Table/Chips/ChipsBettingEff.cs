/*
 * Turns each slider change into a number of chips, then drops in the missing ones and hides the
 * surplus. A chip's alpha alone records whether it lies in the pile, so a repeated value restarts
 * no fall. Resting heights are read once at creation, before a fall moves any chip.
 */
using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Chips;

/// <summary>A pile of chips that grows and shrinks with the raise slider. The template lays the chips out, the lowest first.</summary>
public sealed class ChipsBettingEff : AppComponent
{
    private const float Fall = 20, FallTime = 0.3f, Scatter = 3;

    private static readonly string[] Pictures = ["chip1", "chip2"];

    [Node] private readonly Picture[] chips = [];
    private float[] _heights = [];

    /// <summary>Follows the slider; bound to its change.</summary>
    public void OnSliderValueChange(SceneObject slider)
    {
        if (slider.Get<Slider>() is not { } source)
        {
            return;
        }

        // The fraction is cut off: of 10 chips, 0.39 shows 3, and the last comes only at 1.
        var count = (int)(source.Value * chips.Length);
        for (var i = 0; i < chips.Length; i++)
        {
            if (i < count && chips[i].Alpha == 0)
            {
                Add(i);
            }
            else if (i >= count && chips[i].Alpha > 0)
            {
                // Roughly half of the removed chips clink, none once the slider is at zero.
                Clink(source.Value > 0 && Random.Shared.Next(2) == 0);
                Hide(i);
            }
        }
    }

    protected override void Created()
    {
        _heights = [.. chips.Select(chip => chip.Object.Y)];
        HideAll();
    }

    protected override void BecameInactive() => HideAll();

    private void HideAll()
    {
        for (var i = 0; i < chips.Length; i++)
        {
            Hide(i);
        }
    }

    private void Hide(int index)
    {
        // A fall still under way would otherwise compete with the chip's next one.
        chips[index].Object.StopTweens();
        chips[index].Alpha = 0;
    }

    private void Add(int index)
    {
        var chip = chips[index];
        Clink(true);
        chip.Name = Pictures[Random.Shared.Next(Pictures.Length)];
        chip.Alpha = 1;
        chip.Object.Position = new Vector2(((Random.Shared.NextSingle() * 2) - 1) * Scatter, _heights[index] + Fall);
        chip.Object.MoveToY(_heights[index], FallTime).By(Curve.ExpoIn);
    }

    private void Clink(bool isHeard)
    {
        if (isHeard)
        {
            // The upper bound is exclusive: 83, 84 or 85.
            App.AudioManager.SetSound(Random.Shared.Next(83, 86));
        }
    }
}
