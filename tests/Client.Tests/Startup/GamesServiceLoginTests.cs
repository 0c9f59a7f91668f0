/*
 * Checks how the client goes on after a games service has given it an id. Two web answers are
 * scripted: WebUserIdCheck first and, where that brings no token, api_Member_set.
 * ButtonFunction.IsCheckUserId then starts the exchange, and the test waits for the offer to play
 * or the error.
 */
using Skivo.Client.Shell.Login;
using Skivo.House.Accounts;
using Skivo.House.Web;

namespace Skivo.Client.Tests.Startup;

/// <summary>What follows once a games service has named its player.</summary>
public sealed class GamesServiceLoginTests : PlayerTest
{
    /// <summary>
    /// Differs from Stranger in the token alone: with one the client logs in directly, with an
    /// empty one it signs the player up first.
    /// </summary>
    private const string Member = """{"ReturnCode":0,"MemberCheck":"Y","AuthCheck":"N","UserId":"player","Token":"secret"}""";
    private const string Stranger = """{"ReturnCode":0,"MemberCheck":"Y","AuthCheck":"N","UserId":"player","Token":""}""";

    /// <summary>
    /// "unasked" is no JSON. Were the second question sent in those rows, the answer would end in
    /// an error like that of "&lt;html/&gt;" and not in the text expected.
    /// </summary>
    [Theory]
    [InlineData(Member, "unasked", "Play now")]
    [InlineData(Stranger, """{"ReturnCode":0,"Token":"secret"}""", "Play now")]
    [InlineData(Stranger, """{"ReturnCode":25}""", "STRING_SIGNIN_ERROR_25")]
    [InlineData(Stranger, """{"ReturnCode":30}""", "That didn't work (code 30). Please try again in a moment.")]
    [InlineData(Stranger, "<html/>", "STRING_SIGNIN_ERROR_99")]
    [InlineData("""{"ReturnCode":4}""", "unasked", "That didn't work (code 4). Please try again in a moment.")]
    public async Task A_member_logs_in_and_a_stranger_becomes_one_first(string check, string signIn, string shown)
    {
        // The account must exist with this id and password, because the token "secret" serves as
        // the password for the login.
        Accounts.Create(new SignUp("player", "secret", "Player1"), out _);
        Web.Script.On("WebUserIdCheck", Fault.Saying(check));
        Web.Script.On("api_Member_set", Fault.Saying(signIn));
        await SeeAsync("Log in");
        App.SceneManager.goOpenScene!.Get<ButtonFunction>()!.IsCheckUserId("go@1");
        await SeeAsync(shown.StartsWith("STRING_") ? App.StringPack.GetString(shown) : shown, limit: 10);
    }
}
