/*
 * Passes the messages of a tournament on to the parts that show them: the side panel, the banner,
 * the rebuy and add-on popups, the seats and the game itself. Begin must run before any handler,
 * since it sets the table through which the tournament's number and the table's own parts are
 * found. Handlers that return a routine stretch over seconds, because the banner has to fade out
 * before it can say something else. OnPrizeInfo2 ends the player's part: it gives up his seat,
 * shows the result and starts the wait after which the connection's line is ended.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Formats;
using Skivo.Client.Core.Lists;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.MPSC_T_StatusInfo.eType;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>
/// All that happens around the hands of a tournament's table, for Hold'em and Omaha alike: start, levels, breaks, more chips and
/// the finish. It lies over the table, and its handlers run under the game's lock.
/// </summary>
public sealed class TournamentTable : AppComponent
{
    [Node] private readonly TournaInfo _goTournaInfo;
    [Node] private readonly TournaResult _goTournamentResult;
    [Node] private readonly RebuyPopup _goRebuyPopup;
    [Node] private readonly AddOnPopup _goAddOnPopup;
    [Node] private readonly Button _goBtnTourna;
    [Node] private readonly Label _lblTournaName, _lblLevel;

    /// <summary>
    /// The same object as _game, seen as a table; both are null until Begin.
    /// </summary>
    private BaseGame _table = null!;
    private ITournamentGame _game = null!;

    /// <summary>The player has not yet closed the window with his prize.</summary>
    internal bool IsFinishShown => _goTournamentResult.Object.ActiveSelf;

    /// <summary>The panel at the side, which the table opens and closes like its others.</summary>
    internal ISidePanel Panel => _goTournaInfo;

    /// <summary>
    /// Looked up below the table at first use and then kept, so it must not be read before Begin.
    /// Hidden objects are included because the banner is inactive whenever it says nothing.
    /// </summary>
    private TournamentMsg _goTournamentMsg => field ??= _table.Object.GetBelow<TournamentMsg>(includeHidden: true)!;

    private UserSlot _goUserSlot => field ??= _table.Object.GetBelow<UserSlot>()!;

    private EventBetButtonController _goBetEventController => field ??= _table.Object.GetBelow<EventBetButtonController>()!;

    private int TournaNo => _table.TableNo;

    private BaseGameInfo Info => App.GameManager.FindBaseGameInfo(_table.ServerID);

    /// <summary>
    /// Null while the lobby's list is not there or doesn't hold this tournament; writing a rank
    /// through it then does nothing.
    /// </summary>
    private TournamentInfo? Listed => App.DataHelper.Find<TournamentList>()?.Find(TournaNo);

    internal void Begin(BoardGame game)
    {
        (_table, _game) = (game, game);
        (_goTournaInfo.ServerID, _goTournaInfo.TournaNo) = (game.ServerID, TournaNo);
        // The list's name serves until OnDetails brings the one from the details.
        ShowName(Listed?.strName);
    }

    internal void OnDetails(LMSC_TLBasicInfo4 details)
    {
        if (details.t_tour_info.nTournamentNo == TournaNo)
        {
            ShowName(details.szTournmentName);
            _goTournaInfo.OnDetails();
        }
    }

    internal void OnResTLEntrantsInfo(LMSC_TLEntrantsInfo list) => _goTournaInfo.AddEntrantInfoList(list.nTournamentNo, list.infos, list.bSendAll);

    internal void OnResTLChangeChips(LMSC_TLChangeChips changes) => _goTournaInfo.ChangeEntrantInfo(changes.nTournamentNo, changes.listMSChips);

    internal void OnTournamentOption(TournamentOptionBody option)
    {
        (Info.lTournamentRebuyMoney, Info.lTournamentRebuyChips) = (option.lRequireRebuyMoney, option.lRebuyChips);
        (Info.lTournamentAddonMoney, Info.lTournamentAddonChips) = (option.lRequireAddonMoney, option.lAddonChips);
        // The costs and chips above are stored in every state, but the time is shown as a
        // countdown only while the registration bit is set.
        if ((option.bCurrentState & VLDefineMC.MD_CTS_REGISTRATION) != 0)
        {
            _goTournamentMsg.SetTournamentStartTime(Numbers.ToSaneSeconds(option.dwRemainOrPassedTime));
        }
    }

    // The first hand doesn't wait for the banner.
    internal IEnumerator<Wait> OnTournamentStart(MPSC_TournamentStart message)
    {
        _table.OnPacketUnLock();
        _goTournamentMsg.Hide();
        // As long as the banner takes to fade. If another message has claimed it by then, the
        // start is not announced at all.
        yield return Wait.Seconds(0.5);
        if (!_goTournamentMsg.IsShown)
        {
            _goTournamentMsg.SetTournamentStart();
            yield return Wait.Seconds(2);
            // Only the start message is hidden, so a break that was announced during the two
            // seconds stays up.
            _goTournamentMsg.Hide(TournamentMsg.eMsgType.eType_Start);
        }
    }

    internal void OnLevelInfo(MPSC_LevelInfo level)
    {
        Log.Info($"OnLevelInfo bLevel:{level.bLevel}, n64Ante:{level.n64Ante}, Blind:{level.n64SBlind}/{level.n64BBlind}, wRemainSec:{level.wRemainSec}");
        _goTournaInfo.SetLevelInfo(level);
        _game.TakeLevel(level);
        _lblLevel.Text = App.StringPack.Format("TOURNAINFO_BLIND_LEVEL", level.bLevel, Chips(level.n64SBlind), Chips(level.n64BBlind), Chips(level.n64Ante));
    }

    internal IEnumerator<Wait> OnBreakTimeInfo(MPSC_BreakTimeInfo message)
    {
        Log.Info($"MPSC_BreakTimeInfo bShowMsg:{message.bShowMsg} dwBreakTime:{message.dwBreakTime} bBreakTimeIndex:{message.bBreakTimeIndex}");
        // Zero announces the end of a break, any other value its beginning. The end takes about
        // four seconds: one for the old banner to go, two for the message and one for its fading.
        // Unlike OnTournamentStart, this routine doesn't call OnPacketUnLock.
        var isOver = message.bShowMsg == 0;
        if (isOver || _goTournamentMsg.IsShown)
        {
            _goTournamentMsg.Hide();
            yield return Wait.Seconds(1);
        }

        if (isOver)
        {
            _goTournamentMsg.SetBreakTimeOver();
            yield return Wait.Seconds(2);
            _goTournamentMsg.Hide();
            yield return Wait.Seconds(1);
        }
        else
        {
            var rules = App.GameManager.FindTournaInfo(TournaNo)?.t_semi_info;
            _goAddOnPopup.OnRemainTime(message.dwBreakTime);
            // Minutes between two breaks: with a break after every 6 levels of 10 minutes, 60. If
            // the details are missing the product is null, and the banner leaves that line empty.
            _goTournamentMsg.SetBreakTime(message.dwBreakTime, rules?.bLevelForBreakTime * rules?.bLevelUpTime);
        }
    }

    internal void OnSemiInfo(MPSC_SemiInfo standing)
    {
        _goTournaInfo.SetSemiInfo(standing);
        // A player who still plays can't stand lower than the number of those who are left. Rank 3
        // with 5 remaining is shown as "3/5"; rank 6 with 5 remaining means he is out, and only
        // his place is shown.
        var isOut = standing.wRank > standing.wRemaining;
        _goBtnTourna.Text = isOut ? App.GameManager.GetOrdinalSuffix(standing.wRank) : string.Create(CultureInfo.InvariantCulture, $"{standing.wRank}/{standing.wRemaining}");
        Listed?.bustOutRank = standing.wRank;
    }

    internal void OnTStatusInfo(MPSC_T_StatusInfo status)
    {
        Log.Info($"OnTStatusInfo Type:{(int)status.bType}, Data:{status.n64Data}");
        // What n64Data means depends on the type: the balancing banner is put up by 0 for a change
        // of table, but by 1 for hand-for-hand. A final-table message with a value other than 1
        // matches no case and is dropped.
        switch (status.bType)
        {
            case eSI_FINAL_TABLE when status.n64Data == 1:
                _game.ShowFinalTable();

                // Who has just been moved here would see it under the banner of his move.
                _goTournamentMsg.Hide(TournamentMsg.eMsgType.eType_BlindUp);
                _goUserSlot.OnFinal();
                break;
            case eSI_CHANGE_TABLE:
                _goTournamentMsg.SetTableBalancing(status.n64Data == 0);
                if (status.n64Data == 0)
                {
                    App.NetworkManager.Tables.OnLetGo(_table.ServerID);
                }

                break;
            case eSI_HAND_FOR_HAND:
                _goTournamentMsg.SetTableBalancing(status.n64Data == 1);
                break;
            case eSI_REBUYADDON_END:
                _goAddOnPopup.Withdraw();
                break;
            case eSI_FINAL_TABLE_STATE:
                Info.isTounaFinalTable = true;
                if (status.n64Data == 1)
                {
                    // Gives the felt its final look as above, but leaves the banner and the seats
                    // alone.
                    _game.ShowFinalTable();
                }

                break;
        }
    }

    internal void OnMoreChipsInfo(MPSC_MoreChipsInfo offer)
    {
        Log.Info($"OnMoreChipsInfo cSeat:{offer.cSeat}, bMode:{(int)offer.bMode}, bButton:{offer.bButton}, bWaitTime:{offer.bWaitTime}");
        // Whatever is not a rebuy opens the add-on popup, whichever seat it names. A rebuy counts
        // only for the player's own seat, and those of others are ignored.
        if (offer.bMode != MPSC_MoreChipsInfo.eType.eMCI_REBUY)
        {
            _goAddOnPopup.SetPopup(_table.ServerID);
        }
        else if (IsMine(offer.cSeat))
        {
            // Comes before the popup opens, so that the table has already left the end of the hand
            // to it.
            _game.LeaveHandEndToRebuy();
            _goRebuyPopup.SetPopup(_table.ServerID, _goBetEventController.StageNo, offer.bButton, offer.bWaitTime);
            _goBetEventController.ShowAddOn(false);
        }
    }

    internal void OnMoreChipsResult(MPSC_MoreChipsResult result)
    {
        if (result.bErrorCode != MPSC_MoreChipsResult.eErrorCode.ER_NO)
        {
            // A refusal changes no stack. The add-on popup is told to ask again rather than
            // withdrawn, as it is after a success.
            OnMoreChipsRefused();
            return;
        }

        // Stacks are updated for whichever seat has bought; the confirmations below are for the
        // player's own.
        _goUserSlot.EvtUser_SetPanMoney(result.cSeat, result.n64Chips);
        _goUserSlot.EvtUser_SetReCharge(result.cSeat);
        // The two purchases are tested as separate bits, not as alternatives, so a result that
        // carries both confirms and reports both.
        if (IsMine(result.cSeat) && Define.BITCOMPARE(result.bButton, VLDefine_T.MD_RAB_ADDON))
        {
            _goAddOnPopup.Withdraw();
            Confirm("STRING_TOURNAMENT_ADDON_COMPLETE1", TournamentEvents.AddOn);
        }

        if (IsMine(result.cSeat) && Define.BITCOMPARE(result.bButton, VLDefine_T.MD_RAB_REBUY))
        {
            Confirm("STRING_TOURNAMENT_REBUY_COMPLETE1", TournamentEvents.Rebuy);
        }
    }

    internal void OnMoreChipsRefused() => _goAddOnPopup.AskAgain();

    internal void OnPrizeInfo2(MPSC_PrizeInfo2 finish)
    {
        // Seat -1 names nobody and is taken as meant for this player. If he sits at 3, then 3 and
        // -1 go on, while 5 is somebody else's finish and changes nothing here.
        if (finish.cTopRankSeatIdx != -1 && !IsMine(finish.cTopRankSeatIdx))
        {
            return;
        }

        Log.Info($"OnPrizeInfo2 wRank:{finish.wRank}");
        Listed?.bustOutRank = finish.wRank;
        App.NetworkManager.SetRequestDisconnect(_table.ServerID);
        App.NetworkManager.Tables.OnLeave(_table.ServerID);

        // Nothing is left of his seat that he could be asked about.
        App.GameManager.SetMySeatNo(_table.ServerID, -1);

        // The server's deadline may have come before the popup's own.
        _goRebuyPopup.ClosePopup();
        // An unpaid place gets only a text, a paid one the result window with an amount or a
        // ticket's name. The last hand is kept only until the table is cleared, so it is handed
        // over here at once.
        switch (finish.bTicketType)
        {
            case VLDefineMC.MD_PT_NONE:
                _table.TellAtLast(App.StringPack.Format("STRING_TOURNAMENT_FINISHED", App.GameManager.GetOrdinalSuffix(finish.wRank)));
                break;
            case VLDefineMC.MD_PT_MONEY:
                _goTournamentResult.Show(_table.ServerID, finish.wRank, App.GameManager.ToLabelMoney(finish.n64Prize), _game.LastHand);
                break;
            case VLDefineMC.MD_PT_TICKET:
                _goTournamentResult.Show(_table.ServerID, finish.wRank, App.GameManager.ToStringTournament(finish.wssTicketName), _game.LastHand);
                break;
        }

        StartRoutine(LeaveWhenDeserted());
    }

    // Who is out may watch on, until the tournament is over or his table is broken up.
    private IEnumerator<Wait> LeaveWhenDeserted()
    {
        // Waits before the first look, then counts four times a second and ends the line once one
        // user or none is left. It doesn't check whether the result window is still open;
        // IsFinishShown tells that.
        do
        {
            yield return Wait.Seconds(0.25);
        }
        while (_goUserSlot.EvtUser_GetUserCnt() > 1);

        _table.EndLine();
    }

    /// <summary>
    /// The seat alone is not enough: somebody without one can have -1 as his number, and would then
    /// match a message whose seat is -1.
    /// </summary>
    private bool IsMine(sbyte seat) => _table.IsSeated && seat == _table.bMySeat;

    private string Chips(long amount) => App.GameManager.ToLabelMoney(amount, Define.eMoneyType.MONEY_TOURNA);

    /// <summary>
    /// A null or empty name, as when the lobby's list doesn't know the tournament, falls back to
    /// the general word for one.
    /// </summary>
    private void ShowName(string? name) =>
        _lblTournaName.Text = string.IsNullOrEmpty(name) ? App.StringPack.GetString("STRING_STATIC_TOURNAMENT") : App.GameManager.ToStringTournament(name);

    private void OnClickTournaInfo() => _table.OnClickTournaInfo();

    /// <summary>
    /// Callers have already checked that the purchase is the player's own, so each report stands
    /// for one he made himself.
    /// </summary>
    private void Confirm(string key, TournamentEvents bought)
    {
        _table.CreatePopup_Ok(App.StringPack.GetString(key));
        bought.Report(App, TournaNo);
    }
}
