namespace Skivo.House.Accounts;

/// <summary>A question of one person of the social network to another, sent by the game.</summary>
/// <param name="To">The number of a person, or the token under which the network has shown him.</param>
public sealed record AppRequest(long From, string To, string Message);
