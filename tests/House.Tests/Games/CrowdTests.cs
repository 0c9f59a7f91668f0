using Skivo.House.Games;
using Skivo.House.Tests.Net;

namespace Skivo.House.Tests.Games;

public sealed class CrowdTests : HouseTest
{
    [Fact]
    public void All_evening_all_stakes_have_a_table_with_company_and_a_free_seat()
    {
        for (var minutes = 0; minutes < 180; minutes++)
        {
            Assert.All(Stakes.Listed, stakes => Assert.Contains(House.Floor.Of(stakes.Family),
                table => table.Stakes == stakes && 2 * table.Sitters.Count > table.Seats && !table.IsFull));
            Clock.Advance(TimeSpan.FromMinutes(1));
        }
    }
}
