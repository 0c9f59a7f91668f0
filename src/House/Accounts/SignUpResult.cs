namespace Skivo.House.Accounts;

/// <summary>Why an account was not created; the numbers are those that the client has texts for.</summary>
public enum SignUpResult
{
    Ok = 0,
    EmailTaken = 21,
    IdTaken = 22,
    NicknameTaken = 23,
    BadId = 24,
    BadNickname = 25,
    BadPassword = 26,
    BadEmail = 27,
    IdIsNickname = 28,
    WrongCode = 29,
}
