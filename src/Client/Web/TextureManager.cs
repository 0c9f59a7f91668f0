namespace Skivo.Client.Web;

/// <summary>Pictures from the web, kept by address.</summary>
public sealed class TextureManager(App app) : AppService(app);
