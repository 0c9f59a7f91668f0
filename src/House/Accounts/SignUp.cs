using System.Text.RegularExpressions;

namespace Skivo.House.Accounts;

/// <summary>What somebody fills in to get an account; only id, password and nickname are needed.</summary>
public sealed partial record SignUp(string Id, string Password, string Nickname, string Email = "", string EmailCode = "")
{
    /// <summary>The first rule that the form breaks, by itself.</summary>
    internal SignUpResult Check() => this switch
    {
        _ when !IdRule().IsMatch(Id) => SignUpResult.BadId,
        _ when !IsNickname(Nickname) => SignUpResult.BadNickname,
        _ when Id == Nickname => SignUpResult.IdIsNickname,
        _ when !IsPassword(Password) => SignUpResult.BadPassword,
        _ when Email.Length > 0 && !IsEmail(Email) => SignUpResult.BadEmail,
        _ => SignUpResult.Ok,
    };

    public static bool IsNickname(string text) => NicknameRule().IsMatch(text);

    /// <summary>Only characters that survive the way to the lobby.</summary>
    public static bool IsPassword(string text) => PasswordRule().IsMatch(text);

    public static bool IsEmail(string text) => text.Length < 64 && EmailRule().IsMatch(text);

    [GeneratedRegex(@"^[a-z0-9]{4,16}\z")]
    private static partial Regex IdRule();

    [GeneratedRegex(@"^[a-zA-Z0-9]{4,10}\z")]
    private static partial Regex NicknameRule();

    [GeneratedRegex(@"^[ -~]{4,16}\z")]
    private static partial Regex PasswordRule();

    [GeneratedRegex(@"^[^@\s]+@[^@\s]+\.[^@\s.]+\z")]
    private static partial Regex EmailRule();
}
