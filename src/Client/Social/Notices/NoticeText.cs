/*
 * Shows one notice as a column of subject, kind and day, text and picture. A request first empties
 * the page, then the answer fills the labels, and a routine adds the picture once it is loaded.
 * Arrange runs after each of these steps, because the heights of the parts decide where the next
 * ones stand and how far the page scrolls.
 */
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Notices;

/// <summary>The second page of the notice board: one notice with its text and its picture.</summary>
public sealed class NoticeText : AppComponent
{
    private const float Gap = 16;
    private const int ShortestAddress = 4;

    [Node] private readonly ScrollView _scrExp_Content;
    [Node] private readonly Label _lblExp_Subject;
    [Node] private readonly Label _lblExp_SubSubject;
    [Node] private readonly Label _lblExp_Content;
    [Node] private readonly TextureView _texExp_Texture;

    /// <summary>Empties the page and asks for a notice.</summary>
    public void OnApiNoticeInfoReq(int seq)
    {
        // Emptied before asking, so that the previous notice is not seen during the wait or after
        // a failure.
        InitExplanation();
        NoticeService.AskForContent(App, this, seq)?.WithIndicator().Replacing(this).Then(
            answer =>
            {
                var (notice, text, picture) = NoticeService.ReadContent(answer);
                _lblExp_Subject.Text = notice.subject;
                _lblExp_SubSubject.Text = $"{App.StringPack.GetString(NoticeService.KindOf(notice))}  |   {NoticeService.DayOf(notice)} ";
                _lblExp_Content.Text = text;
                // The text is laid out at once and does not wait for the picture, which has its
                // own Arrange later.
                Arrange();
                if (picture.Length >= ShortestAddress)
                {
                    StartRoutine(IEExpWebLoadTexture(picture));
                }
            },
            App.PopupManager.TellFailure);
    }

    private void InitExplanation()
    {
        // A picture still loading for the previous notice would otherwise turn up under the next
        // one.
        StopRoutine(nameof(IEExpWebLoadTexture));
        _lblExp_Subject.Text = _lblExp_SubSubject.Text = _lblExp_Content.Text = "";
        _texExp_Texture.Object.SetActive(false);
        Arrange();
        _scrExp_Content.Reset();
    }

    /// <summary>
    /// A picture that is too wide shrinks in proportion: 1000 by 500 in a view 800 wide becomes 800
    /// by 400. If loading fails, the notice stays without one.
    /// </summary>
    private IEnumerator<Wait> IEExpWebLoadTexture(string address)
    {
        using var download = App.WebClient.GetTexture(address);
        yield return Wait.For(download);
        if (download.Texture is not { } texture)
        {
            Log.Error($"Error IEExpWebLoadTexture msg:{download.Error}");
            yield break;
        }

        // As large as it is, if the page is wide enough.
        var width = Math.Min(texture.Width, _scrExp_Content.Width);
        (_texExp_Texture.Texture, _texExp_Texture.Size) = (texture, new(width, width * texture.Height / texture.Width));
        // Arrange passes over hidden parts, so the picture must be active before it runs.
        _texExp_Texture.Object.SetActive(true);
        Arrange();
    }

    // One below the other, from the upper edge of the content.
    private void Arrange()
    {
        var (y, content) = (0f, _scrExp_Content.Content.Widget!);
        foreach (var part in (Widget[])[_lblExp_Subject, _lblExp_SubSubject, _lblExp_Content, _texExp_Texture])
        {
            if (part.Object.ActiveSelf)
            {
                // The pivot is a share of the height from the upper edge. With Top at 0 and pivots
                // of 0.5, parts 40 and 20 high get Y -20 and -66, since the second starts at 40 +
                // 16.
                part.Object.Y = -content.Bounds.Top - y - (part.Pivot.Y * part.Height);
                y += part.Height + Gap;
            }
        }

        content.Height = y;
        _scrExp_Content.Refresh();
    }
}
