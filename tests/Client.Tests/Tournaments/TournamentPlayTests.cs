/*
 * Plays whole tournaments through the client's own screens against a house in the same process,
 * and compares what the player reads with the house's books. OpenAsync opens a tournament and its
 * details, and EnterAsync goes on to register with chips and take the seat. Both set _cup, on
 * which Entry and Deal rely. Deal then fixes the cards of a duel, while PlayUntilAsync plays
 * without a script until a condition holds. Money is the client's view of the balance, whereas
 * Entry and Player are the house's.
 */
using Skivo.Client.Core;
using Skivo.Client.Events.Tournaments;
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using Skivo.Gallery.Samples;
using Skivo.House;
using Skivo.House.Rules;
using Skivo.House.Tournaments;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Tournaments;

/// <summary>A newcomer in the house's tournaments, from their row in the lobby to the finish. He has one ticket, worth a buy-in of $10,000.</summary>
public sealed class TournamentPlayTests : HoldemTest
{
    /// <summary>
    /// The screens show a thousandth of these amounts: 10,000,000 reads as $10,000, and with the
    /// fee an entry costs $11,000.
    /// </summary>
    private const long BuyIn = 10_000_000, Fee = 1_000_000;

    private static readonly TournamentPlan Soon = new() { Name = "Cup", StartsIn = TimeSpan.FromSeconds(35), BotsBuy = 0 };

    // The blinds put both players all in.
    private static readonly TournamentPlan Duel = Soon with { Others = 1, BigBlinds = [10_000], Rebuys = 2, HasDoubleBuyIn = true };

    // Nobody loses a stack at such blinds before the break.
    private static readonly TournamentPlan Calm = Soon with { Others = 1, BigBlinds = [2, 4], LevelsToBreak = 1, HasAddOn = true };

    private Tournament _cup = null!;

    protected override HouseOptions Options => base.Options with { HasProgramme = false };

    private long Money => App.GlobalData.GetTotalAccount(0);

    /// <summary>
    /// Throws before the registration has reached the house, so it is only for use after that.
    /// </summary>
    private Entrant Entry => _cup.Entrants.Single(entrant => entrant.Player == Player);

    /// <summary>
    /// A prize opens the result popup, while a finish without one is just a line of text. The
    /// popup's own line starts with "Congratulations!", so the text search wouldn't find it.
    /// </summary>
    private bool HasFinished => Find("_goTournamentResult") != null || Texts.Any(text => text.StartsWith("You finished", StringComparison.Ordinal));

    /// <summary>
    /// A double entry adds a second buy-in but no second fee: 10,000 + 1,000 + 10,000 = $21,000.
    /// The ticket covers the first buy-in and the fee, so only the second buy-in is paid in money.
    /// The last column is the number of tickets left.
    /// </summary>
    [Theory]
    [InlineData("btnChipConfirm", false, "$11,000", 11_000_000, 1)]
    [InlineData("btnChipConfirm", true, "$21,000", 21_000_000, 1)]
    [InlineData("btnTicketConfirm", false, "$10,000 ticket", 0, 0)]
    [InlineData("btnTicketConfirm", true, "$10,000 ticket + $10,000", 10_000_000, 0)]
    public async Task An_entry_costs_what_its_popup_says_and_cancelling_gives_it_all_back(string key, bool isDouble, string total, long paid, int tickets)
    {
        var before = Money;
        await OpenAsync(Soon with { StartsIn = TimeSpan.FromHours(1), HasDoubleBuyIn = true });
        await ClickAsync(key);
        if (isDouble)
        {
            await ClickAsync("btnDoubleRebuy");
        }

        Assert.Equal(total, ((Label)Find("lblTotalCost")!.Widget!).Text);
        await ClickAsync("_btnOk");
        await ClickAsync("OK");
        // Money and tickets are awaited together, since either alone could already match before
        // the payment is through: with chips the ticket count never changes.
        await UntilAsync(() => (Money, App.LobbyManager.TicketCount) == (before - paid, tickets), "the payment");
        Assert.Equal(isDouble, Entry.IsDouble);

        await ClickAsync("Registered");
        await ClickAsync("Cancel registration");
        await ClickAsync("OK");
        await UntilAsync(() => (Money, App.LobbyManager.TicketCount) == (before, 1), "the refund");
        await SeeAsync("Register");
    }

