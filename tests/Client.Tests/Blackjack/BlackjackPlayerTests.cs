/*
 * Plays blackjack through the real client against a house server in the same test, and checks that
 * cards, keys, chips and accounts agree on both sides. A test sits down with shoes that fix the
 * cards of the coming rounds, waits for keys to appear, clicks them and compares the stack with
 * the expected sum. The base class supplies clients, clock and waiting; the overrides at the end
 * tell it how to read the round number and which keys mean that a move is due. Amounts are in
 * thousandths of a dollar.
 */
using Skivo.Client.Games.Blackjack;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Seats;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Blackjack;

/// <summary>A player in box 1 of the house's table from 4 to 200. Shoes read: his two cards, the dealer's two, then what is drawn.</summary>
public sealed class BlackjackPlayerTests : TableTest
{
    /// <summary>
    /// The minimum bet is $4 and the stack a player sits down with $400. The expected stacks below
    /// are worked out from these two.
    /// </summary>
    private const long Least = 4_000, Usual = 400_000;

    // A bet of 10.05, which can't be halved; "shown" is each amount that rises at the seat, "stacks" what lay on the felt at most.
    private static readonly (string Shoe, string Keys, string Hands, string Dealer, string Shown, long[] Stacks, long Gain)[] Rounds =
    [
        ("Ts 9s Th 8h", "Stand", "T 9 = 19 Win", "T 8 = 18", "+$20.1", [10_051, 10_051], 10_051),
        ("As 6s 9h Th", "Stand", "A 6 = 17 Lose", "9 T = 19", "-$10.05", [10_051], -10_051),
        ("Ts 8s 6h 5h 7c", "Stand", "T 8 = 18 Push", "6 5 7 = 18", "+$0", [10_051], 0),
        ("Ts 2s 6h 5h 3c Kc", "Hit Hit", "T 2 3 K = 25 Bust", "6 5 = 11", "-$10.05", [10_051], -10_051),
        ("Ts 2s 6h Th Kc", "Stand", "T 2 = 12 Win", "6 T K = 26 Bust", "+$20.1", [10_051, 10_051], 10_051),
        ("As Ks 6h Th", "", "A K = 21 Blackjack!", "6 T = 16", "+$25.12", [10_051, 15_076], 15_076),
        ("As Ks Th Ah", "", "A K = 21 Push", "T A = 21 Blackjack!", "+$0", [10_051], 0),
        ("As 6s 7h Th 3c", "Double", "A 6 3 = 20 Win", "7 T = 17", "+$40.2", [20_102, 20_102], 20_102),
        ("8s 8c 7h Th 3c 2c 9d 4d", "Split Double Double", "8 3 9 = 20 Win | 8 2 4 = 14 Lose", "7 T = 17", "+$40.2 -$20.1", [20_102, 20_102, 20_102], 0),
        ("As Ac 7h Th Kc 6c", "Split", "A K = 21 Win | A 6 = 17 Push", "7 T = 17", "+$20.1 +$0", [10_051, 10_051, 10_051], 10_051),
        ("Ts 6s Th 9h", "Surrender", "T 6 = 16 Surrender", "T 9 = 19", "-$5.02", [5_025, 5_025], -5_026),
        ("Ts 9s Ah Kh", "InsuranceYES", "T 9 = 19 Lose", "A K = 21 Blackjack!", "+$15.07 -$10.05", [10_051, 5_025, 10_050], -1),
        ("Ts 9s Ah 7h", "InsuranceYES Stand", "T 9 = 19 Win", "A 7 = 18", "-$5.02 +$20.1", [10_051, 5_025], 5_026),
        ("Ts 9s Ah Kh", "InsuranceNO", "T 9 = 19 Lose", "A K = 21 Blackjack!", "-$10.05", [10_051], -10_051),
        ("As Ks Ah Kh", "EvenMoneyYES", "A K = 21 Win", "A K = 21 Blackjack!", "+$20.1", [10_051, 10_051], 10_051),
        ("As Ks Ah 7h", "EvenMoneyNO", "A K = 21 Blackjack!", "A 7 = 18", "+$25.12", [10_051, 15_076], 15_076),
    ];

    /// <summary>
    /// Looked up at each use and not kept, so a table that is opened again, as after a lost
    /// connection, is found too.
    /// </summary>
    private BlackJackGame Game => (BlackJackGame)TableOf(Me);

    private long Stack => Stacks[1];

    private GameSceneManager Scene => Game.Object.GetAbove<GameSceneManager>()!;

