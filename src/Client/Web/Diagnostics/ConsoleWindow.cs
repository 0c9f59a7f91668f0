/*
 * Shows the collected log lines as a column of labels, one for each message object. Every update
 * compares the log's version with the one last drawn and lays the column out again only when they
 * differ. Labels of lines that stay are reused; the others are destroyed or written anew.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Web.Diagnostics;

/// <summary>The window of the log: it follows the newest line until the player scrolls away from it.</summary>
public sealed class ConsoleWindow : AppComponent, IBackTarget
{
    // A whole reply of the store would take longer to lay out than a frame lasts.
    private const int LongestLine = 2000;

    private readonly Dictionary<ConsoleLog.ConsoleMessage, Label> _labels = [];

    [Node]
    private ScrollView _scroll = null!;

    [Node]
    private Widget _lines = null!;

    private int _version = -1;

    public void OnClose() => App.ConsoleLog.Hide();

    public void OnClear() => App.ConsoleLog.Clear();

    public void OnCollapse(SceneObject tickBox)
    {
        App.ConsoleLog.collapse = tickBox.Get<Toggle>()!.IsChecked;
        // Collapsing leaves the log's version as it is, so -1, which no version equals, forces a
        // new layout.
        _version = -1;
    }

    void IBackTarget.OnBack() => OnClose();

    protected override void Update(float seconds)
    {
        var console = App.ConsoleLog;
        if (_version != console.Version)
        {
            // Taken before the lines are read: one that arrives in between raises the version
            // again and is drawn next time.
            _version = console.Version;
            Fill(console.Shown);
        }
    }

    private void Fill(IReadOnlyList<ConsoleLog.ConsoleMessage> shown)
    {
        // Must be judged before the height changes; within 1 of the end counts as being there.
        var follows = _scroll.Offset >= _scroll.Range - 1;
        foreach (var gone in _labels.Keys.Except(shown).ToList())
        {
            _labels.Remove(gone, out var label);
            label!.Object.DestroyNow();
        }

        var height = 0f;
        foreach (var entry in shown)
        {
            if (!_labels.TryGetValue(entry, out var label))
            {
                label = _labels[entry] = Write(entry);
            }

            // Lines stack downwards: heights of 20 and 30 give Y 0 and -20, and 50 in all.
            label.Object.Y = -height;
            height += label.Height;
        }

        _lines.Height = height;
        _scroll.Offset = follows ? _scroll.Range : Math.Clamp(_scroll.Offset, 0, _scroll.Range);
    }

    private Label Write(ConsoleLog.ConsoleMessage entry)
    {
        var label = Stage.Instantiate<Label>("ConsoleLine", _lines.Object);
        label.Wrap = _scroll.Width;
        label.Text = entry.message.Length > LongestLine ? entry.message[..LongestLine] + "…" : entry.message;
        label.Color = Stage.Resources.Styles.Color(entry.type switch
        {
            LogKind.Error or LogKind.Exception => "error",
            LogKind.Warning => "brass",
            _ => "white",
        });
        return label;
    }
}
