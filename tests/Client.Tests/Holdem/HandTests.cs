/*
 * Plays scripted hands against the house and checks what the client makes of them: the best hand
 * it keeps, the names and lit cards it shows, and the keys it offers to newcomers and absent
 * players. Script.Deal fixes the cards and Then the answers of the house's players, so the outcome
 * of a hand is known beforehand. PlayAsync calls back with the keys on offer and clicks the one
 * that is returned. Other tests send impossible messages or compete for the same chips, and
 * compare the client with the house afterwards.
 */
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.House.Rules;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Tests.Holdem;

public sealed class HandTests : HoldemTest
{
    [Fact]
    public async Task My_best_hand_is_kept_and_a_pot_without_a_showdown_leaves_it_alone()
    {
        var table = OpenTable(6, [2]);
        var follow = Buttons.Check | Buttons.Call;
        // The player gets Ah Kh, seat 2 gets 7c 7d, and the board Qh Jh 2h 3c 4d completes his
        // heart flush. Four following answers, one for each betting round, carry the hand to a
        // showdown. The second Deal prepares aces against sevens for the next hand.
        table.Script.Deal(Parse("Ah Kh 7c 7d Qh Jh 2h 3c 4d")).Then(2, follow).Then(2, follow).Then(2, follow).Then(2, follow).Deal(Parse("Ah As 7c 7d"));
        await GoAsync(table);
        await SitDownAsync(0);
        // Only checks or calls, so that the player never ends the hand before the whole board is
        // out.
        await PlayAsync(2, keys => keys.Contains("_objCheck") ? "_objCheck" : "_objCall");
        var best = App.GameManager.GetBestHand(VLDefine.MD_CLIENTTYPE_HO);
        Assert.Equal(VLDefine.MD_PKHAND_FLUSH, best.Hand);
        Assert.Equal(Parse("Ah Kh Qh Jh 2h"), best.Cards);

        // Now seat 2 folds to the all-in. The pot is won without a showdown, so no hand may be
        // named and the flush must stay the best one.
        table.Script.Then(2, Buttons.Fold).Then(2, Buttons.Fold);
        await AllInAsync();
        await UntilAsync(() => Slot.lUser[0].Winner.IsWinner, "my win");
        Assert.Equal("", ((Label)Slot.lUser[0].Object.FindAnywhere("_lblJokbo_WinEff")!.Widget!).Text);
        await PlayAsync(1, keys => keys[0]);
        // The house keeps the best hand as text, the rank and then the cards. Both sides are
        // compared, as either could have been overwritten by the second hand.
        Assert.Equal($"{best.Hand}|{string.Join(',', best.Cards)}", Player.BestHands[VLDefine.MD_CLIENTTYPE_HO]);
        Assert.Equal(best, App.GameManager.GetBestHand(VLDefine.MD_CLIENTTYPE_HO));
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Six_plus_hands_are_called_by_their_names_whichever_bits_a_service_has_for_them(bool isByStrength)
    {
        // The house can number six-plus hands in two ways. The client has to show the same names
        // under both, so this is set before the table opens.
        House.Manners.RanksSixPlusByStrength = isByStrength;
        App.Preferences.SetString("FIRSTCONTACT_SIXPLUS", "true");
        var table = OpenTable(6, [2], kind: VLDefine.MD_CLIENTTYPE_SHORTDECK);
        var follow = Buttons.Check | Buttons.Call;
        // The player makes a flush, Ah Kh Qh Jh 7h, against three nines. A rank read by the wrong
        // numbering would show up as one of the names that are ruled out below.
        table.Script.Deal(Parse("Ah Kh 9c 9d Qh Jh 7h 9s 6d")).Then(2, follow).Then(2, follow).Then(2, follow).Then(2, follow);
        await GoAsync(table);
        await SitDownAsync(0);
        // Names show only for a while, so every look during play adds to the set and the asserts
        // run on all that was ever seen.
        var seen = new HashSet<string>();
        await PlayAsync(2, keys => keys.Contains("_objCheck") ? "_objCheck" : "_objCall", look: () => seen.UnionWith(Texts));
        Assert.Contains("Flush", seen);
        Assert.Contains("Three of a kind", seen);
        Assert.DoesNotContain("Full house", seen);
        Assert.DoesNotContain("Straight", seen);
        Assert.Equal(VLDefine.MD_PKHAND_FLUSH, App.GameManager.GetBestHand(VLDefine.MD_CLIENTTYPE_SHORTDECK).Hand);
        await ClickAsync("historyKey");
        await SeeAsync("Three of a kind");
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public async Task Both_cards_of_a_pocket_pair_are_lit_though_the_last_one_is_still_in_the_air(int seat)
    {
        var table = OpenTable(6, [2]);
        // With four nines dealt, either seat holds a pair whichever cards it gets. Seats 0 and 4
        // lie on both sides of the opponent on seat 2.
        table.Script.Deal(Parse("9h 9s 9c 9d"));
        await GoAsync(table);
        await SitDownAsync(seat);
        await UntilAsync(() => Slot.lUser[seat].Cards.Hand.Count(card => card.IsFaceUp) == 2, "my cards");
        await RunAsync(0.5);
        Assert.All(Slot.lUser[seat].Cards.Hand, card => Assert.Equal(1, ((CardView)card.Object.Widget!).Light));
    }

    [Fact]
    public async Task Whoever_misses_two_turns_is_away_until_he_says_that_he_is_back()
    {
        var table = OpenTable(6, [2, 4]);
        await GoAsync(table);
        await SitDownAsync(0);
        // Nothing is clicked, so the turns run out by themselves; hence the long limit.
        await SeeAsync("_objImBack", 400);
        await SeeAsync("Away");
        await ClickAsync("_objImBack");
        await UntilAsync(() => Find("_objFold") != null, "my turn", 200);
        Assert.DoesNotContain("Away", Texts);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    public async Task A_newcomer_is_offered_to_wait_for_the_big_blind_and_else_plays_the_next_hand(Family family)
    {
        var table = OpenTable(6, [0, 2, 4, 5], family);
        await GoAsync(table);
        // Sitting down in the middle of a hand makes the player a newcomer who has to wait, and
        // only then is the choice about the big blind offered.
        await UntilAsync(() => OnTheFelt > 0, "a hand");
        await SitDownAsync(1);
        await SeeAsync("_objWaitBB");
        // The offer is left unanswered, and he must still be dealt into the next hand.
        await PlayAsync(1, keys => keys[0]);
        Assert.True(Slot.Boxes[1].IsPlaying);
        await UntilAsync(() => Find("_objWaitBB") == null, "the end of the choice");
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Messages_about_seats_boards_and_hands_that_do_not_exist_do_no_harm()
    {
        var table = OpenTable(6, [1, 2, 3]);
        await GoAsync(table);
        await SitDownAsync(0);
        await UntilAsync(() => Find("_objFold") != null, "my first hand", 300);
        await PlayAsync(1, keys => keys[0]);
        var strange = new MPSC_HO_HandsInfo();
        // Marks every seat's hand as shown, also those of empty seats, with card numbers such as
        // 99 and 255 that no deck has.
        Array.ForEach(strange.rCardHand, hand => (hand.bEnableHi, hand.dwPKHandHi, hand.bCardHi) = (1, VLDefine.MD_PKHAND_FLUSH, [0, 1, 7, 99, 255]));
        table.Tell(Player, strange);
        // Pays 5 to index 0 and to index 8, which lies beyond the six seats of this table.
        table.Tell(Player, new MPSC_HO_PotInfo { n64PotMoney = 5, n64ReturnHi = [5, 0, 0, 0, 0, 0, 0, 0, 5] });
        // Valid seats are 0 to 5: one value lies below them, one just behind the last and one far
        // off.
        foreach (var seat in (sbyte[])[-1, 6, 100])
        {
            ZN_PK_HEADER[] messages =
            [
                new MPSC_SeatDown2 { cSeat = seat, rSeatData = new MS_SeatData2 { nUserNo = 5, dwSeatState = VLDefine.MD_ST_SITDOWN } },
                new MPSC_SeatInfo { cSeat = seat }, new MPSC_SeatInfo { cSeat = seat, dwSeatState = VLDefine.MD_ST_SITDOWN },
                new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, bTime = 5, cSeat = seat },
                new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_LOCK, bTime = 5, cSeat = seat },
                new MPSC_HO_BlindInfo { cSeat = seat, rBlind = new ZGS_HO_BLIND { n64Bet = 5 } }, new MPSC_HO_SelectInfo { cSeat = seat, n64Bet = 5 },
                new MPSC_HO_ReturnChipInfo { cSeat = seat, n64Chips = 5 }, new MPSC_HO_PCardInfo { cSeat = seat }, new MPSC_HO_CardHandInfo { cSeat = seat },
                new MPBT_HO_CheckOptionInfo { cSeat = seat, bType = CheckOptionBody.Type.eCI_SITOUTNEXTHAND }, new MPSC_BuyinInfo { cSeat = seat },
                new MPSC_AccountCashRes { cSeat = seat, n64Cash = 5 }, new MPSC_AllinInsuranceToolTip { cSeat = seat, bShow = 1 },
                new MPSC_AllinInsuranceResult { cSeat = seat, n64Guarantee = 5 }, new MPSC_HO_HandsInfo(), new MPSC_HO_PotInfo { bPotIndex = 77, n64PotMoney = 5 },
                new MPSC_HO_BCard1Info { bCardIndex = 77, bCard = 5 }, new MPSC_StatusInfo { bType = MPSC_StatusInfo.eEffect.eSI_RUN_IT_TWICE },
            ];
            Array.ForEach(messages, message => table.Tell(Player, message));
        }

        table.Tell(Player, new MPSC_AllinInsuranceReq { n64Pay = 5, n64Guarantee = 9, bSelectionSeconds = 3 });
        // The insurance question itself is valid but is left unanswered. Its three seconds run
        // out, so the box must be gone after the hands that follow.
        await SeeAsync("Insurance", 200);
        await PlayAsync(3, keys => keys[0]);
        // The stray amounts of 5 must not have changed any stack for good.
        Assert.Equal(HeldAt(table), Stacks);
        Assert.Null(Find("Insurance"));
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(200_000, "STRING_SYS_ENOUGH_MONEY_FOR_SITDOWN")]
    [InlineData(300_000, "UI_BUY_IN_REFUSED")]
    public async Task A_buy_in_that_another_table_has_taken_the_chips_for_is_asked_again_or_the_seat_is_free(int chips, string word)
    {
        var (first, second) = (OpenTable(6, [2, 3]), OpenTable(6, [2, 3]));
        // Change adds a difference, so the present balance is subtracted to end at exactly the
        // wanted sum.
        Player.Change(chips: chips - Player.Balance.Chips);
        await GoAsync(first);
        await ClickAsync("_objButton");
        await SeeAsync("Sit down");
        await GoAsync(second);
        await ClickAsync("_objButton");
        await ClickAsync("Sit down");
        // The second table takes 200,000 while the first still shows its old buy-in box. That
        // leaves 0 or 100,000, and the client must know it before the old box is used.
        await UntilAsync(() => App.GlobalData.GetTotalAccount(Game.ServerID) == chips - 200_000, "the money that is left");
        Game.Object.GetAbove<GameSceneManager>()!.OnClickShortItem(1);

        // The other table may take the screen as soon as this one no longer waits.
        var asking = Game;
        // This buy-in was offered before the chips went elsewhere, so it is refused. With 100,000
        // left the box returns and a second click buys in for the rest; with nothing left the seat
        // is given up.
        await ClickAsync("Sit down");
        await SeeAsync(Text(word));
        await ClickAsync("OK");
        if (chips > 200_000)
        {
            await ClickAsync("Sit down");
            await UntilAsync(() => asking.IsSeated && StacksAt(asking)[asking.bMySeat] == 100_000, "the chips that are left");
        }
        else
        {
            await UntilAsync(() => !asking.IsSeated, "the free seat");
        }
    }

    [Fact]
    public async Task The_back_key_turns_the_buy_in_down_and_gives_the_seat_back()
    {
        await GoAsync(OpenTable(6, [0, 1]));
        Slot.lSit[3].OnSitButtonClick();
        await SeeAsync("Sit down");
        await PressAsync(Platform.Input.Key.Escape);
        Assert.Null(Find("Sit down"));
        // The seat number falls below zero only when the reservation itself has ended; a closed
        // box alone would not prove that.
        await UntilAsync(() => Game.bMySeat < 0, "the end of the reservation");
    }
}
