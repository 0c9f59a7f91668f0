namespace Skivo.Client.Core.Records;

/// <summary>The number of the player who is logged in.</summary>
public sealed record UserNo(int userNo);
