/*
 * Derives a 32-byte PBKDF2 hash from a text and a 16-byte salt, and checks a text by deriving
 * again with the kept salt.
 */
using System.Security.Cryptography;

namespace Skivo.House.Accounts;

/// <summary>A password as it is kept: salted and hashed, never as text.</summary>
internal sealed class Password
{
    /// <summary>
    /// The number isn't kept with the hashes, so after a change the stored ones no longer match.
    /// </summary>
    private const int Rounds = 100_000;

    public Password(string text)
    {
        Salt = RandomNumberGenerator.GetBytes(16);
        Hash = HashOf(text, Salt);
    }

    public Password(byte[] salt, byte[] hash) => (Salt, Hash) = (salt, hash);

    public byte[] Salt { get; }

    public byte[] Hash { get; }

    public bool Matches(string text) => CryptographicOperations.FixedTimeEquals(Hash, HashOf(text, Salt));

    private static byte[] HashOf(string text, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(text, salt, Rounds, HashAlgorithmName.SHA256, 32);
}
