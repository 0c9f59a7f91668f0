/*
 * Compares the web helpers' digests, ciphers and encodings with fixed results, and checks that
 * what can be undone comes back unchanged. The helpers that need keys get them from one dictionary
 * by name, while the others take theirs as arguments.
 */
using System.Security.Cryptography;
using Skivo.Client.Web.Ciphers;

namespace Skivo.Client.Tests.Web;

/// <summary>The expected values come from other programs and from published test vectors.</summary>
public sealed class CipherTests
{
    private static readonly Dictionary<string, string> Keys = new()
    {
        ["CheckSumStart"] = "saltsalt",
        ["CheckSumEnd"] = "saltsaltsalt!",
        ["Scrambler"] = "5AC3",
        ["Des"] = "abcdefgh",
        ["DesAddend"] = "3",
    };

    [Fact]
    public void Digests_have_their_known_values()
    {
        // The same MD5 digest is expected twice, here in Base64 and below in lower-case hex.
        Assert.Equal("+WtpfXy3k41SWi8xqvFh0A==", Hashing.GetHashMD5OfString("message digest"));
        Assert.Equal("f96b697d7cb7938d525a2f31aaf161d0", SHttpUtils.Md5Sum("message digest"));
        Assert.Equal("BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD", Hashing.GetHashKeyByUniqueValue("abc"));
        Assert.Equal("W9zBRr9gdU5qBCQmCJV1x1oAPwidJzmDnexYuWTsOEM=", Hashing.GetHashHMACSHA256OfString("what do ya want for nothing?", "Jefe"));
        Assert.Equal("NjZiNjVmMGM0ODMxMTM2YmVlYjU1ZDZlNGJiZThhZDQ=", new SHttpUtils(Keys).checkSum("data"));
    }

    /// <summary>
    /// Keys of 19 and 3 characters, neither of them an AES key size, must both work.
    /// </summary>
    [Theory]
    [InlineData("Grüße, 안녕", "0123456789abcdefXYZ", "r2SghYBnxispiYVllpWZEA==")]
    [InlineData("text", "key", "W3hUCkUesl1TEDJRrBqcNQ==")]
    public void Aes_takes_keys_of_any_length_and_is_undone(string text, string key, string cipher)
    {
        Assert.Equal(cipher, AESCryptographyHelper.Encrypt(text, key));
        Assert.Equal(text, AESCryptographyHelper.Decrypt(cipher, key));
    }

    [Fact]
    public void The_string_cipher_is_undone_by_its_decryption()
    {
        const string Cipher = "%2BcqZOdTgghXvn00JSu5lQQ%3D%3D";
        Assert.Equal(Cipher, new DESEncryptionHelper(Keys).EncryptString("Grüße, 안녕"));
        // The cipher text is Base64 with its + and = percent-escaped, and Decrypt takes it in that
        // form. Key and addend repeat the dictionary's Des and DesAddend, or the two classes would
        // not match.
        Assert.Equal("Grüße, 안녕", new ZEPCrypt("abcdefgh", 3).Decrypt(Cipher));
        // Seven characters are refused even when the text is empty.
        Assert.Contains("Key length must be 8 byte", Assert.Throws<CryptographicException>(() => new ZEPCrypt("abcdefg", 3).Encrypt("")).Message);
    }

    [Fact]
    public void The_scrambler_is_its_own_inverse()
    {
        byte[] bytes = [1, 2, 3];
        var utils = new SHttpUtils(Keys);
        utils.EnDecode(bytes);
        // The key's bytes 5A and C3 are XORed in turn, in place: 1 ^ 5A = 5B, 2 ^ C3 = C1, 3 ^ 5A
        // = 59.
        Assert.Equal([0x5B, 0xC1, 0x59], bytes);
        utils.EnDecode(bytes);
        Assert.Equal([1, 2, 3], bytes);
    }

    [Fact]
    public void Base64_takes_low_bytes_and_another_alphabet()
    {
        var reversed = new string([.. "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/".Reverse()]);
        // The low byte of U+014D is 4D, the letter M, hence the result for M.
        Assert.Equal("TQ==", new BASE64().base64_encode("\u014D"));
        // Reversal turns index 19 into 44 and 16 into 47, so T and Q become s and v; the padding
        // stays.
        Assert.Equal("sv==", new BASE64(reversed).base64_encode("M"));
    }
}
