namespace Skivo.Client.Core;

/// <summary>The texts of the string table by key.</summary>
public sealed class StringPack(App app) : AppService(app);
