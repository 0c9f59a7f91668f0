/*
 * Shows texts that Statistics has already worked out, in a fixed number of places. Folds and other
 * counts share one title and one set of places, so the later call replaces the earlier. Both they
 * and the facts end in Show, which hides the places it has no text for.
 */
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social;

/// <summary>The statistics of one group of games.</summary>
public sealed class StatisticsPage : AppComponent
{
    private static readonly string[] Streets = ["UI_PREFLOP", "UI_FLOP", "UI_TURN", "UI_RIVER"];

    [Node]
    private StatisticsFact[] _facts = null!;

    [Node]
    private StatisticsFact[] _counts = null!;

    [Node]
    private Label _countsTitle = null!;

    [Node]
    private Label lbl_BestHand = null!;

    [Node]
    private Picture[] spr_BestHandCards = null!;

    public void ShowFacts(ReadOnlySpan<(string Caption, string Value)> facts) => Show(_facts, facts);

    /// <summary>Shows when the player gives up his hands.</summary>
    public void ShowFolds(string[] shares) => ShowCounts("UI_FOLDS", [.. Streets.Zip(shares)]);

    /// <summary>Shows other counts in place of the folds.</summary>
    public void ShowCounts(string titleKey, params ReadOnlySpan<(string Caption, string Value)> counts)
    {
        _countsTitle.Text = App.StringPack.GetString(titleKey);
        Show(_counts, counts);
    }

    /// <summary>Shows the best hand, its cards at the right edge.</summary>
    public void ShowBestHand(string name, IReadOnlyList<string> cards)
    {
        lbl_BestHand.Text = cards.Count == 0 ? "–" : name;
        // With 5 pictures and 3 cards, 2 are free: pictures 0 and 1 are emptied, and picture 2
        // gets card 0. With 7 cards it is -2, so picture 0 gets card 2 and the first two cards are
        // left out.
        var free = spr_BestHandCards.Length - cards.Count;
        for (var i = 0; i < spr_BestHandCards.Length; i++)
        {
            spr_BestHandCards[i].Name = i < free ? "" : cards[i - free];
        }
    }

    private static void Show(StatisticsFact[] places, ReadOnlySpan<(string Caption, string Value)> facts)
    {
        for (var i = 0; i < places.Length; i++)
        {
            // Facts beyond the last place are dropped without a sign, so a new fact also needs a
            // node.
            places[i].Object.SetActive(i < facts.Length);
            if (i < facts.Length)
            {
                places[i].Show(facts[i].Caption, facts[i].Value);
            }
        }
    }
}
