namespace Skivo.House.Accounts;

/// <summary>How a login ended; the lobby sends the number. A script may set any other code that the client knows.</summary>
public enum LoginResult : byte
{
    Ok = 0,
    UnknownId = 2,
    WrongPassword = 3,
}
