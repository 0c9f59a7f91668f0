using System.Security.Cryptography;
using System.Text;

namespace Skivo.Client.Web.Ciphers;

/// <summary>AES as the signed web service derives its keys with it: the key is also the start value.</summary>
public static class AESCryptographyHelper
{
    private const int KeySize = 16;

    public static string Encrypt(string text, string key)
    {
        using var aes = Aes.Create();
        aes.Key = KeyOf(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), aes.Key));
    }

    public static string Decrypt(string text, string key)
    {
        using var aes = Aes.Create();
        aes.Key = KeyOf(key);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(text), aes.Key));
    }

    private static byte[] KeyOf(string text)
    {
        var (key, given) = (new byte[KeySize], Encoding.UTF8.GetBytes(text));
        given.AsSpan(0, Math.Min(KeySize, given.Length)).CopyTo(key);
        return key;
    }
}
