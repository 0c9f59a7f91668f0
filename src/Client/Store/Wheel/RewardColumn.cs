/*
 * Fills one column of the prize table: colour, mark and name come from the entry in Grade.All, and
 * the PrizeLabels on the same object writes the amounts, not multiplied.
 */
using Skivo.Client.Core.Formats;
using Skivo.Client.Core.Records;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>One grade in the table of the wheel's prizes.</summary>
public sealed class RewardColumn : Component
{
    [Node] private readonly Box _head;
    [Node] private readonly Picture _stone;
    [Node] private readonly Label _name;
    [Node] private readonly SceneObject objMyGrade;

    /// <summary>Shows a grade, counted from 1.</summary>
    public void Show(HourlyBonusTableData data, int number, bool isMine)
    {
        // Grades count from 1, entries from 0: number 1 reads entry 0, and number 0 throws before
        // anything is changed.
        var grade = Grade.All[number - 1];
        var light = Stage.Resources.Styles.Color("grade-" + grade.Word);
        _head.Style = _head.Style! with { Fill = [light.WithAlpha(84), light.WithAlpha(10)] };
        (_stone.Name, _name.Key) = ("mark_lv_" + grade.Letter, grade.Key);
        objMyGrade.SetActive(isMine);
        Object.Get<PrizeLabels>()!.ShowPlain(data, number);
    }
}
