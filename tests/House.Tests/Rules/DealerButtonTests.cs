using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

public class DealerButtonTests
{
    // One character a seat: P plays, N is new and pays at once, W is new and waits for the big blind, a dot is empty.
    // After each colon: dealer, small blind, big blind, then the seats that post, and the seats that play.
    [Theory]
    [InlineData("goes round", "PPPP:0 1 2  0123", "PPPP:1 2 3  0123", "PPPP:2 3 0  0123")]
    [InlineData("two players", "P.P:0 0 2  02", "P.P:2 2 0  02", "P.P:0 0 2  02")]
    [InlineData("the big blind leaves: no small blind, then a dead button", "PPPPP:0 1 2  01234", "PP.PP:1 -1 3  0134", "PP.PP:2 3 4  0134")]
    [InlineData("the small blind leaves: a dead button", "PPPPP:0 1 2  01234", "P.PPP:1 2 3  0234")]
    [InlineData("three become two", "PPP:0 1 2  012", "P.P:2 2 0  02")]
    [InlineData("two become three", "PP.:0 0 1  01", "PPW:0 1 2  012")]
    [InlineData("a newcomer waits until the big blind comes", "PPP.:0 1 2  012", "PPPW:1 2 3  0123")]
    [InlineData("or pays at once", "PPP..:0 1 2  012", "PPPPN:1 2 3 4 01234")]
    [InlineData("or waits, not being between the blinds", "PPP..:0 1 2  012", "PPPPW:1 2 3  0123", "PPPPW:2 3 4  01234")]
    [InlineData("who pays comes in between button and blinds too", "PP.PP:0 1 3  0134", "PPNPP:1 3 4 2 01234", "PPPPP:3 4 0  01234")]
    [InlineData("and pays only once at the small blind's place", "PPPP:0 1 2  0123", "PPNP:1 -1 3 2 0123", "PPPP:2 3 0  0123")]
    public void Blinds_move_on(string name, params string[] hands)
    {
        var button = new DealerButton();
        foreach (var hand in hands)
        {
            var seats = hand[..hand.IndexOf(':')].Select(c => c == '.' ? null : new WaitingPlayer(1000, c != 'P', c != 'N')).ToArray();
            var seating = button.Next(seats)!;
            var players = string.Concat(Enumerable.Range(0, seats.Length).Where(i => seating.Stacks[i] > 0));
            var found = $"{seating.Dealer} {seating.SmallBlind} {seating.BigBlind} {string.Concat(seating.Posts)} {players}";
            Assert.Equal((name, hand[(hand.IndexOf(':') + 1)..]), (name, found));
        }
    }

    [Fact]
    public void One_player_waits() => Assert.Null(new DealerButton().Next([new WaitingPlayer(1000), new WaitingPlayer(0), null]));
}
