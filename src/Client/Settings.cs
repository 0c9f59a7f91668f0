using System.Text.Json;
using System.Text.Json.Serialization;

namespace Skivo.Client;

/// <summary>Every address, key and outside value of the client, read from settings.json.</summary>
public sealed record Settings
{
    /// <summary>Serves the app configuration: the list of all other addresses.</summary>
    public string AppConfigHost { get; init; } = "";

    /// <summary>Serves the country check, and the app configuration for one country.</summary>
    public string PartnerHost { get; init; } = "";

    /// <summary>Serves the second country check.</summary>
    public string WebHost { get; init; } = "";

    /// <summary>Serves the pictures of the other product's players.</summary>
    public string QuarmelWebHost { get; init; } = "";

    /// <summary>Serves the string table.</summary>
    public string TextHost { get; init; } = "";

    /// <summary>Takes the relay check's results.</summary>
    public string LogHost { get; init; } = "";

    /// <summary>The help site, named under server errors.</summary>
    public string HelpSite { get; init; } = "";

    /// <summary>The page that offers a newer version.</summary>
    public string UpdatePage { get; init; } = "";

    /// <summary>The pages of the payment partners, by their names.</summary>
    public Dictionary<string, string> StorePages { get; init; } = [];

    /// <summary>The value that the country check asks for.</summary>
    public string CountryCheckValue { get; init; } = "";

    /// <summary>The first table of the frames' keys: four hexadecimal words.</summary>
    public string[] FrameKeyA { get; init; } = [];

    /// <summary>The second table of the frames' keys: four hexadecimal words.</summary>
    public string[] FrameKeyB { get; init; } = [];

    /// <summary>Starts the frames' padding: a hexadecimal word.</summary>
    public string PaddingSeed { get; init; } = "";

    /// <summary>Signs the requests of the signed web client.</summary>
    public string ServiceKey { get; init; } = "";

    /// <summary>The key texts and salts of the string ciphers, by their names.</summary>
    public Dictionary<string, string> CipherKeys { get; init; } = [];

    /// <summary>Which set of servers is meant: "REAL", "QA" or "DEVELOPER".</summary>
    public string ServerKind { get; init; } = "REAL";

    /// <summary>The web services of each set of servers, by its name; <see cref="WebHost"/> for a set without an entry.</summary>
    public Dictionary<string, WebHosts> WebHosts { get; init; } = [];

    /// <summary>"EN", "KR", "SC", "TC" or "JP"; empty for the system's language.</summary>
    public string Language { get; init; } = "";

    /// <summary>Whether the game may use the microphone and the player's pictures.</summary>
    public PermissionSetting Permissions { get; init; }

    /// <summary>Where reports go by mail.</summary>
    public MailSettings Mail { get; init; } = new();

    /// <summary>The account for test mails.</summary>
    public MailSettings TestMail { get; init; } = new();

    /// <summary>Reads a settings file.</summary>
    public static Settings Load(string path) =>
        JsonSerializer.Deserialize(File.ReadAllBytes(path), SettingsJson.Default.Settings) ?? new Settings();
}

/// <summary>The mail account for reports; its password lives in protected storage.</summary>
public sealed record MailSettings
{
    /// <summary>The mail server.</summary>
    public string Host { get; init; } = "";

    /// <summary>Its port.</summary>
    public int Port { get; init; } = 587;

    /// <summary>The account that sends.</summary>
    public string User { get; init; } = "";

    /// <summary>The address that receives.</summary>
    public string To { get; init; } = "";
}

[JsonSerializable(typeof(Settings))]
[JsonSourceGenerationOptions(ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true)]
internal sealed partial class SettingsJson : JsonSerializerContext;
