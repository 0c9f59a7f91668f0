namespace Skivo.Client.Shell;

/// <summary>A key of the string table with its texts; null where a language has none.</summary>
public sealed record StringItem(string Name)
{
    public string? Value_Ko { get; init; } = "";

    public string? Value_En { get; init; } = "";

    public string? Value_Ct { get; init; } = "";

    public string? Value_Cs { get; init; } = "";

    public string Value_Ru { get; init; } = "";

    public string? Value_Jp { get; init; } = "";
}
