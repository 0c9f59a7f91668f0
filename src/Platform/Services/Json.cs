using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Skivo.Platform.Services;

/// <summary>
/// A value of a server's answer. Nothing in it can be missing: an absent member reads as an empty text, 0 or no items,
/// and a number may come as a text, or a text as a number.
/// </summary>
public sealed partial class Json : IReadOnlyList<Json>
{
    private static readonly JsonDocumentOptions Lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
    private static readonly Json Missing = new(default);

    private readonly JsonElement _value;

    private Json(JsonElement value) => _value = value;

    /// <summary>Whether there is a value at all.</summary>
    public bool Exists => _value.ValueKind is not (JsonValueKind.Undefined or JsonValueKind.Null);

    /// <summary>The text of the value: of an object or array as it was written.</summary>
    public string Text => _value.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => "",
        JsonValueKind.String => _value.GetString()!,
        _ => _value.GetRawText(),
    };

    /// <summary>The value as a whole number of 32 bits.</summary>
    public int Int => (int)Math.Clamp(Long, int.MinValue, int.MaxValue);

    /// <summary>The value as a whole number of 64 bits; decimals are cut off.</summary>
    public long Long => long.TryParse(Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole) ? whole
        : _value.ValueKind == JsonValueKind.True ? 1
        : double.IsNaN(Double) ? 0 : (long)Double;

    /// <summary>The value as a number.</summary>
    public double Double => double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>How many items an array has, or members an object.</summary>
    public int Count => _value.ValueKind switch
    {
        JsonValueKind.Array => _value.GetArrayLength(),
        JsonValueKind.Object => _value.GetPropertyCount(),
        _ => 0,
    };

    /// <summary>The member of that name.</summary>
    public Json this[string name] => _value.ValueKind == JsonValueKind.Object && _value.TryGetProperty(name, out var member) ? new Json(member) : Missing;

    /// <summary>The item at that place; in an object the member, in the order written.</summary>
    public Json this[int index] => index < 0 || index >= Count ? Missing
        : _value.ValueKind == JsonValueKind.Array ? new Json(_value[index]) : Members.ElementAt(index).Value;

    /// <summary>The members of an object with their names, in the order written.</summary>
    public IEnumerable<KeyValuePair<string, Json>> Members =>
        _value.ValueKind == JsonValueKind.Object ? _value.EnumerateObject().Select(member => new KeyValuePair<string, Json>(member.Name, new Json(member.Value))) : [];

    /// <summary>Reads an answer; null when it is not JSON.</summary>
    public static Json? Parse(string? text)
    {
        try
        {
            using var document = JsonDocument.Parse(WithWholeLetters(text ?? ""), Lenient);
            return new Json(document.RootElement.Clone());
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Whether an object has a member of that name.</summary>
    public bool Has(string name) => this[name].Exists;

    public IEnumerator<Json> GetEnumerator() =>
        _value.ValueKind == JsonValueKind.Array ? _value.EnumerateArray().Select(item => new Json(item)).GetEnumerator() : Members.Select(member => member.Value).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => Text;

    // A server that shortens a name may cut an emoji in two. The reader takes that, and throws when the text is asked for.
    private static string WithWholeLetters(string text) => !text.Contains(@"\ud", StringComparison.OrdinalIgnoreCase) ? text
        : Escapes().Replace(text, escape => escape.Groups["half"].Success ? @"\ufffd" : escape.Value);

    [GeneratedRegex(@"\\\\|\\ud[89ab]\w\w\\ud[c-f]\w\w|(?<half>\\ud[89a-f]\w\w)", RegexOptions.IgnoreCase)]
    private static partial Regex Escapes();
}
