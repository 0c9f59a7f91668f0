namespace Skivo.Platform.Services;

/// <summary>Keeps one key, out of reach of who only has the program's files.</summary>
public interface IKeyStore
{
    /// <summary>The key that was kept; null when there is none.</summary>
    byte[]? Load();

    /// <summary>Keeps the key; false when that is not possible.</summary>
    bool Save(byte[] key);
}
