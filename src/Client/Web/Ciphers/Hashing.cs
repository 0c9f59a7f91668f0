using System.Security.Cryptography;
using System.Text;

namespace Skivo.Client.Web.Ciphers;

/// <summary>The digests that signed requests are made of.</summary>
public static class Hashing
{
    /// <summary>The MD5 of a text, in Base64.</summary>
    public static string GetHashMD5OfString(string text) => Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The SHA-256 of a text, in upper-case hexadecimal digits.</summary>
    public static string GetHashKeyByUniqueValue(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The HMAC-SHA256 of a text under a key text, in Base64.</summary>
    public static string GetHashHMACSHA256OfString(string text, string key) =>
        Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(text)));

    public static byte[] HexStringToByteArray(string hex) => Convert.FromHexString(hex);
}
