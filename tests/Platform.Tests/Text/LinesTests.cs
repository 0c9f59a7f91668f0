/*
 * Checks the steps from plain text to placed letters: where lines break, what is replaced by dots
 * when the frame is too small, and which font a letter gets. Each letter knows the index in the
 * text it came from, so the tests turn lines back into strings through that index and join them
 * with "|" to compare them. The language installed in the shared resources takes part in choosing
 * the font.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;

namespace Skivo.Platform.Tests.Text;

public sealed class LinesTests
{
    /// <summary>
    /// The line height equals the size, so a frame 20 high holds two lines.
    /// </summary>
    private static readonly TextStyle Style = new() { Size = 10, Line = 10 };

    private readonly Resources _resources = new();

    // East Asian letters of size 10 are 10 wide, so a width of 50 holds five.
    [Theory]
    [InlineData("牌桌将在几分钟后关闭", 50, "牌桌将在几|分钟后关闭")]
    [InlineData("牌桌将在几。分钟", 50, "牌桌将在|几。分钟")]
    [InlineData("牌桌将在（几）", 50, "牌桌将在|（几）")]
    [InlineData("ゲームセンター", 60, "ゲームセン|ター")]
    [InlineData("테이블이 곧 닫힙니다", 40, "테이블이|곧|닫힙니다")]
    [InlineData("one two three", 40, "one two|three")]
    [InlineData("one  two", 20, "one|two")]
    [InlineData("a\nb\n\nc", 50, "a|b||c")]
    [InlineData("Donaudampfschiff", 50, "Donauda|mpfschiff")]
    [InlineData("all-in now", 30, "all-in|now")]
    public void Lines_break_where_the_script_allows_it(string text, float width, string expected)
    {
        // The frame has no height here, so text may run on downwards and must not be reported as
        // cut.
        var lines = new TextLines(_resources.Fonts, Style, TextMarkup.Plain(text), new TextFrame(width));

        // Blanks and line feeds at a break belong to no line, so "one  two" gives "one|two". An
        // empty line still has an entry in the widths, which is how "b||c" comes about.
        var shown = Enumerable.Range(0, lines.Widths.Length).Select(i => string.Concat(lines[i].ToArray().Select(letter => text[letter.Start])));
        Assert.Equal(expected, string.Join('|', shown));
        // The small allowance is for rounding in the sums of letter widths.
        Assert.All(lines.Widths, line => Assert.True(line <= width + 0.1f));
        Assert.False(lines.IsCut);
    }

    [Theory]
    [InlineData("one line", 100, 10, "one line")]
    [InlineData("one line that is longer", 50, 10, "one line…")]
    [InlineData("first\nsecond", 100, 10, "first…")]
    [InlineData("first\n\n", 100, 10, "first")]
    [InlineData("牌桌将在几分钟后关闭", 50, 20, "牌桌将在几|分钟后关闭")]
    [InlineData("牌桌将在几分钟后关闭了", 50, 20, "牌桌将在几|分钟后关…")]
    [InlineData("mmmm", 5, 10, "…")]
    public void What_has_no_room_ends_with_dots(string text, float width, float height, string expected)
    {
        var lines = new TextLines(_resources.Fonts, Style, TextMarkup.Plain(text), new TextFrame(width, height));
        // The dots stand for no letter of the text, so they are recognised by their glyph and not
        // by an index.
        var dots = _resources.Fonts.Get(Style).GetGlyph('…');

        var shown = Enumerable.Range(0, lines.Widths.Length).Select(i => string.Concat(lines[i].ToArray().Select(letter => letter.Glyph == dots ? '…' : text[letter.Start])));
        Assert.Equal(expected, string.Join('|', shown));
        // Losing empty lines does not count as a cut: "first\n\n" in one line stays "first", while
        // "first\nsecond" gets dots although there is width left.
        Assert.Equal(expected.Contains('…'), lines.IsCut);
    }

    [Theory]
    [InlineData("ko", "直", "Noto Sans CJK KR")]
    [InlineData("ja", "直", "Noto Sans CJK JP")]
    [InlineData("zh-CN", "直", "Noto Sans CJK SC")]
    [InlineData("zh-TW", "直", "Noto Sans CJK TC")]
    [InlineData("en", "直さん", "Noto Sans CJK JP")]
    [InlineData("en", "한국", "Noto Sans CJK KR")]
    [InlineData("ko", "♥", "Noto Sans CJK KR")]
    [InlineData("en", "A", "Inter")]
    public void Letters_have_the_shapes_of_their_language(string language, string text, string family)
    {
        // The dictionary is empty because the language matters here and no text is looked up. The
        // same character 直 must come from four different fonts, and under "en" the kana beside it
        // decide for the Japanese one.
        _resources.Texts.Install(new Dictionary<string, string>(), language);
        Assert.Equal(family, Shape(text)[0].Font!.Typeface.FamilyName);
    }

    [Theory]
    [InlineData("AB\0", "AB")]
    [InlineData("A\u202EB\u200D\r", "AB")]
    [InlineData("♠♥♦♣", "♠♥♦♣")]
    [InlineData("\uD800", "\uD800")]
    public void Only_letters_are_drawn(string text, string expected)
    {
        var letters = Shape(text);
        // Control and direction marks and the joiner leave no letter behind, whereas half a
        // surrogate pair does keep one.
        Assert.Equal(expected, string.Concat(letters.Select(letter => text[letter.Start])));
        // A run such as the four suits must not be split over several fonts.
        Assert.Single(letters.Select(letter => letter.Font).Distinct());
    }

    private List<Letter> Shape(string text)
    {
        List<Letter> letters = [];
        _resources.Fonts.Shaper.Shape(TextMarkup.Plain(text), Style, letters);
        return letters;
    }
}
