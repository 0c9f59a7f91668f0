using System.Buffers;
using System.Globalization;
using System.Text.RegularExpressions;
using Skivo.Platform;

namespace Skivo.Client.Core;

/// <summary>The texts of the string table by key.</summary>
public sealed partial class StringPack(App app) : AppService(app)
{
    // Keys that come from servers carry an end-of-text mark and stray blanks.
    private static readonly SearchValues<char> Strays = SearchValues.Create("\u0003 ");

    private IReadOnlyDictionary<string, string> _loaded = new Dictionary<string, string>();

    /// <summary>Takes the texts of the language in use; labels that stand on the screen follow.</summary>
    public void Load(IReadOnlyDictionary<string, string> texts)
    {
        App.Stage.Resources.Texts.Install(_loaded = texts, LanguageTag(App.GlobalDefine.eLanguage));
        App.Log.Info("StringPack::Load listCnt:" + texts.Count);
    }

    /// <summary>
    /// Takes the service's texts over those that came with the screens. These stay where it has none, or one with a place that
    /// nobody would fill: formatting it would end a handler halfway.
    /// </summary>
    public void LoadOver(IReadOnlyDictionary<string, string> texts)
    {
        var all = new Dictionary<string, string>(_loaded);
        foreach (var (key, text) in texts)
        {
            if (text.Length <= Limits.ShownText && (!_loaded.TryGetValue(key, out var own) || HasOnlyPlacesOf(own, text)))
            {
                all[key] = text;
            }
        }

        Load(all);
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

    /// <summary>The text of a key with values in its places; one that asks for a value that there is not stays as it is.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values)
    {
        var text = GetString(key);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            App.Log.Error($"The text {key} does not fit its {values.Length} values");
            return text;
        }
    }

    private static bool HasOnlyPlacesOf(string own, string text) =>
        text == own || !Places().Replace(text, place => own.Contains(place.Value, StringComparison.Ordinal) ? "" : "{").AsSpan().ContainsAny('{', '}');

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Places();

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
