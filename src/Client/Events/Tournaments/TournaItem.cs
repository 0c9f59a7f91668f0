/*
 * Draws a tournament as a lobby row and keeps the parts that depend on time current. SetTournaInfo
 * writes the fixed texts and then calls FollowClock, which shows the rest and, on an active row,
 * starts Tick. Tick redraws the row until the start has passed, and ends at once when the start is
 * still too far away. The state is worked out anew at each Show, from the player's entry and the
 * clock. A click marks the row as selected and asks the server for the details.
 */
using System.Globalization;
using Skivo.Client.Core.Lists;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Tournaments;

/// <summary>A tournament's row in the lobby: when it starts, what it costs, and what the player has to do with it.</summary>
public sealed class TournaItem : AppComponent
{
    // So near to the start the row looks at the clock each second, and so near each minute.
    private const int PROCESS_SECOND_TIME = 120, PROCESS_MINUTE_TIME = TournamentKinds.PROCESS_MINUTE_TIME;

    /// <summary>
    /// The name gets the narrower width while the sale pill stands after it; SaleGap is the space
    /// between the two.
    /// </summary>
    private const float NameRoom = 340, NameRoomBesideSale = 232, SaleGap = 10;

    // The text, style and icon of the key, by state.
    private static readonly (string Text, string Style, string Icon)[] Keys =
    [
        ("STRING_LOBBY_TOURNA_ITEM_REGISTER", "join", ""),
        ("STRING_LOBBY_TOURNA_ITEM_LATEREGI", "state-ember", ""),
        ("STRING_LOBBY_TOURNA_ITEM_REGISTERING", "state-sky", "icon_check"),
        ("STRING_LOBBY_TOURNA_ITEM_PLAYING", "go", ""),
        ("STRING_LOBBY_TOURNA_ITEM_FINISH", "state-over", "prize_medal"),
    ];

    [Node] private readonly Button _row, btnStateButton;
    [Node] private readonly Label lblTitleStartIn, lblTime, lblName, lblBuyin, lblPlayer, lblTicketAmount;
    [Node] private readonly Picture sprTournaKindIcon, _ticket;
    [Node] private readonly Pill sprSaleIcon;

    private TournamentInfo? _listed;
    private bool _isSelected;
    private Routine? _clock;

    /// <summary>
    /// The values are indexes into Keys, so both must keep the same order.
    /// </summary>
    private enum StateType
    {
        REGISTER = 0,
        LATEREGI = 1,
        REGISTERING = 2,
        PLAYING = 3,
        FINISH = 4,
    }

    /// <summary>The number of the tournament shown.</summary>
    public int iTournaNo => tour.nTournamentNo;

    /// <summary>
    /// Needs SetTournaInfo to have run; before that there is no listed tournament to read.
    /// </summary>
    private MS_T_TourInfo3 tour => _listed!.info;

    /// <summary>
    /// Zero or negative once the start time has been reached.
    /// </summary>
    private TimeSpan ToStart => tour.Start - Stage.Clock.GetUtcNow();

    private StyleSheet Styles => Stage.Resources.Styles;

    /// <summary>
    /// The order of the tests matters. Without an entry only the clock decides, and an entry that
    /// can be cancelled comes before one in play. A player with bParticipated above 1 still counts
    /// as playing while IsAtTournament holds, and as finished after that.
    /// </summary>
    private StateType State =>
        tour.bParticipated == 0 ? (ToStart > TimeSpan.Zero ? StateType.REGISTER : StateType.LATEREGI)
        : tour.CanCancel ? StateType.REGISTERING
        : tour.bParticipated == 1 || App.GameManager.IsAtTournament(iTournaNo) ? StateType.PLAYING
        : StateType.FINISH;

    /// <summary>Shows a tournament in the place of the one before.</summary>
    public void SetTournaInfo(TournamentInfo listed, bool isSelected)
    {
        (_listed, _isSelected) = (listed, isSelected);
        lblName.Text = App.GameManager.ToStringTournament(listed.strName ?? "");
        lblBuyin.Text = App.GameManager.ToLabelMoney(tour.Price);
        lblPlayer.Text = tour.wTotalEntrantCnt.ToString(CultureInfo.InvariantCulture);
        sprTournaKindIcon.Name = tour.Icon;
        UpdateTicketCount();
        FollowClock();
    }

    /// <summary>Asks for the details; their answer opens them.</summary>
    public void OnClickItem()
    {
        App.PopupManager.ClearLoading();
        App.PopupManager.AddLoading();
        Log.Info($"OnClickItem TournaNo:{iTournaNo}");
        App.SendPacketManager.Send_LMCS_TLViewChangeReq(iTournaNo, 1);
        Object.GetAbove<TournamentRows>()!.Selected = iTournaNo;
    }

