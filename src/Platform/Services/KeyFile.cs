namespace Skivo.Platform.Services;

/// <summary>Keeps a key in a file that only the user can read.</summary>
internal sealed class KeyFile(DataFolder folder) : IKeyStore
{
    private const string Name = "protected.key";

    public byte[]? Load() => folder.Read(Name, Limits.KeptValues);

    public bool Save(byte[] key) => folder.Write(Name, key);
}
