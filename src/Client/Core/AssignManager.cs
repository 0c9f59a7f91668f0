namespace Skivo.Client.Core;

/// <summary>Tables that are ready to be joined, and small helpers that several screens share.</summary>
public sealed class AssignManager(App app) : AppService(app);
