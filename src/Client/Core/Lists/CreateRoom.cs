using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The room that the player has just created, until he has joined it.</summary>
public sealed class CreateRoom(MS_CreateRoom room)
{
    public byte bSINo { get; } = room.bSINo;

    public ushort wTableOptionNo { get; } = room.wTableOptionNo;

    public byte bOptionType { get; } = room.bOptionType;

    public byte bMaxSeat { get; } = room.bMaxSeat;

    public string szTablePW { get; } = room.szTablePW;
}
