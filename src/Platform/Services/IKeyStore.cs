namespace Skivo.Platform.Services;

/// <summary>What a store answers that is asked for the key.</summary>
public enum KeyState
{
    /// <summary>Nobody keeps keys here.</summary>
    NoStore,

    /// <summary>It has no key yet.</summary>
    NoKey,

    /// <summary>It may have the key, but gives none now.</summary>
    Locked,

    /// <summary>Here is the key.</summary>
    Found,
}

/// <summary>Keeps one key, out of reach of who only has the program's files. It may take its time, so the main thread asks it nothing.</summary>
public interface IKeyStore
{
    /// <summary>The key that was kept, or why there is none.</summary>
    (KeyState State, byte[]? Key) Load();

    /// <summary>Keeps the key; false when that is not possible.</summary>
    bool Save(byte[] key);
}
