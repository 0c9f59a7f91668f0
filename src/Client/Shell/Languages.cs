using Skivo.Client.Core;

namespace Skivo.Client.Shell;

/// <summary>Chooses the language of the screens.</summary>
public static class Languages
{
    /// <summary>The language of a setting ("EN", "KR", "SC", "TC" or "JP"); without one that of the system, as far as the start-up goes by it.</summary>
    /// <param name="setting">The setting; empty for the system's language.</param>
    /// <param name="systemLanguage">The name of the system's language, such as "English" or "ChineseTraditional".</param>
    public static E_LANGUAGE Choose(string setting, string systemLanguage = "") => setting.ToUpperInvariant() switch
    {
        "EN" => E_LANGUAGE.eLanguage_Eng,
        "KR" => E_LANGUAGE.eLanguage_Kor,
        "SC" => E_LANGUAGE.eLanguage_Chn_SC,
        "TC" => E_LANGUAGE.eLanguage_Chn_TC,
        "JP" => E_LANGUAGE.eLanguage_JP,
        _ => systemLanguage.StartsWith("Chinese", StringComparison.Ordinal) ? E_LANGUAGE.eLanguage_Chn_SC : E_LANGUAGE.eLanguage_Eng,
    };
}
