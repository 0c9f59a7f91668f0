using Skivo.Platform.Sound.Synth;

namespace Skivo.Platform.Sound.Band;

/// <summary>A chord such as "Dm9": the bass takes the root, the keys the four tones that colour it.</summary>
internal sealed record Chord(int Root, int Fifth, int[] Colours)
{
    // Steps above the root. The bass plays the root, so the keys can leave it out.
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        ["maj9"] = [4, 7, 11, 2],
        ["69"] = [4, 7, 9, 2],
        ["m7"] = [3, 7, 10, 0],
        ["m9"] = [3, 7, 10, 2],
        ["m6"] = [3, 7, 9, 2],
        ["13"] = [4, 9, 10, 2],
        ["13sus"] = [5, 9, 10, 2],
        ["7b9"] = [4, 7, 10, 1],
        ["7alt"] = [4, 8, 10, 3],
        ["m7b5"] = [3, 6, 10, 0],
    };

    public static Chord Parse(string text)
    {
        var length = text.Length > 1 && text[1] is '#' or 'b' ? 2 : 1;
        var root = Recipe.Key(text[..length] + "1") % 12;
        var kind = text[length..];
        return Kinds.TryGetValue(kind, out var steps)
            ? new Chord(root, (root + (kind == "m7b5" ? 6 : 7)) % 12, [.. steps.Select(step => (root + step) % 12)])
            : throw new FormatException($"Unknown chord {text}");
    }
}
