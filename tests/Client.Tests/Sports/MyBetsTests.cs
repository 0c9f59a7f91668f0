/*
 * Tests what becomes of a bet after it is placed: the payment into the player's chips and the list
 * of his bets, which the client fetches over the web. The first test carries four bets through
 * three matches that end while he is in the lobby, at a table and logged out. The second scripts
 * bad and good answers at the web address and checks what the list says. End settles a match, and
 * OpenBetsAsync opens the list and waits for its content.
 */
using Skivo.Client.Events.Sports;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Sports;
using Skivo.House.Web;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Client.Tests.Sports;

public sealed class MyBetsTests : SportsTest
{
    private const string Address = "sportsEventApplicantInfoGet";

    // Each row without its date.
    private string[] Bets =>
        [.. App.Stage.Root.AllBelow<itemSportsOrder>().OrderByDescending(row => row.Object.Y).Select(row => string.Join(" | ", TextsIn(row.Object)[2..]))];

    /// <summary>
    /// Four stakes of $10,000 bring $200,000 down to $160,000. The 2:0 pays the home bet, $18,500,
    /// and makes $178,500; the 1:1 pays the draw, $35,000, and makes $213,500; the 0:1 pays the
    /// last away bet, $42,000, and makes $255,500. That is 55,500,000 units above the start.
    /// </summary>
    [Fact]
    public async Task Bets_on_all_sides_are_paid_in_the_lobby_at_a_table_and_behind_the_players_back()
    {
        Match[] matches = [Announce(1), Announce(2), Announce(3)];
        await OpenTabAsync();
        foreach (var (match, key, shown) in new[]
        {
            (0, "btn_Home", "Home 1 | 1.85 | $10,000 | $18,500"), (0, "btn_Away", "Away 1 | 4.20 | $10,000 | $42,000"),
            (1, "btn_Draw", "Draw | 3.50 | $10,000 | $35,000"), (2, "btn_Away", "Away 3 | 4.20 | $10,000 | $42,000"),
        })
        {
            await PickAsync(matches[match], key);
            await ClickAsync("_btnPuchase");
            Assert.Equal((shown, shown), (Panel, BetIn(App.PopupManager.GetPopup<SportsConfirm>()!.Object)));
            await ClickAsync("_btnOk");
            await ClickAsync(Text("UI_OK"));
        }

        Assert.Equal(
            [(1, 185, 18_500_000), (-1, 420, 42_000_000), (0, 350, 35_000_000), (-1, 420, 42_000_000)],
            Sent<LMCS_SportsPurchaseReq>().Select(bet => ((int)bet.bPickType, (int)bet.wOdds, bet.n64PossibleMoney)));
        await SeeAsync("$160,000");
        End(matches[0], (2, 0));
        await SeeAsync("$178,500");

        // He comes back from the table to the tab that he has left, and to a new list.
        var table = House.Floor.Open(Stakes.All.Where(stakes => stakes is { Kind: 1, Family: Family.Velora }).MinBy(stakes => stakes.SmallBlind)!, seats: 6);
        table.Script.IsClosed = true;
        await UntilAsync(() => App.LobbyManager.FindTable(table.Number) != null, "the table in the list");
        App.LobbyManager.TakeSeat(App.LobbyManager.FindTable(table.Number)!);
        await ClickAsync("_btnOk");
        await UntilAsync(() => Player.Balance.InPlay > 0, "the seat");
        End(matches[1], (1, 1));
        await HearAsync();
        await PressAsync(Platform.Input.Key.Escape);
        await ClickAsync("_btnOk");
        await SeeAsync("$213,500");
        await SeeAsync("Home 2");
        // One request came from the first opening of the tab and one from the return. The list is
        // not carried over the stay at the table.
        Assert.Equal(2, Sent<LMCS_SportsEventListReq>().Length);
        await OpenBetsAsync();
        Assert.Equal(
            [
                "Home 3 - Away 3 | Away 3 | 4.20 | $42,000 | -", "Home 2 - Away 2 | Draw | 3.50 | $35,000 | Win",
                "Home 1 - Away 1 | Away 1 | 4.20 | $42,000 | Lose", "Home 1 - Away 1 | Home 1 | 1.85 | $18,500 | Win",
            ],
            Bets);

        // The match ends while no client is connected, so the payment has to be in the account
        // before the next login shows it.
        Me.Quit();
        End(matches[2], (0, 1));
        Restart();
        await Me.LogInAsync("player");
        await SeeAsync("$255,500");
        Assert.Equal(AccountBook.StartChips + House.Manners.SmallChange + 55_500_000, Player.Balance.Chips);
    }

