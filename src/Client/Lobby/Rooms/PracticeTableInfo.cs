namespace Skivo.Client.Lobby.Rooms;

/// <summary>A practice table as its details show it.</summary>
public sealed record PracticeTableInfo(ushort wOptionNo, byte bSINo, long SBlind, long BBlind, long Buyin, int UserCnt);
