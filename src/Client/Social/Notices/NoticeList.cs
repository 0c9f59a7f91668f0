/*
 * Sorts the notices by kind into two grids and sets the events right below the news. Fill gives
 * each place its notice or empties it, and Show then measures the grids to size the scrolled
 * content.
 */
using Skivo.Client.Core.Records;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Social.Notices;

/// <summary>The first page of the notice board: the latest news, and the banners of events below them.</summary>
public sealed class NoticeList : AppComponent
{
    private const float EndGap = 24;

    [Node] private readonly ScrollView _view;
    [Node] private readonly Grid _recent;
    [Node] private readonly Grid _events;
    [Node] private readonly SceneObject _lblNoNotice;

    /// <summary>Shows as many notices as there are places for their kinds.</summary>
    public void Show(IReadOnlyList<NoticeInfo> notices)
    {
        Fill(_recent, notices.Where(notice => notice.type is NoticeService.Announcement or NoticeService.Update));
        Fill(_events, notices.Where(notice => notice.type == NoticeService.Event));
        var (top, content) = (_recent.Object.Widget!, _view.Content.Widget!);
        // Heights count only after both Fill calls have arranged the grids. Y falls downwards:
        // news at 0 and 300 high put the events at -300.
        _events.Object.Y = top.Object.Y - top.Height;
        content.Height = top.Height + _events.Object.Widget!.Height + EndGap;
        _lblNoNotice.SetActive(content.Height == EndGap);
        _view.Reset();
    }

    protected override void Created()
    {
        Fill(_recent, []);
        Fill(_events, []);
    }

    private static void Fill(Grid places, IEnumerable<NoticeInfo> notices)
    {
        var left = new Queue<NoticeInfo>(notices);
        foreach (var place in places.Object.Children)
        {
            // With five places and three notices the last two get null and vanish; notices beyond
            // the places are left out.
            place.Get<NoticeSlot>()!.Show(left.TryDequeue(out var notice) ? notice : null);
        }

        places.Arrange();
    }
}
