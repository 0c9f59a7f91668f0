namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>A player in the result of a tournament.</summary>
public sealed record sTournaResultUser(int usn, string szNickName);
