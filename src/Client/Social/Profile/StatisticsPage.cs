using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Profile;

/// <summary>The statistics of one group of games.</summary>
public sealed class StatisticsPage : AppComponent
{
    private const float FactGap = 6;

    [Node] private readonly StatisticsFact[] _facts;
    [Node] private readonly Label lbl_BestHand;
    [Node] private readonly Picture[] spr_BestHandCards;
    [Node] private readonly SceneObject _foldPlate;
    [Node] private readonly FoldShares _folds;
    [Node] private readonly SceneObject _countPlates;
    [Node] private readonly StatisticsFact[] _counts;

    /// <summary>Shows three or four facts side by side.</summary>
    public void ShowFacts(params (string Caption, string Value)[] facts)
    {
        var all = Object.Widget!.Width;
        var width = ((all + FactGap) / facts.Length) - FactGap;
        foreach (var (i, place) in _facts.Index())
        {
            place.Object.SetActive(i < facts.Length);
            (place.Object.Widget!.Width, place.Object.X) = (width, ((width - all) / 2) + (i * (width + FactGap)));
        }

        Show(_facts, facts);
    }

    /// <summary>Shows when the player gives up his hands.</summary>
    public void ShowFolds(int[] counts) => _folds.Show(counts);

    /// <summary>Shows other counts in place of the folds.</summary>
    public void ShowCounts(params (string Caption, string Value)[] counts)
    {
        _foldPlate.SetActive(false);
        _countPlates.SetActive(true);
        Show(_counts, counts);
    }

    /// <summary>Shows the best hand, its cards at the right edge.</summary>
    public void ShowBestHand(string name, IReadOnlyList<string> cards)
    {
        lbl_BestHand.Text = cards.Count == 0 ? "–" : name;
        var free = spr_BestHandCards.Length - cards.Count;
        for (var i = 0; i < spr_BestHandCards.Length; i++)
        {
            spr_BestHandCards[i].Name = i < free ? "" : cards[i - free];
        }
    }

    private static void Show(StatisticsFact[] places, (string Caption, string Value)[] facts)
    {
        foreach (var (place, fact) in places.Zip(facts))
        {
            (place.Key, place.Value) = fact;
        }
    }
}
