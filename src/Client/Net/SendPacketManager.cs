namespace Skivo.Client.Net;

/// <summary>One builder for every kind of outgoing message.</summary>
public sealed class SendPacketManager(App app) : AppService(app);
