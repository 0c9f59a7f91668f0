using System.Security.Cryptography;
using System.Text;

namespace Skivo.Client.Web.Ciphers;

/// <summary>Encrypts texts for addresses of older web services.</summary>
/// <param name="key">Eight ASCII characters.</param>
/// <param name="addend">Added to the code of each, which makes the key.</param>
public sealed class ZEPCrypt(string key, byte addend)
{
    private static readonly byte[] Start = new byte[8];

    private readonly byte[] Skey = Encoding.ASCII.GetBytes(key);

    /// <summary>The cipher text, escaped for an address.</summary>
    public string Encrypt(string text)
    {
        using var des = Cipher();
        return Uri.EscapeDataString(Convert.ToBase64String(des.EncryptCbc(Encoding.UTF8.GetBytes(text), Start)));
    }

    /// <summary>The text that was encrypted.</summary>
    public string Decrypt(string text)
    {
        using var des = Cipher();
        return Encoding.UTF8.GetString(des.DecryptCbc(Convert.FromBase64String(Uri.UnescapeDataString(text)), Start));
    }

    private DES Cipher()
    {
        if (Skey.Length != 8)
        {
            throw new CryptographicException("Invalid key. Key length must be 8 byte.");
        }

        var des = DES.Create();
        des.Key = [.. Skey.Select(letter => (byte)(letter + addend))];
        return des;
    }
}
