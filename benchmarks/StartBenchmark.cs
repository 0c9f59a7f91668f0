/*
 * Starts the client's program six times against one practice house and reads from its log when the
 * first picture and the login screen came. The starts share a data folder, so the later ones find
 * what the first has stored. TimeOfAsync waits for a log line and returns the time written in it,
 * and Middle leaves the first start out. The last start is also left at rest for a while to see
 * what it uses.
 */
using System.Diagnostics;
using System.Globalization;
using Skivo.Gallery;
using Skivo.House;

namespace Skivo.Benchmarks;

/// <summary>The client itself in its window, with the practice house open: how long it takes to start, and what it uses when nothing moves.</summary>
public static class StartBenchmark
{
    private const int Starts = 5;
    private const double FirstBudget = 0.45, LoginBudget = 0.7;

    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(30), Settling = TimeSpan.FromSeconds(3), Idle = TimeSpan.FromSeconds(5);

    public static async Task RunAsync(string client, TextWriter output)
    {
        var folder = Directory.CreateTempSubdirectory("skivo-bench-").FullName;
        var settings = Path.Combine(folder, "settings.json");
        await using var house = await PracticeHouse.StartAsync(new HouseOptions { Content = SampleStage.FindContent() });
        await File.WriteAllTextAsync(settings, house.SettingsJson);

        // The first start downloads the screens, as a player's does only once, and keeps them a moment later.
        var (first, login) = (new List<double>(), new List<double>());
        for (var i = 0; i <= Starts; i++)
        {
            using var program = Process.Start(new ProcessStartInfo(client, ["--settings", settings, "--data", folder]) { RedirectStandardError = true })!;
            var log = Path.Combine(folder, "client.log");
            try
            {
                first.Add(await TimeOfAsync(log, "The first picture is shown"));
                login.Add(await TimeOfAsync(log, "The login screen is ready"));
                // The first start needs the time to store its screens before it is killed, and the
                // last one to finish its work before the measurement at rest.
                if (i is 0 or Starts)
                {
                    await Task.Delay(Settling);
                }

                if (i == Starts)
                {
                    // A Process keeps the values it has read; without a refresh before each
                    // reading the difference could come from old ones.
                    program.Refresh();
                    var before = program.TotalProcessorTime;
                    await Task.Delay(Idle);
                    program.Refresh();
                    // Processor time divided by elapsed time gives the share of one core: 0.025 s
                    // within 5 s is 0.5 %.
                    output.WriteLine(FormattableString.Invariant(
                        $"login screen at rest: {(program.TotalProcessorTime - before) / Idle * 100:F1} % of a core (budget 0.5 %), {program.WorkingSet64 >> 20} MB"));
                }
            }
            finally
            {
                // The program must be gone before its log is deleted, and the log before the next
                // start, or TimeOfAsync would find the lines of the previous run.
                program.Kill();
                await program.WaitForExitAsync();
                File.Delete(log);
            }
        }

        output.WriteLine(FormattableString.Invariant($"start to the first picture: {Middle(first):F2} s (budget {FirstBudget}), to the login screen: {Middle(login):F2} s (budget {LoginBudget})"));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Six times less the first leave five, of which index 2 is the median.
    /// </summary>
    private static double Middle(List<double> times) => times.Skip(1).Order().ElementAt(Starts / 2);

    // Each line of the log begins with the seconds since the program's start.
    private static async Task<double> TimeOfAsync(string log, string text)
    {
        // Looking every 20 ms does not blur the result, as the time comes from the log line and
        // not from this loop.
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < Longest; await Task.Delay(20))
        {
            if (File.Exists(log))
            {
                // The client may still be writing, so the file is opened in a way that lets it go
                // on.
                using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
                var lines = (await reader.ReadToEndAsync()).Split('\n');
                if (lines.FirstOrDefault(line => line.EndsWith(text, StringComparison.Ordinal)) is { } line)
                {
                    return double.Parse(line.TrimStart().Split(' ')[0], CultureInfo.InvariantCulture);
                }
            }
        }

        throw new TimeoutException($"the client did not come to \"{text}\"");
    }
}
