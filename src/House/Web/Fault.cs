namespace Skivo.House.Web;

/// <summary>How an address misbehaves.</summary>
public sealed record Fault
{
    public TimeSpan Delay { get; private init; }

    /// <summary>The delay comes in the middle of the answer.</summary>
    public bool IsHalfway { get; private init; }

    public int Status { get; private init; } = 200;

    /// <summary>Null lets the address answer as always, after the delay.</summary>
    public string? Text { get; private init; }

    /// <summary>Never answers, and keeps the connection open.</summary>
    public static Fault Silent { get; } = new() { Delay = Timeout.InfiniteTimeSpan };

    /// <summary>Answers with a page instead of data.</summary>
    public static Fault Broken { get; } = new() { Text = "<html><body>Service temporarily unavailable</body></html>" };

    public static Fault Refusing { get; } = new() { Status = 500, Text = "" };

    public static Fault Slow(TimeSpan delay) => new() { Delay = delay };

    /// <summary>Sends half of its answer, and the rest after the delay, which may be infinite.</summary>
    public static Fault Halting(TimeSpan delay) => new() { Delay = delay, IsHalfway = true };

    public static Fault Saying(string text) => new() { Text = text };
}
