using Skivo.Platform.Diagnostics;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;

namespace Skivo.Client.Web.Diagnostics;

/// <summary>Keeps the latest log lines and shows them in a window over everything else, for developers. The comma key opens it.</summary>
public sealed class ConsoleLog : AppService
{
    private const int MostEntries = 200;
    private const Key toggleKey = Key.Comma;

    private readonly Lock _lock = new();
    private readonly Queue<ConsoleMessage> entries = new();
    private ConsoleWindow? _window;

    public ConsoleLog(App app)
        : base(app)
    {
        app.Log.Written += HandleLog;
        app.Stage.Input.KeyPressed += key =>
        {
            // A comma that is typed into a field is a letter.
            if (key is { Key: toggleKey, Command: false, Alt: false } && !app.Stage.Input.TakesText)
            {
                Show();
            }
        };
    }

    /// <summary>Hide a line that is equal to the one before it.</summary>
    public bool collapse { get; set; }

    /// <summary>Rises with every line.</summary>
    internal int Version { get; private set; }

    /// <summary>The lines to show, oldest first.</summary>
    internal IReadOnlyList<ConsoleMessage> Shown
    {
        get
        {
            ConsoleMessage[] all;
            lock (_lock)
            {
                all = [.. entries];
            }

            return collapse ? [.. all.Where((entry, i) => i == 0 || all[i - 1].message != entry.message)] : all;
        }
    }

    /// <summary>Opens the window, if the build allows it.</summary>
    public void Show()
    {
        if (!App.GlobalDefine._isConsoleLog)
        {
            return;
        }

        _window = _window.Alive() ?? App.Stage.Instantiate<ConsoleWindow>("ConsoleLog");
        _window.Object.SetActive(true);
    }

    /// <summary>Closes the window; lines are still collected.</summary>
    public void Hide() => _window.Alive()?.Object.SetActive(false);

    public void Clear()
    {
        lock (_lock)
        {
            entries.Clear();
            Version++;
        }
    }

    // Comes on any thread.
    private void HandleLog(LogKind type, string text)
    {
        // What follows the first line of an exception says where it came from.
        var end = type == LogKind.Exception ? text.IndexOf('\n') : -1;
        var entry = end < 0 ? new ConsoleMessage(text, "", type) : new ConsoleMessage(text[..end].TrimEnd(), text[(end + 1)..], type);
        lock (_lock)
        {
            entries.Enqueue(entry);
            Version++;
            if (entries.Count > MostEntries)
            {
                entries.Dequeue();
            }
        }
    }

    internal sealed class ConsoleMessage(string message, string stackTrace, LogKind type)
    {
        public string message { get; } = message;

        public string stackTrace { get; } = stackTrace;

        public LogKind type { get; } = type;
    }
}
