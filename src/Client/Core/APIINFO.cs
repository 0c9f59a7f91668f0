namespace Skivo.Client.Core;

/// <summary>One named set of web addresses from the app configuration.</summary>
public sealed record APIINFO
{
    public string _szStringXml { get; init; } = "";

    /// <summary>The download folder.</summary>
    public string _szFtp { get; init; } = "";

    public string _szApi { get; init; } = "";

    public string _szTOLA { get; init; } = "";

    /// <summary>The encrypted web service that players sign in with.</summary>
    public string _szAuth { get; init; } = "";
}
