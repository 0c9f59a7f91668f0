namespace Skivo.Client.Lobby;

/// <summary>Table lists of both server families for the lobby: filters, recommendation and play-now.</summary>
public sealed class LobbyManager(App app) : AppService(app)
{
    /// <summary>The Quarmel table list is complete.</summary>
    public bool isQMTableListRes { get; set; }
}
