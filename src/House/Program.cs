using System.Globalization;
using System.Runtime.InteropServices;
using Skivo.House;

string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

if (!int.TryParse(Option("--port") ?? "0", NumberStyles.None, CultureInfo.InvariantCulture, out var port) || port > ushort.MaxValue
    || (Option("--content") is { } folder && !Directory.Exists(folder)))
{
    Console.Error.WriteLine("usage: House [--port N] [--content DIR] [--settings-out FILE]");
    return 2;
}

var settings = Option("--settings-out");
await using var house = await PracticeHouse.StartAsync(new HouseOptions { Port = port, Content = Option("--content"), SettingsFile = settings });
// The house has no mail server: its console is the player's letter box.
house.Accounts.MailSent += Console.WriteLine;
if (settings is not null)
    await File.WriteAllTextAsync(settings, house.SettingsJson);
Console.WriteLine($"The practice house is open at {house.Web.Address}");

var end = new TaskCompletionSource();
void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
await end.Task;
return 0;
