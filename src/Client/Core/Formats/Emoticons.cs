namespace Skivo.Client.Core.Formats;

/// <summary>The chat texts that are shown as a moving picture.</summary>
public static class Emoticons
{
    private static readonly string[] Texts =
    [
        "(hi!)", "(ohgod!)", "(happy!)", "(sorry!)", "(sleeping!)", "(nicehands!)", "(what!)", "(goodluck!)",
        "(wow!)", "(angry!)", "(hurryup!)", "(tongue!)", "(goodbye!)", "(hush!)", "(welcome!)", "(sad!)",
    ];

    /// <summary>How many there are.</summary>
    public static int Count => Texts.Length;

    /// <summary>The emoticon of a chat text as it comes from a server, with one character behind it; -1 when it is none.</summary>
    public static int GetEmoticonIndex(string text) => text == "" ? -1 : Array.IndexOf(Texts, text[..^1]);

    public static string? GetEmoticonMsg(int index) => index >= 0 && index < Texts.Length ? Texts[index] : null;
}
