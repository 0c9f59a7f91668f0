using System.Buffers;
using System.Globalization;

namespace Skivo.Client.Core;

/// <summary>The texts of the string table by key.</summary>
public sealed class StringPack(App app) : AppService(app)
{
    // Keys that come from servers carry an end-of-text mark and stray blanks.
    private static readonly SearchValues<char> Strays = SearchValues.Create("\u0003 ");

    /// <summary>Takes the texts of the language in use; labels that stand on the screen follow.</summary>
    public void Load(IReadOnlyDictionary<string, string> texts)
    {
        App.Stage.Resources.Texts.Install(texts, LanguageTag(App.GlobalDefine.eLanguage));
        App.Log.Info("StringPack::Load listCnt:" + texts.Count);
    }

    /// <summary>The text of a key; ":)" when there is none.</summary>
    public string GetString(string key)
    {
        if (key.AsSpan().ContainsAny(Strays))
        {
            key = key.Replace("\u0003", "").Replace(" ", "");
        }

        var texts = App.Stage.Resources.Texts;
        if (!texts.Has(key))
        {
            App.Log.Warning("StringPack:: String not key:" + key);
        }

        return texts.Get(key);
    }

    /// <summary>The text of a key with values in its places.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values) => string.Format(CultureInfo.InvariantCulture, GetString(key), values);

    /// <summary>Tells fonts which letter shapes the language wants.</summary>
    private static string LanguageTag(E_LANGUAGE language) => language switch
    {
        E_LANGUAGE.eLanguage_Kor => "ko",
        E_LANGUAGE.eLanguage_Chn_TC => "zh-TW",
        E_LANGUAGE.eLanguage_Chn_SC => "zh-CN",
        E_LANGUAGE.eLanguage_JP => "ja",
        _ => "en",
    };
}
