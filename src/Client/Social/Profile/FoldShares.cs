using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Profile;

/// <summary>When the player gives up his hands: before the flop, on it, on the turn and on the river.</summary>
public sealed class FoldShares : Component
{
    private static readonly string[] Folds = ["UI_FOLD_PREFLOP", "UI_FOLD_FLOP", "UI_FOLD_TURN", "UI_FOLD_RIVER"];

    [Node] private readonly Label[] _streets;
    [Node] private readonly Label[] lbl_Folds;
    [Node] private readonly ProgressBar[] _bars;

    /// <summary>No heading says that these are folds: each line does.</summary>
    public bool StandsAlone { get; set; }

    public void Show(int[] counts)
    {
        var (shares, total) = (Statistics.FoldPercent(counts), counts.Sum(count => (float)count));
        for (var i = 0; i < lbl_Folds.Length; i++)
        {
            _streets[i].Key = StandsAlone ? Folds[i] : _streets[i].Key;
            (lbl_Folds[i].Text, _bars[i].Value) = (shares[i], counts[i] == 0 ? 0 : counts[i] / total);
        }
    }
}
