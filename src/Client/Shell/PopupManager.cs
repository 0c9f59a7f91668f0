namespace Skivo.Client.Shell;

/// <summary>Every popup and message box, in the order in which they were opened.</summary>
public sealed class PopupManager(App app) : AppService(app);
