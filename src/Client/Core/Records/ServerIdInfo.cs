namespace Skivo.Client.Core.Records;

/// <summary>Goes with messages to the open screen: a server id, and a number that depends on the message.</summary>
public sealed record ServerIdInfo(int iServerId = 0, int iArg1 = 0);
