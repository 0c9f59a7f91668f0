namespace Skivo.Client.Core;

/// <summary>The languages, with the numbers that messages and web queries carry.</summary>
public enum E_LANGUAGE
{
    eLanguage_Kor = 0,
    eLanguage_Eng = 1,

    /// <summary>Traditional Chinese.</summary>
    eLanguage_Chn_TC = 2,

    /// <summary>Simplified Chinese.</summary>
    eLanguage_Chn_SC = 3,

    /// <summary>Has no texts of its own: everything is shown in English.</summary>
    eLanguage_Ru = 4,
    eLanguage_JP = 5,
}
