using System.IO.Compression;
using System.Text;

namespace Skivo.House.Web;

/// <summary>How an address misbehaves.</summary>
public sealed record Fault
{
    public TimeSpan Delay { get; private init; }

    /// <summary>How much of the answer goes out before the delay; null where the request itself is held up, so that nothing is done before.</summary>
    public double? Sent { get; private init; }

    public int Status { get; private init; } = 200;

    /// <summary>Null lets the address answer as always, after the delay.</summary>
    public byte[]? Body { get; private init; }

    /// <summary>A header that comes with the body.</summary>
    public (string Name, string Value)? Header { get; private init; }

    /// <summary>Never answers, and keeps the connection open.</summary>
    public static Fault Silent { get; } = new() { Delay = Timeout.InfiniteTimeSpan };

    /// <summary>Answers with a page instead of data.</summary>
    public static Fault Broken { get; } = Saying("<html><body>Service temporarily unavailable</body></html>");

    public static Fault Refusing { get; } = new() { Status = 500, Body = [] };

    public static Fault Slow(TimeSpan delay) => new() { Delay = delay };

    /// <summary>Sends half of its answer, and the rest after the delay, which may be infinite.</summary>
    public static Fault Halting(TimeSpan delay) => new() { Delay = delay, Sent = 0.5 };

    /// <summary>Does what it is asked for, and says so after the delay.</summary>
    public static Fault Late(TimeSpan delay) => new() { Delay = delay, Sent = 0 };

    public static Fault Saying(string text) => Sending(Encoding.UTF8.GetBytes(text));

    public static Fault Sending(byte[] bytes) => new() { Body = bytes };

    public static Fault Redirecting(string address) => new() { Status = 302, Body = [], Header = ("Location", address) };

    /// <summary>Answers with blanks before a text, packed to a thousandth of their size.</summary>
    public static Fault Swollen(int blanks, string text = "{}")
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
        {
            gzip.Write(Encoding.UTF8.GetBytes(new string(' ', blanks) + text));
        }

        return new() { Body = packed.ToArray(), Header = ("Content-Encoding", "gzip") };
    }
}
