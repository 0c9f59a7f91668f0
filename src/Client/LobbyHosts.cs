namespace Skivo.Client;

/// <summary>Where one set of servers has its lobbies.</summary>
/// <param name="Velora">The first lobby's host.</param>
/// <param name="Quarmel">The second lobby's host.</param>
/// <param name="VeloraPort">The first lobby's port, if it is not the usual one of that set.</param>
/// <param name="QuarmelPort">The second lobby's port, likewise.</param>
public sealed record LobbyHosts(string Velora, string Quarmel = "", int? VeloraPort = null, int? QuarmelPort = null);
