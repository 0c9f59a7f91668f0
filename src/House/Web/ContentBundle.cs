using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Skivo.House.Web;

/// <summary>Packs the content folder into the archive that clients load their screens from.</summary>
internal sealed class ContentBundle(string? folder)
{
    /// <summary>Clients take a newer version only out of the same hundred as their own.</summary>
    private const int FirstVersion = 1_001_002, Versions = 98;

    private readonly Lock _gate = new();
    private Packed? _last;

    /// <param name="Version">Follows from the content, so that an edited file is seen at the client's next start.</param>
    public sealed record Packed(int Version, byte[] Hash, byte[] Archive);

    public Packed Current()
    {
        lock (_gate)
        {
            var files = Read();
            var hash = Hash(files);
            if (_last is null || !_last.Hash.AsSpan().SequenceEqual(hash))
            {
                _last = new Packed(FirstVersion + (int)(BinaryPrimitives.ReadUInt32LittleEndian(hash) % Versions), hash, Pack(files));
            }

            return _last;
        }
    }

    private List<(string Name, byte[] Bytes)> Read() => folder is null
        ? []
        : [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(path => (Name: Path.GetRelativePath(folder, path).Replace('\\', '/'), Path: path))
            .OrderBy(file => file.Name, StringComparer.Ordinal)
            .Select(file => (file.Name, File.ReadAllBytes(file.Path)))];

    private static byte[] Hash(List<(string Name, byte[] Bytes)> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var (name, bytes) in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes($"{name}\n{bytes.Length}\n"));
            hash.AppendData(bytes);
        }

        return hash.GetHashAndReset();
    }

    private static byte[] Pack(List<(string Name, byte[] Bytes)> files)
    {
        var memory = new MemoryStream();
        using (var archive = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, bytes) in files)
            {
                var entry = archive.CreateEntry(name, CompressionLevel.Fastest);
                // The same content gives the same archive, whenever it is packed.
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }

        return memory.ToArray();
    }
}
