using System.Security.Cryptography;

namespace Skivo.House.Accounts;

/// <summary>A password as it is kept: salted and hashed, never as text.</summary>
sealed class Password
{
    const int Rounds = 100_000;

    readonly byte[] _salt = RandomNumberGenerator.GetBytes(16);
    readonly byte[] _hash;

    public Password(string text) => _hash = Hash(text);

    public bool Matches(string text) => CryptographicOperations.FixedTimeEquals(_hash, Hash(text));

    byte[] Hash(string text) => Rfc2898DeriveBytes.Pbkdf2(text, _salt, Rounds, HashAlgorithmName.SHA256, 32);
}
