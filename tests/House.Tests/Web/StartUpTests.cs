/*
 * Goes through the requests of a starting client in order, taking folder and domain from an
 * earlier answer, as far as the ports of the lobbies. The content folder is made for the test from
 * a few small files, out of which the house builds the bundle and the merged texts. A second test
 * edits one of them and watches the bundle's version.
 */
using System.IO.Compression;
using System.Xml.Linq;
using Skivo.House.Web;

namespace Skivo.House.Tests.Web;

public sealed class StartUpTests : WebTest
{
    /// <summary>
    /// A field initializer runs before the base constructor, so Options has the folder even if it
    /// is read there. The files are written later, in this class's own constructor.
    /// </summary>
    private readonly string _content = Directory.CreateTempSubdirectory("content").FullName;

    public StartUpTests()
    {
        Directory.CreateDirectory(Path.Combine(_content, "texts"));
        // Written before a.xml, so that the sorted order expected below cannot come from the order
        // of creation.
        File.WriteAllText(Path.Combine(_content, "texts", "b.xml"), "<StringList><StringItem ID=\"B\"><En>two</En></StringItem></StringList>");
        File.WriteAllText(Path.Combine(_content, "texts", "a.xml"), "<StringList><StringItem ID=\"A\"><En>1 &lt; 2</En></StringItem></StringList>");
        File.WriteAllText(Path.Combine(_content, "screen.xml"), "<Template/>");
    }

    protected override WebOptions Options => new()
    {
        Content = _content, VeloraLobbyPort = 17001, QuarmelLobbyPort = 27052, Keys = new WebKeys(CountryCheckValue: "0123456789"),
    };

    [Fact]
    public async Task Each_answer_leads_to_the_next_request_up_to_the_lobbies()
    {
        Assert.Equal("", (await AskAsync("/CheckData/UserCheck_Get_CN.asp?Val=wrong")).GetProperty("CountryId").GetString());
        Assert.Equal("KR", (await AskAsync("/CheckData/UserCheck_Get_CN.asp?Val=0123456789")).GetProperty("CountryId").GetString());

        var addresses = (await AskAsync("/Mobile-ini/UrlList_Skivo.php?t=0.25")).GetProperty("Default");
        var folder = addresses.GetProperty("FTP_URL").GetString();
        var api = addresses.GetProperty("DOMAIN_URL").GetString();
        var version = (await AskAsync(folder + "/appVersionCheck_v3.php")).GetProperty("BUNDLE_VERSION_ANDROID").GetInt32();
        // The version must lie above the 1001001 that the client gives as its own below.
        Assert.InRange(version, 1001002, 1001099);
        using (var bundle = new ZipArchive(await Http.GetStreamAsync($"{folder}/assetbundle/android/{version}/MainScene_En.zip", Stop)))
        {
            Assert.Equal(["screen.xml", "texts/a.xml", "texts/b.xml"], bundle.Entries.Select(entry => entry.FullName));
        }

        Assert.Equal(0, (await AskAsync(folder + "/RelayServerList_v2.php")).GetProperty("SERVER_LIST").GetArrayLength());
        // The < in the first text must stay escaped in the merged document, or parsing it would
        // throw.
        var texts = XDocument.Parse(await Http.GetStringAsync("/Mobile/11/stringxml_ver2.xml?t=0.5", Stop));
        Assert.Equal(["A=1 < 2", "B=two"], texts.Root!.Elements("StringItem").Select(item => $"{item.Attribute("ID")!.Value}={item.Value}"));

        var start = await AskAsync(api + "/api/notice/veloraInitializeInfo_v3.asp?clientVersion=1001001&langType=EN&siteKey=166&platform=2");
        var levels = start.GetProperty("VL_POINT").EnumerateArray().Select(level => level.GetInt64()).ToList();
        Assert.Equal(100, levels.Count);
        // Holds only if the levels rise strictly: sorting would move a lower one, and Distinct
        // would drop a repeated one.
        Assert.Equal(levels.Distinct().Order(), levels);
        Assert.Equal("{\"UseYN\":\"Y\"}", await Http.GetStringAsync(api + "/api/notice/ClubUseYN.asp?siteKey=166", Stop));
        var servers = await AskAsync(api + "/api/notice/ServerInfoGet_v1.asp?siteKey=166");
        Assert.Equal(17001, servers.GetProperty("VL_LS_INFO")[0].GetProperty("ServerPort").GetInt32());
        Assert.Equal(27052, servers.GetProperty("QMC_LS_INFO")[0].GetProperty("ServerPort").GetInt32());
    }

    [Fact]
    public async Task An_edited_file_changes_the_bundles_version()
    {
        async Task<int> VersionAsync() =>
            (await AskAsync("/Mobile/11/Skivo/appVersionCheck_v3.php")).GetProperty("BUNDLE_VERSION_ANDROID").GetInt32();

        var before = await VersionAsync();
        // Asked again without a change, to show that the version follows the content and not the
        // number of requests.
        Assert.Equal(before, await VersionAsync());
        await File.WriteAllTextAsync(Path.Combine(_content, "screen.xml"), "<Template name=\"edited\"/>", Stop);
        Assert.NotEqual(before, await VersionAsync());
    }
}
