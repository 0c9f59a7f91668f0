/*
 * Draws one sports event as a list row: league, date, state or countdown, teams, scores and three
 * odds buttons. SetItem stores the record, and Refresh redraws the row from it, with the state
 * taken from the stage clock and the chosen side from the SportsTab above. The row therefore has
 * to sit below a SportsTab, and SetItem has to run before Refresh or EventNo is used. A press on
 * an odds button only hands a SportsPick to the tab; the row itself changes its look at the next
 * Refresh.
 */
using System.Globalization;
using Skivo.Client.Art;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Client.Events.Sports;

/// <summary>The row of a sports event. It keeps nothing of its own: all that it shows is the stored record and the tab's pick.</summary>
public sealed class itemSportsMatch : AppComponent
{
    private const float FadedCrest = 0.55f;

    [Node] private readonly Box _plate;
    [Node] private readonly Label _lblLeague, _lblDate, _lblCountdown;
    [Node] private readonly SceneObject _countdown;
    [Node] private readonly Pill _state;
    [Node] private readonly Picture[] _crest;
    [Node] private readonly Label[] _lblTeam, _lblScore;
    [Node] private readonly Button btn_Home, btn_Away, btn_Draw;

    private MS_SportsEventList _EventInfo = null!;

    public int EventNo => _EventInfo.msEventInfo.nEventNo;

    private SportsTab Tab => Object.GetAbove<SportsTab>()!;

    private StyleSheet Styles => Stage.Resources.Styles;

    /// <summary>
    /// The position in this array is the number of the SportsSide: UpdateOdds indexes it by side,
    /// and a click turns the index back into a side. A new order here would place bets on the wrong
    /// side.
    /// </summary>
    private Button[] _tbtnBetting => field ??= [btn_Home, btn_Away, btn_Draw];

    public void SetItem(MS_SportsEventList info)
    {
        _EventInfo = info;
        Refresh();
    }

    /// <summary>Shows the event as it stands now.</summary>
    public void Refresh()
    {
        var info = _EventInfo.msEventInfo;
        var state = info.StateNow(Stage.Clock);
        // A pick that belongs to another event gives null, so neither the plate nor a button is
        // drawn as chosen.
        var picked = Tab.Pick is { } pick && pick.EventNo == EventNo ? pick.Side : (SportsSide?)null;
        _plate.Style = Styles.Get<BoxStyle>(picked != null ? "row-chosen" : state == eES_EventEnd ? "row-flat" : "row");
        (_lblLeague.Text, _lblDate.Text) = (info.szLeague, EventTime.DayAndTime(App, DateTimeOffset.FromUnixTimeSeconds(info.tMatchDate)));
        UpdateEventState(info, state);
        UpdateScore(info, state);
        UpdateOdds(info, state, picked);
    }

    private void OnClickBetting(SceneObject key) =>
        Tab.EvtSports_OnClickMatchListBet(new SportsPick(EventNo, (SportsSide)Array.IndexOf(_tbtnBetting, key.Get<Button>())));

    private void UpdateEventState(MS_SportsEventInfo info, eSportEvent_State state)
    {
        // An empty key stands for a state without a pill; the lines below use its length to choose
        // between pill and countdown.
        var (key, style) = state switch
        {
            eES_PurchaseEnd => ("LOBBY_SPORTS_STATE_PLAYING", "match-live"),
            eES_EventEnd => ("LOBBY_SPORTS_STATE_FINISH", "match-over"),
            eES_PurchaseStop => ("LOBBY_SPORTS_STATE_RESERVE", "match-paused"),
            _ => ("", ""),
        };
        _state.Object.SetActive(key.Length > 0);
        // Pill and countdown exclude each other, and in eES_ViewEnd both are hidden.
        _countdown.SetActive(key.Length == 0 && state != eES_ViewEnd);
        // The time left is written anew at each refresh, while the pill is touched only when its
        // key differs from the one it has.
        if (_countdown.ActiveSelf)
        {
            _lblCountdown.Text = SportsText.Countdown(App, info.TimeLeft(Stage.Clock));
        }
        else if (key.Length > 0 && _state.Key != key)
        {
            (_state.Key, _state.Style) = (key, Styles.Get<PillStyle>(style));
        }
    }

    private void UpdateScore(MS_SportsEventInfo info, eSportEvent_State state)
    {
        var (isOver, match) = (state == eES_EventEnd, _EventInfo.msMatchInfo);
        // Index 0 is the home team and 1 the away team, so the crest, name and score nodes must be
        // bound in that order.
        for (var team = 0; team < _lblTeam.Length; team++)
        {
            (_crest[team].Name, _crest[team].Alpha) = (Crests.NameOf(info.szTeam[team]), isOver ? FadedCrest : 1);
            (_lblTeam[team].Text, _lblTeam[team].Color) = (info.szTeam[team], Styles.Color(isOver ? "mist" : "cream"));
            // Scores are seen only during and after the match; the text is written in the other
            // states too, but stays hidden.
            _lblScore[team].Object.SetActive(isOver || state == eES_PurchaseEnd);
            _lblScore[team].Text = (team == 0 ? match.bHomeScore : match.bAwayScore).ToString(CultureInfo.InvariantCulture);
            _lblScore[team].Color = Styles.Color(isOver ? "mist" : "sky-text");
        }
    }

    private void UpdateOdds(MS_SportsEventInfo info, eSportEvent_State state, SportsSide? picked)
    {
        foreach (var side in Enum.GetValues<SportsSide>())
        {
            // Odds come in hundredths, so 185 reads "1.85". A button can be pressed in
            // eES_Purchased only, yet it keeps its odds and its chosen style in other states.
            var key = _tbtnBetting[(int)side];
            (key.Text, key.SecondLine) = (SportsText.Side(App, info, side), SportsText.Odds(info.wOdds[(int)side]));
            (key.Style, key.IsEnabled) = (Styles.Get<ButtonStyle>(side == picked ? "pick-chosen" : "neutral"), state == eES_Purchased);
        }
    }
}
