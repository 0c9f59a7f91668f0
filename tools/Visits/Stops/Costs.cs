/*
 * Measures the running client from outside: the share of a core that it uses on still screens, and
 * the memory that it holds during long play at four tables. RestAsync with one parameter walks
 * through the screens and hands each to the private overload, which waits, measures and takes a
 * picture. EveningAsync first gets the player seated at all the tables and then answers whatever
 * comes up until the time is over. The figures are printed beside their budgets and fail no visit;
 * a person has to compare them.
 */
using System.Diagnostics;
using Skivo.House.Games;
using Skivo.Protocol;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Visits.Stops;

/// <summary>What the client costs the player's machine, while he does nothing and after long play.</summary>
internal static class Costs
{
    /// <summary>
    /// Shares of one core: 0.005 over the ten measured seconds is 50 ms of processor time, 0.02 is
    /// 200 ms.
    /// </summary>
    private const double StillBudget = 0.005, LampBudget = 0.02;
    /// <summary>
    /// In MB, as ClientWindow.Memory counts.
    /// </summary>
    private const int MemoryBudget = 250;

    // Longer than anything that greets a player moves.
    private static readonly TimeSpan Settling = TimeSpan.FromSeconds(8), Measured = TimeSpan.FromSeconds(10);

    /// <summary>
    /// The order is a ranking, since AnswerAsync clicks the first of these that can be clicked: he
    /// checks if he can, calls if he can't, and folds last.
    /// </summary>
    private static readonly string[] Answers =
    [
        "Sit here", "Sit down", "_objCheck", "_objCall", "_objFold", "btnHigh", "_btnConfirm", "_btnAutoMove", "_btnMinBet", "_btnStand", "_btnInsuranceNO", "_btnEvenMoneyNO",
        // Who is broke buys in again.
        "I'm back", "OK", "_frameClose",
    ];

    /// <summary>The processor's work on screens that stand still.</summary>
    public static async Task RestAsync(Visitor me)
    {
        // Making music is work.
        await me.ClickAsync("btn_Option");
        await me.ClickAsync("tapSystem");
        await me.ClickAsync("_switch", beside: "Music");
        await me.ClickAsync("_frameClose");
        await RestAsync(me, "the lobby");
        await me.ClickAsync("btn_ChipStore");
        await RestAsync(me, "the store");
        await me.ClickAsync("_frameClose");
        await me.ClickAsync("btn_Event");
        await me.ClickAsync("btn_DailyBonus");
        await RestAsync(me, "the daily bonus, where a hint moves,", LampBudget);
        await me.ClickAsync("_btnCollect");
        await me.ClickAsync("_frameClose");
        await me.ClickAsync("btn_LuckyBonus");
        await RestAsync(me, "the wheel, whose lamps blink,", LampBudget);
        await me.ClickAsync("btn_Back");

        // Nobody else comes to this table.
        me.House.Floor.Open(Stakes.All.First(stakes => stakes.Kind == MD_CLIENTTYPE_SC)).Script.IsClosed = true;
        me.House.Floor.Call(me.Account, MD_CLIENTTYPE_SC);
        await me.SitDownAsync();
        await RestAsync(me, "a table without players");
    }

    /// <summary>The memory of a long evening at four tables of different games.</summary>
    public static async Task EveningAsync(Visitor me, int minutes)
    {
        // Enough chips that the buy-ins at four tables don't fail for want of money.
        me.Account.Change(chips: 1_000_000_000_000);
        await me.ClickAsync("Play now");
        await me.SitDownAsync();
        foreach (var (kind, name) in new[] { (MD_CLIENTTYPE_SC, "Stud"), (MD_CLIENTTYPE_OFC, "Open-face"), (MD_CLIENTTYPE_MBJ, "Blackjack") })
        {
            // A turn at another table comes in between.
            me.House.Floor.Call(me.Account, kind);
            // Asks the house, not the screen, whether he sits at a table of this kind; until then
            // he goes on answering.
            while (!me.House.Floor.Of(Family.Velora).Any(table => table.Stakes.Kind == kind && table.Sitters.Any(sitter => sitter.Player == me.Account)))
            {
                // The new table's label comes last, so keys that can be clicked at the present
                // table go first. The result isn't needed, as the loop has its own end.
                await me.AnswerAsync("nothing", [.. Answers, $"_lblName={name}"]);
            }
        }

        // Starts only when all four seats are taken, so finding them doesn't count.
        var time = Stopwatch.StartNew();
        for (var minute = 1; minute <= minutes; minute++)
        {
            // Looked at only between answers, so a minute may end late by as long as one answer
            // takes.
            while (time.Elapsed.TotalMinutes < minute)
            {
                await me.AnswerAsync("nothing", Answers);
            }

            // An hour reports after 1, 2, 5, 10, 20 and so on to 60 minutes; the first few show
            // the level from which growth is judged.
            if (minute is 1 or 2 or 5 || minute % 10 == 0)
            {
                Console.WriteLine($"memory after {minute} min at four tables of different games: {me.Window.Memory} MB (budget {MemoryBudget} after an hour, not growing)");
            }
        }
    }

    private static async Task RestAsync(Visitor me, string screen, double budget = StillBudget)
    {
        await Task.Delay(Settling);
        // Work counts from the program's start, so only a difference tells about this screen: 30
        // ms more after 10 s is 0.3% of a core.
        var before = me.Window.Work;
        await Task.Delay(Measured);
        Console.WriteLine(FormattableString.Invariant($"{screen} at rest: {(me.Window.Work - before) / Measured:P1} of a core (budget {budget:P1})"));
        // Stays behind the measurement, because a stop has the client report what it shows, which
        // is work too.
        await me.StopAsync(screen);
    }
}