    /// <summary>
    /// FollowClock starts no routine on an inactive row, so a filled row catches up here. A row
    /// that has not been filled yet is left alone.
    /// </summary>
    protected override void BecameActive()
    {
        if (_listed != null)
        {
            FollowClock();
        }
    }

    private void FollowClock()
    {
        // Stops the earlier routine first, so that a row that is filled again never has two of
        // them running.
        _clock?.Stop();
        Show();
        _clock = Object.IsActive ? StartRoutine(Tick()) : null;
    }

    private IEnumerator<Wait> Tick()
    {
        // The limit is in minutes here, while PROCESS_SECOND_TIME is in seconds. The Show after
        // the last wait takes place once the start has passed, which turns REGISTER into LATEREGI.
        while (ToStart is { Ticks: > 0, TotalMinutes: < PROCESS_MINUTE_TIME } span)
        {
            // With 150 seconds left the row waits 60; with 90 left it then waits one second at a
            // time.
            yield return Wait.Seconds(span.TotalSeconds > PROCESS_SECOND_TIME ? 60 : 1);
            Show();
        }
    }

    // All that depends on the time.
    private void Show()
    {
        var state = State;
        SetState(state);
        PrintTime(state == StateType.FINISH);
        OnCheckSaleEvnet();
    }

    private void PrintTime(bool isOver)
    {
        // Read once, so that title and colour agree even if the start passes during the call.
        var span = ToStart;
        var (isAhead, isSoon) = (span > TimeSpan.Zero, span is { Ticks: > 0, TotalMinutes: < PROCESS_MINUTE_TIME });
        lblTitleStartIn.Key = isAhead ? "STRING_LOBBY_TOURNA_ITEM_STARTS" : "STRING_LOBBY_TOURNA_ITEM_RUNNING";
        lblTitleStartIn.Color = Styles.Color(isAhead ? "mist" : "mint-high");
        // Nearness to the start wins over a finished state; a start further off or already past
        // gives the plain or the faded colour.
        lblTime.Color = Styles.Color(isSoon ? "ember-text" : isOver ? "mist" : "cream");
        lblTime.Text = tour.TimeText(App);
    }

    private void SetState(StateType state)
    {
        var (key, isOver) = (Keys[(int)state], state == StateType.FINISH);
        btnStateButton.Text = App.StringPack.Format(key.Text, App.GameManager.GetOrdinalSuffix(_listed!.bustOutRank));
        (btnStateButton.Style, btnStateButton.Icon) = (Styles.Get<ButtonStyle>(key.Style), key.Icon);
        (btnStateButton.IconColor, btnStateButton.IconSize) = isOver ? (Styles.Color("white"), 24) : (default(SkiaSharp.SKColor?), 18);

        // A finished tournament is flat whatever else holds, and one in play is green even if it
        // is large. Selection only adds an ending to the name, as in "row-green-chosen", so each
        // plate needs a style with that ending.
        var plate = isOver ? "row-flat" : state == StateType.PLAYING ? "row-green" : tour.IsLarge ? "row-violet" : "row";
        _row.Style = Styles.Get<ButtonStyle>(_isSelected ? $"{plate}-chosen" : plate);
        lblName.Color = lblBuyin.Color = lblPlayer.Color = Styles.Color(isOver ? "mist" : "cream");
        sprTournaKindIcon.Alpha = isOver ? 0.5f : 1;
        // The ticket count has no use once the player is out, so its label and picture go
        // together.
        lblTicketAmount.Object.SetActive(!isOver);
        _ticket.Object.SetActive(!isOver);
    }

    private void UpdateTicketCount()
    {
        // Counts the tickets for this buy-in. With none, the picture turns grey and faint, and the
        // number is still shown as 0.
        var count = App.LobbyManager.GetTicketBuyinCount(tour.dwBuyin);
        (lblTicketAmount.Text, lblTicketAmount.Color) = (count.ToString(CultureInfo.InvariantCulture), Styles.Color(count > 0 ? "brass-text" : "haze"));
        (_ticket.IsGrey, _ticket.Alpha) = (count == 0, count == 0 ? 0.4f : 1);
    }

    private void OnCheckSaleEvnet()
    {
        var isOnSale = App.LobbyManager.HasSpecialBuyin(tour);
        sprSaleIcon.Object.SetActive(isOnSale);
        // Set before the pill is placed, because the pill's position is worked out from the name's
        // text width.
        lblName.Width = isOnSale ? NameRoomBesideSale : NameRoom;
        if (isOnSale)
        {
            sprSaleIcon.Text = App.StringPack.Format("UI_TOURNAMENT_BONUS", App.LobbyManager._TournaEventSaleInfo.iBonusPer);
            // The pill follows the end of the name's text, not the end of its box, so it stands
            // close to short names too.
            sprSaleIcon.Object.X = lblName.Object.X + lblName.TextWidth + SaleGap;
        }
    }
}
