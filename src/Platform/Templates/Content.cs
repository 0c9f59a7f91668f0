using System.IO.Compression;

namespace Skivo.Platform.Templates;

/// <summary>Files that are looked at, heard or read: a folder on disk or a packed bundle.</summary>
public abstract class Content
{
    /// <summary>No files at all.</summary>
    public static Content Empty { get; } = new Nothing();

    /// <summary>The files of a folder.</summary>
    public static Content FromFolder(string path) => new Folder(Path.GetFullPath(path));

    /// <summary>The files of a packed bundle, unpacked at once; one that is none or too large is an <see cref="InvalidDataException"/>.</summary>
    public static Content FromBundle(byte[] packed) => new Bundle(packed);

    /// <summary>These files and those of another content, which hold where both have one of a name.</summary>
    public Content With(Content other) => new Joined(this, other);

    /// <summary>The bytes of a file such as "templates/login.xml", or null.</summary>
    public abstract byte[]? Read(string path);

    /// <summary>The paths of all files below a folder such as "templates", in order.</summary>
    public abstract IReadOnlyList<string> List(string folder);

    private sealed class Nothing : Content
    {
        public override byte[]? Read(string path) => null;

        public override IReadOnlyList<string> List(string folder) => [];
    }

    private sealed class Joined(Content below, Content above) : Content
    {
        public override byte[]? Read(string path) => above.Read(path) ?? below.Read(path);

        public override IReadOnlyList<string> List(string folder) => [.. below.List(folder).Union(above.List(folder)).Order(StringComparer.Ordinal)];
    }

    private sealed class Folder(string root) : Content
    {
        public override byte[]? Read(string path)
        {
            var file = Path.Combine(root, path);
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        }

        public override IReadOnlyList<string> List(string folder)
        {
            var start = Path.Combine(root, folder);
            return !Directory.Exists(start)
                ? []
                : [.. Directory.EnumerateFiles(start, "*", SearchOption.AllDirectories)
                    .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/')).Order(StringComparer.Ordinal)];
        }
    }

    // The names of its files never meet the disk, and no more is unpacked of a file than it claims to have.
    private sealed class Bundle : Content
    {
        private readonly Dictionary<string, byte[]> _files = [];

        public Bundle(byte[] packed)
        {
            using var archive = new ZipArchive(new MemoryStream(packed));
            long room = Limits.Bundle;
            foreach (var entry in archive.Entries.Where(entry => entry.Name.Length > 0))
            {
                if (entry.Length < 0 || (room -= entry.Length) < 0)
                {
                    throw new InvalidDataException("the bundle is too large");
                }

                var bytes = new byte[entry.Length];
                using var stream = entry.Open();
                if (stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) < bytes.Length || !_files.TryAdd(entry.FullName, bytes))
                {
                    throw new InvalidDataException($"{entry.FullName} is cut short or stands twice in the bundle");
                }
            }
        }

        public override byte[]? Read(string path) => _files.GetValueOrDefault(path);

        public override IReadOnlyList<string> List(string folder) =>
            [.. _files.Keys.Where(name => name.StartsWith(folder + "/", StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
    }
}