    private IEnumerable<string> OnTheStrip => Scene.Object.GetBelow<MultiShortcut>()!.Object.AllBelow<Label>().Select(label => label.Text);

    /// <summary>
    /// The odd bet shows how halves are rounded. Blackjack pays 10,051 * 3 / 2 = 15,076, and with
    /// the stake 25,127 is shown, cut to $25.12. Insurance costs 5,025 and brings back 15,075 when
    /// the dealer has blackjack. With the bet lost, that is 10,050 - 10,051 = -1.
    /// </summary>
    [Fact]
    public async Task Chosen_shoes_show_and_pay_what_was_worked_out_by_hand()
    {
        // All shoes are laid down before the first round, in the order of the table. The loop must
        // therefore play one round for each shoe and skip none, or all later rounds would get the
        // wrong cards.
        await SitAsync([], [.. Rounds.Select(round => round.Shoe)]);
        foreach (var round in Rounds)
        {
            await SeeAsync("_btnMinBet");
            Assert.Empty(Game.Pieces());
            var (before, shown, stacks, last) = (Stack, new List<string>(), Array.Empty<long>(), "");
            var (keys, seen) = (new Queue<string>(round.Keys.Split(' ', StringSplitOptions.RemoveEmptyEntries)), (Hands: "", Dealer: ""));
            App.SendPacketManager.Send_MPCS_MBJ_BET_RES(Game.ServerID, 10_051);
            await UntilAsync(() => Game.Chips(1).Length > 0, "the bet");
            // Results and chips are on the table only for a while, so each frame is looked at
            // until the stage number changes.
            for (var number = Game.StageNo; Game.StageNo == number; await RunAsync(FrameTime))
            {
                if (Game.Keys() is [_, ..] offered && !offered.Contains("_btnMinBet"))
                {
                    // A question the row does not expect finds the queue empty and throws, and a
                    // key that was not asked for stays in it and fails the count at the end.
                    await ClickAsync("_btn" + keys.Dequeue());
                }

                var money = Game.ResultMoney(1);
                // The text stays up for many frames and counts once, when it changes. Since an
                // empty text resets the last one, the same amount may follow again after a gap.
                shown.AddRange(money.Length > 0 && money != last ? [money] : []);
                (last, stacks) = (money, Game.Chips(1).Length > stacks.Length ? Game.Chips(1) : stacks);
                // The hands are kept from the last frame in which the dealer has a total, that is
                // with his hidden card open and the table not yet cleared.
                seen = Game.Dealer().Read().Contains('=') ? (Game.Hands(1), Game.Dealer().Read()) : seen;
            }

            Assert.Equal((round.Shoe, round.Hands, round.Dealer, round.Shown, round.Gain, 0), (round.Shoe, seen.Hands, seen.Dealer, string.Join(' ', shown), Stack - before, keys.Count));
            Assert.Equal(round.Stacks, stacks);
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Many_rounds_beside_bots_change_the_account_by_their_results_and_leave_nothing_behind()
    {
        // The fixed seed gives the same choice of keys in each run. The balance is taken before
        // sitting down, as the buy-in leaves it.
        var (random, before) = (new Random(3), Player.Balance.Chips);
        var table = await SitAsync([0, 2]);
        var (results, last) = (0L, "");
        await PlayAsync(25, _ => Choose(), () => Assert.Equal((0, string.Join(' ', HeldAt(table))), (Game.Pieces().Count(), string.Join(' ', Stacks))), () =>
        {
            var money = Game.ResultMoney(1);
            // Turns the shown text into the change of the account. A win is shown with its stake,
            // which is taken off again: +$8 counts 8,000 - 4,000 = 4,000, while -$4 counts as it
            // stands.
            results += money.Length > 0 && money != last ? (long)(decimal.Parse(money.Replace("$", "")) * 1000) - WonBet(money) : 0;
            last = money;
        });

        await PressAsync(Key.Escape);
        await ClickAsync("OK");
        // The chips on the table are part of the balance again only when nothing is in play, so
        // the sum is compared after that.
        await UntilAsync(() => Player.Balance.InPlay == 0, "the chips");
        Assert.Equal(before + results, Player.Balance.Chips);
        Assert.Empty(Faults.Concat(House.Log.Lines));

        // The minimum is bet whenever a bet is asked for. WonBet relies on it: with other bets the
        // same text could stand for another stake.
        string Choose() => Game.Keys().Contains("_btnMinBet") ? "_btnMinBet" : random.GetItems(Game.Keys(), 1)[0];

        // A win is shown with its bet: blackjack pays 10 for a bet of 4, insurance 6 for 2; all else twice the bet.
        static long WonBet(string money) => money switch { "+$10" or "+$8" => 4_000, "+$6" => 2_000, "+$16" => 8_000, _ => 0 };
    }

    [Fact]
    public async Task A_watcher_who_comes_in_any_phase_sees_what_the_player_sees()
    {
        var watcher = await AddPlayerAsync("Watcher");
        // The shoe leads through insurance, split, hit and double in one round. The dealer's 18
        // costs the insurance of 2,000 and the first hand of 4,000, which is bust at 28. The
        // doubled second hand wins 8,000 with 20, so the stack ends 2,000 above the start.
        var table = await SitAsync([], "8s 8c Ah 7h Tc 3c Kd 9d");
        await VisitAsync("_btnMinBet");
        await VisitAsync("_btnInsuranceYES");
        await VisitAsync("_btnSplit");
        await VisitAsync("_btnHit");
        await VisitAsync("_btnDouble", staysOn: true);

        var watched = (BlackJackGame)TableOf(watcher);
        await UntilAsync(() => watched.Hands(1) == "8 T K = 28 Bust | 8 3 9 = 20 Win" && watched.ResultMoney(1) == "+$16", "the results");
        await SeeAsync("_btnMinBet");
        Assert.Equal((Usual + 2_000, 0, 0), (StacksAt(watched)[1], watched.Pieces().Count(), watched.Keys().Length));
        Assert.Empty(Faults);

        async Task VisitAsync(string key, bool staysOn = false)
        {
            await SeeAsync(key);
            await GoAsync(table, watcher);
            var seen = (BlackJackGame)TableOf(watcher);
            Assert.Equal((Game.Hands(1), Game.Dealer().Read(), Stack), (seen.Hands(1), seen.Dealer().Read(), StacksAt(seen)[1]));
            // On the last visit the first hand is already bust. The player still has its chips
            // before him, while the watcher who has just come in does not see them, so the first
            // stack is left out.
            Assert.Equal(Game.Chips(1).Skip(staysOn ? 1 : 0), seen.Chips(1));
            await ClickAsync(key);
            if (!staysOn)
            {
                await watcher.PressAsync(Key.Escape);
                await UntilAsync(() => watcher.App.GameManager.ListTargetGameInfo.Count == 0, "the lobby");
            }
        }
    }

    [Fact]
    public async Task A_connection_that_is_lost_in_my_turn_comes_back_with_keys_and_clock()
    {
        await SitAsync([], "Ts 2s 9h 8h 7c");
        await ClickAsync("_btnMinBet");
        await SeeAsync("_btnHit");
        House.VeloraGames.DropAll();
        await ClickAsync("Yes");
        await SeeAsync("_btnHit");
        await UntilAsync(() => Game.User(1).Seat.Clock.Left > 0, "the clock");
        Assert.Equal(("T 2 = 12", Usual - Least), (Game.Hands(1), Stack));
        await ClickAsync("_btnHit");
        await UntilAsync(() => OnTheStrip.Contains("19"), "the total on the strip");
        await ClickAsync("_btnStand");
        await UntilAsync(() => Stack == Usual + Least && OnTheStrip.Contains("Win"), "the win");
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Another_player_who_is_back_shows_his_chips_again_however_the_server_tells_it(bool isByState)
    {
        // The house can tell of a return in two ways, and this picks one before anyone sits down.
        // The client has to end the word and show the chips with either.
        House.Manners.TellsReturnByState = isByState;
        var table = await SitAsync([]);
        var other = await AddPlayerAsync("Rival");
        await GoAsync(table, other);
        await SitDownAsync(0, other);

        // Else he is soon told to be away, which ends the word too.
        House.Manners.StandsStill = true;
        other.Quit();
        await SeeAsync("Reconnecting");
        other.Restart();
        await other.LogInAsync("rival");
        // The table may not be open yet after the login, and the pattern is then simply false, so
        // the wait goes on.
        await other.UntilAsync(() => TableOf(other) is { IsSeated: true }, "his seat");
        await UntilAsync(() => !Texts.Contains("Reconnecting"), "the word's end", 5);
        Assert.NotEqual("", SeatTable.Text(Game.User(0).Seat.Object, "_labelChip"));
    }

    [Fact]
    public async Task Who_lets_his_time_pass_is_away_until_he_is_back()
    {
        await SitAsync([], "Ts 9s 9h 8h", "Ts 9s 9h 8h");
        await UntilAsync(() => OnTheStrip.Contains("3"), "the countdown on the strip");
        Assert.Single(Scene.WaitingTables);
        await UntilAsync(IsAway, "the pause after a missed bet");
        Assert.Equal(["_objImBack"], Game.Keys());
        Assert.Equal((0, Usual, null), (Scene.WaitingTables.Count, Stack, Find("_sprBetReady")));

        await ClickAsync("_objImBack");
        await ClickAsync("_btnMinBet");
        await UntilAsync(IsAway, "the pause after a missed command");
        // The command that was missed counts as a stand: 19 beats the dealer's 17, so the bet of
        // 4,000 is won even though the player is now away.
        Assert.Equal(Usual + Least, Stack);
        await ClickAsync("_objImBack");
        await SeeAsync("_btnReBet");
        Assert.Empty(Faults);

        bool IsAway() => SeatTable.Text(Game.User(1).Object, "_lblStateText") == "Away";
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Who_has_less_than_the_minimum_bet_is_told_so_and_buys_in_again_if_he_can(bool hasMoney)
    {
        await SitAsync([], "Ts 7s 9h 9c", "Ts 7s Ah 9c");
        // With no money the rest of the account is taken away after sitting down, so only the
        // stack is left and no new buy-in can be paid.
        Player.Change(chips: hasMoney ? 0 : -Player.Balance.Chips);
        await ClickAsync("_btnMaxBet");
        await ClickAsync("_btnStand");
        await SeeAsync("_btnMinBet");
        // The first round loses the maximum, and this bet leaves 3,999, one below the minimum.
        // That is too little for half the bet, so only the refusal of insurance is offered, and
        // later no double. The dealer's 20 then beats 17, and the rest is not enough for another
        // round.
        App.SendPacketManager.Send_MPCS_MBJ_BET_RES(Game.ServerID, Stack - Least + 1);
        await SeeAsync("_btnInsuranceNO");
        Assert.Equal(["_btnInsuranceNO"], Game.Keys());
        await ClickAsync("_btnInsuranceNO");
        await SeeAsync("_btnStand");
        Assert.DoesNotContain("_btnDouble", Game.Keys());
        await ClickAsync("_btnStand");

        if (hasMoney)
        {
            await ClickAsync("Sit down");
            await SeeAsync("_btnMinBet");
            // The new buy-in is added to the rest: 400,000 + 3,999 = 403,999. Without money the
            // seat is lost instead, and the 3,999 go back to the account.
            Assert.Equal(Usual + Least - 1, Stack);
        }
        else
        {
            await SeeAsync(Text("STRING_SYS_ENOUGH_MONEY"));
            await UntilAsync(() => !Game.IsSeated, "the end of my seat");
            Assert.Equal(Least - 1, Player.Balance.Chips);
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_server_may_tell_of_lost_chips_before_it_offers_the_buy_in_and_no_store_comes_between()
    {
        var table = await SitAsync([]);
        // The house sends the message out of turn, with the bit of box 1, though the stack is not
        // empty. After the notice is closed a second passes, so a popup that opens late would be
        // caught too.
        table.Tell(Player, new MPSC_Bankrupt { dwBankruptSeatMark = 0b010 });
        await SeeAsync(Text("STRING_SYS_ENOUGH_MONEY"));
        await ClickAsync("OK");
        await RunAsync(1);
        Assert.DoesNotContain(App.Stage.Root.AllBelow<PopupBase>(), popup => popup.IsOpen);
    }

    /// <summary>
    /// Gives back a function and not a number, so the stage number is read afresh each time it is
    /// called.
    /// </summary>
    protected override Func<uint> HandNumberAt(BaseGame table) => () => ((BlackJackGame)table).StageNo;

    /// <summary>
    /// One key for each kind of question. Insurance is known by its refusal, because the key to
    /// accept is missing when the stack cannot pay for it.
    /// </summary>
    protected override IEnumerable<SceneObject> MoveKeysAt(BaseGame table) =>
        ((string[])["_btnMinBet", "_btnStand", "_btnInsuranceNO", "_btnEvenMoneyNO"]).Select(name => table.Object.FindAnywhere(name)!);

    private async Task<HouseTable> SitAsync(int[] bots, params string[] shoes)
    {
        FrameTime = 0.05;
        var table = OpenTable(3, bots, kind: VLDefine.MD_CLIENTTYPE_MBJ);
        // The shoes are set before anyone sits down, so the first round already uses them. Each
        // text is one round.
        Array.ForEach(shoes, shoe => table.Script.Deal(Parse(shoe)));
        await GoAsync(table);
        await SitDownAsync(1);
        return table;
    }
}
