namespace Skivo.Client.Shell;

/// <summary>Sound effects by index, and the music.</summary>
public sealed class AudioManager(App app) : AppService(app);
