using Skivo.Protocol;

namespace Skivo.House.Net;

/// <summary>What stands behind a port. Each connection has its own reader, so calls for different connections come at the same time.</summary>
internal interface IService
{
    /// <summary>A message has come; keep-alives and the handshake are dealt with before.</summary>
    void Received(Connection connection, ZN_PK_HEADER message);

    /// <summary>The connection has ended, for whatever reason; nothing more comes from it.</summary>
    void Ended(Connection connection);
}
