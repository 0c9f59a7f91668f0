using System.Globalization;
using System.Text;

namespace Skivo.Platform.Input;

/// <summary>A text that is being edited: caret, selection, limits and undo. Places are counted in chars.</summary>
internal sealed partial class TextEditor
{
    /// <summary>The text.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Where typed text goes.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; at the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>The most bytes that the text may take, or 0 for any number.</summary>
    public int MaxBytes { get; set; }

    /// <summary>The most chars that the text may have, or 0 for any number.</summary>
    public int MaxLength { get; set; }

    /// <summary>Whether line breaks are taken; otherwise blanks stand for them.</summary>
    public bool TakesLines { get; set; }

    /// <summary>Whether only the letters of 7-bit ASCII are taken.</summary>
    public bool IsAscii { get; set; }

    /// <summary>The first selected char.</summary>
    public int Start => Math.Min(Caret, Anchor);

    /// <summary>The char after the last selected one.</summary>
    public int End => Math.Max(Caret, Anchor);

    /// <summary>The selected text.</summary>
    public string Selected => Text[Start..End];

    /// <summary>Takes another text, with the caret behind it. Earlier steps are forgotten.</summary>
    public void Reset(string text)
    {
        Text = Fit(text, "");
        Caret = Anchor = Text.Length;
        Forget();
    }

    /// <summary>Puts text in the place of the selection, as much of it as has room; false when nothing changed.</summary>
    public bool Insert(string text)
    {
        var rest = Text.Remove(Start, End - Start);
        var added = Fit(text, rest);
        if (added.Length == 0 && (Start == End || text.Length > 0))
        {
            return false;
        }

        var at = Start;
        Replace(rest.Insert(at, added), at + added.Length, added.Length == 1 && Start == End ? Edit.Type : Edit.Other);
        return true;
    }

    /// <summary>Deletes the selection, or without one the letter or word before (-1) or after (1) the caret.</summary>
    public bool Delete(int direction, bool word = false)
    {
        var to = Start == End ? Next(Caret, direction, word) : Anchor;
        var (from, end) = (Math.Min(Caret, to), Math.Max(Caret, to));
        if (from == end)
        {
            return false;
        }

        Replace(Text.Remove(from, end - from), from, Start == End && !word ? Edit.Delete : Edit.Other);
        return true;
    }

    /// <summary>Moves the caret; the selection grows with it or ends.</summary>
    public void MoveTo(int at, bool select = false)
    {
        Caret = Math.Clamp(at, 0, Text.Length);
        Anchor = select ? Anchor : Caret;
        EndTyping();
    }

    /// <summary>Moves the caret by a letter or a word. Without shift it leaves a selection at that selection's end.</summary>
    public void Step(int direction, bool word, bool select) =>
        MoveTo(Start == End || select || word ? Next(Caret, direction, word) : direction < 0 ? Start : End, select);

    /// <summary>Selects from one place to another.</summary>
    public void Select(int anchor, int caret)
    {
        Anchor = Math.Clamp(anchor, 0, Text.Length);
        MoveTo(caret, select: true);
    }

    /// <summary>Selects the word at a place.</summary>
    public void SelectWord(int at)
    {
        var start = at = Math.Clamp(at, 0, Math.Max(0, Text.Length - 1));
        while (start > 0 && KindAt(start - 1) == KindAt(at))
        {
            start--;
        }

        var end = at;
        while (end < Text.Length && KindAt(end) == KindAt(at))
        {
            end++;
        }

        Select(start, end);
    }

    /// <summary>The place one letter or word further on.</summary>
    private int Next(int from, int direction, bool word)
    {
        if (word)
        {
            return NextWord(from, direction);
        }

        if (direction > 0)
        {
            return from == Text.Length ? from : from + StringInfo.GetNextTextElementLength(Text, from);
        }

        var before = 0;
        for (var at = 0; at < from; at += StringInfo.GetNextTextElementLength(Text, at))
        {
            before = at;
        }

        return before;
    }

    // To the right it stops before the next word, to the left before the last one.
    private int NextWord(int at, int direction)
    {
        void SkipBlanks()
        {
            while (direction > 0 ? at < Text.Length && KindAt(at) == WordKind.Blank : at > 0 && KindAt(at - 1) == WordKind.Blank)
            {
                at += direction;
            }
        }

        if (direction < 0)
        {
            SkipBlanks();
        }

        if (direction > 0 ? at < Text.Length : at > 0)
        {
            var kind = KindAt(direction > 0 ? at : at - 1);
            while (direction > 0 ? at < Text.Length && KindAt(at) == kind : at > 0 && KindAt(at - 1) == kind)
            {
                at += direction;
            }
        }

        if (direction > 0)
        {
            SkipBlanks();
        }

        return at;
    }

    // What fits into the field beside the rest: whole letters, and none that can't be typed.
    private string Fit(string text, string rest)
    {
        var room = MaxBytes <= 0 ? int.MaxValue : MaxBytes - Encoding.UTF8.GetByteCount(rest);
        var length = MaxLength <= 0 ? int.MaxValue : MaxLength - rest.Length;
        var fitting = new StringBuilder(text.Length);
        for (int at = 0, next; at < text.Length; at = next)
        {
            next = at + StringInfo.GetNextTextElementLength(text, at);
            var letter = text.AsSpan(at..next);
            var isBreak = letter is "\r\n" or "\n" or "\r";
            if (isBreak || letter is "\t")
            {
                letter = isBreak && TakesLines ? "\n" : " ";
            }

            if ((char.IsControl(letter[0]) && letter is not "\n") || (IsAscii && !Ascii.IsValid(letter)))
            {
                continue;
            }

            (room, length) = (room - Encoding.UTF8.GetByteCount(letter), length - letter.Length);
            if (room < 0 || length < 0)
            {
                break;
            }

            fitting.Append(letter);
        }

        return fitting.ToString();
    }

    private WordKind KindAt(int at) => Text[at] switch
    {
        ' ' or '\u3000' => WordKind.Blank,
        >= '\u3040' and <= '\u309F' => WordKind.Hiragana,
        >= '\u30A0' and <= '\u30FF' => WordKind.Katakana,
        >= '\u3400' and <= '\u9FFF' => WordKind.Han,
        '_' => WordKind.Word,
        var letter => char.IsLetterOrDigit(letter) || char.IsSurrogate(letter) || char.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark ? WordKind.Word : WordKind.Mark,
    };

    private enum WordKind
    {
        Blank,
        Word,
        Mark,
        Hiragana,
        Katakana,
        Han,
    }
}
