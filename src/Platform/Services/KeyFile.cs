using System.Security.Cryptography;

namespace Skivo.Platform.Services;

/// <summary>Keeps a key in a file that only the user can read.</summary>
internal sealed class KeyFile(string path) : IKeyStore
{
    public byte[]? Load() => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public bool Save(byte[] key)
    {
        PrivateFile.Write(path, key);
        return CryptographicOperations.FixedTimeEquals(File.ReadAllBytes(path), key);
    }
}
