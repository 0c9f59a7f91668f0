namespace Skivo.Client.Core;

/// <summary>What the player is doing: the stage, the joined tables and seats, options, block lists and tournament descriptions.</summary>
public sealed class GameManager(App app) : AppService(app);
