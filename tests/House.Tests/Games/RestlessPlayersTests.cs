/*
 * Lets five players join, bet, fall silent and vanish at random at one short deck table, then
 * checks that the sum of their chips is what they started with plus their level bonuses. One loop
 * drives all clients and the clock step by step, and the seats array holds who is connected. After
 * enough hands all leave, and a second loop runs the clock until no chips are in play, because
 * only then do the balances tell the whole sum.
 */
using Skivo.House.Accounts;
using Skivo.House.Tests.Net;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class RestlessPlayersTests : TableTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public async Task No_chip_is_lost_however_players_come_and_go(int seed)
    {
        var random = new Random(seed);
        var table = Open(MD_CLIENTTYPE_SHORTDECK, 6);
        Account[] players = [.. Enumerable.Range(1, 5).Select(i => SignUp($"player{i}"))];
        var seats = new (TestClient Client, TableMirror Mirror)?[players.Length];
        var hands = 0;
        // Every connected client adds to the count, so a hand seen by three players counts as
        // three.
        for (var steps = 0; hands < 80; steps++)
        {
            // Turns a stuck game into a failure instead of an endless loop.
            Assert.True(steps < 20_000, "The game stands still.");
            for (var i = 0; i < players.Length; i++)
            {
                if (seats[i] is not { } seat)
                {
                    // Someone who is away returns with a chance of 1 in 20 at each step.
                    if (random.Next(20) == 0)
                    {
                        seats[i] = Sit(await JoinAsync(table, players[i], 3), random);
                    }

                    continue;
                }

                while (seat.Client.TryNext(out var message))
                {
                    hands += message is MPSC_StageClear ? 1 : 0;
                    seat.Mirror.Take(message);
                }
                // Some say goodbye, others just drop the connection.
                if (random.Next(200) != 0)
                {
                    continue;
                }

                if (random.Next(2) == 0)
                {
                    seat.Client.Send(new MPBT_ConnectClose());
                }

                seat.Client.Dispose();
                // An empty entry lets the same account join again in a later step, perhaps while
                // its old seat is still held.
                seats[i] = null;
            }

            await TestClient.StepAsync(Clients, Clock);
        }

        foreach (var seat in seats)
        {
            seat?.Client.Dispose();
        }

        // Seats of lost players are given up only after some time, so the clock has to go on.
        for (var steps = 0; players.Any(player => player.Balance.InPlay > 0); steps++)
        {
            Assert.True(steps < 1_000, "Somebody's chips stay at the table.");
            await TestClient.StepAsync(Clients, Clock);
        }

        Assert.Equal(players.Length * AccountBook.StartChips + players.Sum(Bonus), players.Sum(player => player.Balance.Chips));
    }

    /// <summary>Bets all chips now and then, folds and calls, and sometimes falls asleep.</summary>
    private static (TestClient, TableMirror) Sit((TestClient, TableMirror Mirror) seat, Random random)
    {
        // Out of twelve draws one gives no answer, two fold, two put in the most that is allowed,
        // and the other seven follow the offer.
        seat.Mirror.Decide = offer => random.Next(12) switch
        {
            0 => null,
            1 or 2 => (MD_BTN_FOLD, 0),
            3 or 4 => (offer.dwBtnFlags & (MD_BTN_BET | MD_BTN_RAISE | MD_BTN_ALLIN_RAISE | MD_BTN_ALLIN_CALL), offer.n64MaxRaise),
            _ => TableMirror.Follow(offer),
        };
        return seat;
    }

    /// <summary>
    /// Each level from 2 upwards pays 10,000 times its number: level 3 has brought 20,000 + 30,000
    /// = 50,000, level 1 nothing.
    /// </summary>
    private static long Bonus(Account player) => Enumerable.Range(2, player.Balance.Level - 1).Sum(level => 10_000L * level);
}
