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

    /// <summary>The emoticon that a chat text stands for; -1 when it is none.</summary>
    public static int GetEmoticonIndex(string text) => Array.IndexOf(Texts, text);

    public static string? GetEmoticonMsg(int index) => index >= 0 && index < Texts.Length ? Texts[index] : null;
}
