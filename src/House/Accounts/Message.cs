namespace Skivo.House.Accounts;

/// <summary>A note from one player to another.</summary>
public sealed record Message(int Number, int From, string Text, DateTimeOffset Sent);
