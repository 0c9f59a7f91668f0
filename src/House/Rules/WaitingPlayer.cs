namespace Skivo.House.Rules;

/// <summary>A player who could take part in the next hand.</summary>
/// <param name="IsNew">Sat down, or came back, since the last hand and has paid no blind yet.</param>
/// <param name="WaitsForBigBlind">Rather waits until the big blind comes round than pays one at once.</param>
public sealed record WaitingPlayer(long Stack, bool IsNew = false, bool WaitsForBigBlind = true);
