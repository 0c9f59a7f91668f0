/*
 * Checks the forgiving way Json reads answers of services: values convert between text and number,
 * missing ones are empty, and text that is no JSON gives null.
 */
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class JsonTests
{
    [Fact]
    public void Numbers_come_as_texts_and_what_is_missing_is_empty()
    {
        var answer = Json.Parse("""{"ReturnCode":"0","Money":"1,2","Price":"0.99","Gold":12.7,"Big":"9007199254740993","On":true,"None":null,"List":[{"AVATAR":""},5,"x"]}""")!;
        // 12.7 loses its fraction, and true counts as 1. 9007199254740993 is 2^53 + 1, which a
        // double can't hold, so a long must not be read by way of one.
        Assert.Equal((0, 0.99, 12L, 9007199254740993L, 1), (answer["ReturnCode"].Int, answer["Price"].Double, answer["Gold"].Long, answer["Big"].Long, answer["On"].Int));
        Assert.Equal((0, "12.7", "true"), (answer["Money"].Int, answer["Gold"].Text, answer["On"].Text));
        // A missing member gives an empty value that can be asked further, so a long path needs no
        // checks on the way.
        Assert.Equal(("", 0, 0, ""), (answer["None"].Text, answer["Absent"]["deeper"][3].Int, answer["Absent"].Count, answer["List"][7].Text));
        Assert.Equal(["{\"AVATAR\":\"\"}", "5", "x"], answer["List"].Select(item => item.Text));
        Assert.Equal(("0", "ReturnCode"), (answer[0].Text, answer.Members.First().Key));
        Assert.True(answer["List"][0].Has("AVATAR") && !answer.Has("None"));
    }

    /// <summary>
    /// Half a surrogate pair becomes U+FFFD while the text around it and whole pairs survive. In
    /// the last case the backslash itself is escaped, so no letter is meant. The text also serves
    /// as a key, which must not stop the parsing.
    /// </summary>
    [Theory]
    [InlineData(@"cut \ud83d", "cut \ufffd")]
    [InlineData(@"\uDE00 \ud83d\ude00", "\ufffd 😀")]
    [InlineData(@"\\ud83d \ud55c", @"\ud83d 한")]
    public void Half_a_letter_spoils_only_itself(string written, string read) => Assert.Equal(read, Json.Parse($$"""{"{{written}}":1,"name":"{{written}}"}""")!["name"].Text);

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("<html><body>Service unavailable</body></html>")]
    [InlineData("{\"half\":")]
    public void What_is_no_json_gives_nothing(string? text) => Assert.Null(Json.Parse(text));
}
