/*
 * Looks at the tournament list of a house that runs its own programme, as a newcomer would see it
 * at six moments. The list comes from the lobby, and the details of each entry are asked for one
 * by one, since the check of the prize sets reads them there.
 */
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tests.Tournaments;

public sealed class ProgrammeTests : TournamentTest
{
    protected override HouseOptions Options => base.Options with { HasProgramme = true };

    [Fact]
    public async Task At_any_hour_a_newcomer_finds_a_start_for_his_ticket_and_one_of_every_sort()
    {
        // Needed for its sign-up and login, because Lobby is not set before.
        await OpenAsync(new() { StartsIn = TimeSpan.Zero });
        // Steps of 413 seconds shift each look by 53 seconds within the minute, so the looks do
        // not all meet the same point of a schedule.
        for (var i = 0; i < 6; i++, await Lobby.PassAsync(TimeSpan.FromSeconds(413)))
        {
            var list = (await Lobby.AskAsync<LMSC_T_ListRes4>(new LMCS_T_ListReq())).infos;
            var now = Clock.GetUtcNow().ToUnixTimeSeconds();
            var next = list.Where(info => (info.bCurrentState & MD_CTS_REGISTRATION) != 0).OrderBy(info => info.tStartTime).ToList();
            Assert.InRange(next[0].tStartTime - now, 1, 90);
            Assert.InRange(next.First(info => info is { dwBuyin: 10_000_000, bBuyinType: 3 }).tStartTime - now, 1, 180);
            Assert.Single(list, info => (info.bCurrentState & MD_CTS_LATERAGISTRATION) != 0);
            // Other types may be listed too, but none of these five may be missing.
            Assert.Superset(new HashSet<int> { 1, 3, 4, 5, 8 }, list.Select(info => (int)info.bTournamentType).ToHashSet());
            var sets = new HashSet<byte>();
            foreach (var info in list)
            {
                sets.Add((await DetailsAsync(info.nTournamentNo)).bPrizeSet);
            }

            Assert.Equal<byte>([0, 1, 2], sets.Order());
        }
    }
}
