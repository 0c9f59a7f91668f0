namespace Skivo.House.Accounts;

/// <summary>Chips that one player gave to another.</summary>
public sealed record Transfer(int Number, int From, int To, long Chips, DateTimeOffset At);
