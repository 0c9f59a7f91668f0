namespace Skivo.Client.Core;

/// <summary>A registry of event objects.</summary>
public sealed class EventManager(App app) : AppService(app);
