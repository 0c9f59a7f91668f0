namespace Skivo.Platform.Drawing;

/// <summary>The texts of the language shown, by key.</summary>
public sealed class TextTable
{
    // What the service's own clients show for a text that is not there.
    private const string Missing = ":)";

    private IReadOnlyDictionary<string, string> _texts = new Dictionary<string, string>();

    /// <summary>Called after other texts were installed, so that labels with a key show the new one.</summary>
    public event Action? Changed;

    /// <summary>The language tag for choosing letter shapes: "en", "ko", "zh-CN", "zh-TW" or "ja".</summary>
    public string Language { get; private set; } = "en";

    /// <summary>Grows with each installation, so that what was hidden meanwhile can tell that its text is old.</summary>
    internal int Version { get; private set; }

    /// <summary>Takes the texts of a language.</summary>
    public void Install(IReadOnlyDictionary<string, string> texts, string language)
    {
        _texts = texts;
        Language = language;
        Version++;
        Changed?.Invoke();
    }

    /// <summary>Whether there is a text of that key.</summary>
    public bool Has(string key) => _texts.ContainsKey(key);

    /// <summary>The text of that key.</summary>
    public string Get(string key) => _texts.GetValueOrDefault(key, Missing);
}
