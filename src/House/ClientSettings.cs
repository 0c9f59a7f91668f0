/*
 * Holds the client's settings as one JSON object, read from a file or begun empty. The constructor
 * makes the keys that are missing, enters them in the object and builds Frames and Web from the
 * same entries, so that house and client agree. For then puts the addresses and ports of the house
 * over the old ones and returns everything as text. Nothing here writes a file: new keys last only
 * if that text is stored where Open reads it again.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Skivo.House.Web;
using Skivo.House.Web.Pages;
using Skivo.Protocol.Frames;

namespace Skivo.House;

/// <summary>
/// The client's settings file, with which it finds the house. Keys are made once and stay, or else clients could not read
/// what they have stored with them.
/// </summary>
internal sealed class ClientSettings
{
    private static readonly string[] Hosts = ["AppConfigHost", "PartnerHost", "WebHost", "QuarmelWebHost", "TextHost", "LogHost", "HelpSite", "UpdatePage"];

    private static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true };

    private readonly JsonObject _values;

    private ClientSettings(JsonObject values, bool hasOffers)
    {
        _values = values;
        // An entry that the file already has wins; hasOffers counts only where it is missing or
        // null.
        _values["Offers"] ??= hasOffers;
        // Odd and large words scramble best.
        Frames = new FrameKeys(Words("FrameKeyA", 0), Words("FrameKeyB", 0x80000001),
            Word(Text("PaddingSeed", () => Hex(RandomWord() | 1))));
        Web = new WebKeys(Text("ServiceKey", () => Convert.ToBase64String(RandomNumberGenerator.GetBytes(32))),
            Text("CountryCheckValue", () => Hex(RandomWord())));
    }

    public FrameKeys Frames { get; }

    public WebKeys Web { get; }

    /// <summary>
    /// Without a file each key is made anew. A file that isn't valid JSON throws instead of passing
    /// for an empty one, so its keys aren't replaced unnoticed.
    /// </summary>
    public static ClientSettings Open(string? file, bool hasOffers) => new(file is not null && File.Exists(file)
        ? JsonNode.Parse(File.ReadAllBytes(file), null, Lenient)!.AsObject()
        : [], hasOffers);

    /// <summary>The file's content for a client of this house.</summary>
    public string For(string webAddress, int veloraPort, int quarmelPort)
    {
        foreach (var name in Hosts)
        {
            _values[name] = webAddress;
        }

        _values["SocialNetworkHost"] = webAddress + SocialNetwork.Folder;
        (_values["StorePages"] ??= new JsonObject())["Cashier"] = webAddress + Banners.CashierPage;
        // The lobby entries take the bare host name, since the ports stand beside it. Uri throws
        // unless webAddress is absolute.
        var host = new Uri(webAddress).Host;
        (_values["LobbyHosts"] ??= new JsonObject())["REAL"] =
            new JsonObject { ["Velora"] = host, ["VeloraPort"] = veloraPort, ["Quarmel"] = host, ["QuarmelPort"] = quarmelPort };
        return _values.ToJsonString(Format);
    }

    private string Text(string name, Func<string> make)
    {
        // An empty text counts as missing and is replaced; an entry that isn't a string throws.
        if (_values[name]?.GetValue<string>() is { Length: > 0 } text)
        {
            return text;
        }

        text = make();
        _values[name] = text;
        return text;
    }

    /// <summary>
    /// The bits are set in new words only: with 0x80000001, 0x12345678 becomes 0x92345679. Kept
    /// words are taken as they are, but an array of any length other than four is replaced.
    /// </summary>
    private uint[] Words(string name, uint bits)
    {
        if (_values[name] is JsonArray { Count: 4 } kept)
        {
            return [.. kept.Select(word => Word(word!.GetValue<string>()))];
        }

        uint[] words = [.. Enumerable.Range(0, 4).Select(_ => RandomWord() | bits)];
        _values[name] = new JsonArray([.. words.Select(word => JsonValue.Create(Hex(word)))]);
        return words;
    }

    private static uint RandomWord() => BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(4));

    private static string Hex(uint word) => word.ToString("x8", CultureInfo.InvariantCulture);

    /// <summary>
    /// HexNumber doesn't accept a leading 0x, so it is cut off first. Hex writes none, but a file
    /// may have one.
    /// </summary>
    private static uint Word(string text) =>
        uint.Parse(text.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? text[2..] : text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
