using System.Text;

namespace Skivo.Client.Web.Ciphers;

/// <summary>Base64 of the characters' low bytes, on request with an alphabet of one's own.</summary>
/// <param name="baseComplex">The 64 characters of the other alphabet; null for the usual one.</param>
public sealed class BASE64(string? baseComplex = null)
{
    private const string base64_chars = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

    public string base64_encode(string text)
    {
        var usual = Convert.ToBase64String([.. text.Select(letter => (byte)letter)]);
        if (baseComplex == null)
        {
            return usual;
        }

        var other = new StringBuilder(usual.Length);
        foreach (var letter in usual)
        {
            other.Append(letter == '=' ? letter : baseComplex[base64_chars.IndexOf(letter)]);
        }

        return other.ToString();
    }
}
