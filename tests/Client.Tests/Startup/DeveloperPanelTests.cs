/*
 * Drives the developer panel of the login screen through a running client. Change builds the
 * settings for a start from _isDeveloper and adds a second set of servers, "QA", so each test
 * begins with the panel showing. The tests click its keys or fill its fields, then compare what is
 * on screen with the state of App.NetworkManager. Faults scripted on Web stand in for the answers
 * of the service.
 */
using Skivo.Client.Core;
using Skivo.House.Web;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Startup;

public sealed class DeveloperPanelTests : PlayerTest
{
    /// <summary>
    /// Change reads this when settings are made, so a new value only counts after Restart.
    /// </summary>
    private bool _isDeveloper = true;

    /// <summary>
    /// The QA host is the normal test host with "/qa" appended, so a script on "/qa/api/..."
    /// answers the other set of servers and leaves the usual one alone.
    /// </summary>
    protected override Settings Change(Settings settings) =>
        settings with { Developer = _isDeveloper, WebHosts = new() { ["QA"] = new WebHosts(settings.WebHost + "/qa") } };

    [Fact]
    public async Task Only_the_setting_makes_a_developers_build()
    {
        await SeeAsync("Log in");
        Assert.Contains(Texts, text => text.EndsWith(" R - Dev"));
        _isDeveloper = false;
        Restart();
        await SeeAsync("Log in");
        Assert.DoesNotContain(Texts, text => text.Contains("Dev"));
    }

    [Fact]
    public async Task Another_set_of_servers_is_asked_where_its_lobbies_are()
    {
        await SeeAsync("Log in");
        // The answer has to be scripted before the click, because choosing QA is what sends the
        // question.
        Web.Script.On("/qa/api/notice/ServerInfoGet", Fault.Saying("""{"proc_stat":0,"VL_LS_INFO":[{"ServerDomain":"qa.example.com","ServerPort":1234}]}"""));
        await ClickAsync("QA");
        await UntilAsync(() => Input("_lblDebugVLIP").Text == "qa.example.com", "the other lobby");
        Assert.Equal(1234, App.NetworkManager.VeloraLobby.Port);
        Assert.Contains("Velora Server - QA Lan:English", Texts);

        await ClickAsync("简体中文");
        await SeeAsync("登录");
        Assert.Equal((E_LANGUAGE.eLanguage_Chn_SC, E_SERVER.QA), (App.GlobalDefine.eLanguage, App.NetworkManager.eServerKind));
    }

    /// <summary>
    /// 4321 is taken. 70000 lies above 65535, the highest port, and "port" is no number, so both
    /// leave the lobby's port as it was and put an error on the field.
    /// </summary>
    [Theory]
    [InlineData("4321", true)]
    [InlineData("70000", false)]
    [InlineData("port", false)]
    public async Task A_lobby_can_be_named_by_hand(string port, bool isTaken)
    {
        await SeeAsync("Log in");
        await FillAsync("_lblDebugVLPort", port);
        await ClickAsync("Apply");
        Assert.Equal((isTaken ? 4321 : House.VeloraLobby.Port, isTaken), (App.NetworkManager.VeloraLobby.Port, Input("_lblDebugVLPort").Error.Length == 0));
    }

    [Theory]
    [InlineData("btnOKInit", false, "\"Default\"")]
    [InlineData("btnOKDown", false, "is open")]
    [InlineData("btnOKHttps", false, "\"List\"")]
    [InlineData("btnOKHttp", true, "/url.txt 500")]
    public async Task The_test_of_an_address_shows_what_has_come_or_why_nothing_has(string key, bool fails, string shown)
    {
        await SeeAsync("Log in");
        // Only the last row needs a fault; the others show what the test house really answers.
        if (fails)
        {
            Web.Script.On("url.txt", Fault.Refusing);
        }

        await ClickAsync(key);
        await UntilAsync(() => Texts.Any(text => text.Contains(shown)), shown, limit: 2);
    }

    private TextInput Input(string field) => (TextInput)Find(field)!.Widget!;
}
