using System.Diagnostics;
using System.Globalization;
using System.Text;
using Skivo.Platform;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Client;

/// <summary>
/// Writes the log into a file that begins anew with each start: seconds since the program began, kind and text. A client beside
/// another one has a file of its own. Faults are shown on the console too. When the disk refuses a line, the program goes on
/// without the file.
/// </summary>
internal sealed class LogFile : IDisposable
{
    private const int MostClients = 20;

    private readonly Lock _lock = new();
    private readonly Claim _claim;
    private readonly string _name, _olderName;
    private readonly DataFolder _folder;
    private readonly TextWriter _console;
    private readonly DateTime _begun;
    private FileStream? _file;

    public LogFile(DataFolder folder, Log log, TextWriter console)
    {
        using (var program = Process.GetCurrentProcess())
        {
            _begun = program.StartTime.ToUniversalTime();
        }

        _folder = folder;
        _console = console;
        (_claim, _name) = FindName(folder);
        _olderName = Path.ChangeExtension(_name, "older.log");
        log.Written += Write;
        folder.Delete(_olderName);
        folder.Change(_name, path => _file = Create(path));
    }

    public void Dispose()
    {
        lock (_lock)
        {
            _file?.Dispose();
            _file = null;
            _claim.Dispose();
        }
    }

    private static (Claim Claim, string Name) FindName(DataFolder folder)
    {
        const string first = "client.log";
        for (var number = 1; number <= MostClients; number++)
        {
            var name = number == 1 ? first : $"client{number}.log";
            if (Claim.Take(folder, name) is { } claim)
            {
                return (claim, name);
            }
        }

        return (Claim.Await(folder, first), first);
    }

    private static FileStream Create(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }

    private void Write(LogKind kind, string text)
    {
        var seconds = (TimeProvider.System.GetUtcNow().UtcDateTime - _begun).TotalSeconds;
        var line = string.Create(CultureInfo.InvariantCulture, $"{seconds,8:0.000} {kind,-9} {text}\n");
        lock (_lock)
        {
            Keep(line);
        }

        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assertion)
        {
            Show(line);
        }
    }

    private void Keep(string line)
    {
        // Taken away meanwhile: a refusal is logged too, and comes back here.
        if (Interlocked.Exchange(ref _file, null) is not { } file)
        {
            return;
        }

        var bytes = Encoding.UTF8.GetBytes(line);
        var isKept = _folder.Change(_name, path =>
        {
            if (file.CanSeek && file.Position + bytes.Length > Limits.LogFile)
            {
                file.Dispose();
                File.Move(path, _folder.PathOf(_olderName), overwrite: true);
                file = Create(path);
            }

            file.Write(bytes);
            _file = file;
        });
        if (!isKept)
        {
            file.Dispose();
        }
    }

    private void Show(string line)
    {
        try
        {
            _console.Write(line);
        }
        catch (IOException)
        {
            // The console was led into a file on the same disk.
        }
    }
}
