/*
 * Fills the row of one placed bet in a single call: date and time, teams, picked side, odds and
 * possible win, then the mark, plate and text colour that tell its result.
 */
using Skivo.Client.Core.Records;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Events.Sports;

/// <summary>The row of a bet that was placed: undecided, won or lost.</summary>
public sealed class itemSportsOrder : AppComponent
{
    /// <summary>
    /// The pick and the result share these codes. Any pick other than Draw or Home is read as the
    /// away team.
    /// </summary>
    private const sbyte Draw = 0, Home = 1, Undecided = 2;

    [Node] private readonly Label _lblDate, _lblTime, _lblTeam, _lblPick, _lblOdds, _lblPossible;
    [Node] private readonly SceneObject _undecided, _won, _lost;

    public void SetItemInfo(SportsOrderInfo info)
    {
        (_lblDate.Text, _lblTime.Text) = EventTime.Pieces(App, DateTimeOffset.FromUnixTimeSeconds(info.dwDate), "yyyy/MM/dd");
        _lblTeam.Text = $"{info.strHome} - {info.strAway}";
        _lblPick.Text = info.cPickTeam switch { Draw => App.StringPack.GetString("LOBBY_SPORTS_DRAW"), Home => info.strHome, _ => info.strAway };
        (_lblOdds.Text, _lblPossible.Text) = (SportsText.Odds(info.wOdds), App.GameManager.ToLabelMoney(info.lPossible));

        // Undecided is tested first, since it would otherwise count as a lost bet. With a pick of
        // 1, a result of 1 is won and a result of 0 is lost.
        var (result, plate, color) = info.cResult == Undecided ? (_undecided, "row", "cream")
            : info.cResult == info.cPickTeam ? (_won, "row-brass", "brass-text")
            : (_lost, "row-flat", "mist");
        // One mark is switched on and the other two off, so a reused row keeps nothing of its last
        // bet.
        Array.ForEach([_undecided, _won, _lost], mark => mark.SetActive(mark == result));
        Object.Get<Box>()!.Style = Stage.Resources.Styles.Get<BoxStyle>(plate);
        Array.ForEach([_lblDate, _lblTeam, _lblPick, _lblOdds, _lblPossible], label => label.Color = Stage.Resources.Styles.Color(color));
    }
}
