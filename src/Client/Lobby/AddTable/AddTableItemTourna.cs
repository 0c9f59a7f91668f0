/*
 * Shows one tournament as a row, whose name runs only while the row is the selected one. The
 * selection is kept by the AddTablePop, which fills the rows again after a click, and a routine
 * started on activation keeps the time text current.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Events.Tournaments;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>A tournament in the panel: a click chooses it, a second one asks for its details.</summary>
public sealed class AddTableItemTourna : AppComponent
{
    private const double ClockStep = 5;

    [Node] private readonly Button _row;
    [Node] private readonly FlowObject _foFlow;
    [Node] private readonly Label _lblTime, _lblBuyin;

    private TournamentInfo? _listed;

    public void SetItemTourn(TournamentInfo listed, bool isSelected)
    {
        _listed = listed;
        Object.StandFor(listed.info.nTournamentNo);
        _foFlow.Text = App.GameManager.ToStringTournament(listed.strName ?? "");
        _lblBuyin.Text = App.GameManager.ToLabelMoney(listed.info.Price);
        _lblTime.Text = listed.info.TimeText(App);
        var plate = listed.info.IsLarge ? "row-violet" : "row";
        _row.Style = Stage.Resources.Styles.Get<ButtonStyle>(isSelected ? $"{plate}-chosen" : plate);
        // The name has to be set by now, because the FlowObject checks that text to see whether it
        // is too long to stand still.
        if (isSelected)
        {
            _foFlow.PlayAnimation();
        }
        else
        {
            _foFlow.StopAnimation();
        }
    }

    protected override void BecameActive() => StartRoutine(FollowClock());

    private void OnClickItem() => Object.GetAbove<AddTablePop>()!.SelectTournament(_listed!);

    /// <summary>
    /// Asks about the tournament that the panel has selected, which the first click has set to this
    /// one.
    /// </summary>
    private void OnDoubleClickItem() => Object.GetAbove<AddTablePop>()!.OnClickTournaInfo();

    private IEnumerator<Wait> FollowClock()
    {
        while (true)
        {
            // Waits first, as SetItemTourn has already written the time.
            yield return Wait.Seconds(ClockStep);
            _lblTime.Text = _listed?.info.TimeText(App) ?? "";
        }
    }
}
