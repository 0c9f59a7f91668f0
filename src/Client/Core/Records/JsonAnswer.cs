using System.Globalization;
using System.Text.Json;

namespace Skivo.Client.Core.Records;

/// <summary>Reads the web services' answers, which write numbers now as numbers, now as texts, and leave things out.</summary>
public static class JsonAnswer
{
    /// <summary>The answer as an object; null when it is none.</summary>
    public static JsonElement? Parse(string? text)
    {
        try
        {
            using var document = JsonDocument.Parse(text ?? "");
            return document.RootElement.ValueKind == JsonValueKind.Object ? document.RootElement.Clone() : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The value as a text; empty when it is missing.</summary>
    public static string Text(this JsonElement item, string name) =>
        !item.TryGetProperty(name, out var value) || value.ValueKind == JsonValueKind.Null ? ""
        : value.ValueKind == JsonValueKind.String ? value.GetString()!
        : value.GetRawText();

    /// <summary>The value as a whole number; 0 when it is missing or none.</summary>
    public static int Number(this JsonElement item, string name) =>
        int.TryParse(item.Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The elements of a list; none when it is missing.</summary>
    public static IEnumerable<JsonElement> Items(this JsonElement item, string name) =>
        item.TryGetProperty(name, out var list) && list.ValueKind == JsonValueKind.Array
            ? list.EnumerateArray().Where(element => element.ValueKind == JsonValueKind.Object)
            : [];
}
