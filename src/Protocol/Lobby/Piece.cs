namespace Skivo.Protocol.Lobby;

/// <summary>A long list comes in several messages: the first one replaces the list kept so far, the last one completes it.</summary>
[Flags]
public enum Piece : byte
{
    First = 0x01,
    Last = 0x10,
}
