/*
 * Drives the sign-up form with keys and clicks, and checks that a created account ends in a login,
 * even when the answer to its creation comes late or never. The tests open the form through
 * OpenFormAsync and fill it in through TypeAsync. The second one scripts a fault on the web
 * service between filling in the form and pressing its button.
 */
using Skivo.House.Web;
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

    /// <summary>
    /// A negative delay becomes an infinite one, so -1 stands for an answer that never comes and 17
    /// for one after 17 seconds. The third row ignores its delay, because Fault.Silent takes none.
    /// </summary>
    [Theory]
    [InlineData("api_Member_set", 17, true)]
    [InlineData("api_Member_set", -1, true)]
    [InlineData("newplayer", -1, false)]
    public async Task An_account_that_was_created_without_an_answer_in_time_is_logged_in(string address, int delay, bool isCreated)
    {
        await OpenFormAsync();
        await TypeAsync("newplayer", Key.Tab, "Newcomer", Key.Tab, "secret 1", Key.Tab, "secret 1", Key.Tab);
        // The fault is scripted only after this second, so it can't touch what the form asks while
        // it is being filled in.
        await RunAsync(1);

        // What never reaches the service creates nothing.
        Web.Script.On(address, isCreated ? Fault.Late(delay < 0 ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(delay)) : Fault.Silent);
        await ClickAsync("Create account");
        // Sixteen seconds end just before the answer that takes 17, so in all three cases the
        // client must still be waiting behind a single loading indicator.
        await RunAsync(16);
        Assert.Equal(1, App.PopupManager.LoadingCount);
        if (isCreated)
        {
            await UntilAsync(() => App.GlobalData.g_strNickName == "Newcomer", "the login", limit: 70);
        }
        else
        {
            await SeeAsync(Text("STRING_SIGNIN_ERROR_99"), limit: 70);
            Assert.Equal((null, 0), (Accounts.FindId("newplayer"), App.PopupManager.LoadingCount));
        }
    }

    private async Task OpenFormAsync()
    {
        await ClickAsync("Sign up");
        await ClickAsync("Yes");
        await RunAsync(1);
    }

    /// <summary>
    /// A Key is pressed and anything else must be a string, or the cast throws.
    /// </summary>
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
