/*
 * Shows one tournament's details and keeps them current while the popup is open. SetInfoPop stores
 * the details, works out the start time, fills the rules and the visible list, and starts the
 * routine that updates the clock each second until the tournament is over. EntryKeys receives the
 * details through Show, the ticket count through a lobby packet, and the time from the routine. A
 * change of state that arrives by packet is written into the stored details, and the keys are
 * shown again.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Formats;
using Skivo.Client.Core.Lists;
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Tournaments;

/// <summary>A tournament's details on three pages: its rules, its prizes and its blinds. The keys below them are <see cref="EntryKeys"/>.</summary>
public sealed class SetTournaPop : PopupBase, ILobbyListener
{
    /// <summary>
    /// The rebuy count that means no limit. The add-on count has no such case and is printed as a
    /// number.
    /// </summary>
    private const byte Unlimited = 255;
    private const string Nothing = "-";

    [Node] private readonly Label lblStartInTitle, labelStartInTime, lblTotalPrize;
    [Node] private readonly Fact labelPlayer, labelMinPlayer, labelInfoTime, labelFee, labelRebuyR, labelAddon, labelAddonCount;
    [Node] private readonly WellList grdPrize, grdBlind;
    [Node] private readonly EntryKeys _keys;

    private LMSC_TLBasicInfo4? _tournaInfo;
    /// <summary>
    /// The start in absolute time, past or future. The clock routine measures against it, and the
    /// rules use it when no end of registration is given.
    /// </summary>
    private DateTimeOffset dtStartTime;

    /// <summary>
    /// Zero until details have been set.
    /// </summary>
    private int _nTournamentNo => _tournaInfo?.t_tour_info.nTournamentNo ?? 0;

    /// <summary>Shows a tournament, also in the place of another one.</summary>
    public void SetInfoPop(LMSC_TLBasicInfo4 details)
    {
        var tour = details.t_tour_info;
        Log.Info($"SetTournaPop::SetNoticePop No:{tour.nTournamentNo} bSINo:{tour.bSINo} bBuyinType:{tour.bBuyinType} bCurrentState:{tour.bCurrentState} bParticipated:{tour.bParticipated}");
        // Stored before the lists are made, as they look up prizes and blinds by the number in
        // these details.
        _tournaInfo = details;
        (Frame.Title, Frame.Icon) = (App.GameManager.ToStringTournament(details.szTournmentName ?? ""), tour.Icon);
        long seconds = Numbers.ToSaneSeconds(details.dwRemainOrPassedTime);
        // The server sends seconds until the start, or seconds since it once the tournament runs.
        // So 90 puts the start 90 seconds ahead before it, and 90 seconds back while running.
        dtStartTime = Stage.Clock.GetUtcNow().AddSeconds(tour.IsRunning ? -seconds : seconds);
        // Comes before the routine starts, because UpdatePaymentSale reads the tournament stored
        // by Show.
        _keys.Show(details);
        ShowRules(details);
        OnTapButton();
        // A routine left from the tournament before would go on writing to the same two labels.
        StopRoutines();
        StartRoutine(IENumTime(tour));
    }

    /// <summary>Another page has been chosen: its list is made from what is known now.</summary>
    public void OnTapButton()
    {
        // Only the list on the visible page is built; the other is made when its page is chosen.
        if (grdPrize.Object.IsActive)
        {
            SetPrizes();
        }

        if (grdBlind.Object.IsActive)
        {
            SetBlind();
        }
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        switch (message)
        {
            // The null test matters because the number is 0 without details, and a packet carrying
            // 0 would otherwise match.
            case LMSC_TLChangeState change when change.nTournamentNo == _nTournamentNo && _tournaInfo != null:
                _tournaInfo.t_tour_info.bCurrentState = change.bCurrentState;
                // Showing the keys again hides the ticket button and, if entry by ticket is still
                // open, sends a new request for the count.
                _keys.Show(_tournaInfo);
                break;
            case LMSC_EnabelTicketRes tickets when tickets.nTournamentNo == _nTournamentNo && _tournaInfo != null:
                _keys.EnableTicketRes(tickets.nTicketCnt);
                break;
        }
    }

    private void ShowRules(LMSC_TLBasicInfo4 details)
    {
        var (tour, rules, texts) = (details.t_tour_info, details.t_semi_info, App.StringPack);
        // While running, the second figure is the total of entrants; before that, it is the most
        // that may register.
        labelPlayer.Value = tour.IsRunning
            ? string.Create(CultureInfo.InvariantCulture, $"{details.wRemainPlayer} / {tour.wTotalEntrantCnt}")
            : string.Create(CultureInfo.InvariantCulture, $"{details.wRemainPlayer} / {details.wMaxRegistration:N0}");
        labelMinPlayer.Value = details.wMinRegistration.ToString(CultureInfo.InvariantCulture);
        // Zero means no separate end of registration, so the start is shown instead. That is why
        // dtStartTime must be set before this method runs.
        var end = rules.tRegistEndTime != 0 ? DateTimeOffset.FromUnixTimeSeconds(rules.tRegistEndTime) : dtStartTime;
        labelInfoTime.Value = texts.Format("UI_TOURNAMENT_MOMENT", TimeZoneInfo.ConvertTime(end, Stage.Clock.LocalTimeZone));

        // A rebuy costs the buy-in and gives the starting chips.
        (labelFee.Value, labelRebuyR.Value) = rules.bRebuyCount switch
        {
            0 => (Nothing, Nothing),
            Unlimited => (Offer(tour.dwBuyin, rules.dwNormalChips), texts.GetString("STRING_POPUP_TOURNAINFO_UNLIMITED")),
            var count => (Offer(tour.dwBuyin, rules.dwNormalChips), texts.Format("STRING_POPUP_TOURNAINFO_REBUY_CNT_VALUE", count)),
        };
        (labelAddon.Value, labelAddonCount.Value) = rules.bAddonCount == 0
            ? (Nothing, Nothing)
            : (Offer(rules.dwAddon, rules.dwAddonChips), texts.Format("STRING_POPUP_TOURNAINFO_ADDON_CNT_VALUE", rules.bAddonCount));
    }

    // The text closes the bracket.
    private string Offer(long price, long chips) =>
        $"{App.GameManager.ToLabelMoney(price)} [AEBCC7]({App.GameManager.ToLabelMoney(chips, Define.eMoneyType.MONEY_TOURNA)}{App.StringPack.GetString("LOBBY_TOURNAINFO_CHIPS")}[-]";

    private void SetPrizes()
    {
        lblTotalPrize.Text = App.GameManager.ToLabelMoney(App.GameManager.GetTotalPrize(_nTournamentNo));
        grdPrize.Show<itemTournaInfo, PrizeLine>(PrizeLine.Of(App.GameManager, _nTournamentNo), (row, prize) => row.SetItemPrize(prize));
    }

    private void SetBlind() => grdBlind.Show<itemTournaInfo, BlindLine>(BlindLine.Of(App.GameManager, _nTournamentNo), (row, level) => row.SetItemBlind(level));

    // Counts down to the start, and up from there once it runs.
    private IEnumerator<Wait> IENumTime(MS_T_TourInfo3 tour)
    {
        while (!tour.IsOver)
        {
            // Positive before the start and negative after it. At 10.3 the label shows 10 and the
            // wait is 1.3 seconds, which lands on 9.0; at 9.7 it also shows 10, but waits only
            // 0.7.
            var ahead = (dtStartTime - Stage.Clock.GetUtcNow()).TotalSeconds;
            // Before the tournament runs, the span stops at zero, so a late start holds the clock
            // at 00:00:00 and does not count up.
            var span = TimeSpan.FromSeconds(Math.Round(tour.IsRunning ? Math.Abs(ahead) : Math.Max(0, ahead)));
            lblStartInTitle.Key = tour.IsRunning ? "STRING_LOBBY_TOURNA_ITEM_RUNNING" : "STRING_POPUP_TOURNAINFO_STARTIN";
            // Hours are taken from the total and are not cut into days: 93784 seconds read
            // 26:03:04.
            labelStartInTime.Text = string.Create(CultureInfo.InvariantCulture, $"{(long)span.TotalHours:00}:{span.Minutes:00}:{span.Seconds:00}");
            _keys.UpdatePaymentSale(span);

            // To the next whole second, so that late frames don't add up to a skipped one.
            yield return Wait.Seconds(1 + ahead - Math.Round(ahead));
        }

        (lblStartInTitle.Key, labelStartInTime.Text) = ("UI_TOURNAMENT_OVER", "");
    }
}
