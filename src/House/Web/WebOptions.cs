namespace Skivo.House.Web;

/// <summary>What the web service tells its clients about the rest of the house.</summary>
public sealed record WebOptions
{
    /// <summary>0 takes a free port.</summary>
    public int Port { get; init; }

    /// <summary>The folder with templates, pictures, sounds and texts; without one the bundle and the string table are empty.</summary>
    public string? Content { get; init; }

    public int VeloraLobbyPort { get; init; }

    public int QuarmelLobbyPort { get; init; }

    /// <summary>A higher version than the client's own makes it offer an update.</summary>
    public string AppVersion { get; init; } = "1.0.10";

    public string Country { get; init; } = "KR";

    /// <summary>Whether clients offer to send chips to other players.</summary>
    public bool HasTransfers { get; init; } = true;

    public IReadOnlyList<Relay> Relays { get; init; } = [];

    public Manners Manners { get; init; } = new();

    public Promotions Promotions { get; init; } = new();

    public WebKeys Keys { get; init; } = new();
}
