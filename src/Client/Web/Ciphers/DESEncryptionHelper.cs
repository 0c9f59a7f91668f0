using System.Globalization;

namespace Skivo.Client.Web.Ciphers;

/// <summary>The string cipher with the key of the settings.</summary>
public sealed class DESEncryptionHelper(IReadOnlyDictionary<string, string> keys)
{
    private readonly ZEPCrypt m_crypt = new(
        keys.GetValueOrDefault("Des", ""), byte.Parse(keys.GetValueOrDefault("DesAddend", "0"), CultureInfo.InvariantCulture));

    public string EncryptString(string text) => m_crypt.Encrypt(text);
}
