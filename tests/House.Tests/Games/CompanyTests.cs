/*
 * Seats seven bots and one person who folds at each turn at a nine-seat table, counts the sitters
 * after each of twenty hands, and fails if a count is below five.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class CompanyTests : TableTest
{
    [Fact]
    public async Task A_table_does_not_run_dry_around_a_person()
    {
        var table = Open(MD_CLIENTTYPE_HO, 9);
        Seat(table, 1, 2, 3, 4, 5, 6, 7);
        var (client, mirror) = await JoinAsync(table, SignUp("player"), MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        mirror.Decide = _ => (MD_BTN_FOLD, 0);
        table.Script.IsClosed = false;
        List<int> seated = [];
        while (seated.Count < 20)
        {
            await mirror.HandsAsync(1);
            seated.Add(table.Sitters.Count);
        }

        Assert.All(seated, count => Assert.InRange(count, 5, 9));
    }
}
