using Skivo.Client.Core;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>A player in his seat, counted from 0.</summary>
public sealed record TablePlayer(int Seat, int UserNo, string Name, long Chips, Define.eMoneyType Money);
