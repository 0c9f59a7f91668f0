using System.Security.Cryptography;
using System.Text.Json;
using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Services;

/// <summary>
/// Texts that nobody else may read, such as passwords: an encrypted file, whose key the desktop's secret store keeps, or a file
/// of its own where there is no such store. While the store is locked nothing can be read, and nothing is written. All is done in
/// the order asked, away from the caller's thread: the store may ask the user for its password first.
/// </summary>
public sealed class ProtectedStorage(DataFolder folder, Log log, IKeyStore? desktop = null) : IDisposable
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16;
    private const string FileName = "protected.bin";

    // A store that is silent must not keep the program from ending.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private readonly KeyFile _keyFile = new(folder);
    private readonly Lock _lock = new();
    private Task _last = Task.CompletedTask;

    private byte[]? KeyInFile => _keyFile.Load().Key is { Length: KeySize } key ? key : null;

    /// <summary>All texts by their keys; none while they can't be read.</summary>
    public Task<Dictionary<string, string>> ReadAsync() => Queue(() => Read(AskDesktop()));

    /// <summary>Changes the texts, and tells whether the change is kept.</summary>
    public Task<bool> ChangeAsync(Action<Dictionary<string, string>> change) => Queue(() =>
    {
        var answer = AskDesktop();
        if (answer.State == KeyState.Locked)
        {
            return false;
        }

        // Another program may be changing them too, or have made the first key meanwhile.
        using var claim = Claim.Await(folder, FileName);
        answer = answer.State == KeyState.NoKey ? AskDesktop() : answer;
        var values = Read(answer);
        change(values);
        return Write(values, answer);
    });

    /// <summary>Waits a moment for what is not written yet.</summary>
    public void Dispose() => ((IAsyncResult)_last).AsyncWaitHandle.WaitOne(Patience);

    private Task<T> Queue<T>(Func<T> job)
    {
        lock (_lock)
        {
            var next = _last.ContinueWith(_ => job(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
            _last = next;
            return next;
        }
    }

    private (KeyState State, byte[]? Key) AskDesktop()
    {
        var (state, key) = desktop?.Load() ?? (KeyState.NoStore, null);
        if (state == KeyState.Locked)
        {
            log.Warning("the key store is locked: passwords are neither read nor kept");
        }

        return state == KeyState.Found && key?.Length != KeySize ? (KeyState.NoKey, null) : (state, key);
    }

    private Dictionary<string, string> Read((KeyState State, byte[]? Key) answer)
    {
        if (folder.Read(FileName, Limits.KeptValues) is not { } file)
        {
            return [];
        }

        // The key in the file is from a time without the desktop's store.
        if ((Open(file, answer.Key) ?? Open(file, KeyInFile)) is { } values)
        {
            return values;
        }

        log.Warning("what was kept under protection can't be read");
        return [];
    }

    private bool Write(Dictionary<string, string> values, (KeyState State, byte[]? Key) answer)
    {
        var safe = answer.State == KeyState.NoKey ? MakeKey(desktop!) : answer.Key;

        // Without anybody to keep the key, the next run could read nothing that it has sealed.
        if ((safe ?? KeyInFile ?? MakeKey(_keyFile)) is not { } key || !folder.Write(FileName, Seal(values, key)))
        {
            return false;
        }

        if (safe != null)
        {
            _keyFile.Delete();
        }

        return true;
    }

    private static byte[]? MakeKey(IKeyStore store)
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        return store.Save(key) ? key : null;
    }

    // Null when that is not the key, or the file is damaged.
    private static Dictionary<string, string>? Open(ReadOnlySpan<byte> file, byte[]? key)
    {
        try
        {
            var text = new byte[Math.Max(0, file.Length - NonceSize - TagSize)];
            using var aes = new AesGcm(key ?? [], TagSize);
            aes.Decrypt(file[..NonceSize], file[(NonceSize + TagSize)..], file.Slice(NonceSize, TagSize), text);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(text);
        }
        catch (Exception exception) when (exception is CryptographicException or JsonException or ArgumentException)
        {
            return null;
        }
    }

    private static byte[] Seal(Dictionary<string, string> values, byte[] key)
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(values);
        var file = new byte[NonceSize + TagSize + text.Length];
        RandomNumberGenerator.Fill(file.AsSpan(0, NonceSize));
        using var aes = new AesGcm(key, TagSize);
        aes.Encrypt(file.AsSpan(0, NonceSize), text, file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize));
        return file;
    }
}
