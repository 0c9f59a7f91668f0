/*
 * Scripts the answers of the web service and checks what the transfer dialog, its history and the
 * choice of a receiver make of them. Web.Script.On ties an answer to a piece of the request, and
 * the tests then go through the dialog by clicks and read its rows, labels and open popups. The
 * client asks again when a tab or popup is opened, so an answer has to be scripted before that
 * click.
 */
using Skivo.Client.Social.Transfer;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Social;

/// <summary>What the web service tells about transfers: who is online, whom one can choose, and what was sent before.</summary>
public sealed class TransferListTests : StoreTest
{
    private const string Receivers = "SelectReceiverPopup", Transfer = "TransferPopup";

    [Theory]
    [MemberData(nameof(Failures))]
    public async Task What_the_web_service_fails_to_tell_is_said_and_fills_nothing(string failure)
    {
        // A refusal comes as a proper answer with a code, which the message repeats; the other
        // failures share the network text.
        var said = failure == "refused" ? App.StringPack.Format("STRING_COMMON_ERRORCODE", 5) : Text("STRING_POP_NETWORK_ERROR").TrimEnd();
        foreach (var page in (string[])["userLoginChecker", "userChipTransferHistoryGet", "loginBuddyListGet", "BuddySearchAns"])
        {
            Web.Script.On(page, failure == "refused" ? Fault.Saying("""{"proc_stat":5}""") : FaultOf(failure));
        }

        App.LobbyManager.SetSendChipInfo(Accounts.Invented.First().Number, "Freya");
        await SeePopupsAsync(Transfer, said);
        await PressAsync(Key.Escape);
        // Without an answer it is not known whether the receiver is online, so the key stays off.
        Assert.False(((Button)Find("_btnSendChip")!.Widget!).IsEnabled);

        await ClickAsync("tapHistory");
        await SeePopupsAsync(Transfer, said);
        await PressAsync(Key.Escape);
        // A history that failed must not look like an empty one.
        Assert.Null(Find(Text("UI_NO_TRANSFERS")));

        // Coming back to this tab asks about the receiver again, hence the same message once more.
        await ClickAsync("tapSendChips");
        await SeePopupsAsync(Transfer, said);
        await PressAsync(Key.Escape);
        await ClickAsync(Text("UI_CHOOSE_PLAYER"));
        // The friends' list has a refusal text of its own. Its popup stays open behind the
        // message, so that a search can still be tried.
        await SeePopupsAsync(Transfer, Receivers, failure == "refused" ? App.StringPack.Format("STRING_CHIPS_TRANSFER_RECV_ERROR", 5) : said);
        await PressAsync(Key.Escape);
        await FillAsync("_intxtSearchNickName", "Freya");
        await ClickAsync("_btnSearch");
        await SeePopupsAsync(Transfer, Receivers, said);
        await PressAsync(Key.Escape);
        // A search that failed may be repeated with the same name.
        Assert.True(((Button)Find("_btnSearch")!.Widget!).IsEnabled);
    }

