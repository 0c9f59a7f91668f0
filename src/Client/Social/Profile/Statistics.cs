/*
 * Turns a player's profile into the texts of the statistics pages, one page for each entry of
 * Groups. For each page, init takes the figures from GameFigures, writes the facts and the best
 * hand, and then either folds or, for open-face, other counts. The best hand comes from the game
 * manager and not from the profile. FoldPercent stands apart as a static helper, which FoldShares
 * uses for its labels.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Seats.Menu;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>The player's statistics: a page for each group of games.</summary>
public sealed class Statistics : AppComponent
{
    // In the order of the pages, each with the game under which its best hand is kept.
    private static readonly (GameKind Kind, int Game)[] Groups =
    [
        (GameKind.Holdem, VLDefine.MD_CLIENTTYPE_HO), (GameKind.SixPlus, VLDefine.MD_CLIENTTYPE_SHORTDECK), (GameKind.Omaha, VLDefine.MD_CLIENTTYPE_OH),
        (GameKind.Tourna, VLDefine_T.MD_CLIENTTYPE_THO), (GameKind.OFC, VLDefine.MD_CLIENTTYPE_OFC),
    ];

    /// <summary>
    /// Paired with Groups by position, so the pages must stand in the same order.
    /// </summary>
    [Node] private readonly StatisticsPage[] Pages;

    private GameManager Manager => App.GameManager;

    /// <summary>What part of all folds each count is, in percent.</summary>
    public static string[] FoldPercent(params ReadOnlySpan<int> counts)
    {
        // The total is a long, so that large int counts do not overflow when added.
        var (shares, total) = (new string[counts.Length], 0L);
        foreach (var count in counts)
        {
            total += count;
        }

        for (var i = 0; i < counts.Length; i++)
        {
            // The check for 0 also keeps a total of 0 from being divided by. Counts of 10, 30, 0
            // and 20 give 16.67 %, 50.00 %, 0 % and 33.33 %. Each share is rounded by itself, so
            // they need not add up to exactly 100.
            shares[i] = counts[i] == 0 ? "0 %" : string.Create(CultureInfo.InvariantCulture, $"{counts[i] * 100.0 / total:F2} %");
        }

        return shares;
    }

    /// <summary>Fills all pages from the player's profile.</summary>
    public void init(MS_UserProfile5 profile)
    {
        foreach (var (page, (kind, game)) in Pages.Zip(Groups))
        {
            var figures = GameFigures.Of(profile, kind);
            var (played, biggest) = (Number(figures.Played), Manager.ToLabelMoney(figures.BiggestWin));
            // Tournaments fill four places and have no win rate among them; the other groups fill
            // three. The page divides its width by that number.
            page.ShowFacts(kind == GameKind.Tourna
                ?
                [
                    ("UI_GAMES_PLAYED", Text("PLAY", played)), ("UI_BIGGEST_PRIZE", Text("PRIZE", biggest)),
                    ("STRING_INGAMEINFO_TOURNEYWIN", Text("TIMES", Number(profile.nFirstCountTournament))),
                    ("STRING_INGAMEINFO_INTHEMONEY", Text("TIMES", Number(profile.nWinTournament))),
                ]
                : [("STRING_POPUP_PROFIEL_PLAY", Text("HAND", played)), ("UI_BIGGEST_POT", Text("CHIPS", biggest)), ("UI_WIN_RATE", $"{figures.WinRate} %")]);
            ShowBestHand(page, game);
            // Open-face figures carry an empty array of folds, which the fold lines could not
            // index, so this page shows its own two counts instead.
            if (kind == GameKind.OFC)
            {
                page.ShowCounts(("STRING_POPUP_STATISTICS_FANTASYLAND", Number(profile.nFantasyCountOFC)), ("STRING_POPUP_STATISTICS_FOUL", Number(profile.nFoulCountOFC)));
            }
            else
            {
                page.ShowFolds(figures.Folds);
            }
        }
    }

    private static string Number(int value) => value.ToString("N0", CultureInfo.InvariantCulture);

    private string Text(string unit, string value) => App.StringPack.Format("STRING_POPUP_STATISTICS_" + unit, value);

    /// <summary>
    /// Here kind is the game number from Groups, not a GameKind.
    /// </summary>
    private void ShowBestHand(StatisticsPage page, int kind)
    {
        // Of an open-face board the top row is the hard one.
        var row = kind == VLDefine.MD_CLIENTTYPE_OFC ? eHCP.eHCP_FRONT : eHCP.eHCP_BACK;
        var (hand, cards) = Manager.GetBestHand(kind, row);
        App.Log.Info($"SetBestHandByGameType _bGameType:{kind} bestHand:{hand} hcp:{row} Count:{cards.Length}");
        // Without cards the page shows a dash in place of the hand's name.
        page.ShowBestHand(Manager.GetStringJokbo(hand, kind), [.. cards.Select(card => Manager.GetCardFileName(card, b4ColorDeck: false))]);
    }
}
