/*
 * Keeps the event list and the bet panel in step with the lobby's messages and the clock. OnChosen
 * draws the stored events or, before a whole list has come, asks for one behind an indicator; the
 * list's last piece or a time limit then ends the wait. SetSportsList draws the list anew, while
 * Refresh only updates the rows in view and runs on changed odds, states and money and once a
 * second from Countdown. Both do nothing while the tab is inactive.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>The sports book: the events as they change, and the panel in which a bet is put together.</summary>
public sealed class SportsTab : LobbyTab, ILobbyPart
{
    private const double LongestWait = 5;

    [Node] private readonly SportsList _list;
    [Node] private readonly SportsInfo _SportsInfoRight;

    // The indicator, while the list is waited for.
    private IDisposable? _waiting;
    /// <summary>
    /// Set by the last piece of a list; from then on OnChosen draws what is stored instead of
    /// asking.
    /// </summary>
    private bool _hasWholeList;

    /// <summary>What the panel holds.</summary>
    public SportsPick? Pick => _SportsInfoRight.Pick;

    private SportsMatchList? Events => App.DataHelper.Find<SportsMatchList>();

    /// <summary>Takes a side into the panel, and asks what can be staked on it.</summary>
    public void EvtSports_OnClickMatchListBet(SportsPick pick)
    {
        // The panel takes the pick before the rows are refreshed, since they show it too. The
        // stakes come later, as LMSC_SportsStakeList.
        _SportsInfoRight.SetInfo(pick);
        _list.RefreshRows();
        App.SendPacketManager.Send_LMCS_SportsEventInfoReq(pick.EventNo);
    }

    /// <summary>
    /// Until a list is stored again Events is null, and the list messages below draw nothing.
    /// </summary>
    void ILobbyPart.OnLobbyOpened(bool isFirst) => App.DataHelper.Remove<SportsMatchList>();

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_SportsEventListRes list when list.bSendAll.HasFlag(Piece.Last) && Events != null:
                _hasWholeList = true;
                // The rows are animated if the player was waiting or saw none; otherwise the list
                // is replaced quietly. The argument is worked out before SetSportsList clears
                // _waiting.
                SetSportsList(isAnimation: _waiting != null || _list.IsEmpty);
                break;
            // During the wait single changes are not drawn, as the whole list will show them.
            case LMSC_SportsEventListAdd or LMSC_SportsEventListDel when _waiting == null && Events != null:
                SetSportsList(isAnimation: false);
                break;
            // The player may have picked another event since asking; without a pick the comparison
            // is false.
            case LMSC_SportsStakeList stakes when stakes.nEventNo == Pick?.EventNo:
                _SportsInfoRight.UpdateStakeRange();
                break;
            case LMSC_SportsPurchaseRes { nResult: LMSC_SportsPurchaseRes.Accepted }:
                _SportsInfoRight.OnClickUnPick();
                Refresh();
                break;
            case LMSC_SportsPurchaseRes { nResult: LMSC_SportsPurchaseRes.OddsChanged } refusal:
                // The new odds have to be on the panel before the eye is drawn to them.
                Refresh();
                _SportsInfoRight.PointAtOdds(refusal.nEventNo);
                App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_ODDS_CHANGED"), ToastKind.Wrong);
                break;
            case LMSC_SportsOddsUpdate odds:
                App.PopupManager.GetPopup<SportsConfirm>()?.OnChagneOdds(odds.nEventNo, odds.wOdds);
                Refresh();
                break;
            case LMSC_SportsPurchaseInfo or LMSC_SportsEventState or LMSC_SportsMatchInfo:
            case not null when LobbyAnswers.TellsMoney(message):
                Refresh();
                break;
        }
    }

    protected internal override void OnChosen(byte kind)
    {
        _SportsInfoRight.OnClickUnPick();
        if (_hasWholeList)
        {
            SetSportsList(isAnimation: true);
        }
        else if (_waiting == null)
        {
            StartRoutine(AskForList());
        }
    }

    protected internal override void Redraw() => SetSportsList(isAnimation: false);

    protected override void BecameActive()
    {
        MainKey.ShowLine(App.StringPack.Format("UI_LAST_DAYS", SportsOrderPopup.Days));
        StartRoutine(Countdown());
    }

    /// <summary>
    /// A tab that is left during the wait must give the indicator back; _waiting is then null,
    /// which also tells AskForList that nothing is left to do.
    /// </summary>
    protected override void BecameInactive() => EndWait();

    private void OnClickOrderList() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.SportsOrderPopup);

    private IEnumerator<Wait> AskForList()
    {
        // Whether there are matches is not known yet, so the list says nothing.
        _list.Object.SetActive(false);
        _waiting = App.PopupManager.HoldLoading();
        App.SendPacketManager.Send_LMCS_SportsEventListReq();
        yield return Wait.Seconds(LongestWait);
        // No whole list has come in time, so what is stored is shown, even if that is nothing.
        // _hasWholeList stays false, and the next choice of the tab asks again.
        if (_waiting != null)
        {
            SetSportsList(isAnimation: true);
        }
    }

    private void EndWait()
    {
        _waiting?.Dispose();
        _waiting = null;
    }

    private void SetSportsList(bool isAnimation)
    {
        if (Object.IsActive)
        {
            EndWait();
            _SportsInfoRight.UpdateInfo();
            _list.Object.SetActive(true);
            _list.ShowItems(Events?.GetMatchList() ?? [], isAnimation);
        }
    }

    // The rows keep their order: only a list that is drawn anew is sorted.
    private void Refresh()
    {
        if (Object.IsActive)
        {
            // UpdateInfo drops the pick when its event has gone, so it has to run before the rows
            // show the pick.
            _SportsInfoRight.UpdateInfo();
            _list.RefreshRows();
        }
    }

    private IEnumerator<Wait> Countdown()
    {
        while (true)
        {
            // Worked out anew each round, so delays do not add up: at 250 ms into a second the
            // wait is 0.75 s plus the margin of 0.1 s.
            yield return Wait.Seconds(SportsClock.UntilNextSecond(Stage.Clock));
            Refresh();
        }
    }
}