    /// <summary>
    /// An answer counts as good if it has both proc_stat and APPLICANT_INFO and each row can be
    /// read. The last fault has one sound row and one whose dividend is "many": the whole list
    /// fails, and the sound row is not shown alone. A failure must not look like an empty list,
    /// which would tell the player that his bets are gone.
    /// </summary>
    [Fact]
    public async Task Only_a_good_answer_says_that_there_are_no_bets()
    {
        const string bet = """{"reg_date":"1773508320","home_team":"A","away_team":"B","bet_kind":"1","dividend":"210","expection":"42000000","match_result":"2"}""";
        Fault[] faults =
        [
            Fault.Refusing, Fault.Broken, Fault.Saying("""{"proc_stat":0}"""), Fault.Saying("""{"APPLICANT_INFO":[]}"""),
            Fault.Saying($$"""{"proc_stat":0,"APPLICANT_INFO":[{{bet}},{{bet.Replace("210", "many", StringComparison.Ordinal)}}]}"""),
        ];
        await OpenTabAsync();
        foreach (var fault in faults)
        {
            Web.Script.On(Address, fault);
            await ClickAsync(fault == faults[0] ? "_mainKey" : Text("UI_TRY_AGAIN"));
            await SeeAsync(Text("UI_BETS_FAILED"));
            Assert.Equal((null, 0), (Find(Text("UI_NO_BETS")), Bets.Length));
        }

        // The value of proc_stat is not judged: 7 is accepted as long as the rows are there.
        Web.Script.On(Address, Fault.Saying($$"""{"proc_stat":7,"APPLICANT_INFO":[{{bet}}]}"""));
        await ClickAsync(Text("UI_TRY_AGAIN"));
        await SeeAsync("A - B");
        // The first two texts of a row are the day and the time, made from reg_date, which counts
        // seconds since 1970 and appears here in UTC.
        Assert.Equal(["2026/03/14", "(Sat) 17:12"], TextsIn(App.Stage.Root.GetBelow<itemSportsOrder>()!.Object)[..2]);

        Web.Script.Clear();
        await PressAsync(Platform.Input.Key.Escape);
        await OpenBetsAsync();
        Assert.NotNull(Find(Text("UI_NO_BETS")));
        Assert.EndsWith($"&stdDate={Clock.GetUtcNow().AddDays(-30):yyyy/MM/dd}", Web.Log.Requests.Last(request => request.Path.Contains(Address, StringComparison.Ordinal)).Query, StringComparison.Ordinal);
        var token = App.DataHelper.Find<MS_DBLoginInfo4>()!.szLoginToken;
        Assert.DoesNotContain(Log, line => line.Text.Contains(token, StringComparison.Ordinal));
    }

    private void End(Match match, (byte, byte) score)
    {
        // The score goes first, so that the match already has its result at the moment it ends.
        Book.SetScore(match, score);
        Book.SetState(match, eES_EventEnd);
    }

    private async Task OpenBetsAsync()
    {
        // A list that is still closing would satisfy the wait below with its old rows, so it must
        // be gone before the key is clicked.
        await UntilAsync(() => App.Stage.Root.GetBelow<SportsOrderPopup>() == null, "the end of the last list");
        await ClickAsync("_mainKey");
        await UntilAsync(() => Bets.Length > 0 || Find(Text("UI_NO_BETS")) != null, "the list of bets");
    }
}
