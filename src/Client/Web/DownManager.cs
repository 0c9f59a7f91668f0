namespace Skivo.Client.Web;

/// <summary>The queue of web requests: one at a time, in the order added.</summary>
public sealed class DownManager(App app) : AppService(app);
