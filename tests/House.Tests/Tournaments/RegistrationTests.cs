/*
 * Tests what entering a tournament costs, what cancelling returns and which code each refusal
 * gets. The entries go through RegisterAsync, and the account's chips and tickets are compared
 * before and after. Two tests reach further: one saves the accounts while a ticket is paid in and
 * loads them into a new book, the other enters a tournament that is already running.
 */
using Skivo.House.Accounts;
using Skivo.House.Tournaments;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMSC_TLRegistrationRes;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tests.Tournaments;

public sealed class RegistrationTests : TournamentTest
{
    [Theory]
    [InlineData(MD_TRT_BUYIN, 11_000_000, 0)]
    [InlineData(MD_TRT_DOUBLE_BUYIN, 21_000_000, 0)]
    [InlineData(MD_TRT_TICKET, 0, 1)]
    [InlineData(MD_TRT_DOUBLE_TICKET, 10_000_000, 1)]
    public async Task An_entry_costs_what_it_says_and_cancelling_gives_the_very_things_back(int type, long chips, int tickets)
    {
        // A buy-in of 10,000,000 costs 1,000,000 on top, and a double one 21,000,000 in all. The
        // ticket covers the whole single entry, so with it a double costs only the second
        // 10,000,000.
        var tournament = await OpenAsync(new TournamentPlan { HasDoubleBuyIn = true });
        // Read after OpenAsync, which creates the account. Single also demands that a new player
        // owns exactly one ticket.
        var (before, ticket) = (Me.Balance.Chips, Me.Tickets.Single());
        Assert.Equal(Code.ER_NO, await RegisterAsync(tournament, type));
        Assert.Equal(Code.ER_ALREADY_REGISTRATION, await RegisterAsync(tournament, type));
        // Stands after both requests, so it shows too that the refused second one took nothing.
        Assert.Equal((before - chips, 1 - tickets), (Me.Balance.Chips, Me.Tickets.Count));

        // Also when he has his seat already.
        await Lobby.NextAsync<LMSC_TEntranceNotice2>();
        Assert.Equal(Code.ER_NO, await RegisterAsync(tournament, MD_TRT_BUYIN_CANCEL));
        Assert.Equal((before, 0, ticket), (Me.Balance.Chips, Me.Balance.InPlay, Me.Tickets.Single()));
        Assert.Null(tournament.TableOf(Me));
    }

    [Fact]
    public async Task A_ticket_that_is_paid_in_when_the_house_ends_is_back_on_the_next_evening()
    {
        var folder = Directory.CreateTempSubdirectory();
        var (file, nextEvening) = (Path.Combine(folder.FullName, "accounts.json"), new AccountBook(Clock));
        Assert.Equal(Code.ER_NO, await RegisterAsync(await OpenAsync(new TournamentPlan()), MD_TRT_TICKET));
        // Opening and closing at once is enough to write the accounts; the next line loads them
        // into the new book in the same way.
        new AccountFile(House.Accounts, file, Clock).Dispose();
        new AccountFile(nextEvening, file, Clock).Dispose();
        folder.Delete(recursive: true);
        // The ticket returns only in the saved accounts. In the running house it stays paid in.
        Assert.Equal((0, 1), (Me.Tickets.Count, nextEvening.FindId(Me.Id)!.Tickets.Count));
    }

    [Fact]
    public async Task A_refused_entry_costs_nothing()
    {
        var plain = await OpenAsync(new TournamentPlan());
        // Leaves 9,999 chips, too few for any entry here, while the ticket stays. Rows that expect
        // another code than ER_NO_MONEY thus fail for their own reason.
        Me.Change(chips: 9_999 - Me.Balance.Chips);
        foreach (var (plan, type, code) in ((TournamentPlan, int, Code)[])
        [
            (plain.Plan, MD_TRT_BUYIN, Code.ER_NO_MONEY),
            (plain.Plan with { HasDoubleBuyIn = true }, MD_TRT_DOUBLE_TICKET, Code.ER_NO_MONEY),
            (plain.Plan, MD_TRT_DOUBLE_TICKET, Code.ER_DB_ERROR),
            (plain.Plan, MD_TRT_REBUYIN, Code.ER_DB_ERROR),
            (plain.Plan with { BuyIn = 5_000_000 }, MD_TRT_TICKET, Code.ER_NO_TICKET),
            (plain.Plan with { BuyIn = 5_000_000, PaidBy = MD_BT_TICKET }, MD_TRT_BUYIN, Code.ER_NO_TICKET),
            (plain.Plan with { PaidBy = MD_BT_MONEY }, MD_TRT_TICKET, Code.ER_NO_TICKET),
            (plain.Plan with { MostEntrants = 13 }, MD_TRT_TICKET, Code.ER_MAX_REGISTRATION),
            (plain.Plan, MD_TRT_BUYIN_CANCEL, Code.ER_TIMEOVER),
        ])
        {
            // Opens each plan directly, as OpenAsync would sign the player up again.
            Assert.Equal(code, await RegisterAsync(House.Tournaments.Open(plan), type));
        }

        await Lobby.PassAsync(TimeSpan.FromSeconds(61));
        // The ticket would still pay for this entry, so only the time can be the reason.
        Assert.Equal(Code.ER_TIMEOVER, await RegisterAsync(plain, MD_TRT_TICKET));
        // One look after ten refusals is enough, since none of them may have moved anything.
        Assert.Equal((9_999, 1), (Me.Balance.Chips, Me.Tickets.Count));
    }

    [Fact]
    public async Task Who_enters_late_is_called_at_once_and_plays_at_the_level_of_the_hour()
    {
        // The start lies 130 seconds back and late entry lasts 180, so 50 seconds remain.
        var tournament = await OpenAsync(new TournamentPlan { StartsIn = TimeSpan.FromSeconds(-130), LateEntry = TimeSpan.FromMinutes(3), Others = 6 });
        var (_, mirror) = await PlayAsync(tournament);
        // The clock has not moved between the registration and the seat, which proves that the
        // call came at once.
        Assert.Equal(TimeSpan.Zero, Clock.Passed);
        Assert.Equal(3, mirror.Seen.OfType<MPSC_LevelInfo>().Single().bLevel);
        // Once the play has begun, an entry can no longer be taken back.
        Assert.Equal(Code.ER_TIMEOVER, await RegisterAsync(tournament, MD_TRT_BUYIN_CANCEL));
        await mirror.HandsAsync(1);
    }
}
