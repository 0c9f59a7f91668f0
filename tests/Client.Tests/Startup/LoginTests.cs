/*
 * Logs in through the form, through a start address and with the id of a games service, and checks
 * what is remembered afterwards. InitializeAsync creates the one account that the tests log in to.
 * LogInAsync fills in and sends the form, and IsLoggedIn tells from the user number whether the
 * lobby has let the player in.
 */
using Skivo.Client.Shell.Login;
using Skivo.House.Accounts;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Startup;

public sealed class LoginTests : PlayerTest
{
    /// <summary>
    /// The number is 0 as long as nobody is logged in.
    /// </summary>
    private bool IsLoggedIn => App.GlobalData.g_iMyUserNo != 0;

    /// <summary>
    /// The password holds &amp; and +, which have a meaning of their own in a query. The start
    /// addresses below carry them as %26 and %2B, so a login succeeds only if they are decoded.
    /// </summary>
    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        Accounts.Create(new SignUp("player", "se&ret+1", "Tester"), out _);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public async Task A_refused_password_is_told_and_not_offered_again(Key closes)
    {
        await LogInAsync("player", "wrong1");
        await SeeAsync("OK");
        await RunAsync(1);
        await PressAsync(closes);
        // Both are forgotten after the refusal, though the form still shows the id that was typed.
        Assert.Equal(("", ""), (App.RememberedLogin.Id, App.RememberedLogin.Password));

        // The form comes back, with the id for another try.
        await SeeAsync("uiPw");
        Assert.Equal("player", Find("uiId")!.Get<TextInput>()!.Text);
        await FillAsync("uiPw", "se&ret+1");
        await PressAsync(Key.Enter);
        await UntilAsync(() => IsLoggedIn, "the login");
        Assert.Equal(("player", "se&ret+1"), (App.RememberedLogin.Id, App.RememberedLogin.Password));
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public async Task A_form_without_a_password_comes_back_with_its_id(Key closes)
    {
        await LogInAsync("player", "");
        await SeeAsync("OK");
        await RunAsync(1);
        await PressAsync(closes);
        await SeeAsync("uiId");
        await RunAsync(1);
        Assert.Equal("player", Find("uiId")!.Get<TextInput>()!.Text);
        // The id is already there, so the cursor belongs in the empty password field.
        Assert.True(Find("uiPw")!.Get<TextInput>()!.IsSelected);
    }

    /// <summary>
    /// The order of the parameters and an unknown one such as x make no difference, but without a
    /// password the client stays at the login screen.
    /// </summary>
    [Theory]
    [InlineData("skivo://play?id=player&pwd=se%26ret%2B1", true)]
    [InlineData("skivo://play?x=1&pwd=se%26ret%2B1&id=player", true)]
    [InlineData("skivo://play?id=player", false)]
    [InlineData("skivo://play", false)]
    public async Task A_page_can_start_the_client_with_an_account(string address, bool isEnough)
    {
        App.StartAddress = address;
        // The log is searched and not the screen, because a login from the address may move on at
        // once while the line stays in the log.
        await UntilAsync(() => Log.Any(line => line.Text == "The login screen is ready"), "the login screen");
        // Where no login is expected the client is left to settle first, so that a late one would
        // still be noticed.
        await (isEnough ? UntilAsync(() => IsLoggedIn, "the login", limit: 2) : SettleAsync());
        Assert.Equal(isEnough, IsLoggedIn);
    }

    [Fact]
    public async Task A_player_of_the_games_service_without_an_account_hears_why_there_is_none()
    {
        await SeeAsync("Log in");
        App.SceneManager.goOpenScene!.Get<ButtonFunction>()!.IsCheckUserId("go@1234");
        await SeeAsync("OK");
        Assert.False(IsLoggedIn);
    }

    private async Task LogInAsync(string id, string password)
    {
        await ClickAsync("Log in");
        await FillAsync("uiId", id);
        await FillAsync("uiPw", password);
        await PressAsync(Key.Enter);
    }
}
