namespace Skivo.Client.Shell;

/// <summary>Short messages that come and go by themselves.</summary>
public sealed class ToastPopup(App app) : AppService(app);
