namespace Skivo.Client.Web;

/// <summary>The client of the signed web service.</summary>
public sealed class TOLAClient(App app) : AppService(app);
