namespace Skivo.Client.Core;

/// <summary>The logged-in player: user numbers, nickname, money by sequence number.</summary>
public sealed class GlobalData(App app) : AppService(app);
