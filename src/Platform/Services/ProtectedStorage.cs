using System.Security.Cryptography;
using System.Text.Json;
using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Services;

/// <summary>
/// Texts that nobody else may read, such as passwords: an encrypted file, whose key the desktop's secret store keeps,
/// or a file of its own where there is no such store.
/// </summary>
public sealed class ProtectedStorage(DataFolder folder, Log log, IKeyStore? desktop = null)
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16;
    private const string FileName = "protected.bin";

    private readonly IKeyStore[] _stores = desktop == null ? [new KeyFile(folder)] : [desktop, new KeyFile(folder)];

    private byte[]? _key;
    private Dictionary<string, string>? _values;

    private Dictionary<string, string> Values => _values ??= Read();

    /// <summary>The text of that key; empty when there is none.</summary>
    public string Get(string key) => Values.GetValueOrDefault(key, "");

    /// <summary>Keeps a text.</summary>
    public void Set(string key, string value)
    {
        if (Get(key) != value)
        {
            Values[key] = value;
            Write();
        }
    }

    /// <summary>Forgets a text.</summary>
    public void Delete(string key)
    {
        if (Values.Remove(key))
        {
            Write();
        }
    }

    private Dictionary<string, string> Read()
    {
        try
        {
            if (folder.Read(FileName, Limits.KeptValues) is { } file && (_key ??= FindKey()) is { } key)
            {
                var sealedBytes = file.AsSpan();
                var text = new byte[Math.Max(0, sealedBytes.Length - NonceSize - TagSize)];
                using var aes = new AesGcm(key, TagSize);
                aes.Decrypt(sealedBytes[..NonceSize], sealedBytes[(NonceSize + TagSize)..], sealedBytes.Slice(NonceSize, TagSize), text);
                return JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [];
            }
        }
        catch (Exception exception) when (exception is CryptographicException or JsonException or ArgumentException)
        {
            log.Warning($"what was kept under protection can't be read: {exception.Message}");
        }

        return [];
    }

    private void Write()
    {
        if ((_key ??= FindKey() ?? MakeKey()) is not { } key)
        {
            return;
        }

        var text = JsonSerializer.SerializeToUtf8Bytes(Values);
        var sealedBytes = new byte[NonceSize + TagSize + text.Length];
        RandomNumberGenerator.Fill(sealedBytes.AsSpan(0, NonceSize));
        using var aes = new AesGcm(key, TagSize);
        aes.Encrypt(sealedBytes.AsSpan(0, NonceSize), text, sealedBytes.AsSpan(NonceSize + TagSize), sealedBytes.AsSpan(NonceSize, TagSize));
        folder.Write(FileName, sealedBytes);
    }

    // The file first: it is there only when the desktop did not take the key, and asking the desktop takes longer.
    private byte[]? FindKey() => _stores.Reverse().Select(store => store.Load()).FirstOrDefault(key => key?.Length == KeySize);

    // Null when nobody keeps it: the next run could read nothing that it has sealed.
    private byte[]? MakeKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        return _stores.Any(store => store.Save(key)) ? key : null;
    }
}
