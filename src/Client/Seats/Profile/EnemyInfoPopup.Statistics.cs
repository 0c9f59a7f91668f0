/*
 * Fills in two statistics of the shown player and decides whether they can be seen. Open first
 * hides them through HideStatistics. The lobby's answer then reaches VLUser_SetInfo, which writes
 * the texts for curGameKind while they are still covered or hidden, and asks the service whether
 * the profile is public. Its reply switches on either trRoot_VLUserInfo or spr_block, not both.
 */
using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Client.Seats.Menu;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats.Profile;

/// <summary>Two numbers about how the player does in the game on the screen, if he lets others see them.</summary>
public sealed partial class EnemyInfoPopup
{
    [Node] private readonly SceneObject trRoot_VLUserInfo;
    [Node] private readonly SceneObject spr_block;
    [Node] private readonly Picture sprGameKind;
    [Node] private readonly Label lblGameKind;
    [Node] private readonly Label lblInfo1;
    [Node] private readonly Label lblInfo2;
    [Node] private readonly Label lblInfo1_value;
    [Node] private readonly Label lblInfo2_value;

    /// <summary>
    /// Set when a table is shown. A table whose number maps to no kind leaves the former value in
    /// place.
    /// </summary>
    private GameKind curGameKind;

    // The service tells whether a profile is public. As long as it has not said so, that profile stays closed.
    private void OnApiGetPlayerInfos()
    {
        var usn = _usn;
        // Open needs an entry with this very number and its public flag set. An answer without the
        // player closes the profile, just as a failed request does.
        App.BuddyManager.AskAbout(this, [usn]).Then(answer => Show(stAPI_BUDDY_INFO.ReadList(answer).Exists(entry => entry.iUsn == usn && entry.isPublicProfile)), _ => Show(false));

        // The player shown may be another one by now.
        void Show(bool isPublic)
        {
            if (usn == _usn)
            {
                trRoot_VLUserInfo.SetActive(isPublic);
                spr_block.SetActive(!isPublic);
            }
        }
    }

    // Quarmel tells none. Of a Velora player the cover would be wrong for as long as the answer takes.
    private void HideStatistics(bool isForGood)
    {
        trRoot_VLUserInfo.SetActive(false);
        // With false both objects are off, until Show switches one of them on.
        spr_block.SetActive(isForGood);
    }

    private void VLUser_SetInfo(MS_UserProfile5 profile)
    {
        // Takes the level as it comes, without the division that Open applies to some players.
        ShowPlayer(profile.osNickName ?? "", profile.bUserLevel);
        // Each arm pairs a caption key with its own value, so the order within the tuple matters.
        // Kinds without an arm fall to hold'em. For OFC, 3 fantasylands and 12 fouls give Times(3)
        // on the first line and Times(12) on the second.
        var (icon, name, first, firstValue, second, secondValue) = curGameKind switch
        {
            GameKind.SixPlus => ("sixplus", "STRING_POPUP_PROFIEL_SIXPLUS", "STRING_POPUP_PROFIEL_PLAY", Plain(profile.nPlaySixPlusHoldem),
                "UI_WIN_RATE", Percent(profile.bWinningRateSixPlusHoldem)),
            GameKind.Omaha => ("omaha", "STRING_KIND_OMAHA", "STRING_POPUP_PROFIEL_PLAY", Plain(profile.nPlayOmaha),
                "UI_WIN_RATE", Percent(profile.bWinningRateOmaha)),
            GameKind.OFC => ("ofc", "STRING_STATIC_KIND_OFC", "STRING_POPUP_STATISTICS_FANTASYLAND", Times(profile.nFantasyCountOFC),
                "STRING_POPUP_STATISTICS_FOUL", Times(profile.nFoulCountOFC)),
            GameKind.Tourna => ("tournament", "STRING_STATIC_TOURNAMENT", "STRING_INGAMEINFO_TOURNEYWIN", Times(profile.nFirstCountTournament),
                "STRING_INGAMEINFO_INTHEMONEY", Times(profile.nWinTournament)),
            GameKind.BlackJack => ("blackjack", "STRING_BLACKJACK_INFO_BLACKJACK", "STRING_POPUP_PROFIEL_PLAY", Times(profile.nPlayBlackjack),
                "STRING_BLACKJACK_INFO_BLACKJACK", Times(profile.nBlackjackCardCount)),
            _ => ("holdem", "STRING_POPUP_PROFIEL_HOLDEM", "STRING_POPUP_PROFIEL_PLAY", Plain(profile.nPlayHoldem),
                "UI_WIN_RATE", Percent(profile.bWinningRateHoldem)),
        };
        sprGameKind.Name = "profile_icon_" + icon;
        (lblGameKind.Key, lblInfo1.Key, lblInfo2.Key) = (name, first, second);
        (lblInfo1_value.Text, lblInfo2_value.Text) = (firstValue, secondValue);
        OnApiGetPlayerInfos();
    }

    /// <summary>
    /// The invariant culture groups by commas on every device: 12345 becomes "12,345".
    /// </summary>
    private static string Plain(int count) => count.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>
    /// The rate is already in whole percent and isn't scaled: 45 becomes "45 %".
    /// </summary>
    private static string Percent(byte rate) => string.Create(CultureInfo.InvariantCulture, $"{rate} %");

    private string Times(int count) => App.StringPack.Format("STRING_POPUP_STATISTICS_TIMES", count);
}
