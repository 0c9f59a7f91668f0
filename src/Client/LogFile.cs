using System.Diagnostics;
using System.Globalization;
using Skivo.Platform.Diagnostics;

namespace Skivo.Client;

/// <summary>Writes the log into a file that begins anew with each start: seconds since the program began, kind and text. Faults are shown on the console too.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly Lock _lock = new();
    private readonly DateTime _begun;
    private StreamWriter? _file;

    public LogFile(string path, Log log)
    {
        using (var program = Process.GetCurrentProcess())
        {
            _begun = program.StartTime.ToUniversalTime();
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        _file = new StreamWriter(path) { AutoFlush = true };
        log.Written += Write;
    }

    public void Dispose()
    {
        lock (_lock)
        {
            _file?.Dispose();
            _file = null;
        }
    }

    private void Write(LogKind kind, string text)
    {
        var seconds = (TimeProvider.System.GetUtcNow().UtcDateTime - _begun).TotalSeconds;
        var line = string.Create(CultureInfo.InvariantCulture, $"{seconds,8:0.000} {kind,-9} {text}");
        lock (_lock)
        {
            _file?.WriteLine(line);
        }

        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assertion)
        {
            Console.Error.WriteLine(line);
        }
    }
}
