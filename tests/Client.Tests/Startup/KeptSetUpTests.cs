/*
 * Checks that options, lobby addresses and the remembered login outlast a restart. EnterAsync
 * joins as "player" and reaches the lobby, so that there is something to remember. A test then
 * disturbs it with an odd answer, a second client or a failed login, calls Restart, and
 * OfferedAsync reads what the login form is filled with.
 */
using Skivo.Client.Shell;
using Skivo.House.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Tests.Startup;

/// <summary>What the player has set up is there at the next start, whatever the service or another client has done.</summary>
public sealed class KeptSetUpTests : PlayerTest
{
    [Fact]
    public async Task A_swollen_answer_of_the_service_costs_the_player_nothing()
    {
        await EnterAsync();
        App.GameManager.SetOption(eGameOption.GAME_OPTION_4COLORDECK);
        App.GameManager.SaveOption();
        // Without its closing brace the kept answer can take one more member, two million
        // characters long. The doubled brace in the interpolated string below writes a single one.
        var answer = App.Preferences.GetString("SerInfo").TrimEnd('}');
        Web.Script.On("ServerInfoGet", Fault.Saying($"{answer},\"more\":\"{new string('<', 2_000_000)}\"}}"));
        Restart();
        await SeeAsync("Log in");
        // The service is silenced for the second restart, so the right port can only come from
        // what the client kept.
        Web.Script.On("ServerInfoGet", Fault.Refusing);
        Restart();
        await SeeAsync("Log in");
        Assert.True(App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK));
        Assert.Equal(House.VeloraLobby.Port, App.NetworkManager.VeloraLobby.Port);
        Assert.Equal(("player", TestPlayer.Password), await OfferedAsync());
    }

    [Fact]
    public async Task Two_clients_on_one_folder_leave_each_others_login_and_options_alone()
    {
        await SeeAsync("Log in");
        // The second client opens the folder before the first one logs in or saves, so what it
        // holds is out of date when it saves its own option. It is disposed before the restart
        // reads the folder.
        using (var other = new App(new Stage(Clock), App.Settings, App.DataFolder.PathOf("")))
        {
            await EnterAsync();
            Switch(App, eGameOption.GAME_OPTION_4COLORDECK);
            Switch(other, eGameOption.GAME_OPTION_SOUND);
        }

        Restart();
        Assert.Equal((true, false), (App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK), App.GameManager.GetOption(eGameOption.GAME_OPTION_SOUND)));
        Assert.Equal(("player", TestPlayer.Password), await OfferedAsync());

        static void Switch(App client, eGameOption option)
        {
            var manager = client.GameManager;
            // SetOption takes the whole set of flags, so the set is rebuilt with one option turned
            // over. An option stays in if it is on and not the chosen one, or if it is the chosen
            // one and off. With only sound on, switching the four-colour deck gives both, and
            // switching sound would leave nothing, on which Aggregate throws.
            manager.SetOption(Enum.GetValues<eGameOption>().Where(other => manager.GetOption(other) != (other == option)).Aggregate((all, next) => all | next));
            manager.SaveOption();
        }
    }

    /// <summary>
    /// Wrong logins with another id, with the same id, and after a restart: none of them may cost
    /// the player the login that had worked.
    /// </summary>
    [Theory]
    [InlineData("fb@1", false)]
    [InlineData("other", true)]
    [InlineData("player", true)]
    [InlineData("player", true, true)]
    public async Task Only_what_was_refused_is_forgotten(string id, bool isTyped, bool isKeyStoreSilent = false)
    {
        await EnterAsync();
        if (isKeyStoreSilent)
        {
            // As far as this run knows, there is no password.
            Restart();
        }
        else
        {
            App.NetworkManager.OnGotoLoginPage();
        }

        await SeeAsync("Log in");
        // Called directly and not through the form, so that a row can choose the id and whether it
        // counts as typed.
        App.RememberedLogin.LogIn(id, "wrong", isTyped: isTyped);
        await ClickAsync("OK");
        Restart();
        Assert.Equal(("player", TestPlayer.Password), await OfferedAsync());
    }

    [Fact]
    public async Task What_is_typed_replaces_the_password_that_was_offered()
    {
        await EnterAsync();
        Restart();
        Assert.Equal(("player", TestPlayer.Password), await OfferedAsync());
        // Nothing is cleared first. Were the offered password not replaced as a whole, the field
        // would hold both texts.
        App.Stage.Input.TypeText("next");
        Assert.Equal("next", Find("uiPw")!.Get<TextInput>()!.Text);
    }

    // What was typed is there for the next try, though the lobby could not say whether it is right.
    [Fact]
    public async Task A_login_that_found_no_lobby_is_remembered()
    {
        await SeeAsync("Log in");
        App.NetworkManager.SetConnectServerInfo("127.0.0.1", 1, "127.0.0.1", 1);
        await Me.LogInAsync("player");
        await ClickAsync("OK");
        Restart();
        Assert.Equal(("player", TestPlayer.Password), await OfferedAsync());
    }

    private async Task EnterAsync()
    {
        await SeeAsync("Log in");
        await Me.JoinAsync("player", "Tester");
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
    }

    /// <summary>
    /// Opens the login form and returns what stands in it untouched. The short run leaves time for
    /// the fields to be filled before they are read.
    /// </summary>
    private async Task<(string Id, string Password)> OfferedAsync()
    {
        await ClickAsync("Log in");
        await SeeAsync("uiPw");
        await RunAsync(1);
        return (Find("uiId")!.Get<TextInput>()!.Text, Find("uiPw")!.Get<TextInput>()!.Text);
    }
}
