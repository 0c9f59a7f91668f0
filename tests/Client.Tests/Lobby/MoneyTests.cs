/*
 * Compares the money that the client believes in with the money that the house holds, while news
 * of it is late, overtaken or missing. Each test slows a line, an answer or the account message,
 * lets the player act, and waits until the news must have come. Told is the client's side of the
 * comparison and Held the house's.
 */
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Lobby;

/// <summary>The player's money is told by the lobby, by each table and in answers, and these come in any order.</summary>
public sealed class MoneyTests : StoreTest
{
    protected override bool BearsPauses => false;

    private (long Chips, long InPlay) Told => (Known.n64TotalAccount, Known.n64TotalPlayMoney);

    private (long Chips, long InPlay) Held => (Player.Balance.Chips, Player.Balance.InPlay);

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public async Task A_refill_counts_once_whether_the_account_is_told_before_it_or_after_it(double lag)
    {
        // A refill must find the player with nothing, so that the 20,000,000 expected below are
        // the refill alone. Counted twice, they would be 40,000,000.
        await LoseAllChipsAsync();
        House.Manners.MoneyLag = lag;
        await ClickAsync("btn_ChipStore");
        await ClickAsync("_btnRefill");
        await SeeAsync("(2/3)");
        Assert.Equal((20_000_000, 0), Told);
        // Outlasts the longer lag of 2, so the account message has come in both cases before the
        // second comparison.
        await RunAsync(4);
        Assert.Equal(Held, Told);
    }

    [Fact]
    public async Task Chips_from_a_friend_while_a_seat_is_given_back_leave_the_right_balance()
    {
        var friend = await AddPlayerAsync("Friend");
        friend.Account.Change(chips: 1_000_000_000);
        await GoAsync(OpenTable(6, []));
        await SitDownAsync(0);
        await RunAsync(3);
        // The lobby's news now takes far longer than that of the tables, so what the table says
        // about the returned seat overtakes what the lobby says about the chips.
        House.VeloraLobby.Line.ToClient = 1.2;
        House.VeloraGames.Line.ToClient = House.VeloraGames.Line.ToHouse = 0.05;
        TableOf(Me).LeaveTable();
        await SeeAsync("OK");
        await RunAsync(1);
        friend.App.NetworkManager.SendPacketToLobby(new LMCS_ChipsTransferReq { nRecverUserNo = Player.Number, n64TransferMoney = 10_000_000 });
        await ClickAsync("OK");
        await RunAsync(10);
        // Shows that the seat was really given back. Otherwise the two sides could agree with
        // chips still in play.
        Assert.Equal(0, Held.InPlay);
        Assert.Equal(Held, Told);
    }

    [Fact]
    public async Task The_lobby_s_exact_amount_replaces_the_rounded_one_of_a_quarmel_table()
    {
        Player.Change(chips: 3_456);
        await GoAsync(OpenTable(6, [1], Family.Quarmel));
        House.VeloraLobby.Line.ToClient = 1.2;
        await SitDownAsync(0);
        await RunAsync(3);
        await SettleAsync();
        // If the balance were a multiple of 10,000, the rounded and the exact amount would be the
        // same and the next line would prove nothing.
        Assert.NotEqual(0, Held.Chips % 10_000);
        Assert.Equal(Held, Told);
    }

    [Fact]
    public async Task Tickets_that_come_without_a_word_are_in_the_bag_once_the_account_counts_them()
    {
        await UntilAsync(() => App.LobbyManager._listTicket.Count == 1, "the first ticket");
        // Put straight into the account at the house, so no message goes out. The client learns of
        // the ticket only when the change of chips below has the account told again.
        Player.Tickets.Add(new(4_711, 5_000_000, Clock.GetUtcNow().AddDays(1)));
        await SettleAsync();
        Assert.Single(App.LobbyManager._listTicket);
        Player.Change(chips: 1_000);
        await UntilAsync(() => App.LobbyManager._listTicket.Count == 2, "the second ticket", limit: 10);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task What_can_be_done_at_the_chosen_table_follows_the_chips(bool isAccountTold)
    {
        // Read before the chips are lost, so that both cases can give back the same amount.
        var chips = Player.Balance.Chips;
        await LoseAllChipsAsync();
        await ClickAsync("btn_Omaha");
        var table = OpenListed(() => OpenTable(6, [], kind: VLDefine.MD_CLIENTTYPE_OH));
        await UntilAsync(() => List.Lists(table.Number), "the table");
        List.Select(App.LobbyManager.FindTable(table.Number));
        await RunAsync(1);
        var panel = App.Stage.Root.GetBelow<JoinTableUserInfo>()!.Object;
        Assert.Equal((false, false), (CanJoin(), CanSit()));
        if (isAccountTold)
        {
            Player.Change(chips: chips);
        }
        else
        {
            // Tells of the chips in a transfer answer alone, without changing the house's balance.
            // The sequence has to be one higher than the last, as the client takes no money from
            // older news.
            House.VeloraMembers.Tell(Player, new LMSC_ChipsTransferRes { n64TransferMoney = chips, nAccountSeqNo = Player.Balance.Sequence + 1, n64TotalAccount = chips });
        }

        await UntilAsync(() => CanJoin() && CanSit(), "the keys", limit: 3);

        bool CanJoin() => panel.FindAnywhere("_btnJoin")!.Get<Button>()!.IsEnabled;
        // A seat without a button counts as closed. All is also true for no seats at all, but the
        // check for false further up would then have failed.
        bool CanSit() => panel.AllBelow<SeatSpot>().All(seat => seat.Object.GetBelow<Button>() is { IsEnabled: true });
    }

    [Theory]
    [InlineData(20)]
    [InlineData(-1)]
    public async Task A_spin_whose_answer_is_late_or_missing_ends_with_what_the_player_owns(int delay)
    {
        var wheel = App.Stage.Root.GetBelow<Client.Store.Wheel.LuckyWheel>()!;
        await UntilAsync(() => wheel.isLoaded, "the wheel");
        House.Manners.MoneyLag = 1;
        // A negative delay stands for an answer that never comes, and 20 for one that comes after
        // twenty seconds.
        Web.Script.On("HourlyBonusItem_Set", Fault.Late(delay < 0 ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(delay)));
        await ClickAsync("btn_LuckyBonus");
        await ClickAsync("_btnSpin");
        // A missing answer ends in the network error, a late one still shows the prize. The limit
        // of 70 leaves room for the client to give up by itself.
        await SeeAsync(delay < 0 ? Text("STRING_POP_NETWORK_ERROR").TrimEnd() : "lblPrizeInfo", limit: 70);
        await UntilAsync(() => !wheel.spinning && wheel.isLoaded, "the next spin");
        Assert.Equal((Player.Balance.Chips, Player.Balance.Diamonds), (Known.n64TotalAccount, Known.n64Diamond));
    }
}
