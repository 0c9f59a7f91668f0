/*
 * Answers the sign-up form step by step: is a value free, send a code, does the code match, create
 * the account. The pages keep nothing themselves; accounts and codes are held by call.Accounts, so
 * a code sent by one request can be checked by a later one. Create passes the code along again, so
 * the earlier check only informs the form.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The sign-up form's checks, the code by e-mail, and the new account.</summary>
internal static class Registration
{
    public static void Map(Site site)
    {
        // The verdict is in return_value here, and proc_stat stays 0 even for a taken value; the
        // code check below puts its verdict in proc_stat, where 0 means a match.
        site.On("/api/mem/memberRegistrationChecker.asp", call => new { proc_stat = 0, return_value = IsFree(call) ? 1 : 0 });
        site.On("/api/mem/registrationAuthMailSend.asp", SendCode);
        site.On("/api/mem/registrationCertInfoCheck.asp", call =>
            new { proc_stat = call.Accounts.IsSignUpCode(call["email"], call["authKey"]) ? 0 : 1 });
        site.On("/mobile/member/api_Member_set_V2.asp", Create);

        // Says whether somebody is a member, but hands nobody the key to an account: whoever asks has proved nothing.
        foreach (var path in (string[])["/mobile/login/api_WebUserIdCheck_get.asp", "/mobile/member/web_UserCert_check.asp"])
        {
            site.On(path, call => new
            {
                ReturnCode = 0,
                MemberCheck = call.Accounts.FindId(call["UserID"]) is null ? "N" : "Y",
                AuthCheck = "N",
                UserId = call["UserID"],
                Token = "",
            });
        }
    }

    private static bool IsFree(Call call)
    {
        // The same field, checkVal, carries an ID, an e-mail address, a nickname or an agent, as
        // checkType says. Type "4" turns the question round: the ID must exist, though an empty
        // one passes. An unknown type counts as not free.
        var (accounts, value) = (call.Accounts, call["checkVal"]);
        return call["checkType"] switch
        {
            "1" => accounts.FindId(value) is null,
            "2" => accounts.FindEmail(value) is null,
            "3" => accounts.FindNickname(value) is null,
            // An agent is a member who brought the new one along; most come alone.
            "4" => value.Length == 0 || accounts.FindId(value) is not null,
            _ => false,
        };
    }

    private static object SendCode(Call call)
    {
        var email = call["email"];
        // Both tests come before sending, so no code goes to a malformed address or to one that
        // has an account. The answer is the same for both.
        if (!SignUp.IsEmail(email) || call.Accounts.FindEmail(email) is not null)
        {
            return new { proc_stat = 1, proc_msg = "This address can't be used." };
        }

        call.Accounts.SendSignUpCode(email);
        return new { proc_stat = 0, proc_msg = "" };
    }

    private static object Create(Call call)
    {
        var form = new SignUp(call["UserId"], call["Password"], call["ScreenName"], call["Email"], call["IdentifyEmailCode"]);
        // The enum's number goes to the client as ReturnCode, so renumbering SignUpResult changes
        // what clients receive.
        var result = call.Accounts.Create(form, out _);
        return new { ReturnCode = (int)result, ReturnMsg = Text(result) };
    }

    /// <summary>
    /// The last arm takes whatever has no arm of its own, so a result added to the enum needs one
    /// here, or it is reported as a wrong code.
    /// </summary>
    private static string Text(SignUpResult result) => result switch
    {
        SignUpResult.Ok => "",
        SignUpResult.EmailTaken => "This e-mail address has an account already.",
        SignUpResult.IdTaken => "This ID is taken.",
        SignUpResult.NicknameTaken => "This nickname is taken.",
        SignUpResult.BadId => "An ID has 4 to 16 small letters and digits.",
        SignUpResult.BadNickname => "A nickname has 4 to 10 letters and digits.",
        SignUpResult.BadPassword => "A password has 4 to 16 letters, digits and signs of the English keyboard.",
        SignUpResult.BadEmail => "This is not an e-mail address.",
        SignUpResult.IdIsNickname => "ID and nickname must differ.",
        _ => "The code from the e-mail doesn't match.",
    };
}
