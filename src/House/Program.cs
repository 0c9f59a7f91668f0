using System.Globalization;
using System.Runtime.InteropServices;
using Skivo.House.Accounts;
using Skivo.House.Web;

string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

if (!int.TryParse(Option("--port") ?? "0", NumberStyles.None, CultureInfo.InvariantCulture, out var port) || port > ushort.MaxValue
    || (Option("--content") is { } folder && !Directory.Exists(folder)))
{
    Console.Error.WriteLine("usage: House [--port N] [--content DIR] [--settings FILE]");
    return 2;
}

var accounts = new AccountBook(TimeProvider.System);
// The house has no mail server: its console is the player's letter box.
accounts.MailSent += Console.WriteLine;

await using var web = await HouseWeb.StartAsync(new WebOptions
{
    Port = port,
    Content = Option("--content"),
    Keys = Option("--settings") is { } settings ? WebKeys.Read(settings) : new WebKeys(),
}, accounts, TimeProvider.System);
Console.WriteLine($"The practice house is open at {web.Address}");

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
