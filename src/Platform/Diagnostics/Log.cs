namespace Skivo.Platform.Diagnostics;

/// <summary>The kinds of log lines, with the numbers that the log window goes by.</summary>
public enum LogKind
{
    Error = 0,
    Assertion = 1,
    Warning = 2,
    Plain = 3,
    Exception = 4,
}

/// <summary>Takes log lines from any thread and hands each to every listener.</summary>
public sealed class Log
{
    /// <summary>Called with each line, on the thread that wrote it.</summary>
    public event Action<LogKind, string>? Written;

    /// <summary>Takes secrets out of every line before anybody sees it.</summary>
    public Func<string, string>? Mask { get; set; }

    /// <summary>Writes a plain line.</summary>
    public void Info(string text) => Write(LogKind.Plain, text);

    /// <summary>Writes a warning.</summary>
    public void Warning(string text) => Write(LogKind.Warning, text);

    /// <summary>Writes an error.</summary>
    public void Error(string text) => Write(LogKind.Error, text);

    /// <summary>Writes an exception with the place where it was caught.</summary>
    public void Exception(string place, Exception exception) => Write(LogKind.Exception, $"{place}: {exception}");

    // Whole answers of servers are logged.
    private void Write(LogKind kind, string text)
    {
        text = text.Length > Limits.LogLine ? text[..Limits.LogLine] : text;
        Written?.Invoke(kind, Mask?.Invoke(text) ?? text);
    }
}
