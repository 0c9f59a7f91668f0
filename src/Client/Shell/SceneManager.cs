namespace Skivo.Client.Shell;

/// <summary>Decides which screen exists: the login screen, the lobby or the game scene.</summary>
public sealed class SceneManager(App app) : AppService(app);
