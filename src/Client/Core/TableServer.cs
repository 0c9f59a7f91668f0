using Skivo.Protocol;

namespace Skivo.Client.Core;

/// <summary>Where a table's server listens. It stays with the table, since no list has to name it.</summary>
/// <param name="Family">Whose messages it speaks.</param>
/// <param name="Address">Its host name or address.</param>
/// <param name="Port">Its port.</param>
public sealed record TableServer(Family Family, string Address, int Port);
