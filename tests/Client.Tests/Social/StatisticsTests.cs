/*
 * Fills the statistics panel on a sample stage with one invented profile and two saved best hands,
 * opens a tab by a click and compares the visible labels, joined by blanks, with one line of text.
 * The stage belongs to the test and is disposed with it.
 */
using Skivo.Client.Social.Profile;
using Skivo.Gallery;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Social;

public sealed class StatisticsTests : IDisposable
{
    private readonly SampleStage _stage = new(Content.FromFolder(SampleStage.FindContent()));

    /// <summary>
    /// Money is in thousandths and cut to cents: 12,345 gives $12.34. A fold rate is a share of the
    /// folds, not of the hands: 1, 1 and 2 folds make 25, 25 and 50 %, though 7 hands were played.
    /// </summary>
    [Theory]
    [InlineData("togg_SixPlus", "Hands 7 Biggest pot $12.34 Win rate 31 % Best hand Flush Folds Preflop 0 % Flop 25.00 % Turn 25.00 % River 50.00 %")]
    [InlineData("togg_Tourna", "Games played 3 Biggest prize $5,000 Tournament wins 1× In the money 2× Best hand – Folds Preflop 0 % Flop 0 % Turn 0 % River 0 %")]
    [InlineData("togg_OFC", "Hands 9 Biggest pot $0 Win rate 0 % Best hand Pair Fantasyland 2 Fouls 4")]
    public void Each_tab_shows_its_games(string tab, string expected)
    {
        var manager = _stage.App.GameManager;
        manager.SaveBestHand(14, 128, [13, 12, 11, 9, 8]);
        manager.SaveBestHand(6, 8, [13, 26, 1], Skivo.Client.Core.eHCP.eHCP_FRONT);
        var panel = _stage.App.Stage.Instantiate<Statistics>("Statistics");
        panel.init(new MS_UserProfile5
        {
            nPlaySixPlusHoldem = 7,
            n64BigpotSixPlusHoldem = 12_345,
            bWinningRateSixPlusHoldem = 31,
            nSixPlusHoldemPlopFolded = 1,
            nSixPlusHoldemTurnFolded = 1,
            nSixPlusHoldemRiverFolded = 2,
            nPlayTournament = 3,
            nBigpotTournament = 5_000_000,
            nFirstCountTournament = 1,
            nWinTournament = 2,
            nPlayOFC = 9,
            nFantasyCountOFC = 2,
            nFoulCountOFC = 4,
        });

        _stage.Screen.Click(tab);

        // Single also makes sure that the click has left one page showing.
        var page = Assert.Single(panel.Object.AllBelow<StatisticsPage>());
        Assert.Equal(expected, string.Join(' ', page.Object.AllBelow<Label>().Select(label => label.Text).Where(text => text != "")));
    }

    public void Dispose() => _stage.Dispose();
}
