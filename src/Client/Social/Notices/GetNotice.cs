/*
 * Lists the service's notices as folding items and fetches a notice's text, by the number kept in
 * its item, when that text is needed. NoticeService gives no question when nobody is logged in,
 * and then nothing is asked.
 */
using Skivo.Client.Social.Bag;
using Skivo.Client.Web;

namespace Skivo.Client.Social.Notices;

/// <summary>The service's notices, in the bag.</summary>
public sealed class GetNotice : FoldingPage
{
    protected override void BecameActive() => NoticeService.AskForList(App, this)?.WithIndicator().Replacing(ListTopic).Then(
        answer => ShowItems(NoticeService.ReadList(answer).ConvertAll(notice => new ListedNotice { Title = notice.subject, Date = NoticeService.DayOf(notice), Seq = notice.seq })),
        CBApiFailNoticeList);

    // Each opening asks anew: a notice may be corrected at any time.
    protected override void AskForText(FoldingItem item) => NoticeService.AskForContent(App, this, ((ListedNotice)item).Seq)?.WithIndicator().Replacing(item).Then(
        answer => ShowText(item, NoticeService.ReadContent(answer).Text),
        failure =>
        {
            // Without its text the item would stay open and empty, so it is closed before the
            // player is told.
            Close(item);
            App.PopupManager.TellFailure(failure);
        });

    private void CBApiFailNoticeList(WebFailure failure)
    {
        // A refusal counts as having no notices and shows an empty list without a warning.
        if (failure.IsRefusal)
        {
            ShowItems<ListedNotice>([]);
        }
        else
        {
            App.PopupManager.TellFailure(failure);
        }
    }

    private void OnClickBoard() => App.PopupManager.CreatePopup<Notice>();

    internal sealed class ListedNotice : FoldingItem
    {
        public required int Seq { get; init; }
    }
}
