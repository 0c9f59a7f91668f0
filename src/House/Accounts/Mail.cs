namespace Skivo.House.Accounts;

/// <summary>A mail that the house would send if it had a mail server.</summary>
public sealed record Mail(string To, string Code)
{
    public override string ToString() => $"Mail to {To}: your code is {Code}";
}
