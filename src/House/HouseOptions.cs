namespace Skivo.House;

/// <summary>How a house is set up. As it stands it takes free ports and opens a lively evening.</summary>
public sealed record HouseOptions
{
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The web service's port; 0 takes a free one, as the lobbies and tables always do.</summary>
    public int Port { get; init; }

    /// <summary>The folder with templates, pictures, sounds and texts.</summary>
    public string? Content { get; init; }

    /// <summary>A settings file of the client whose keys stay valid; missing ones are made.</summary>
    public string? SettingsFile { get; init; }

    /// <summary>Where accounts are kept from one evening to the next; without it they are forgotten.</summary>
    public string? AccountsFile { get; init; }

    /// <summary>How many tables stand in the lists.</summary>
    public int Tables { get; init; } = 60;

    /// <summary>The house opens tournaments by itself.</summary>
    public bool HasProgramme { get; init; } = true;

    /// <summary>Whether a login is met with offers, the daily bonus and a banner. Tests about other things do without.</summary>
    public bool Promotes { get; init; } = true;

    /// <summary>Whether players may send each other chips.</summary>
    public bool HasTransfers { get; init; } = true;

    /// <summary>How long invented players think, as a part of the usual time.</summary>
    public double Thinking { get; init; } = 1;

    /// <summary>What the protocol leaves open to a service.</summary>
    public Manners Manners { get; init; } = new();

    /// <summary>The same number gives the same players at the same tables, and the same cards.</summary>
    public int? Seed { get; init; }
}
