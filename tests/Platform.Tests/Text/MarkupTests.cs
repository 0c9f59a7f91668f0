/*
 * Checks that reading markup yields the plain text and the marks with colour, boldness and link
 * that cover it. The marks are written out as one string per case, so text, order and nesting are
 * compared at once, and Strip has to agree with Read on the plain text.
 */
using Skivo.Platform.Drawing.Text;

namespace Skivo.Platform.Tests.Text;

public sealed class MarkupTests
{
    // Each stretch is shown as text{colour b url}.
    [Theory]
    [InlineData("plain", "plain{}")]
    [InlineData("a [FF8000]b[-] c", "a {}b{ff8000ff} c{}")]
    [InlineData("[FF8000]a[00FF0080]b[-]c[-]d", "a{ff8000ff}b{00ff0080}c{ff8000ff}d{}")]
    [InlineData("[-]a[/b][/url]", "a{}")]
    [InlineData("[b]a[FF8000]b[/b]c", "a{b}b{ff8000ff b}c{ff8000ff}")]
    [InlineData("see [url=https://x.y/?a=1]the rules[/url].", "see {}the rules{https://x.y/?a=1}.{}")]
    [InlineData("[Dealer] [12345] [GGGGGG] [b", "[Dealer] [12345] [GGGGGG] [b{}")]
    [InlineData("[[b]x[/b]]", "[{}x{b}]{}")]
    [InlineData("", "")]
    public void Marks_are_read_and_taken_out(string text, string expected)
    {
        var read = TextMarkup.Read(text);
        // Marks without any text are left out of the comparison. A six digit colour comes out with
        // alpha ff, an eight digit one with its own, and null parts are dropped by OfType.
        var shown = read.Marks.Where(mark => mark.End > mark.Start).Select(mark =>
            $"{read.Plain[mark.Start..mark.End]}{{{string.Join(' ', new[] { ColorOf(mark), mark.IsBold ? "b" : null, mark.Link }.OfType<string>())}}}");

        Assert.Equal(expected, string.Concat(shown));
        Assert.Equal(read.Plain, TextMarkup.Strip(text));
    }

    private static string? ColorOf(TextMark mark) =>
        mark.Color is { } color ? $"{color.Red:x2}{color.Green:x2}{color.Blue:x2}{color.Alpha:x2}" : null;
}
