/*
 * Tests the bet panel of the sports tab against a running house: a match is announced in the book,
 * a side is picked, and the panel's side, odds, stake and winnings are compared as one line of
 * text. Requests go to the house as long as Answer gives null; an array takes the house's place,
 * and an empty one leaves the request without a reply. Changes in the house show in the panel once
 * HearAsync or UntilAsync has let frames run.
 */
using Skivo.Client.Events.Sports;
using Skivo.Client.Shell;
using Skivo.House.Sports;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Client.Tests.Sports;

public sealed class BetTests : SportsTest
{
    /// <summary>
    /// With no pick the labels for side and odds drop out, so the line has two parts where a picked
    /// bet has four.
    /// </summary>
    private const string NoBet = "$0 | $0";

    private string[] Boxes => [.. App.PopupManager.OpenPopups<SetPopUp>().Select(box => TextsIn(box.Object)[0])];

    /// <summary>
    /// Amounts are in millions of units, and 1,000 units show as one dollar. Of 1, 2, 3 and 4 with
    /// 9 chips the fourth is not considered; with 3 chips the stake of 3 is not below them, so 2 is
    /// taken. If none is below, the highest of the three stands: [2] with 2 chips can still be
    /// bought, with 1 it cannot.
    /// </summary>
    [Fact]
    public async Task The_default_stake_is_the_highest_of_the_first_three_below_the_chips()
    {
        (long[] Stakes, long Chips, string Stake, bool CanBuy)[] cases =
        [
            ([1, 2, 3, 4], 9, "$3,000", true), ([1, 2, 3], 3, "$2,000", true), ([1, 2, 3], 2, "$1,000", true), ([1, 2, 3], 1, "$3,000", false),
            ([1, 2], 9, "$2,000", true), ([2], 2, "$2,000", true), ([2], 1, "$2,000", false), ([], 9, "$0", false),
        ];
        await OpenTabAsync();
        foreach (var (stakes, chips, stake, canBuy) in cases)
        {
            Book.Clear();
            var match = Announce(1);
            Answer = request => request is LMCS_SportsEventInfoReq ? [new LMSC_SportsStakeList { nEventNo = match.Number, n64Stake = [.. stakes.Select(amount => amount * 1_000_000)] }] : null;
            Player.Change(chips: (chips * 1_000_000) - Player.Balance.Chips);
            await HearAsync();
            await PickAsync(match);
            await UntilAsync(() => (stake, canBuy) == (Panel.Split(" | ")[2], CanBuy), $"{stake} for {chips}");
        }
    }

    [Fact]
    public async Task The_panel_follows_its_event_and_keeps_the_chosen_stake()
    {
        var (match, other) = (Announce(1), Announce(2));
        await OpenTabAsync();
        await PickAsync(match);
        await ClickAsync("sprStakeMoneySelect");
        await ClickAsync(Find("$50,000")!.Parent!);
        await PickAsync(match, "btn_Draw");
        Announce(3, minutes: 30);
        // The order is home, away, draw, so the third number moves the picked side: 3.00 times
        // $50,000 is $150,000.
        Book.SetOdds(match, [185, 420, 300]);
        await HearAsync();
        Assert.Equal(("Draw | 3.00 | $50,000 | $150,000", true), (Panel, CanBuy));

        foreach (var (state, why) in new[] { (eES_PurchaseStop, "LOBBY_SPORTS_ERROR_SUSPENED"), (eES_PurchaseEnd, "LOBBY_SPORTS_ERROR_END"), (eES_Purchased, "UI_POSSIBLE_WIN") })
        {
            Book.SetState(match, state);
            await HearAsync();
            Assert.Equal((true, state == eES_Purchased), (Texts.Contains(Text(why)), CanBuy));
        }

        Player.Change(chips: 49_999_999 - Player.Balance.Chips);
        await HearAsync();
        Assert.False(CanBuy);

        // Nothing of the earlier pick stays while the stakes are on their way.
        Answer = request => request is LMCS_SportsEventInfoReq ? [] : null;
        await PickAsync(other, "btn_Away");
        Assert.Equal(("Away 2 | 4.20 | $0 | $0", false), (Panel, CanBuy));
        // The request for stakes still gets no reply, so $10,000 comes from those the client
        // already had for this match. The $50,000 chosen earlier has not outlived the move to the
        // other match.
        await PickAsync(match);
        Assert.Equal(("Home 1 | 1.85 | $10,000 | $18,500", true), (Panel, CanBuy));

        await ClickAsync("sprStakeMoneySelect");
        Book.Remove(match);
        await UntilAsync(() => App.Stage.Root.GetBelow<PopupScrollList>() == null, "the end of the choice");
        Assert.Equal((NoBet, false, null), (Panel, CanBuy, Tab.Pick));
    }

