/*
 * Undo history is kept as whole states of text, caret and anchor. Replace puts the state before an
 * edit into _past unless the edit carries on the last step; Undo and Redo swap the current state
 * with one from _past or _future.
 */
namespace Skivo.Platform.Input;

/// <summary>Undo and redo. Letters typed in a row are one step, up to the next blank or move of the caret.</summary>
internal sealed partial class TextEditor
{
    private const int MostSteps = 100;

    private readonly List<(string Text, int Caret, int Anchor)> _past = [];
    private readonly Stack<(string Text, int Caret, int Anchor)> _future = new();
    private Edit _last;

    private enum Edit
    {
        None,
        Type,
        Delete,
        Other,
    }

    /// <summary>Takes back the last step.</summary>
    public bool Undo()
    {
        if (_past.Count == 0)
        {
            return false;
        }

        _future.Push((Text, Caret, Anchor));
        (Text, Caret, Anchor) = _past[^1];
        _past.RemoveAt(_past.Count - 1);
        EndTyping();
        return true;
    }

    /// <summary>Does again what was taken back.</summary>
    public bool Redo()
    {
        if (!_future.TryPop(out var step))
        {
            return false;
        }

        // No check against MostSteps is needed: Undo took this step out of _past, and a new edit
        // empties _future.
        _past.Add((Text, Caret, Anchor));
        (Text, Caret, Anchor) = step;
        EndTyping();
        return true;
    }

    private void Replace(string text, int caret, Edit edit)
    {
        // Text and caret are those after the edit: in "ab c" the c, with caret 4, follows a blank
        // and starts a step.
        var startsWord = edit == Edit.Type && text[caret - 1] != ' ' && caret > 1 && text[caret - 2] == ' ';
        if (edit != _last || edit == Edit.Other || startsWord)
        {
            _past.Add((Text, Caret, Anchor));
            if (_past.Count > MostSteps)
            {
                _past.RemoveAt(0);
            }
        }

        _future.Clear();
        _last = edit;
        Text = text;
        Caret = Anchor = caret;
    }

    /// <summary>
    /// After None, the next Replace stores a step whatever its kind.
    /// </summary>
    private void EndTyping() => _last = Edit.None;

    private void Forget()
    {
        _past.Clear();
        _future.Clear();
        EndTyping();
    }
}
