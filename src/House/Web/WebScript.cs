using Microsoft.AspNetCore.Http;

namespace Skivo.House.Web;

/// <summary>Lets a test make addresses slow, silent, broken or refusing.</summary>
public sealed class WebScript
{
    private readonly Lock _gate = new();
    private readonly List<Entry> _entries = [];

    /// <param name="part">A piece of the path or query, in any case; the newest entry that fits counts.</param>
    /// <param name="times">After so many requests the address is well again.</param>
    public void On(string part, Fault fault, int times = int.MaxValue)
    {
        lock (_gate)
        {
            _entries.Insert(0, new Entry(part, fault) { Left = times });
        }
    }

    public void Clear()
    {
        lock (_gate)
        {
            _entries.Clear();
        }
    }

    internal Fault? Next(HttpRequest request)
    {
        var address = request.Path + request.QueryString.ToString();
        lock (_gate)
        {
            var entry = _entries.Find(entry => address.Contains(entry.Part, StringComparison.OrdinalIgnoreCase));
            if (entry is not null && --entry.Left <= 0)
            {
                _entries.Remove(entry);
            }

            return entry?.Fault;
        }
    }

    private sealed record Entry(string Part, Fault Fault)
    {
        public int Left { get; set; }
    }
}
