using System.Diagnostics.Contracts;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Web;

/// <summary>
/// A question to the web service, begun by <see cref="WebApiManager.Ask"/> and sent by <see cref="Then"/>. Exactly one of its two
/// calls comes, or none if it was dropped: because the screen that asked was closed or hidden, or has asked anew. A dropped question
/// still reaches the service, so what must be booked in any case is asked by a service and not by a screen.
/// </summary>
/// <example><code>
/// App.WebApiManager.Ask(this, eWebReqAddressType_NoticeList, $"userUSN={usn}&amp;userLoginToken={token}")
///     .WithIndicator().Replacing(_list).Then(ShowNotices, App.PopupManager.TellFailure);
/// </code></example>
public sealed class WebQuestion
{
    // Most answers to what is booked come at once, but one that doesn't is worth waiting for.
    private static readonly TimeSpan BookingPatience = TimeSpan.FromSeconds(60);

    private readonly App _app;
    private readonly string _address;
    private readonly string? _subject;
    private string? _key;
    private WebForm? _form;
    private TimeSpan? _patience;
    private bool _showsIndicator, _isIndicatorLasting, _givesWay, _books;
    private IDisposable? _indicator;
    private Action<string>? _came;
    private Action<WebFailure>? _failed;

    internal WebQuestion(App app, object asker, string address, string? key, string? subject = null) =>
        (_app, Asker, _address, _key, _subject) = (app, asker, address, key, subject);

    internal object Asker { get; }

    /// <summary>Of an asker's questions with the same topic only one is open.</summary>
    internal object? Topic { get; private set; }

    /// <summary>The loading indicator stands until the question has ended, in whatever way. Only a lasting one bears a long silence.</summary>
    [Pure]
    public WebQuestion WithIndicator(bool isLasting = false)
    {
        (_showsIndicator, _isIndicatorLasting) = (true, isLasting);
        return this;
    }

    /// <summary>Drops the asker's open question of that topic: any value that names what the answer is for, such as the list that it fills.</summary>
    [Pure]
    public WebQuestion Replacing(object topic)
    {
        (Topic, _givesWay) = (topic, false);
        return this;
    }

    /// <summary>Is not sent while the asker has a question of that topic open: for keys that buy or send, and for the next page of a list.</summary>
    [Pure]
    public WebQuestion OneAtATime(object topic)
    {
        (Topic, _givesWay) = (topic, true);
        return this;
    }

    /// <summary>Names the member that a good answer has, in place of the one that its kind usually has; with null no member has to be there.</summary>
    [Pure]
    public WebQuestion Expecting(string? key)
    {
        _key = key;
        return this;
    }

    /// <summary>Posts a form.</summary>
    [Pure]
    public WebQuestion Posting(WebForm? form)
    {
        _form = form;
        return this;
    }

    /// <summary>
    /// Has the service book something. Without a good answer that may be done all the same: the service gets more time, and who
    /// asks should look at the true state before he calls it a failure. What the player owns is asked for in any case.
    /// </summary>
    [Pure]
    public WebQuestion Booking()
    {
        (_books, _patience) = (true, BookingPatience);
        return this;
    }

    /// <summary>Sends the question. The first call gets a good answer, the second hears of a missing, unreadable or refused one.</summary>
    public void Then(Action<Json> came, Action<WebFailure>? failed = null) => ThenText(
        text =>
        {
            var answer = Json.Parse(text);
            if (WebFailure.Of(answer, _key) is { } failure)
            {
                Fail(failure);
            }
            else
            {
                came(answer!);
            }
        },
        failed);

    /// <summary>Sends a question whose answer is a text of any form: only a missing one is a failure.</summary>
    public void ThenText(Action<string> came, Action<WebFailure>? failed = null)
    {
        var open = _app.WebApiManager.Open;
        var earlier = Topic == null ? null : open.Find(Asker, Topic);
        if (earlier != null && _givesWay)
        {
            return;
        }

        // Up before the earlier one lets go, so that it doesn't flicker.
        (_came, _failed, _indicator) = (came, failed, _showsIndicator ? _app.PopupManager.HoldLoading(_isIndicatorLasting) : null);
        earlier?.Drop();
        open.Add(this);
        _app.DownManager.Add(
            EDownManagerType.API, _address, _form, allowOther: _subject == null, 0, this, nameof(OnAnswer), nameof(OnNoAnswer), _patience, _subject ?? "");
    }

    /// <summary>Sends what needs no answer.</summary>
    public void Send() => ThenText(static _ => { });

    /// <summary>Nobody waits for the answer any more.</summary>
    internal void Drop()
    {
        _app.WebApiManager.Open.Remove(this);
        _indicator?.Dispose();
    }

    private void OnAnswer(CDownManagerItem item) => End(() => _came!(item.Text));

    private void OnNoAnswer(CDownManagerItem item) => End(() => Fail(WebFailure.Missing(item.Text)));

    // The indicator outlasts the call, which may ask the next question of a chain.
    private void End(Action call)
    {
        using var indicator = _indicator;
        if (_books && _app.DataHelper.Find<MS_DBLoginInfo4>() != null)
        {
            _app.SendPacketManager.Send_LMCS_AccountCheckReq();
        }

        if (_app.WebApiManager.Open.Remove(this))
        {
            call();
        }
    }

    // Neither query nor answer is logged: they hold tokens and what players write to each other.
    private void Fail(WebFailure failure)
    {
        _app.Log.Info($"A question of {Asker.GetType().Name} has failed: {failure}");
        _failed?.Invoke(failure);
    }
}
