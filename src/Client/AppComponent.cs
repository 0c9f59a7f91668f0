using Skivo.Platform.Scene;

namespace Skivo.Client;

/// <summary>A component of a screen, popup or row: it reaches all services through its <see cref="App"/>.</summary>
public abstract class AppComponent : Component
{
    /// <summary>The application that the component's stage belongs to.</summary>
    protected App App => (App)Stage.Owner!;
}
