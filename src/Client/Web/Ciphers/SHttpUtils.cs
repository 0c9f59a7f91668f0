using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Skivo.Client.Web.Ciphers;

/// <summary>The checksum and the scrambler of older web services. Their salts and keys come from the settings.</summary>
public sealed class SHttpUtils(IReadOnlyDictionary<string, string> keys)
{
    private readonly string _checkSumStr1 = keys.GetValueOrDefault("CheckSumStart", "");
    private readonly string _checkSumStr2 = keys.GetValueOrDefault("CheckSumEnd", "");
    private readonly ushort _scrambler = ushort.Parse(keys.GetValueOrDefault("Scrambler", "0"), NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    /// <summary>Base64 of a text.</summary>
    public static string base64Encoding(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>The text that Base64 stands for.</summary>
    public static string base64Decoding(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));

    /// <summary>The MD5 of a text, in lower-case hexadecimal digits.</summary>
    public static string Md5Sum(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The checksum of a request's data.</summary>
    public string checkSum(string data) => new BASE64().base64_encode(Md5Sum(_checkSumStr1 + data + _checkSumStr2));

    /// <summary>Scrambles the bytes in place, or brings them back, and returns them as a text.</summary>
    public string EnDecode(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++)
        {
            bytes[i] ^= (byte)(i % 2 == 0 ? _scrambler >> 8 : _scrambler);
        }

        return Encoding.UTF8.GetString(bytes);
    }
}
