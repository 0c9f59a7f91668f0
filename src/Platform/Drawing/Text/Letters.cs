namespace Skivo.Platform.Drawing.Text;

/// <summary>Which fonts may stand in for a letter that the style's own font lacks.</summary>
internal enum LetterKind
{
    Other,
    Han,
    Kana,
    Hangul,
    Suit,
}

internal static class Letters
{
    public static LetterKind KindOf(int letter) => letter switch
    {
        < 0x1100 => LetterKind.Other,
        >= 0x2660 and <= 0x2667 => LetterKind.Suit,
        <= 0x11FF or (>= 0x3130 and <= 0x318F) or (>= 0xA960 and <= 0xA97F) or (>= 0xAC00 and <= 0xD7FF) => LetterKind.Hangul,
        (>= 0x3040 and <= 0x30FF) or (>= 0x31F0 and <= 0x31FF) or (>= 0xFF66 and <= 0xFF9F) => LetterKind.Kana,
        (>= 0x2E80 and <= 0x9FFF) or (>= 0xF900 and <= 0xFAFF) or (>= 0xFF00 and <= 0xFFEF) or (>= 0x20000 and <= 0x3FFFF) => LetterKind.Han,
        _ => LetterKind.Other,
    };

    /// <summary>
    /// The language whose letter shapes a text gets. An English screen also shows names and chat from everywhere:
    /// there the text itself tells.
    /// </summary>
    public static string LanguageOf(string text, string shown)
    {
        if (shown is not "en")
        {
            return shown;
        }

        var language = "zh-CN";
        foreach (var letter in text)
        {
            switch (KindOf(letter))
            {
                case LetterKind.Kana:
                    return "ja";
                case LetterKind.Hangul:
                    language = "ko";
                    break;
            }
        }

        return language;
    }
}
