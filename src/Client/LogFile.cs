using Skivo.Platform.Diagnostics;

namespace Skivo.Client;

/// <summary>Writes the log into a file that begins anew with each start; faults are shown on the console too.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly StreamWriter _file;
    private readonly TimeProvider _clock;
    private readonly long _begun;

    public LogFile(string path, Log log, TimeProvider clock)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        _file = new StreamWriter(path) { AutoFlush = true };
        (_clock, _begun) = (clock, clock.GetTimestamp());
        log.Written += Write;
    }

    public void Dispose()
    {
        lock (_file)
        {
            _file.Dispose();
        }
    }

    private void Write(LogKind kind, string text)
    {
        var line = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{_clock.GetElapsedTime(_begun).TotalSeconds,9:0.000} {kind,-9} {text}");
        lock (_file)
        {
            if (_file.BaseStream?.CanWrite == true)
            {
                _file.WriteLine(line);
            }
        }

        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assertion)
        {
            Console.Error.WriteLine(line);
        }
    }
}