    [Fact]
    public async Task The_choice_has_the_friends_online_or_what_the_last_search_has_found()
    {
        string Rows() => string.Join('|', App.Stage.Root.AllBelow<SendChipUserItem>().Select(row => $"{row.Player.strNickName} {row.Player.IsOnline}"));
        // Status 90 is told as having no friends, not as an error.
        Web.Script.On("loginBuddyListGet", Fault.Saying("""{"proc_stat":"90"}"""));
        await ClickAsync("btn_Transfer");
        await ClickAsync(Text("UI_CHOOSE_PLAYER"));
        await SeeAsync(Text("STRING_CHIPS_TRANSFER_NO_BUDDY"));
        await ClickAsync("_frameClose");
        await SeePopupsAsync(Transfer);

        // The status has blanks around it, and numbers come with and without quotes; both are
        // accepted. The player himself is in this list and must be left out of the rows.
        Web.Script.On("loginBuddyListGet", Fault.Saying($$"""
            {"proc_stat":" 00 ","LOGIN_BUDDY":[{"buddy_usn":7,"buddy_alias":"Wren","position":"0","buddy_level":3},
            {"buddy_usn":{{Player.Number}},"buddy_alias":"Tester","position":1,"buddy_level":3}]}
            """));
        await ClickAsync(Text("UI_CHOOSE_PLAYER"));
        await UntilAsync(() => Rows() == "Wren True", "the friends");
        await PressAsync(Key.Escape);

        // The friends come after what was searched meanwhile.
        Web.Script.On("loginBuddyListGet", Fault.Slow(TimeSpan.FromSeconds(2)));
        // The ampersand and the blank are escaped in the request. The piece ends with the blank,
        // so this answer belongs to the second search below and not to the first.
        Web.Script.On("buddyNick=a%26b%20", Fault.Saying("""{"BUDDY_RETURN":[{"m_lusn":8,"m_szuseralias":"a&b c","m_szavatarurl":"","m_igamepos":-2,"m_ilvdetail":40}]}"""));
        await ClickAsync(Text("UI_CHOOSE_PLAYER"));
        var (field, search) = (Find("_intxtSearchNickName")!, (Button)Find("_btnSearch")!.Widget!);
        App.Stage.Input.FocusOn(field);
        App.Stage.Input.TypeText("a&b");
        await PressAsync(Key.Enter);
        // A name that has just been searched cannot be searched again until the text changes; one
        // typed blank is enough.
        Assert.False(search.IsEnabled);
        App.Stage.Input.TypeText(" ");
        Assert.True(search.IsEnabled);
        await PressAsync(Key.Enter);
        Assert.False(search.IsEnabled);
        // Four seconds let the friends' answer, which is held back for two, arrive. It must
        // neither replace the row that was found nor leave the loading sign behind.
        await RunAsync(4);
        Assert.Equal(("a&b c False", 0), (Rows(), App.PopupManager.LoadingCount));

        await FillAsync("_intxtSearchNickName", "nobody at all");
        await ClickAsync("_btnSearch");
        await SeeAsync(Text("STRING_POPUP_SELECTRECIEVER_NOSEARCH"));
        Assert.Equal("", Rows());
    }

    [Fact]
    public async Task A_history_with_one_bad_entry_is_not_taken()
    {
        // Numbers may be quoted. The amount is in thousandths, and the day comes from
        // transfer_dts, where 0 is the start of 1970, so the unreadable transfer_date does no
        // harm.
        const string good = """
            {"transfer_seq":"7","sender_usn":3,"sender_screen_name":"[ff0000]Ravn","receiver_usn":4,"receiver_screen_name":"Tester",
            "transfer_chip_cnt":"4000000000000","transfer_date":"?","transfer_dts":"0"}
            """;
        Web.Script.On("userChipTransferHistoryGet", Fault.Saying($$"""{"CHIP_TRANSFER_LIST":[{{good}}]}"""));
        await ClickAsync("btn_Transfer");
        await ClickAsync("tapHistory");
        await SeeAsync("[ff0000]Ravn");
        Assert.Equal(("$4,000,000,000", "1970/01/01"), (Shown("_lblAmount"), Shown("_lblDate")[..10]));

        // A negative number, a word for the amount and a time out of range are tried one after
        // another, each beside an entry that is good.
        foreach (var (member, bad) in ((string, string)[])[("\"7\"", "\"-7\""), ("\"4000000000000\"", "\"much\""), ("\"0\"", "\"9999999999999\"")])
        {
            // Leaving the history and coming back makes the client ask again.
            await ClickAsync("tapSendChips");
            Web.Script.On("userChipTransferHistoryGet", Fault.Saying($$"""{"CHIP_TRANSFER_LIST":[{{good.Replace("Ravn", "Wren", StringComparison.Ordinal)}},{{good.Replace(member, bad, StringComparison.Ordinal)}}]}"""));
            await ClickAsync("tapHistory");
            await SeePopupsAsync(Transfer, Text("STRING_POP_NETWORK_ERROR").TrimEnd());
            await PressAsync(Key.Escape);
            // The list from before stays, and not even the good entry, renamed to Wren to tell it
            // apart, is taken.
            Assert.NotNull(Find("[ff0000]Ravn"));
            Assert.Null(Find("[ff0000]Wren"));
        }

        await ClickAsync("tapSendChips");
        // An empty list, unlike a bad one, is a valid answer and replaces the old rows.
        Web.Script.On("userChipTransferHistoryGet", Fault.Saying("""{"CHIP_TRANSFER_LIST":[]}"""));
        await ClickAsync("tapHistory");
        await SeeAsync(Text("UI_NO_TRANSFERS"));
        Assert.Null(Find("[ff0000]Ravn"));
    }
}
