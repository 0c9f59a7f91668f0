using Skivo.Client.Core.Records;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Notices;

/// <summary>A place of the notice board: a row for news, or a banner for an event.</summary>
public sealed class NoticeSlot : AppComponent
{
    [Node] private readonly Label _subject;
    [Node(Optional = true)] private readonly Pill? _category;
    [Node(Optional = true)] private readonly Label? _date;
    [Node(Optional = true)] private readonly TextureView? _banner;

    private int _seq;

    /// <summary>Shows a notice; without one the place is gone.</summary>
    public void Show(NoticeInfo? notice)
    {
        Object.SetActive(notice != null);
        if (notice == null)
        {
            return;
        }

        (_seq, _subject.Text) = (notice.seq, notice.subject);
        if (_category != null)
        {
            (_category.Key, _category.Style) = (NoticeService.KindOf(notice), Stage.Resources.Styles.Get<PillStyle>(notice.type == NoticeService.Update ? "sky" : "ember"));
        }

        if (_date != null)
        {
            _date.Text = NoticeService.DayOf(notice);
        }

        // The subject can be read until the banner has come.
        if (notice.url.Length > 0)
        {
            App.TextureManager.WebDownLoadTexture(notice.url, _banner);
        }
    }

    private void OnClickItem() => Object.GetAbove<Notice>()!.OnExplanationPage(_seq);
}
