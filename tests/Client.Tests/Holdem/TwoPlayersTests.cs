/*
 * Runs two clients at one table and compares what each of them knows. The deal is scripted, and
 * SeatOn and CardsKnownTo read the seats of either client, so every check can be made from both
 * sides. The course is fixed: first cards, then chat and a fold, then some hands for the stacks,
 * and last the departure of the second player.
 */
using Skivo.Cards;
using Skivo.Client.Seats.Poker;
using Skivo.Platform.Input;
using Skivo.Protocol;

namespace Skivo.Client.Tests.Holdem;

public sealed class TwoPlayersTests : HoldemTest
{
    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    public async Task Two_players_see_what_the_other_says_and_does_but_not_his_cards(Family family)
    {
        var table = OpenTable(6, [], family);
        // The first two cards go to seat 0 and the next two to seat 3, as the checks below expect.
        table.Script.Deal(Parse("As Ad 7c 2d"));
        var other = await AddPlayerAsync("Rival");
        await GoAsync(table);
        await GoAsync(table, other);
        await SitDownAsync(0);
        await SitDownAsync(3, other);
        await SeeAsync("Rival");
        await other.SeeAsync("Tester");

        await UntilAsync(() => (Find("_objFold") ?? other.Find("_objFold")) != null, "the first turn");
        await UntilAsync(() => CardsKnownTo(Me, 0).Length > 0 && CardsKnownTo(other, 3).Length > 0, "the cards of both", 1);
        // Who acts first is not fixed, so the roles follow from whose fold key is showing.
        var (first, second) = Find("_objFold") != null ? (Me, other) : (other, Me);
        Assert.Equal([Parse("As Ad"), []], [CardsKnownTo(Me, 0), CardsKnownTo(Me, 3)]);
        Assert.Equal([[], Parse("7c 2d")], [CardsKnownTo(other, 0), CardsKnownTo(other, 3)]);

        await second.FillAsync("_inputChat", "Good luck");
        await second.PressAsync(Key.Enter);
        await first.SeeAsync("Good luck", 3);
        await first.ClickAsync("_objFold");
        await second.UntilAsync(() => SeatOn(second, TableOf(first).bMySeat).IsFold, "the fold", 3);
        Assert.Empty(CardsKnownTo(second, TableOf(first).bMySeat));

        await PlayAsync(3, keys => Array.Find(keys, key => key is "_objCheck" or "_objCall") ?? keys[0], () => Assert.Equal(HeldAt(table), Stacks), others: other);
        House.Manners.StandsStill = true;
        // The house has to stand still meanwhile, or the stacks could change again before both
        // clients have caught up.
        await UntilAsync(() => Stacks.SequenceEqual(StacksAt(TableOf(other))), "the same stacks for both", 5);
        House.Manners.StandsStill = false;

        other.Quit();
        await UntilAsync(() => Find("Rival") == null, "the free seat", 300);
        Assert.Empty(Faults);
    }

    private static User SeatOn(TestPlayer screen, int seat) => TableOf(screen).Object.GetBelow<UserSlot>()!.lUser[seat];

    /// <summary>
    /// Cards without a valid index are dropped, so a hand that is hidden from this client comes out
    /// empty.
    /// </summary>
    private static byte[] CardsKnownTo(TestPlayer player, int seat) =>
        [.. SeatOn(player, seat).Cards.Hand.Select(card => card.bCardNum).Where(card => CardDefine.IS_VALID_CX_CARD_INDEX(card))];
}