    [Fact]
    public async Task The_confirmation_follows_the_odds_and_sends_those_that_could_be_read_once()
    {
        var match = Announce(1);
        await OpenTabAsync();
        await PickAsync(match);
        await ClickAsync("_btnPuchase");
        await RunAsync(1);
        Screen.Point(Find("_btnOk")!);
        Book.SetOdds(match, [150, 420, 350]);
        await UntilAsync(() => BetIn(App.PopupManager.GetPopup<SportsConfirm>()!.Object) == "Home 1 | 1.50 | $10,000 | $15,000", "the new odds");

        // This click was meant for the odds that stood there before.
        Click();
        await HearAsync();
        Assert.Empty(Sent<LMCS_SportsPurchaseReq>());
        // After a second with unchanged odds the key counts again. Two clicks then follow with no
        // frame between them, and one bet may result.
        await RunAsync(1);
        Click();
        Click();
        await UntilAsync(() => Boxes.Any(), "the answer");
        Assert.Equal((150, NoBet), (Assert.Single(Player.Bets).Odds, Panel));
        Assert.Equal([Text("LOBBY_SPORTS_PURCHASE_SUCCESS")], Boxes);

        // Presses where the pointer already stands, without the 0.4 seconds that ClickAsync waits
        // first: how soon the click follows the new odds is what matters here.
        void Click()
        {
            App.Stage.Input.PressPointer();
            App.Stage.Input.ReleasePointer();
        }
    }

    [Fact]
    public async Task Only_the_odds_that_were_refused_swell_and_they_never_stay_so()
    {
        var (match, other) = (Announce(1), Announce(2));
        await OpenTabAsync();
        await PickAsync(match);
        var odds = Find("_lblOdds")!;
        Refuse(other);
        Assert.Equal(1, odds.Scale.X);
        Refuse(match);
        Assert.True(odds.Scale.X > 1);
        Assert.Contains(Text("UI_ODDS_CHANGED"), Texts);

        // The panel is emptied before they have shrunk.
        TakeAtOnce(new LMSC_SportsEventListDel { nEventNo = match.Number });
        await PickAsync(other);
        Assert.Equal(1, odds.Scale.X);

        void Refuse(Match refused) => TakeAtOnce(new LMSC_SportsPurchaseRes { nEventNo = refused.Number, nResult = LMSC_SportsPurchaseRes.OddsChanged, wOdds = [222, 420, 350] });
    }

    /// <summary>
    /// The refusals stand first because they must leave the odds at 1.85. The 222 in the answers is
    /// taken over with -11 or 0, and from then on the key shows 2.22. Codes such as -13 and 5 fall
    /// back to the words of ERROR_1, and a 0 with one of these states brings a second box about the
    /// state.
    /// </summary>
    [Fact]
    public async Task Each_answer_has_its_words_and_none_at_all_leaves_the_panel_usable()
    {
        (int Result, byte State, string Keys, string Odds)[] cases =
        [
            .. ((int[])[2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 119]).Select(code => (-code, (byte)2, $"ERROR_{code}", "1.85")),
            (-1, 1, "ERROR_1", "1.85"), (-13, 1, "ERROR_1", "1.85"), (5, 1, "ERROR_1", "1.85"), (-11, 2, "", "2.22"),
            (0, 0, "PURCHASE_SUCCESS ERROR_FAIL", "2.22"), (0, 2, "PURCHASE_SUCCESS ERROR_END", "2.22"),
            (0, 3, "PURCHASE_SUCCESS ERROR_FINISH", "2.22"), (0, 9, "PURCHASE_SUCCESS ERROR_SUSPENED", "2.22"),
        ];
        var match = Announce(1);
        Answer = request => request is LMCS_SportsPurchaseReq ? [] : null;
        await OpenTabAsync();
        await PickAsync(match);
        await BuyAsync();
        // BuyAsync returns once another request has gone out, so this second call fails if the
        // unanswered first one still blocks the key.
        await BuyAsync();
        Assert.Equal(2, Sent<LMCS_SportsPurchaseReq>().Length);

        foreach (var (result, state, keys, odds) in cases)
        {
            House.VeloraMembers.Tell(Player, new LMSC_SportsPurchaseRes { nEventNo = match.Number, nResult = result, bEventState = (VLDefineMC.eSportEvent_State)state, wOdds = [222, 420, 350] });
            await HearAsync();
            Assert.Equal(keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key => Text("LOBBY_SPORTS_" + key)), Boxes);
            Assert.Equal((odds, result != 0), (Key(match.Number, "btn_Home").SecondLine, CanBuy));
            App.PopupManager.CloseAllPopupImmediate();
        }

        // The chips are what they were at the start: the test took the purchases itself, so the
        // book charged no stake.
        Assert.NotNull(Find("$200,000"));
    }
}
