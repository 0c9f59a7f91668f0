/*
 * Follows a person from the request for a seat through the buy-in to the first hand, and to the
 * loss of his whole stack. The tests seat bots first, join a client and then read its messages in
 * order, so each wait begins where the one before it stopped. Times are taken from the house clock
 * and not from real time.
 */
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

/// <summary>From taking a seat to the first cards, and to the last chip.</summary>
public sealed class NewcomerTests : TableTest
{
    [Fact]
    public async Task Who_sits_down_beside_seven_bots_is_in_the_next_hand_and_it_comes_soon()
    {
        List<double> waits = [];
        for (var seat = 0; seat < 9; seat++)
        {
            var table = Open(MD_CLIENTTYPE_HO, 9);
            // Fills the seven seats after the player's and leaves the one before him free. For
            // seat 5 these are 6, 7, 8, 0, 1, 2 and 3, with 4 empty.
            Seat(table, [.. Enumerable.Range(seat + 1, 7).Select(other => other % 9)]);
            var (client, mirror) = await JoinAsync(table, SignUp($"player{seat}"));
            var came = Clock.Passed;
            client.Send(new MPCS_SitDownReq { bType = MPCS_SitDownReq.Type.eSR_ADD, cSeat = (sbyte)seat });

            // The mark has one bit for each seat; the shift binds tighter than the mask, so this
            // reads the player's own bit.
            Assert.Equal(1u, (await mirror.UntilAsync<MPSC_StageInfo>()).dwSeatedMark >> seat & 1);
            Assert.All(mirror.Seen.OfType<MPSC_HO_WaitForBB>(), box => Assert.Equal(0, box.bCheck));
            waits.Add((Clock.Passed - came).TotalSeconds);
            client.Send(new MPBT_ConnectClose());
        }

        Assert.All(waits, wait => Assert.InRange(wait, 0, 24));
    }

    [Fact]
    public async Task Bots_begin_no_hand_while_the_only_person_chooses_his_chips_and_go_on_when_he_gives_up()
    {
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2, 4);
        var (client, _) = await JoinAsync(table, SignUp("player"), MD_APST_SITDOWN, 0);
        // Nothing is sent here, so the choice of chips stays open until seat 0 is reported free. A
        // hand that starts earlier fails the test.
        while (await client.NextAsync() is var message and not MPSC_SeatInfo { cSeat: 0, dwSeatState: 0 })
        {
            Assert.IsNotType<MPSC_StageInfo>(message);
        }

        await client.NextAsync<MPSC_StageInfo>();
    }

    [Theory]
    [InlineData(Family.Velora, true, false)]
    [InlineData(Family.Quarmel, true, false)]
    [InlineData(Family.Velora, false, false)]
    [InlineData(Family.Velora, false, true)]
    public async Task Who_loses_all_is_offered_chips_or_told_why_he_loses_the_seat(Family family, bool isBroke, bool pauses)
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6, family: family);
        // Change takes a difference, so this sets the balance itself. After the usual buy-in,
        // exactly the least buy-in is left, or one chip less for the player who is broke.
        me.Change(chips: table.Stakes.UsualBuyIn + table.Stakes.LeastBuyIn - (isBroke ? 1 : 0) - me.Balance.Chips);
        Seat(table, 2);
        // The player gets 7c 2d and the bot a pair of aces, which the board leaves in front, so
        // the all-in costs him everything.
        table.Script.Deal(CardText.Parse("7c 2d As Ad Kh 9d 4s 5s Jc")).Then(2, Buttons.Call | Buttons.AllInCall).Then(2, Buttons.Call | Buttons.AllInCall);
        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        mirror.Decide = offer => (MD_BTN_RAISE | MD_BTN_ALLIN_RAISE, offer.n64MaxRaise);
        await mirror.UntilAsync<MPSC_StageInfo>();
        client.Send(new MPBT_HO_CheckOptionInfo { bType = CheckOptionBody.Type.eCI_SITOUTNEXTHAND, bCheck = pauses ? (byte)1 : (byte)0 });
        await mirror.HandsAsync(1);
        // Sent with bCheck at its default, this takes back the wish to pause, so that the pausing
        // case is also offered chips.
        client.Send(new MPBT_HO_CheckOptionInfo { bType = CheckOptionBody.Type.eCI_SITOUTNEXTHAND });

        if (isBroke)
        {
            // The reason has to arrive before the seat is reported free, because the second wait
            // only sees later messages.
            var error = await mirror.UntilAsync<MPBT_SysError>();
            Assert.Equal((SysErrorBody.Type.eSE_DISPLAY, 13u), (error.bType, error.dwCode));
            await mirror.UntilAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 });
        }
        else
        {
            await mirror.UntilAsync<MPSC_BuyinInfo>();
            Assert.Empty(mirror.Seen.OfType<MPBT_SysError>());
        }
    }

    [Theory]
    [InlineData(MD_CLIENTTYPE_SHORTDECK, 0)]
    [InlineData(MD_CLIENTTYPE_AN_HO, 10)]
    [InlineData(MD_CLIENTTYPE_AN_OH, 10)]
    public async Task The_ante_is_what_screens_show_and_a_buy_in_pays_it_a_hundred_times(int kind, int bigBlinds)
    {
        var table = Open(kind, 6, 1_000);
        Seat(table, 2);
        var (_, mirror) = await JoinAsync(table, SignUp("player"), MD_APST_SITDOWN, 0);
        await mirror.HandsAsync(2);

        // No ante message counts as an ante of 0, which is what the short deck case expects.
        var ante = mirror.Seen.OfType<AnteBody>().LastOrDefault()?.n64Ante[0] ?? 0;
        Assert.Equal(bigBlinds * table.Stakes.BigBlind, ante);
        Assert.True(mirror.Seen.OfType<MPSC_BuyinInfo>().First().n64DefaultBuyinAccount >= 100 * ante);
    }
}
