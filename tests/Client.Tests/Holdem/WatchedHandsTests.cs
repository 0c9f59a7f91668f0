/*
 * Plays hands at tables of several sizes, seated or only watching, and searches the screen for
 * things that cover one another.
 */
using Skivo.Client.Tests.Seats;

namespace Skivo.Client.Tests.Holdem;

public sealed class WatchedHandsTests : HoldemTest
{
    private const int Hands = 6;

    [Theory]
    [InlineData(9, true)]
    [InlineData(6, true)]
    [InlineData(5, false)]
    public async Task Nothing_lies_on_anything_else_while_hands_are_played(int seats, bool isSeated)
    {
        // Leaves just the last seat free: with nine seats the opponents take 0 to 7 and the player
        // can have 8.
        var table = OpenTable(seats, [.. Enumerable.Range(0, seats - 1)]);
        Player.Change(chips: 100_000_000_000);
        FrameTime = 1.0 / 15;
        await GoAsync(table);
        if (isSeated)
        {
            await SitDownAsync(seats - 1);
        }

        var (found, looks) = (new SortedSet<string>(), 0);
        await PlayAsync(Hands, keys => Array.Find(keys, key => key is "_objCheck" or "_objCall") ?? keys[0], look: () =>
        {
            // Searches on every fourth look only.
            if (++looks % 4 == 0)
            {
                found.Add(Overlaps.Find(Game.Object));
            }
        });
        // The set holds each distinct result once, so it also fails if no search was ever made.
        Assert.Equal([""], found);
    }
}
