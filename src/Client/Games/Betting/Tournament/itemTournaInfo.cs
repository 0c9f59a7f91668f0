/*
 * Fills one row's cells from a prize, a rank or a blind line. Each setter hands Show a plate style
 * and the texts in cell order. The prize and rank setters then call ShowPlace, which has to come
 * second because it overwrites the first cell that Show left blank. Those two need a template with
 * the medal node, the blind setter one with the break node.
 */
using System.Globalization;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>A row of prizes, ranks or blinds, in the details and in the table's panel. A template has as many cells as it has room for.</summary>
public sealed class itemTournaInfo : AppComponent
{
    private const int Medals = 3;
    private const string Marked = "row-violet-chosen";

    [Node] private readonly Label[] _cells;
    [Node(Optional = true)] private readonly Box? _medal;
    [Node(Optional = true)] private readonly SceneObject? _break;

    /// <summary>What stands between the two blinds.</summary>
    public string Between { get; set; } = "/";

    private StyleSheet Styles => Stage.Resources.Styles;

    public void SetItemPrize(PrizeLine prize)
    {
        var isFirst = prize.Place == 1;
        Show(isFirst ? "row-brass" : "row", ("", "mist"), (prize.Prize, isFirst ? "brass-text" : "cream"),
            (prize.Share > 0 ? string.Create(CultureInfo.InvariantCulture, $"{prize.Share}%") : "-", "mist"));
        ShowPlace(prize.Place);
    }

    public void SetItemRank(RankLine entrant, bool isMine)
    {
        var color = entrant.IsOut ? "haze" : "cream";
        var amount = entrant.IsOut ? App.GameManager.ToLabelMoney(entrant.Amount) : entrant.Amount.ToString("N0", CultureInfo.InvariantCulture);
        // The player's own row keeps the marked plate even when he is out; only his texts then
        // turn to haze.
        Show(isMine ? Marked : entrant.IsOut ? "row-flat" : "row", ("", entrant.IsOut ? color : "mist"), (entrant.Nickname, color), (amount, color));
        ShowPlace(entrant.Place);
    }

    public void SetItemBlind(BlindLine line, bool isPlayed = false)
    {
        _break!.SetActive(line.IsBreak);
        if (line.IsBreak)
        {
            Show("row-flat", ("-", "haze"), ("", "cream"), ("-", "haze"), (Number(line.Minutes), "sky-text"));
        }
        else
        {
            Show(isPlayed ? Marked : "row", (Number(line.Level), "mist"), (line.ToStringBlind(Between), "cream"),
                (line.Ante == 0 ? "-" : Number(line.Ante), "cream"), (Number(line.Minutes), "cream"));
        }
    }

    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The template's cell count drives the loop, so surplus entries at the end are dropped: with
    /// three cells a blind row loses its minutes. Fewer entries than cells would index past the
    /// span and throw.
    /// </summary>
    private void Show(string plate, params ReadOnlySpan<(string Text, string Color)> cells)
    {
        ((Box)Object.Widget!).Style = Styles.Get<BoxStyle>(plate);
        for (var i = 0; i < _cells.Length; i++)
        {
            (_cells[i].Text, _cells[i].Color) = (cells[i].Text, Styles.Color(cells[i].Color));
        }
    }

    private void ShowPlace(int place)
    {
        var hasMedal = place <= Medals;
        _medal!.Object.SetActive(hasMedal);
        _cells[0].Text = App.GameManager.GetOrdinalSuffix(place);
        _cells[0].Style = Styles.Get<TextStyle>(hasMedal ? "medal" : "row-text");
        if (hasMedal)
        {
            _medal.Style = Styles.Get<BoxStyle>($"medal-{place}");
            // Replaces the mist or haze that Show set, so place 3 takes its colour from the medal
            // text style, while place 4 skips this step.
            _cells[0].Color = _cells[0].Style.Color;
        }
    }
}
