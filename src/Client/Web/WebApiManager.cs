namespace Skivo.Client.Web;

/// <summary>The address of every web request.</summary>
public sealed class WebApiManager(App app) : AppService(app);
