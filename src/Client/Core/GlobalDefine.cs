namespace Skivo.Client.Core;

/// <summary>The build's settings: version, language, site keys and the base addresses of every web service.</summary>
public sealed class GlobalDefine(App app) : AppService(app);
