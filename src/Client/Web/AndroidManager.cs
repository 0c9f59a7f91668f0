namespace Skivo.Client.Web;

/// <summary>What the device does for the game: version check, purchases, web pages.</summary>
public sealed partial class AndroidManager(App app) : AppService(app);