    [Theory]
    [InlineData(Skivo.House.Rules.Game.Holdem, 0)]
    [InlineData(Skivo.House.Rules.Game.Holdem, 1)]
    [InlineData(Skivo.House.Rules.Game.Omaha, 2)]
    public async Task Three_tables_are_played_down_to_one_winner_and_pay_what_the_prize_page_says(Game game, int prizeSet)
    {
        var before = Money;
        await EnterAsync(Soon with
        {
            Game = game, PrizeSet = prizeSet, PrizeTicket = prizeSet == 1 ? 12_000_000 : 0, Rebuys = 1, HasAddOn = true, BotsBuy = 0.5,
            BigBlinds = [200, 400, 1_000, 2_000, 5_000, 10_000, 30_000], AnteLevel = 2, LevelsToBreak = 2,
        });
        Assert.Equal(3, _cup.Tables.Count);
        // The starting stack has to be on show before play begins, which the next line confirms.
        await SeeAsync("5,000");
        Assert.False(_cup.HasStarted);
        var hand = 0u;
        await PlayUntilAsync(() => HasFinished, takesOffers: true, look: () =>
        {
            // Counts once per hand: the number is stored as soon as it is compared, but only while
            // NetworkLock is set, so until then the check stays due. StageNo 0 is no hand yet.
            if (Bar.StageNo != hand && Game.NetworkLock && (hand = Bar.StageNo) > 0)
            {
                AssertNoChipIsLost();
            }
        });

        // Read before the table is left, because the texts of the finish go with it.
        var (shown, place) = (Texts, Entry.Place);
        TableOf(Me)?.Object.GetAbove<GameSceneManager>()!.OnQuitGame(Game.ServerID);
        // The player is out or has won, so longer steps bring the bots to their end sooner.
        FrameTime = 1;
        await UntilAsync(() => _cup.IsOver, "the winner", 3600);
        AssertNoChipIsLost();
        var entrants = _cup.Entrants.OrderBy(entrant => entrant.Place).ToArray();
        // Each of the 14 places is given exactly once, with no ties and no gaps.
        Assert.Equal(Enumerable.Range(1, 14), entrants.Select(entrant => entrant.Place));

        // A tournament that is over can't be asked for: its page is made from the details that the table has, and all that was paid in.
        App.GameManager.FindTournaInfo(_cup.Number)!.t_chip_info = new MS_T_ChipInfo { wBuyinCnt = (ushort)entrants.Sum(StacksOf) };
        Assert.Equal(App.GameManager.GetPrizeList(_cup.Number)!.Take(14), entrants.Where(entrant => entrant.Prize != null).Select(entrant => entrant.Prize!.Value));
        // Null when the place wins nothing. The player must then have read the plain line about
        // his finish instead of a prize.
        var promised = PrizeLine.Of(App.GameManager, _cup.Number).Find(line => line.Place == place)?.Prize;
        Assert.Contains(promised ?? $"You finished {App.GameManager.GetOrdinalSuffix(place)}. Thanks for playing.", shown);
        // The fee is paid once, and a buy-in for each stack. With one rebuy and the add-on that is
        // 1,000,000 + 3 x 10,000,000, less the prize.
        Assert.Equal(before + (Entry.Prize?.lPrize ?? 0) - Fee - (BuyIn * StacksOf(Entry)), Money);
        // He registered with chips, so his first ticket is still there, and a ticket prize makes
        // it two.
        Assert.Equal(Entry.Prize?.bPrizeType == VLDefineMC.MD_PT_TICKET ? 2 : 1, Player.Tickets.Count());
        Assert.Empty(Faults);

        // Each stack brings 5,000 chips, so the players together must hold 5,000 times the stacks
        // bought. A chip lost or doubled in a pot or a move between tables breaks this.
        void AssertNoChipIsLost() => Assert.Equal(5_000 * _cup.Entrants.Sum(StacksOf), _cup.Entrants.Sum(entrant => entrant.Chips));

        // Doesn't count a double entry, which is right only because the tournament tested with it
        // offers none.
        static int StacksOf(Entrant entrant) => 1 + entrant.Rebuys + (entrant.HasAddOn ? 1 : 0);
    }

