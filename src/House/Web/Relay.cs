namespace Skivo.House.Web;

/// <summary>A server that passes connections on, nearer to some players than the house.</summary>
public sealed record Relay(string Name, string Domain, string ServerIP);
