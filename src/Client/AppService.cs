namespace Skivo.Client;

/// <summary>A long-lived service of the application: it reaches all others through its <see cref="App"/>.</summary>
public abstract class AppService(App app)
{
    /// <summary>The application that the service belongs to.</summary>
    protected App App { get; } = app;
}
