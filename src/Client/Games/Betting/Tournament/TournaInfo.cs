/*
 * Shows one tournament's standing over three lists of which a tab picks one: prizes, ranking or
 * blinds. Messages reach it whether or not it is open, so it keeps what they bring in _ranking,
 * _standing and _bCurBlindLevel, and reads prizes, details and blinds from App.GameManager
 * whenever it draws. Drawing is skipped for whatever is not on screen: ShowStanding returns while
 * the panel is closed, and each Set method looks first whether its list is active. Opening the
 * panel or choosing a tab therefore has to draw anew from the kept state. ServerID and TournaNo
 * must be set before that.
 */
using Skivo.Client.Shell.Kit;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>The side panel that tells where a tournament stands: the player's place over the prizes, the ranking or the blinds.</summary>
public sealed class TournaInfo : BaseGameLeftPopup
{
    private const double AskDelay = 2;
    private const string Unknown = "-";

    [Node] private readonly Label _lblPlace, _lblMyRank, _lblRemaining, _lblPlacesPaid, lblTotalPrizePool;
    [Node] private readonly UILabelTime _lblTime;
    [Node] private readonly Tab btnRank;
    [Node] private readonly WellList _objPrizes, _objRank, _objBlind;

    private readonly Ranking _ranking = new();
    /// <summary>
    /// Null until the first standing arrives; the place and the counts read "-" until then.
    /// </summary>
    private MPSC_SemiInfo? _standing;
    /// <summary>
    /// Counts from 1 like BlindLine.Level, so the initial 0 marks no level as played.
    /// </summary>
    private byte _bCurBlindLevel;

    public int ServerID { get; set; }

    public int TournaNo { get; set; }

    public override void SetActive(bool isShow)
    {
        // Read before the base call, so that showing a panel that is already open neither scrolls
        // its lists back nor asks for the entrants again.
        var opens = isShow && !_isShow;
        base.SetActive(isShow);
        if (opens)
        {
            ShowStanding();
            OnClickTab();
            StartRoutine(AskForEntrants());
        }
    }

    /// <summary>Makes the list of the chosen tab anew, with the player's place or the level that is played in view.</summary>
    public void OnClickTab()
    {
        SetPrizes(keepsPlace: false);
        SetRank();
        SetBlind(keepsPlace: false);
    }

    /// <summary>The lobby has described the tournament anew: entries, rebuys and add-ons may have raised its prizes.</summary>
    public void OnDetails()
    {
        ShowStanding();
        SetPrizes(keepsPlace: true);
        SetBlind(keepsPlace: true);
    }

    public void SetLevelInfo(MPSC_LevelInfo level)
    {
        _bCurBlindLevel = level.bLevel;
        SetBlind(keepsPlace: true);
        App.SendPacketManager.Send_MPCS_LOBBYINFO_REQ_TAG(ServerID);
    }

    public void SetSemiInfo(MPSC_SemiInfo standing)
    {
        _standing = standing;
        _lblTime.SetTime(standing.tInBreakTime);
        ShowStanding();
    }

    public void AddEntrantInfoList(int iTournaNo, MS_T_EntrantInfo[] infos, Piece bSendAll)
    {
        // A list of another tournament is turned away before it can touch _ranking. Add returns
        // true only with the last piece, so a list in three pieces is drawn once, and the old one
        // stays up until then.
        if (iTournaNo == TournaNo && _ranking.Add(infos, bSendAll))
        {
            ShowStanding();
            SetRank();
        }
    }

    /// <summary>The rows that are shown stay as they are while the player reads them.</summary>
    public void ChangeEntrantInfo(int iTournaNo, MS_T_ChipUpdate[] listMSChips)
    {
        if (iTournaNo == TournaNo)
        {
            // The new stacks enter the entrants that _ranking already holds. They show at the next
            // SetRank, after a click on a tab or a whole new list, and in the average at the next
            // ShowStanding.
            _ranking.Change(listMSChips);
        }
    }

    private void ShowStanding()
    {
        if (!_isShow)
        {
            return;
        }

        var texts = App.StringPack;
        (object Rank, object Left, object Entered) count = _standing is { } known ? (known.wRank, known.wRemaining, known.wEntrants) : (Unknown, Unknown, Unknown);
        _lblPlace.Text = _standing == null ? Unknown : App.GameManager.GetOrdinalSuffix(_standing.wRank);
        _lblMyRank.Text = texts.Format("STRING_TOURNAMENT_INFO_MYRANKING", count.Rank, count.Left, count.Entered);
        // The rank stands 12 units after the place, whose width depends on its text, so the place
        // must be written first.
        _lblMyRank.Object.X = _lblPlace.Object.X + _lblPlace.Width + 12;
        btnRank.Text = _standing == null ? texts.GetString("UI_RANKING") : texts.Format("STRING_TOURNAMENT_INFO_1", count.Rank, count.Left);
        _lblRemaining.Text = texts.Format("STRING_TOURNA_AVG_STACK", _ranking.AverageStack);
        _lblPlacesPaid.Text = App.GameManager.GetPrizeList(TournaNo) is { } prizes ? texts.Format("STRING_TOURNA_AVAILABLE_RANK", prizes.Count) : Unknown;
    }

    private void SetPrizes(bool keepsPlace)
    {
        if (_objPrizes.Object.IsActive)
        {
            var prizes = PrizeLine.Of(App.GameManager, TournaNo);
            lblTotalPrizePool.Text = prizes.Count == 0 ? Unknown : App.GameManager.ToLabelMoney(App.GameManager.GetTotalPrize(TournaNo));
            _objPrizes.Show<itemTournaInfo, PrizeLine>(prizes, (row, prize) => row.SetItemPrize(prize), keepsPlace);
        }
    }

    private void SetRank()
    {
        if (_objRank.Object.IsActive)
        {
            var me = App.GlobalData.g_iMyUserNo;
            var entrants = _ranking.Lines(me);
            _objRank.Show<itemTournaInfo, RankLine>(entrants, (row, entrant) => row.SetItemRank(entrant, entrant.UserNo == me));
            // FindIndex gives -1 when the player is not among the entrants, as before the first
            // whole list, and Center is called with that too.
            _objRank.Center(entrants.FindIndex(entrant => entrant.UserNo == me));
        }
    }

    private void SetBlind(bool keepsPlace)
    {
        if (_objBlind.Object.IsActive)
        {
            var levels = BlindLine.Of(App.GameManager, TournaNo);
            _objBlind.Show<itemTournaInfo, BlindLine>(levels, (row, level) => row.SetItemBlind(level, IsPlayed(level)), keepsPlace);
            // With keepsPlace the highlight moves to the new level but the list is not scrolled
            // away from what is being read.
            if (!keepsPlace)
            {
                _objBlind.Center(levels.FindIndex(IsPlayed));
            }
        }

        // Breaks carry level 0, the same as _bCurBlindLevel before the first level message;
        // without the test for a break they would all be marked as played then.
        bool IsPlayed(BlindLine level) => !level.IsBreak && level.Level == _bCurBlindLevel;
    }

    private IEnumerator<Wait> AskForEntrants()
    {
        yield return Wait.Seconds(AskDelay);
        App.SendPacketManager.Send_LMCS_TLViewChangeReq(TournaNo, 1);
    }
}
