using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Events.Clubs;

/// <summary>What a club tells its members, under its caption; a long notice scrolls.</summary>
public sealed class ClubNotice : Component
{
    [Node] private readonly ScrollView _noticeView;
    [Node] private readonly Label lblClubNotice;

    public string Text
    {
        set
        {
            (lblClubNotice.Wrap, lblClubNotice.Text) = (_noticeView.Width, value);
            _noticeView.Content.Widget!.Height = lblClubNotice.Height;
            _noticeView.Reset();
        }
    }
}
