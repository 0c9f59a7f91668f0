using Skivo.Protocol;

namespace Skivo.Client.Net;

/// <summary>A received message with the slot of the connection that it came from.</summary>
public sealed record PacketPackage(int iServerId, ZN_PK_HEADER Packet);
