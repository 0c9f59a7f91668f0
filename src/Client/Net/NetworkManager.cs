using Skivo.Platform.Scene;

namespace Skivo.Client.Net;

/// <summary>Owns the twelve server connections and hands their messages to the open screen.</summary>
public sealed class NetworkManager(App app) : AppService(app)
{
    /// <summary>The open screen, which is told of losses and system errors.</summary>
    public SceneObject? OpenSceneHandler { get; set; }
}
