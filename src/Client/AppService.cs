using System.Runtime.CompilerServices;
using Skivo.Platform.Scene;

namespace Skivo.Client;

/// <summary>A long-lived service of the application: it reaches all others through its <see cref="App"/>.</summary>
public abstract class AppService(App app)
{
    private ServiceRoutines? _routines;

    /// <summary>The application that the service belongs to.</summary>
    protected App App { get; } = app;

    /// <summary>Starts a timed routine that no change of screens ends.</summary>
    protected Routine StartRoutine(IEnumerator<Wait> steps, [CallerArgumentExpression(nameof(steps))] string name = "") =>
        (_routines ??= App.Stage.Root.AddChild(GetType().Name).Add<ServiceRoutines>()).StartRoutine(steps, name);

    private sealed class ServiceRoutines : Component;
}
