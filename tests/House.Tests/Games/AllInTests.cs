/*
 * Gets two players all in on the flop and checks the insurance offered to the leader. BattleAsync
 * scripts the cards and the caller on seat 2, while the tests choose turn and river and thereby
 * who wins. They then read the offer, the answer's effect on the result, and the time the board
 * waits.
 */
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class AllInTests : TableTest
{
    /// <summary>I have aces against a flush draw and get all chips in on the flop.</summary>
    private async Task<(Skivo.House.Tests.Net.TestClient Client, TableMirror Mirror)> BattleAsync(string turnAndRiver)
    {
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2);
        // Seat 0 gets the aces, seat 2 king and queen of hearts, and the flop brings two more
        // hearts. A heart on the turn or river beats the aces.
        table.Script.Deal(CardText.Parse($"As Ad Kh Qh 2h 7h 9c {turnAndRiver}"))
            .Then(2, Buttons.Check | Buttons.Call).Then(2, Buttons.Check | Buttons.Call).Then(2, Buttons.Call | Buttons.AllInCall);
        var (client, mirror) = await JoinAsync(table, SignUp("player"), 3, 0);
        // Before the three flop cards are seen he just follows; after that he raises the most
        // allowed whenever a raise is offered.
        mirror.Decide = offer => mirror.Seen.Any(message => message is MPSC_HO_BCard3Info) && (offer.dwBtnFlags & (uint)Offer.Raises) != 0
            ? (offer.dwBtnFlags & (uint)Offer.Raises, offer.n64MaxRaise)
            : TableMirror.Follow(offer);
        return (client, mirror);
    }

    [Theory]
    [InlineData("3h 4c", true, true)]
    [InlineData("3h 4c", false, true)]
    [InlineData("3c 4c", true, false)]
    public async Task An_insured_leader_gets_his_chips_back_when_he_loses(string cards, bool buys, bool loses)
    {
        var (client, mirror) = await BattleAsync(cards);
        var offer = await mirror.UntilAsync<MPSC_AllinInsuranceReq>();
        Assert.InRange(offer.n64Pay, 1, offer.n64Guarantee - 1);
        client.Send(new MPCS_AllinInsuranceRes { bBuyInsuranceOrSkip = buys ? (byte)1 : (byte)0 });
        var result = await mirror.UntilAsync<MPSC_HO_ResultInfo>();

        Assert.Equal(buys && loses, mirror.Seen.Any(message => message is MPSC_AllinInsuranceResult));
        // What the insurance costs in the end. With a price of 200,000 and a guarantee of 800,000,
        // say, a loser pays -600,000 and ends at -400,000, a winner at 800,000.
        var pays = (buys ? offer.n64Pay : 0) - (buys && loses ? offer.n64Guarantee : 0);
        Assert.Equal((loses ? -1_000_000 : 1_000_000) - pays, result.n64IncomeAccount[0]);
    }

    [Fact]
    public async Task The_board_waits_for_an_answer_that_never_comes()
    {
        var (_, mirror) = await BattleAsync("3c 4c");
        await mirror.UntilAsync<MPSC_AllinInsuranceReq>();
        // Noted when the question arrives, so the range measures the pause on the test clock until
        // the next card.
        var asked = Clock.Passed;
        await mirror.UntilAsync<MPSC_HO_BCard1Info>();
        Assert.InRange((Clock.Passed - asked).TotalSeconds, 10, 25);
        Assert.Equal([1, 0], mirror.Seen.OfType<MPSC_AllinInsuranceToolTip>().Select(tip => (int)tip.bShow));
    }
}
