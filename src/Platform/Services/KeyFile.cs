namespace Skivo.Platform.Services;

/// <summary>Keeps a key in a file that only the user can read.</summary>
internal sealed class KeyFile(DataFolder folder) : IKeyStore
{
    private const string Name = "protected.key";

    public (KeyState State, byte[]? Key) Load() => folder.Read(Name, Limits.KeptValues) is { } key ? (KeyState.Found, key) : (KeyState.NoKey, null);

    public bool Save(byte[] key) => folder.Write(Name, key);

    public void Delete() => folder.Delete(Name);
}
