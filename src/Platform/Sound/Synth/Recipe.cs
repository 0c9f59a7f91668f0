using System.Globalization;
using System.Xml.Linq;

namespace Skivo.Platform.Sound.Synth;

/// <summary>Reads the attributes of sound recipes; a missing or unknown one says where it stands.</summary>
internal static class Recipe
{
    private static readonly int[] Steps = [9, 11, 0, 2, 4, 5, 7];

    public static string Text(this XElement element, string name) =>
        element.Attribute(name)?.Value ?? throw new FormatException($"<{element.Name}> needs \"{name}\": {element}");

    public static float Number(this XElement element, string name, float otherwise) =>
        element.Attribute(name) is { } attribute ? Number(attribute.Value) : otherwise;

    /// <summary>A number that decides how much work or memory the sound takes.</summary>
    public static float Number(this XElement element, string name, float otherwise, float least, float most) =>
        element.Number(name, otherwise) is var number && number >= least && number <= most
            ? number
            : throw new FormatException($"<{element.Name}> needs \"{name}\" from {least} to {most}");

    public static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    public static float[] Numbers(string text) => [.. Words(text).Select(Number)];

    public static string[] Words(string text) =>
        text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The key of a note such as "A4", "Bb3" or "F#5"; middle C is 60.</summary>
    public static int Key(string note)
    {
        var key = Steps[char.ToUpperInvariant(note[0]) - 'A'];
        var at = 1;
        for (; note[at] is '#' or 'b'; at++)
        {
            key += note[at] == '#' ? 1 : -1;
        }

        return key + 12 * (int.Parse(note.AsSpan(at), CultureInfo.InvariantCulture) + 1);
    }

    public static float Pitch(float key) => 440 * MathF.Pow(2, (key - 69) / 12);
}
