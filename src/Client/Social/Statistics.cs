/*
 * Spreads one player profile over five pages and lets the tabs choose which page is seen. init
 * writes the pages by fixed index, so Pages must hold at least five entries, in the order of Tabs.
 * Facts, folds and counts come from the profile, but Fill takes the best hand from GameManager, as
 * it stands at that moment. OnTapButton fills nothing: it switches between pages that init has
 * written.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social;

/// <summary>The player's statistics: a page for each group of games.</summary>
public sealed class Statistics : AppComponent
{
    /// <summary>
    /// A name's position is the index of its page, and init counts the same way: togg_Omaha is 2,
    /// and so is the Omaha page. A new order here needs the same order in init and in Pages.
    /// </summary>
    private static readonly string[] Tabs = ["togg_Holdem", "togg_SixPlus", "togg_Omaha", "togg_Tourna", "togg_OFC"];

    [Node]
    private ScrollView MainView = null!;

    [Node]
    private StatisticsPage[] Pages = null!;

    private GameManager Manager => App.GameManager;

    /// <summary>What part of all folds each count is, in percent.</summary>
    public static string[] FoldPercent(params ReadOnlySpan<int> counts)
    {
        // The sum is a long, since int counts can outgrow an int together: twice 2,000,000,000 is
        // 4,000,000,000.
        var (shares, total) = (new string[counts.Length], 0L);
        foreach (var count in counts)
        {
            total += count;
        }

        for (var i = 0; i < counts.Length; i++)
        {
            // A zero is answered before dividing, which also covers a total of 0, where 0.0 / 0
            // would give NaN. Counts of 1, 1 and 2 give 25.00 %, 25.00 % and 50.00 %. Shares are
            // rounded one by one, so those of 1, 1 and 1 add up to 99.99.
            shares[i] = counts[i] == 0 ? "0 %" : string.Create(CultureInfo.InvariantCulture, $"{counts[i] * 100.0 / total:F2} %");
        }

        return shares;
    }

    /// <summary>Fills all pages from the player's profile.</summary>
    public void init(MS_UserProfile5 profile)
    {
        Fill(0, VLDefine.MD_CLIENTTYPE_HO, Hands(profile.nPlayHoldem), Pot(profile.n64BigpotHoldem), Rate(profile.bWinningRateHoldem));
        // ShowFolds pairs shares and streets by position alone. Counts in another order would
        // stand under the wrong street without any error.
        Pages[0].ShowFolds(FoldPercent(profile.nHoldemPrePlopFolded, profile.nHoldemPlopFolded, profile.nHoldemTurnFolded, profile.nHoldemRiverFolded));

        Fill(1, VLDefine.MD_CLIENTTYPE_SHORTDECK, Hands(profile.nPlaySixPlusHoldem), Pot(profile.n64BigpotSixPlusHoldem), Rate(profile.bWinningRateSixPlusHoldem));
        Pages[1].ShowFolds(FoldPercent(
            profile.nSixPlusHoldemPrePlopFolded, profile.nSixPlusHoldemPlopFolded, profile.nSixPlusHoldemTurnFolded, profile.nSixPlusHoldemRiverFolded));

        Fill(2, VLDefine.MD_CLIENTTYPE_OH, Hands(profile.nPlayOmaha), Pot(profile.n64BigpotOmaha), Rate(profile.bWinningRateOmaha));
        Pages[2].ShowFolds(FoldPercent(profile.nOmahaPrePlopFolded, profile.nOmahaPlopFolded, profile.nOmahaTurnFolded, profile.nOmahaRiverFolded));

        Fill(3, VLDefine_T.MD_CLIENTTYPE_THO,
            ("UI_GAMES_PLAYED", Text("STRING_POPUP_STATISTICS_PLAY", profile.nPlayTournament)),
            ("UI_BIGGEST_PRIZE", Text("STRING_POPUP_STATISTICS_PRIZE", Manager.ToLabelMoney(profile.nBigpotTournament))),
            ("STRING_INGAMEINFO_TOURNEYWIN", Text("STRING_POPUP_STATISTICS_TIMES", profile.nWinTournament)));
        Pages[3].ShowFolds(FoldPercent(profile.nTourneyPrePlopFolded, profile.nTourneyPlopFolded, profile.nTourneyTurnFolded, profile.nTourneyRiverFolded));

        Fill(4, VLDefine.MD_CLIENTTYPE_OFC, Hands(profile.nPlayOFC), Pot(profile.n64BigpotOFC), Rate(profile.bWinningRateOFC));
        // These two counts take the places that folds have on the other pages; the places left
        // over are hidden.
        Pages[4].ShowCounts(
            "STRING_KIND_OFC", ("STRING_POPUP_STATISTICS_FANTASYLAND", Number(profile.nFantasyCountOFC)), ("STRING_POPUP_STATISTICS_FOUL", Number(profile.nFoulCountOFC)));
    }

    /// <summary>Shows the page of the tab that was chosen, from its start.</summary>
    public void OnTapButton(SceneObject tab)
    {
        MainView.Reset();
        if (tab.Get<Toggle>() is { IsChecked: true })
        {
            // An unknown name gives -1, which becomes 0, so the first page is shown rather than
            // none. A toggle that is not checked never gets here and leaves the pages as they are.
            var chosen = Math.Max(0, Array.IndexOf(Tabs, tab.Name));
            for (var i = 0; i < Pages.Length; i++)
            {
                Pages[i].Object.SetActive(i == chosen);
            }
        }
    }

    private static string Number(int value) => value.ToString("N0", CultureInfo.InvariantCulture);

    private static (string Caption, string Value) Rate(byte percent) => ("UI_WIN_RATE", $"{percent} %");

    private (string Caption, string Value) Hands(int count) => ("STRING_POPUP_PROFIEL_PLAY", Text("STRING_POPUP_STATISTICS_HAND", count));

    private (string Caption, string Value) Pot(long money) => ("UI_BIGGEST_POT", Text("STRING_POPUP_STATISTICS_CHIPS", Manager.ToLabelMoney(money)));

    private string Text(string key, int count) => Text(key, Number(count));

    private string Text(string key, string value) => App.StringPack.Format(key, value);

    private void Fill(int page, int kind, params ReadOnlySpan<(string Caption, string Value)> facts)
    {
        // Of an open-face board the top row is the hard one.
        var row = kind == VLDefine.MD_CLIENTTYPE_OFC ? eHCP.eHCP_FRONT : eHCP.eHCP_BACK;
        // The kind that finds the hand must also name it below. Without cards the page shows a
        // dash and ignores the name.
        var (hand, cards) = Manager.GetBestHand(kind, row);
        App.Log.Info($"SetBestHandByGameType _bGameType:{kind} bestHand:{hand} hcp:{row} Count:{cards.Length}");
        Pages[page].ShowFacts(facts);
        Pages[page].ShowBestHand(Manager.GetStringJokbo(hand, kind), [.. cards.Select(card => Manager.GetCardFileName(card, b4ColorDeck: false))]);
    }
}
