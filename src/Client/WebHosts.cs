namespace Skivo.Client;

/// <summary>Where one set of servers has its web services, for developers who choose it by hand.</summary>
/// <param name="Api">The web service.</param>
/// <param name="Signed">The service with signed requests; the same when left out.</param>
/// <param name="SignIn">The service that players sign in with; the same when left out.</param>
public sealed record WebHosts(string Api, string? Signed = null, string? SignIn = null);
