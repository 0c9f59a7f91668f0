using System.Text;

namespace Skivo.Platform.Drawing.Text;

/// <summary>
/// Where a line may end: after blanks and hyphens, and between Chinese and Japanese letters, but never before a closing
/// mark or after an opening one. Korean keeps its words together.
/// </summary>
internal static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！）」』】〉》］｝〕〗”’…‥ー々ゝゞヽヾ゛゜～％℃ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.!?:;)]}%";

    private const string NeverLast = "（「『【〈《［｛〔〖“‘￥＄([{$#";

    /// <summary>Whether a new line may begin at this character.</summary>
    public static bool CanBreak(string text, int at)
    {
        if (at <= 0 || at >= text.Length)
        {
            return false;
        }

        var (last, first) = (text[at - 1], text[at]);
        if (IsBlank(first))
        {
            return false;
        }

        if (IsBlank(last) || last == '\u200B')
        {
            return true;
        }

        if (last is '-' or '–' or '—')
        {
            return char.IsLetter(first) && at > 1 && char.IsLetterOrDigit(text[at - 2]);
        }

        Rune.DecodeLastFromUtf16(text.AsSpan(0, at), out var before, out _);
        Rune.DecodeFromUtf16(text.AsSpan(at), out var after, out _);
        return (IsEastAsian(before) || IsEastAsian(after)) && !NeverFirst.Contains(first) && !NeverLast.Contains(last);
    }

    public static bool IsBlank(char letter) => letter is ' ' or '\u3000' or '\t';

    private static bool IsEastAsian(Rune letter) => Letters.KindOf(letter.Value) is LetterKind.Han or LetterKind.Kana;
}
