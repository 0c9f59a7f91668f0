using Skivo.Platform.Input;

namespace Skivo.Client.Tests.Startup;

public sealed class SignUpTests : PlayerTest
{
    [Fact]
    public async Task A_new_player_types_through_the_form_and_is_logged_in()
    {
        await OpenFormAsync();
        await TypeAsync("newplayer", Key.Tab, "Newcomer", Key.Tab, "secret 1", Key.Tab, "secret 1");
        await ClickAsync("Create account");
        await UntilAsync(() => App.GlobalData.g_iMyUserNo != 0, "the login");
        Assert.Equal("Newcomer", App.GlobalData.g_strNickName);

        // The next start offers the same account.
        Restart();
        await ClickAsync("Log in");
        await SeeAsync("newplayer");
    }

    private async Task OpenFormAsync()
    {
        await ClickAsync("Sign up");
        await ClickAsync("Yes");
        await RunAsync(1);
    }

    private async Task TypeAsync(params object[] input)
    {
        foreach (var part in input)
        {
            if (part is Key key)
            {
                await PressAsync(key);
            }
            else
            {
                App.Stage.Input.TypeText((string)part);
                await RunAsync(0.1);
            }
        }
    }
}
