using System.Text.Json;
using System.Text.Json.Serialization;

namespace Skivo.Client;

/// <summary>
/// Every address, key and outside value of the client, read from settings.json. What the file leaves out keeps its value from
/// here, which the reader would not do for properties that can only be set once.
/// </summary>
public sealed record Settings
{
    /// <summary>Serves the app configuration: the list of all other addresses.</summary>
    public string AppConfigHost { get; set; } = "";

    /// <summary>Serves the country check, and the app configuration for one country.</summary>
    public string PartnerHost { get; set; } = "";

    /// <summary>Serves the second country check.</summary>
    public string WebHost { get; set; } = "";

    /// <summary>Serves the pictures of the other product's players.</summary>
    public string QuarmelWebHost { get; set; } = "";

    /// <summary>Serves the string table.</summary>
    public string TextHost { get; set; } = "";

    /// <summary>Takes the relay check's results.</summary>
    public string LogHost { get; set; } = "";

    /// <summary>The social network; without one the game offers neither its login nor its pictures.</summary>
    public string SocialNetworkHost { get; set; } = "";

    /// <summary>The help site, named under server errors.</summary>
    public string HelpSite { get; set; } = "";

    /// <summary>The page that offers a newer version.</summary>
    public string UpdatePage { get; set; } = "";

    /// <summary>The pages of the payment partners, by their names.</summary>
    public Dictionary<string, string> StorePages { get; set; } = [];

    /// <summary>The value that the country check asks for.</summary>
    public string CountryCheckValue { get; set; } = "";

    /// <summary>The first table of the frames' keys: four hexadecimal words.</summary>
    public string[] FrameKeyA { get; set; } = [];

    /// <summary>The second table of the frames' keys: four hexadecimal words.</summary>
    public string[] FrameKeyB { get; set; } = [];

    /// <summary>Starts the frames' padding: a hexadecimal word.</summary>
    public string PaddingSeed { get; set; } = "";

    /// <summary>Signs the requests of the signed web client.</summary>
    public string ServiceKey { get; set; } = "";

    /// <summary>The key texts and salts of the string ciphers, by their names.</summary>
    public Dictionary<string, string> CipherKeys { get; set; } = [];

    /// <summary>Which set of servers is meant: "REAL", "QA" or "DEVELOPER".</summary>
    public string ServerKind { get; set; } = "REAL";

    /// <summary>The web services of each set of servers, by its name; <see cref="WebHost"/> for a set without an entry.</summary>
    public Dictionary<string, WebHosts> WebHosts { get; set; } = [];

    /// <summary>The lobbies of each set of servers, by its name. They serve as long as the web service has not told where its servers are.</summary>
    public Dictionary<string, LobbyHosts> LobbyHosts { get; set; } = [];

    /// <summary>"EN", "KR", "SC", "TC" or "JP"; empty for the system's language.</summary>
    public string Language { get; set; } = "";

    /// <summary>Makes the developer's build: the login screen offers other servers, and a silent server keeps its connection.</summary>
    public bool Developer { get; set; }

    /// <summary>Whether the service is asked after a login which offers it runs; not every service expects that question.</summary>
    public bool Offers { get; set; }

    /// <summary>Whether the game may use the microphone and the player's pictures.</summary>
    public PermissionSetting Permissions { get; set; }

    /// <summary>Where reports go by mail.</summary>
    public MailSettings Mail { get; set; } = new();

    /// <summary>The account for test mails.</summary>
    public MailSettings TestMail { get; set; } = new();

    /// <summary>Reads a settings file.</summary>
    public static Settings Load(string path) =>
        JsonSerializer.Deserialize(File.ReadAllBytes(path), SettingsJson.Default.Settings) ?? new Settings();
}

/// <summary>The mail account for reports; its password lives in protected storage.</summary>
public sealed record MailSettings
{
    /// <summary>The mail server.</summary>
    public string Host { get; set; } = "";

    /// <summary>Its port.</summary>
    public int Port { get; set; } = 587;

    /// <summary>The account that sends.</summary>
    public string User { get; set; } = "";

    /// <summary>The address that receives.</summary>
    public string To { get; set; } = "";
}

[JsonSerializable(typeof(Settings))]
[JsonSourceGenerationOptions(ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, RespectNullableAnnotations = true)]
internal sealed partial class SettingsJson : JsonSerializerContext;