    [Fact]
    public async Task The_winner_sees_his_cards_and_finds_the_prize_of_the_page_in_the_lobby()
    {
        var before = Money;
        // Without rebuys the loser can't come back, so the one hand dealt next decides the
        // tournament.
        await EnterAsync(Duel with { Rebuys = 0 });
        Deal(mine: "As Ad", his: "7c 2d");
        await ClickAsync("_goBtnTourna");
        await ClickAsync("btnPrize");
        await SeeAsync("$14,000");
        await PressAsync(Key.Escape);

        await SeeAsync("Congratulations! You finished 1st.");
        Assert.Equal("$14,000", ((Label)Find("_lblMeony")!.Widget!).Text);
        // The player's two cards and then the five of the board, in the order of dealing. The
        // names follow the option for the four-colour deck, as the pictures do.
        Assert.Equal(
            Parse("As Ad Ah Kd 9c 4s 3h").Select(card => App.GameManager.GetCardFileName(card, App.GameManager.GetOption(stOPTION_DATA.eGameOption.GAME_OPTION_4COLORDECK))),
            Find("_obj1stResult")!.AllBelow<Picture>().Select(card => card.Name));
        // The result must wait for its key and not close by itself.
        await RunAsync(10);
        await ClickAsync("_btnOk");
        await SeeAsync("btn_Tournament");
        // Two buy-ins make a pool of 20,000,000, of which the winner gets 14,000,000. After his
        // own 11,000,000 he is 3,000,000 up.
        Assert.Equal(before + 14_000_000 - BuyIn - Fee, Money);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// The second value is the number of stacks bought. An empty string presses nothing and lets
    /// the offer run out, and the last row accepts it without the money to pay.
    /// </summary>
    [Theory]
    [InlineData("_btnOk", 1)]
    [InlineData("_btnDoubleRebuy _btnOk", 2)]
    [InlineData("_btnNotNow", 0)]
    [InlineData("", 0)]
    [InlineData("_btnOk", 0)]
    public async Task After_a_rebuy_offer_the_next_hand_starts_or_the_player_is_out(string keys, int stacks)
    {
        await EnterAsync(Duel);
        Deal(mine: "7c 2d", his: "As Ad");
        await SeeAsync("_goRebuyPopup");
        var isBroke = keys == "_btnOk" && stacks == 0;
        // Empties the account only once the offer is open, so that the refusal comes from the
        // purchase and not from a missing offer.
        Player.Change(chips: isBroke ? -Player.Balance.Chips : 0);
        // The balance is taken from the house after that change, as the client's own figure may
        // lag behind it.
        var (before, hand) = (Player.Balance.Chips, Bar.StageNo);
        foreach (var key in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            await ClickAsync(key);
        }

        if (stacks > 0)
        {
            await SeeAsync(Text("STRING_TOURNAMENT_REBUY_COMPLETE1"));
            await UntilAsync(() => Bar.StageNo != hand, "the next hand", 10);
            // Read as the next hand begins. A double rebuy gives 10,000 chips for 20,000,000,
            // without a fee.
            Assert.Equal((stacks * 5_000, before - (stacks * BuyIn)), (Stacks[Game.bMySeat], Money));
        }
        else
        {
            // The longer wait is for the offer that nobody answers, which has to expire first.
            await SeeAsync("Congratulations! You finished 2nd.", 25);
            Assert.Equal(isBroke, Texts.Contains(Text("STRING_SYS_ENOUGH_MONEY")));
            Assert.Null(Find("_goRebuyPopup"));
            Assert.Contains(_cup.Entrants.Single(entrant => entrant.Place == 1).Player.Nickname, Find("_grdUser")!.AllBelow<Label>().Select(name => name.Text));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_add_on_is_closed_opened_again_from_the_bar_and_gone_after_the_break(bool buys)
    {
        await EnterAsync(Calm);
        // Offers aren't taken here, so the popup stays open for the test. It comes with the break
        // after the first level.
        await PlayUntilAsync(() => Find("_goAddOnPopup") != null);
        // Taken during the break, when no hand can change the stack, so a difference later on
        // comes from the add-on alone.
        var (money, stack, hand) = (Money, Stacks[Game.bMySeat], Bar.StageNo);
        await ClickAsync("_btnNotNow");
        await ClickAsync("_btnAddOn");
        await ClickAsync(buys ? "_btnOk" : "_btnNotNow");
        if (buys)
        {
            await ClickAsync("OK");
        }

        // Buying costs one buy-in without a fee, adds 5,000 chips and removes the key from the
        // bar. Declining a second time changes nothing and leaves the key there.
        Assert.Equal(buys ? (money - BuyIn, stack + 5_000, false) : (money, stack, true), (Money, Stacks[Game.bMySeat], Find("_btnAddOn") != null));
        await UntilAsync(() => Bar.StageNo != hand, "the next hand", 75);
        // Null only if both the key and the popup are gone.
        Assert.Null(Find("_btnAddOn") ?? Find("_goAddOnPopup"));
        Assert.NotNull(Find("Level 2: 2 / 4, ante 0"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Who_leaves_or_is_cut_off_pays_his_blinds_and_comes_back_by_join(bool isCut)
    {
        await EnterAsync(Calm with { LevelsToBreak = 9 });
        await UntilAsync(() => Bar.StageNo > 0, "the first hand");
        if (isCut)
        {
            House.VeloraGames.DropAll();
            await UntilAsync(() => App.PopupManager.GetPopup<SetPopUp>()?.Request.txtMsg == Text("UI_TOURNAMENT_LOST"), "word of the loss");
            await ClickAsync("OK");
        }
        else
        {
            await LeaveAsync();
        }

        // An absent player still pays his blinds, so his stack falls below the 5,000 he began
        // with.
        await UntilAsync(() => Entry.Chips < 5_000, "the blinds", 300);
        await ClickAsync("Playing");
        await ClickAsync("btnJoinButton");
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat");
        await SeeAsync("_objFold");
        // Two stacks of 5,000. The chips already bet are added, because he comes back in the
        // middle of a hand.
        Assert.Equal(10_000, Stacks.Sum() + OnTheFelt);
    }

    [Fact]
    public async Task Who_is_called_while_he_is_at_four_tables_reads_where_to_and_comes_as_soon_as_he_has_left_one()
    {
        // A minute leaves time to take four other tables before the tournament calls.
        _cup = House.Tournaments.Open(Calm with { StartsIn = TimeSpan.FromMinutes(1) });
        for (var i = 0; i < 4; i++)
        {
            await GoAsync(OpenTable(6, []));
        }

        _cup.Register(Player);
        await SeeAsync("Cup: your seat is ready, but you are at four tables. Leave one, and the tournament opens.");
        await ClickAsync("OK");
        await UntilAsync(() => _cup.HasStarted, "the start");
        // A free place is enough: the tournament must open without another call or click, and the
        // count of tables is four again.
        TableOf(Me).LeaveTable();
        await UntilAsync(() => TableOf(Me) is { IsSeated: true, IsTournament: true }, "my seat", 10);
        Assert.Equal(4, App.GameManager.ListTargetGameInfo.Count);
    }

    [Fact]
    public async Task The_special_buy_in_is_bought_from_the_details_and_then_offered_no_more()
    {
        var before = Money;
        SampleTournament.OpenOffer(App);
        App.LobbyManager._TournaEventSaleInfo = App.LobbyManager._TournaEventSaleInfo with { strProductId = "gbchipbasic2" };
        await OpenAsync(Soon with { Type = VLDefineMC.ME_TourType.TT_MIDDLE, StartsIn = TimeSpan.FromMinutes(9) });
        await ClickAsync("btnPaymentSaleTicket");
        await ClickAsync("_btnBuy");
        await ClickAsync(Text("UI_PAY"));
        // The purchase adds chips to the account, and both the popup and the key on the details
        // must go, as the offer is used up.
        await UntilAsync(() => Money > before && App.PopupManager.GetPopup<TournaSpecialPopup>() == null && Find("btnPaymentSaleTicket") == null, "the purchase");
    }

    private async Task OpenAsync(TournamentPlan plan)
    {
        // Fixes the step of time for what follows; a test may change it later on.
        FrameTime = 0.1;
        _cup = House.Tournaments.Open(plan);
        await ClickAsync("btn_Tournament");
        await ClickAsync("Register");
        await SeeAsync("btnChipConfirm");
    }

    /// <summary>Registers with chips, and is called to the table before the first hand.</summary>
    private async Task EnterAsync(TournamentPlan plan)
    {
        await OpenAsync(plan);
        await ClickAsync("btnChipConfirm");
        await ClickAsync("_btnOk");
        await ClickAsync("OK");
        await SeeAsync("The tournament starts in");
        await UntilAsync(() => TableOf(Me).IsSeated, "my seat");
    }

    /// <summary>
    /// Only for a table of two, after both are seated and before the hand is dealt. The board holds
    /// Ah, so "As Ad" wins with three aces against "7c 2d".
    /// </summary>
    private void Deal(string mine, string his)
    {
        var table = _cup.TableOf(Player)!;
        table.Script.Deal(Parse((table.Sitters[0].Player == Player ? $"{mine} {his}" : $"{his} {mine}") + " Ah Kd 9c 4s 3h"));
    }

    private async Task LeaveAsync()
    {
        await PressAsync(Key.Escape);
        await ClickAsync("OK");
        await UntilAsync(() => TableOf(Me) == null, "the lobby");
    }

    // Checks where that is free, and else folds.
    private async Task PlayUntilAsync(Func<bool> isOver, bool takesOffers = false, Action? look = null)
    {
        // The condition is asked on every fifth frame only, starting with the first, since
        // searching the screen each time is costly to repeat. The limit is 3,600 seconds of stage
        // time, not of real time.
        for (var (frame, end) = (0, App.Stage.Now + 3600); frame++ % 5 > 0 || !isOver(); await RunAsync(FrameTime))
        {
            Assert.True(App.Stage.Now < end, "It never ends.");
            if (TableOf(Me) is not { } table)
            {
                // On the way to the next one.
                continue;
            }

            // Runs in each frame at a table, before a click can change what it looks at.
            look?.Invoke();
            // An open offer goes before the move keys. It takes two clicks, the purchase and the
            // box that confirms it.
            if (takesOffers && table.Object.AllBelow<ChipsOffer>().Any())
            {
                await ClickAsync("_btnOk");
                await ClickAsync("OK");
            }
            else if (MoveKeysAt(table).First().IsActive)
            {
                await ClickAsync(Find("_objCheck") != null ? "_objCheck" : "_objFold");
            }
        }
    }
}
