/*
 * Checks that the table of texts reads the same from a download as from the copy the client writes
 * to disk, and that text which is no such table yields null. A test works in a temporary folder of
 * its own, collects the error lines of its log, and removes the folder at the end.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Client.Tests.Shell;

public sealed class XmlIOTests : IDisposable
{
    private const string Table = """
        <?xml version="1.0" encoding="utf-8"?>
        <!DOCTYPE StringList SYSTEM "strings.dtd">
        <StringList>
          <StringItem ID="A"><Ko>가</Ko><En>a</En><Ct>甲</Ct><Cs>甲s</Cs><Ru>а</Ru><Jp>あ</Jp></StringItem>
          <StringItem ID="B"><En>b</En></StringItem>
          <StringItem ID="A"><Ko>나</Ko><En>other</En></StringItem>
          <!-- a remark -->
          <StringItem ID="Empty"><Ko></Ko><En></En></StringItem>
        </StringList>
        """;

    private readonly string _file = Path.Combine(Directory.CreateTempSubdirectory("skivo").FullName, "stringXML.xml");
    private readonly List<string> _errors = [];
    private readonly Log _log = new();

    public XmlIOTests() => _log.Written += (kind, text) => _errors.AddRange(kind == LogKind.Error ? [text] : []);

    /// <summary>
    /// The first A wins over the second, B is missing where the language has no element for it, and
    /// an empty element gives an empty text. Russian gets the English column, so its A is the Latin
    /// letter and not the one in Ru.
    /// </summary>
    public static TheoryData<E_LANGUAGE, string> Languages => new()
    {
        { E_LANGUAGE.eLanguage_Kor, "A=가 Empty=" },
        { E_LANGUAGE.eLanguage_Eng, "A=a B=b Empty=" },
        { E_LANGUAGE.eLanguage_Chn_TC, "A=甲" },
        { E_LANGUAGE.eLanguage_Chn_SC, "A=甲s" },
        { E_LANGUAGE.eLanguage_Ru, "A=a B=b Empty=" },
        { E_LANGUAGE.eLanguage_JP, "A=あ" },
    };

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_kept_copy_gives_the_same_texts_as_the_download(E_LANGUAGE language, string expected)
    {
        // A byte order mark stands before the XML declaration here and must not stop the reading.
        Assert.Equal(expected, Print(XmlIO.Read("\uFEFF" + Table, language, _log)));
        XmlIO.Write(XmlIO.GetConvertList(Table)!, new DataFolder(Path.GetDirectoryName(_file)!, _log), Path.GetFileName(_file), _log);
        Assert.Equal(expected, Print(XmlIO.Read(File.ReadAllText(_file), language, _log)));
        // Assert.All accepts an empty list as well, so a language that logs no duplicate passes
        // too.
        Assert.All(_errors, error => Assert.Equal("String Xml Error Same Name:A", error));
    }

    /// <summary>
    /// The HTML page is well-formed but holds no table, the empty list has the right root but no
    /// items, and the fourth text breaks off inside an element.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<html><body>Please sign in to this network</body></html>")]
    [InlineData("<StringList></StringList>")]
    [InlineData("<StringList><StringItem ID=\"A\"><En>cut o")]
    [InlineData("<!DOCTYPE x [<!ENTITY e SYSTEM \"file:///etc/hostname\">]><StringList><StringItem ID=\"A\"><En>&e;</En></StringItem></StringList>")]
    public void What_is_no_table_gives_none(string text)
    {
        Assert.Null(XmlIO.Read(text, E_LANGUAGE.eLanguage_Eng, _log));
        Assert.Null(XmlIO.GetConvertList(text));
    }

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);

    private static string Print(Dictionary<string, string>? texts) => string.Join(' ', texts!.Select(pair => $"{pair.Key}={pair.Value}"));
}
