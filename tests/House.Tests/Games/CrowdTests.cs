/*
 * Moves the house clock and reads its floor, with no client joined: one test samples the tables of
 * each listed stake, the other measures how long a queue lasts.
 */
using Skivo.House.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol;

namespace Skivo.House.Tests.Games;

public sealed class CrowdTests : HouseTest
{
    [Fact]
    public void All_evening_all_stakes_have_a_table_with_company_and_a_free_seat()
    {
        for (var minutes = 0; minutes < 180; minutes++)
        {
            // Company means more than half the seats: with six seats, four or five sitters pass,
            // while three or a full table do not.
            Assert.All(Stakes.Listed, stakes => Assert.Contains(House.Floor.Of(stakes.Family),
                table => table.Stakes == stakes && 2 * table.Sitters.Count > table.Seats && !table.IsFull));
            Clock.Advance(TimeSpan.FromMinutes(1));
        }
    }

    [Fact]
    public void Who_waits_for_a_seat_gets_one_before_he_is_bored()
    {
        var seconds = 0;
        var tables = House.Floor.Of(Family.Velora).Where(table => table.IsFull).Take(8).ToList();
        foreach (var table in tables)
        {
            // A player who already sits there must not queue as well.
            table.Queue.Add(House.Accounts.Invented.First(player => table.Sitters.All(sitter => sitter.Player != player)));
            for (; table.Queue.Count > 0; seconds += 10)
            {
                Clock.Advance(TimeSpan.FromSeconds(10));
            }
        }

        Assert.InRange(seconds / tables.Count, 0, 60);
    }
}
