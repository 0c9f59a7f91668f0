using System.Diagnostics;
using System.Runtime.InteropServices;
using Skivo.House;
using Skivo.Visits;
using Skivo.Visits.Stops;

// Each begins in the lobby, as a new player in a house of his own. Names on the command line choose some of them.
Dictionary<string, Func<Visitor, Task>> visits = new()
{
    ["Holdem"] = Tables.HoldemAsync,
    ["Omaha"] = Tables.OmahaAndStudAsync,
    ["OpenFace"] = Tables.OpenFaceAsync,
    ["Blackjack"] = Tables.BlackjackAsync,
    ["Tournament"] = Events.TournamentAsync,
    ["Club"] = Events.ClubAsync,
    ["Sports"] = Events.SportsAsync,
    ["Store"] = Lobby.StoreAsync,
    ["Friends"] = Lobby.FriendsAsync,
    ["Account"] = Lobby.AccountAsync,
    ["Rest"] = Costs.RestAsync,
    ["Evening"] = me => Costs.EveningAsync(me, minutes: 5),
    ["Hour"] = me => Costs.EveningAsync(me, minutes: 60),
    ["TryOut"] = TryOut.PlayAsync,
};

// These take their time, and say what it costs or what there is to see.
string[] onDemand = ["Rest", "Evening", "Hour", "TryOut"];

// The houses' web servers would take these signals for their own.
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, _ => Environment.Exit(130));
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => Environment.Exit(143));

if (args.Except(visits.Keys).Any())
{
    Console.Error.WriteLine($"The visits are {string.Join(", ", visits.Keys)}.");
    return 2;
}

var chosen = visits.Where(visit => args.Length == 0 ? !onDemand.Contains(visit.Key) : args.Contains(visit.Key)).ToArray();
var failed = 0;
await Parallel.ForEachAsync(chosen, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(2, Environment.ProcessorCount / 2) }, async (visit, _) =>
{
    var watch = Stopwatch.StartNew();
    var problem = await TakeAsync(visit.Key, visit.Value);
    Console.WriteLine($"{visit.Key}: {(problem == null ? "all well" : $"FAILED: {problem}")} ({watch.Elapsed.TotalSeconds:0} s)");
    Interlocked.Add(ref failed, problem == null ? 0 : 1);
});
Console.WriteLine($"{chosen.Length} visits, {failed} failed. Their pictures are in out/visit.");
return failed == 0 ? 0 : 1;

static async Task<string?> TakeAsync(string name, Func<Visitor, Task> visit)
{
    try
    {
        await using var house = await PracticeHouse.StartAsync(new HouseOptions { Content = "content", Seed = 7, Thinking = 0.3 });
        await using var me = new Visitor(house, name, Path.Combine("out/visit", name));
        await me.SignUpAsync();
        await visit(me);
        await me.QuitAsync();
        return null;
    }
    catch (Exception problem)
    {
        return problem is VisitException ? problem.Message : problem.ToString();
    }
}
