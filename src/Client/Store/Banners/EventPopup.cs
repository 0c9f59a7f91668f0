/*
 * Lists the service's banners as soon as it starts, and opens the daily bonus on a click. A click
 * on a banner is handled by its row, itemEventBanner, which closes this popup itself. The daily
 * bonus is looked up first, and this popup gives way only when there are days to show.
 */
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Store.Attendance;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Store.Banners;

/// <summary>The service's events, each a picture that leads somewhere, and the way to the daily bonus.</summary>
public sealed class EventPopup : PopupBase
{
    private const int Event_Banner = 1;

    [Node] private readonly WellList _list;

    protected override void Started()
    {
        App.TrackingManager.Track_Event(TrackingID.LOBBY_EVENT);
        // A failure is not reported: the list is just empty.
        App.WebApiManager.Ask(this, eWebReqAddressType_EventPromotionBanner, $"Position={Event_Banner}&Lang={App.GlobalDefine.LangCode()}")
            .Then(reply => Show(reply["Banner"]), _ => Show([]));
    }

    private void Show(IEnumerable<Json> banners) =>
        _list.Show<itemEventBanner, EventBannerInfo>([.. banners.Select(EventBannerInfo.Read)], (row, banner) => row.SetBannerInfo(banner));

    private void OnClickDailyBonus() => AttendanceState.Ask(App, this, collects: false).WithIndicator().OneAtATime(this).Then(
        reply =>
        {
            // Take must come before the popup opens, as it sets the _isRewardToday that the
            // popup's rows read.
            var state = AttendanceState.Take(App, reply);
            if (state.IsOffered)
            {
                ImmediateClosePopup();
                DailyBonusPopup.Open(App, state);
            }
            else
            {
                TellNone();
            }
        },
        failure =>
        {
            // A refusal counts as having no bonus, like an answer without days; other failures are
            // told as such.
            if (failure.IsRefusal)
            {
                TellNone();
            }
            else
            {
                App.PopupManager.TellFailure(failure);
            }
        });

    private void TellNone() => App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_NO_BONUS"));
}
