/*
 * Runs a practice house until a signal ends it. Options are checked first, so a bad one ends with
 * exit code 2 before anything starts. The settings file is written only once the house has
 * started, and then the program waits on a task that the signal handlers complete.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Skivo.House;

string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

// Signs and overflow fail to parse too, so "--tables -5" and "--tables abc" both give -1, which
// the range check rejects; a missing option gives the usual value.
int Number(string name, int usual) =>
    Option(name) is not { } text ? usual : int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1;

var (port, tables) = (Number("--port", 0), Number("--tables", 60));
if (port is < 0 or > ushort.MaxValue || tables is < 0 or > 2000
    || (Option("--content") is { } folder && !Directory.Exists(folder)))
{
    Console.Error.WriteLine("usage: House [--port N] [--content DIR] [--settings-out FILE] [--accounts FILE] [--tables N]");
    return 2;
}

var settings = Option("--settings-out");
await using var house = await PracticeHouse.StartAsync(new HouseOptions
{
    Port = port, Tables = tables, Content = Option("--content"), SettingsFile = settings, AccountsFile = Option("--accounts"),
});
// The house has no mail server: its console is the player's letter box.
house.Accounts.MailSent += Console.WriteLine;
if (settings is not null)
{
    await File.WriteAllTextAsync(settings, house.SettingsJson);
}

Console.WriteLine($"The practice house is open at {house.Web.Address}");

var end = new TaskCompletionSource();
void Close(PosixSignalContext signal)
{
    // Without this the signal's default action would end the process before the house is disposed.
    signal.Cancel = true;
    end.TrySetResult();
}

using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
await end.Task;
return 0;
