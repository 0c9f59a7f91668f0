using System.Collections.Concurrent;

namespace Skivo.House.Net;

/// <summary>What went wrong in the house. It stays empty as long as all is well, which is what tests look at.</summary>
public sealed class HouseLog
{
    private const int Most = 1000;

    private readonly ConcurrentQueue<string> _lines = new();

    public IReadOnlyCollection<string> Lines => _lines;

    internal void Write(string line)
    {
        _lines.Enqueue(line);
        if (_lines.Count > Most)
        {
            _lines.TryDequeue(out _);
        }

        Console.Error.WriteLine(line);
    }
}
