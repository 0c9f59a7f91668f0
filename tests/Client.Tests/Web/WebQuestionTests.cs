/*
 * Follows a WebQuestion from Ask to its outcome, which is the callback, the failure callback, or
 * silence once the asker has gone. The script of the house decides which answer or fault comes
 * back, Listen turns the outcome into a line in _heard, and LoadingCount shows whether the
 * question still holds the indicator. Questions are tied to their asker, so the tests put Asking
 * components into the scene and close, hide or keep them.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.House.Web;
using Skivo.Platform.Scene;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;
using Kind = Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Tests.Web;

public sealed class WebQuestionTests : WebClientTest
{
    private const Kind Check = eWebReqaddressType_SignIn;

    private readonly List<string> _heard = [];

    protected override bool HasContent => true;

    private PopupManager Popups => App.PopupManager;

    /// <summary>
    /// The kind decides which field holds the verdict: proc_stat for the sign-in check, ReturnCode,
    /// rtncode or ResultCode for others. Numbers may come as text, so "00" is a success and "7" a
    /// refusal. A Result of 5 beside ReturnCode 0 does not make a gift fail. A memo list needs
    /// MEMO_LIST to be readable, yet proc_stat 3 refuses it even when the list is there.
    /// </summary>
    [Theory]
    [InlineData(Check, """{"proc_stat":"00"}""", "came")]
    [InlineData(Check, """{"proc_stat":"7","proc_msg":"No."}""", "refused with 7 No.")]
    [InlineData(Check, """{"proc_stat":"busy"}""", "unreadable")]
    [InlineData(Check, """{"ReturnCode":0}""", "unreadable")]
    [InlineData(Check, "[]", "unreadable")]
    [InlineData(Check, "<html>busy</html>", "unreadable")]
    [InlineData(Check, "", "unreadable")]
    [InlineData(Check, "error", "no answer")]
    [InlineData(Check, "silence", "no answer")]
    [InlineData(eWebReqAddressType_SendSignIn, """{"ReturnCode":-1,"ReturnMsg":"Closed."}""", "refused with -1 Closed.")]
    [InlineData(eWebReqAddressType_GiftReq, """{"ReturnCode":0,"Result":5}""", "came")]
    [InlineData(eWebReqAddressType_CertMailModify_Set, """{"rtncode":12}""", "refused with 12")]
    [InlineData(eWebReqAddressType_LimitedOfferShop, """{"ResultCode":0}""", "came")]
    [InlineData(eWebReqAddressType_FriendInviteSend, """{"Result":1}""", "came")]
    [InlineData(eWebReqAddressType_GetMemoListCall, """{"MEMO_LIST":[]}""", "came")]
    [InlineData(eWebReqAddressType_GetMemoListCall, """{"proc_stat":0}""", "unreadable")]
    [InlineData(eWebReqAddressType_GetMemoListCall, """{"proc_stat":3,"MEMO_LIST":[]}""", "refused with 3")]
    public async Task Whatever_comes_the_asker_hears_once_and_the_indicator_goes(Kind kind, string answer, string heard)
    {
        // The words error and silence stand for faults of the service; any other text is sent back
        // as the body of the answer.
        House.Script.On(".asp", answer switch { "error" => Fault.Refusing, "silence" => Fault.Silent, _ => Fault.Saying(answer) });
        Listen(Ask(Page(), kind));
        // No frame has run yet, so the indicator must be up as soon as the question is asked.
        Assert.Equal(1, Popups.LoadingCount);
        await UntilAsync(() => _heard.Count > 0);
        Assert.Equal(0, Popups.LoadingCount);
        // A little more time gives a second call the chance to show up in _heard.
        await RunAsync(0.1);
        Assert.Equal([heard], _heard);
    }

    [Theory]
    [InlineData("closed")]
    [InlineData("closed with all others")]
    [InlineData("hidden and shown again")]
    [InlineData("dropped")]
    public async Task A_screen_that_has_gone_hears_nothing_and_holds_nobody_up(string how)
    {
        var popup = Popups.CreatePopup(PopupManager.Popup_Type.LoginPopup)!;
        var page = popup.Object.AddChild("page").Add<Asking>();
        Listen(Ask(page).Replacing("list"));
        // Each case must let go of the question at once, as the count is compared before another
        // frame runs. Showing the popup again does not bring back a question that was dropped when
        // it was hidden.
        switch (how)
        {
            case "closed":
                popup.ClosePopup();
                break;
            case "closed with all others":
                Popups.CloseAllPopupImmediate();
                break;
            case "hidden and shown again":
                popup.Object.SetActive(false);
                popup.Object.SetActive(true);
                break;
            default:
                App.WebApiManager.Drop(page, "list");
                break;
        }

        Assert.Equal(0, Popups.LoadingCount);
        await RunAsync(1);
        Assert.Empty(_heard);
        // The request had already gone out and is logged by the house; only its answer is ignored.
        Assert.Single(House.Log.Requests);
    }

    /// <summary>
    /// The new list silences the old one of the same page, but not that of the other page with the
    /// same topic. The double click is never sent, because the purchase before it is still open.
    /// That makes five requests: both early lists, the purchase, the new list and the next
    /// purchase. The replaced list counts too, since replacing does not undo the sending.
    /// </summary>
    [Fact]
    public async Task Of_one_topic_the_latest_question_counts_or_the_first_and_others_are_left_alone()
    {
        var (page, other) = (Page(), Page());
        Listen(Ask(page).Replacing("list"), "old list");
        Listen(Ask(other).Replacing("list"), "other's list");
        Listen(Ask(page).OneAtATime(1), "purchase");
        Listen(Ask(page).OneAtATime(1), "double click");
        Listen(Ask(page).Replacing("list"), "new list");
        await UntilAsync(() => Popups.LoadingCount == 0);
        Listen(Ask(page).OneAtATime(1), "next purchase");
        await UntilAsync(() => Popups.LoadingCount == 0);
        Assert.Equal(["other's list", "purchase", "new list", "next purchase"], _heard);
        Assert.Equal(5, House.Log.Requests.Count);
    }

    [Theory]
    [InlineData(eWebReqAddressType_GiftRes, eWebReqAddressType_GiftReq)]
    [InlineData(eWebReqAddressType_Purchase, eWebReqAddressType_LimitedOfferShop)]
    public async Task A_silent_answer_holds_up_only_what_depends_on_it(Kind first, Kind next)
    {
        House.Script.On(".asp", Fault.Saying("""{"ReturnCode":0,"ResultCode":0}"""));
        // This rule leaves the first question without an answer, while the other three can still
        // be answered.
        House.Script.On("_set", Fault.Silent);
        Listen(Ask(Page(), first), "done");
        Listen(Ask(Page(), next), "what is left");
        Listen(Ask(Page(), eWebReqAddressType_StoreList), "store");
        Listen(Ask(Page(), eWebReqAddressType_HourlyBonusInfo_Get), "wheel");
        await RunAsync(1);
        // Sorted, because the two independent answers may come in either order.
        Assert.Equal(["store", "wheel"], _heard.Order());
        await RunAsync(16);
        // The dependent question gets through only after the one before it has given up, so within
        // these 16 seconds "no answer" comes first and "what is left" second.
        Assert.Equal(["no answer", "what is left"], _heard[2..]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_question_takes_down_no_wait_but_its_own(bool isCleared)
    {
        House.Script.On(".asp", Fault.Slow(TimeSpan.FromSeconds(18)));
        Listen(Ask(Page()).Booking());
        // DeleteLoading must not take away the hold that belongs to the question, so the count
        // stays at 1.
        Popups.DeleteLoading();
        Assert.Equal(1, Popups.LoadingCount);
        if (isCleared)
        {
            await RunAsync(10);
            House.Script.Clear();
            Popups.ClearLoading();
        }

        // Both rows stand at 16 seconds here, before the answer that takes 18 can have come. The
        // count is 0 all the same, in one row after ClearLoading and in the other without any call
        // from the test.
        await RunAsync(isCleared ? 6 : 16);
        Assert.Equal(0, Popups.LoadingCount);
        Popups.AddLoading();
        using var another = Popups.HoldLoading();
        await UntilAsync(() => _heard.Count > 0);
        // The two waits begun in the meantime must outlive the end of the question, which no
        // longer has a hold of its own to give back.
        Assert.Equal(2, Popups.LoadingCount);
    }

    [Fact]
    public async Task The_indicator_stands_through_a_chain_and_goes_when_a_link_breaks()
    {
        var page = Page();
        Ask(page).Then(_ => Ask(page).Then(_ => throw new FormatException()));
        // The test keeps this one indicator in hand. If it were destroyed between the two
        // questions, the wait would end without the FormatException and the test would fail.
        var indicator = App.Stage.Root.GetBelow<LoadingIndicator>()!;
        await Assert.ThrowsAsync<FormatException>(() => UntilAsync(() => indicator.IsDestroyed));
        Assert.Equal(0, Popups.LoadingCount);
    }

    /// <summary>
    /// One row has the service fail, the other has it refuse with a message that repeats the
    /// private words, so the report of a refusal is checked as well.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("""{"proc_stat":1,"msg":"meet me"}""")]
    public async Task Tokens_and_private_words_reach_the_service_whole_and_no_log(string? answer)
    {
        House.Script.On("sendMemo", answer == null ? Fault.Refusing : Fault.Saying(answer));
        // The asker need not be a component; here it is the test itself. The & and = inside the
        // message have to arrive as %26 and %3D, or x would become a parameter of its own.
        Listen(App.WebApiManager.Ask(this, eWebReqAddressType_SendMemoCall, $"senderLoginToken={"t0k3n"}&msg={"meet me&x=1"}&{App.WebApiManager.ClientKeys(languageByName: true)}"));
        await UntilAsync(() => _heard.Count > 0);
        Assert.Matches(@"&msg=meet%20me%26x%3D1&SiteKey=\d+&ClientVer=\d+&LangType=eLanguage_Eng&", Assert.Single(House.Log.Requests).Query);
        Assert.DoesNotContain(Lines, line => line.Text.Contains("t0k3n") || line.Text.Contains("meet"));
    }

    private Asking Page() => App.Stage.Root.AddChild("page").Add<Asking>();

    private WebQuestion Ask(Component asker, Kind kind = Check) => App.WebApiManager.Ask(asker, kind, $"checkType=1&checkVal=somebody").WithIndicator();

    /// <summary>
    /// A failure is noted as its text and its message. Trim removes the space that is left when
    /// there is no message, as with "unreadable".
    /// </summary>
    private void Listen(WebQuestion question, string name = "came") =>
        question.Then(_ => _heard.Add(name), failure => _heard.Add($"{failure} {failure.Message}".Trim()));

    private sealed class Asking : Component;
}
