namespace Skivo.Client.Core;

/// <summary>Deadlines by number, which callers poll.</summary>
public sealed class TimerManager(App app) : AppService(app);
