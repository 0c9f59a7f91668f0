namespace Skivo.Client.Shell;

/// <summary>A language that the texts come in.</summary>
/// <param name="Code">Its code in the settings and in web queries.</param>
/// <param name="Tag">Its tag, which chooses the letter shapes.</param>
/// <param name="Element">Its element in the string table.</param>
public sealed record TextLanguage(string Code, string Tag, string Element)
{
    /// <summary>All of them.</summary>
    public static IReadOnlyList<TextLanguage> All { get; } =
    [
        new("EN", "en", "En"), new("KR", "ko", "Ko"), new("SC", "zh-CN", "Cs"), new("TC", "zh-TW", "Ct"), new("JP", "ja", "Jp"),
    ];

    /// <summary>The language of that code; English for any other.</summary>
    public static TextLanguage Of(string code) =>
        All.FirstOrDefault(language => language.Code.Equals(code, StringComparison.OrdinalIgnoreCase)) ?? All[0];
}
