/*
 * Follows a transfer through its steps: a receiver is chosen, the web service says whether he is
 * online, the lobby server checks the amount, a question is shown, and its OK moves the chips and
 * tells both clients. ChooseAsync reaches the dialog in one of five ways and returns when the key
 * can be pressed. Some tests answer in place of the server or push answers to the client, to try
 * refusals, old balances and late replies. Balances are in thousandths of what is shown, so
 * $25,500 is 25,500,000.
 */
using Skivo.Client.Social.Transfer;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using Code = Skivo.Protocol.Lobby.ChipsTransferAnswer.eCode;

namespace Skivo.Client.Tests.Social;

/// <summary>Chips go from one player to another: two clients, one house.</summary>
public sealed class TransferTests : StoreTest
{
    private const string Question = "SendChipConfirmPopup", Transfer = "TransferPopup";

    private TestPlayer Friend { get; set; } = null!;

    /// <summary>
    /// Can be read only while the transfer dialog is open: without the key in the scene it throws
    /// instead of giving false.
    /// </summary>
    private bool CanSend => ((Button)Find("_btnSendChip")!.Widget!).IsEnabled;

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        Friend = await AddPlayerAsync("Freya");
    }

    [Theory]
    [InlineData("top bar", false)]
    [InlineData("cashier", true)]
    [InlineData("profile", true)]
    [InlineData("history", false)]
    [InlineData("message", false)]
    public async Task Both_players_see_what_was_sent_and_the_money_has_moved_once(string way, bool isAtTable)
    {
        // Both balances are noted first, as the end is checked by the difference.
        var (mine, his) = (Player.Balance.Chips, Friend.Account.Balance.Chips);
        if (way == "history")
        {
            // The way through the history needs a row to start from, so the friend first sends
            // 1,000, which is $1, and both starting balances move with it.
            Assert.NotNull(Accounts.Send(Friend.Account, Player, 1_000));
            await UntilAsync(() => Known.n64TotalAccount == mine + 1_000, "the first chips");
            (mine, his) = (mine + 1_000, his - 1_000);
        }

        if (isAtTable)
        {
            // The friend alone goes to the table; he must hear of the chips there as well as in
            // the lobby.
            await GoAsync(OpenTable(6, []), Friend);
        }

        await ChooseAsync(way);
        await FillAsync("_inputSendChip", "25,500");
        await ClickAsync("_btnSendChip");
        await SeeAsync("m_lblMsg");
        // So far the amount has been checked and nothing more: the balance is untouched while the
        // question is open.
        Assert.Equal((mine, "Send [FFD98F]$25,500[-] to Freya?"), (Player.Balance.Chips, Shown("m_lblMsg")));

        // The second click must not send the chips again; the balances below would then differ by
        // 51,000,000.
        await DoubleClickAsync("_btnOk");
        await SeeAsync(Text("STRING_CHIPS_TRANSFER_SEND_SUCCESS"));
        await Friend.SeeAsync("Tester has sent you $25,500.");
        Assert.Equal((mine - 25_500_000, his + 25_500_000), (Player.Balance.Chips, Friend.Account.Balance.Chips));
        // What each client believes to have must agree with the house once the message is there.
        Assert.Equal((Player.Balance.Chips, Friend.Account.Balance.Chips), (Known.n64TotalAccount, Friend.App.DataHelper.Find<MS_DBLoginInfo4>()!.n64TotalAccount));
        Assert.Equal(Player.Balance.Chips / 1000, NumberIn(Shown("lblChip")));

        await ClickAsync("OK");
        // Clears the way to the lobby's own transfer button, which SeeHistoryAsync clicks next.
        App.PopupManager.CloseAllPopupImmediate();
        await SeeHistoryAsync(Me, "Sent", "Freya");
        // The label and the button are looked for in the lobby, and a friend at a table is not
        // there.
        if (!isAtTable)
        {
            await Friend.ClickAsync("OK");
            Assert.Equal(Friend.Account.Balance.Chips / 1000, NumberIn(((Label)Friend.Find("lblChip")!.Widget!).Text));
            await SeeHistoryAsync(Friend, "Received", "Tester");
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_cancelled_question_sends_nothing_and_its_answer_is_about_what_the_server_has_checked()
    {
        List<ZN_PK_HEADER> asked = [];
        // The check is answered here with 33,000,000 whatever was asked for. Null leaves a request
        // to the house, which is how the transfer itself still succeeds.
        House.VeloraLobby.Line.Answer = request =>
        {
            if (request is ChipsTransferBody)
            {
                asked.Add(request);
            }

            return request is LMCS_CheckChipsTransferReq check
                ? [new LMSC_CheckChipsTransferRes { nRecverUserNo = check.nRecverUserNo, n64TransferMoney = 33_000_000, osRecvNickName = "[b]Freya" }]
                : null;
        };
        // The question is left in three ways. OK comes last, since the success message and the
        // order of the collected requests are checked after the loop.
        foreach (var leave in (Func<Task>[])[() => ClickAsync("Cancel"), () => PressAsync(Key.Escape), () => ClickAsync("_btnOk")])
        {
            App.PopupManager.CloseAllPopupImmediate();
            await ChooseAsync("profile");
            // Two quick clicks must lead to one check and one question; a second check would make
            // the collected list longer.
            await DoubleClickAsync("_btnSendChip");
            await SeePopupsAsync("ProfilePopup", Question);
            Assert.Contains("$33,000", Shown("m_lblMsg"), StringComparison.Ordinal);
            await leave();
            await UntilAsync(() => !Popups.Contains(Question));
        }

        await SeeAsync(Text("STRING_CHIPS_TRANSFER_SEND_SUCCESS"));
        // Three checks of 10,000,000, the amount the dialog begins with, then a single transfer of
        // the 33,000,000 that the question named. Cancel and Escape add no transfer.
        Assert.Equal([10_000_000, 10_000_000, 10_000_000, 33_000_000], asked.Cast<ChipsTransferBody>().Select(request => request.n64TransferMoney));
        Assert.IsType<LMCS_ChipsTransferReq>(asked[^1]);
    }

    [Fact]
    public async Task Each_refusal_of_either_step_is_told_in_the_lobby_and_at_a_table()
    {
        (byte Code, string Key)[] refusals =
        [
            (12, "STRING_CHIPS_TRANSFER_SEND_ERROR"), (15, "STRING_CHIPS_TRANSFER_SEND_ERROR"), (13, "STRING_CHIPS_TRANSFER_13"),
            (18, "STRING_CHIPS_TRANSFER_13"), (16, "STRING_BLOCK_FUNCTION"), (14, "STRING_COMMON_ERRORCODE"), (99, "STRING_COMMON_ERRORCODE"),
        ];
        var money = Known.n64TotalAccount;
        foreach (var isAtTable in (bool[])[false, true])
        {
            foreach (var (code, key) in refusals)
            {
                // The same code can come from the check or from the transfer itself, and both must
                // give the same message. isSender makes the second one an answer to the player who
                // sends.
                foreach (var answer in (ChipsTransferAnswer[])[new LMSC_CheckChipsTransferRes(), new LMSC_ChipsTransferRes { isSender = 1 }])
                {
                    answer.bErrorCode = (Code)code;
                    House.VeloraMembers.Tell(Player, answer);
                    await SeePopupsAsync(App.StringPack.Format(key, code));
                    await PressAsync(Key.Escape);
                    // One message for one answer: after Escape no other popup may be left.
                    await SeePopupsAsync();
                }
            }

            if (!isAtTable)
            {
                await GoAsync(OpenTable(6, []));
            }
        }

        // The refusals carry a total of 0, which must not be taken for the balance.
        Assert.Equal(money, Known.n64TotalAccount);
    }

    [Fact]
    public async Task The_balance_of_a_transfer_counts_only_if_it_is_news()
    {
        var (last, before) = (App.GlobalData._iAccountSeqNo, Known.n64TotalAccount);
        // The number of the answer decides, not its amount: one below the last is old and leaves
        // the balance, one above is new and sets it.
        await TellAsync(last - 1, 6_000_000, before);
        await TellAsync(last + 1, 7_000_000, 7_000_000);
        Assert.Equal("$7,000", Shown("lblChip"));

        await GoAsync(OpenTable(6, []));
        // This number has been used by now, so the 8,000,000 is not taken although it is a
        // different total.
        await TellAsync(last + 1, 8_000_000, 7_000_000);
        await TellAsync(last + 2, 9_000_000, 9_000_000);

        async Task TellAsync(int number, long total, long known)
        {
            House.VeloraMembers.Tell(Player, new LMSC_ChipsTransferRes { n64TransferMoney = 1_000_000, osNickName = "[b]Wren", nAccountSeqNo = number, n64TotalAccount = total });
            // The message shows even if the balance is old. A word joiner is put behind the
            // bracket, so that a name like [b]Wren is shown and not read as markup.
            await SeePopupsAsync("[\u2060b]Wren has sent you $1,000.");
            Assert.Equal(known, Known.n64TotalAccount);
            await PressAsync(Key.Escape);
        }
    }

    [Fact]
    public async Task Only_who_is_online_can_be_sent_chips_and_only_his_own_answer_counts()
    {
        var offline = Accounts.Invented.First(player => !player.IsOnline);
        // Opens the dialog with the friend, who is online, before the receiver is changed to one
        // who is not.
        await ChooseAsync("profile");
        App.LobbyManager.SetSendChipInfo(offline.Number, offline.Nickname);
        await SeeAsync(Text("UI_RECEIVER_OFFLINE"));
        Assert.False(CanSend);

        // The answer about the first comes after that about the second.
        Web.Script.On($"userUSN={Friend.Account.Number}", Fault.Slow(TimeSpan.FromSeconds(2)));
        App.LobbyManager.SetSendChipInfo(Friend.Account.Number, "Freya");
        App.LobbyManager.SetSendChipInfo(offline.Number, offline.Nickname);
        // By now the delayed answer for Freya has come. It must neither enable the key nor bring
        // her name back, as another receiver was chosen last.
        await RunAsync(4);
        Assert.Equal((false, offline.Nickname), (CanSend, Shown("_lblNickName")));

        // Who looks at the history meanwhile loses no answer.
        App.LobbyManager.SetSendChipInfo(Friend.Account.Number, "Freya");
        await ClickAsync("tapHistory");
        await ClickAsync("tapSendChips");
        await UntilAsync(() => CanSend, "the key");
        Assert.Null(Find(Text("UI_RECEIVER_OFFLINE")));
    }

    [Fact]
    public async Task Enter_takes_the_typed_amount_and_then_sends_it()
    {
        App.LobbyManager.SetSendChipInfo(Friend.Account.Number, "Freya");
        await UntilAsync(() => CanSend, "the key");
        await FillAsync("_inputSendChip", "25000");
        // The first Enter takes the amount and writes it out. The second finds it taken and opens
        // the question, and the third confirms that.
        await PressAsync(Key.Enter);
        Assert.Equal("$25,000", ((TextInput)Find("_inputSendChip")!.Widget!).Text);
        var before = Friend.Account.Balance.Chips;
        await PressAsync(Key.Enter);
        await SeeAsync("SendChipConfirmPopup");
        await RunAsync(1);
        await PressAsync(Key.Enter);
        await UntilAsync(() => Friend.Account.Balance.Chips == before + 25_000_000, "the chips");
    }

    [Fact]
    public async Task Who_has_too_little_can_choose_nothing()
    {
        // Sets the balance through the difference, to one thousandth below the 10,000,000 that the
        // smallest transfer needs.
        Assert.True(Player.Change(chips: 9_999_999 - Player.Balance.Chips));
        await UntilAsync(() => Known.n64TotalAccount == 9_999_999);
        App.LobbyManager.SetSendChipInfo(Friend.Account.Number, "Freya");
        await SeeAsync("_sprOn");
        Assert.Equal((false, "$0"), (CanSend, ((TextInput)Find("_inputSendChip")!.Widget!).Text));
        Assert.All((string[])["_btnPlus", "_btnMinus", "_sliderSendChip"], name => Assert.False(((Control)Find(name)!.Widget!).IsEnabled));

        // The chips may change meanwhile; the amount does so only if it has to.
        foreach (var (account, typed, amount) in new[] { (30_000_000, "", "$10,000"), (31_000_000, "25000", "$25,000"), (21_000_000, "", "$21,000"), (9_000_000, "", "$0") })
        {
            // Typed while the account still has 30,000,000. The rise to 31,000,000 must keep the
            // 25,000, the fall to 21,000,000 cuts it to 21,000, and 9,000,000 leaves 0. In the
            // first round the amount goes from 0 to the least, 10,000, as soon as there is enough.
            if (typed.Length > 0)
            {
                await FillAsync("_inputSendChip", typed);
                await PressAsync(Key.Enter);
            }

            Assert.True(Player.Change(chips: account - Player.Balance.Chips));
            // The client hears of the change a little later, so the amount is read after the label
            // has the new balance.
            await UntilAsync(() => Shown("_lblAvailableChip") == $"${account / 1000:N0}", "the new balance");
            Assert.Equal((account > 10_000_000, amount), (CanSend, ((TextInput)Find("_inputSendChip")!.Widget!).Text));
        }
    }

    /// <summary>
    /// Whichever way is taken, it ends in the transfer dialog with Friend as the receiver. The way
    /// through the profile also works at a table, since it starts with a request and not with a
    /// button of the lobby.
    /// </summary>
    private async Task ChooseAsync(string way)
    {
        switch (way)
        {
            case "top bar":
                await ClickAsync("btn_Transfer");
                await FindReceiverAsync();
                break;
            case "cashier":
                await ClickAsync("btn_Cashier");
                await ClickAsync("goBtnSendChips");
                await FindReceiverAsync();
                break;
            case "profile":
                App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = Friend.Account.Number });
                await ClickAsync("_btnSendChip");
                break;
            case "message":
                // Older messages are removed, so that the buttons clicked below belong to the one
                // from Friend.
                Assert.All(Player.Messages, message => Player.Messages.Remove(message));
                Player.Messages.Add(new(7, Friend.Account.Number, "Could you lend me some?", Clock.GetUtcNow()));
                await ClickAsync("btn_MyBag");
                await ClickAsync("Messages");
                await ClickAsync("btnFolding");
                await ClickAsync("btnSendChip");
                break;
            default:
                // Needs an earlier transfer with Friend; without one the history has no row and
                // the wait below fails.
                await ClickAsync("btn_Transfer");
                await ClickAsync("tapHistory");
                await UntilAsync(() => App.Stage.Root.AllBelow<SendChipHistoryItem>().Any(), "the history");
                await ClickAsync("Send chips");
                break;
        }

        // Looking for the field first keeps CanSend from throwing while the dialog is not there
        // yet. The key comes on when the receiver is known to be online.
        await UntilAsync(() => Find("_inputSendChip") != null && CanSend, "the key");
    }

    private async Task FindReceiverAsync()
    {
        // Nobody is chosen yet, so the key must be off.
        Assert.False(CanSend);
        await ClickAsync(Text("UI_CHOOSE_PLAYER"));
        // A part of the name in small letters is enough to find Freya.
        await FillAsync("_intxtSearchNickName", "frey");
        await ClickAsync("_btnSearch");
        await SeeAsync("Freya");
        await ClickAsync("_row");
        // The click on the row has chosen her and closed the selection, so the transfer dialog is
        // the one popup left.
        await SeePopupsAsync(Transfer);
    }

    private async Task DoubleClickAsync(string name)
    {
        await ClickAsync(name);
        // The second press follows where the pointer was left, with no frame run in between, so
        // the client has had no time to react to the first.
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
    }

    private static async Task SeeHistoryAsync(TestPlayer player, string direction, string other)
    {
        await player.ClickAsync("btn_Transfer");
        await player.ClickAsync("tapHistory");
        await player.SeeAsync("$25,500");
        // The row that lies highest is taken as the newest, so the list has to show the last
        // transfer on top. Its first label is skipped in the comparison.
        var newest = player.App.Stage.Root.AllBelow<SendChipHistoryItem>().MaxBy(row => row.Object.WorldPosition.Y)!;
        Assert.Equal([direction, other, "$25,500"], newest.Object.AllBelow<Label>().Skip(1).Select(label => label.Text));
    }
}
