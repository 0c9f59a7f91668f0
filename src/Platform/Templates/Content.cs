using System.IO.Compression;

namespace Skivo.Platform.Templates;

/// <summary>Files that are looked at, heard or read: a folder on disk or a packed bundle.</summary>
public abstract class Content
{
    /// <summary>No files at all.</summary>
    public static Content Empty { get; } = new Nothing();

    /// <summary>The files of a folder.</summary>
    public static Content FromFolder(string path) => new Folder(Path.GetFullPath(path));

    /// <summary>The files of a packed bundle.</summary>
    public static Content FromBundle(string path) => new Bundle(path);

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

    private sealed class Bundle : Content
    {
        private readonly string _path;
        private readonly Lock _lock = new();
        private readonly ZipArchive _archive;

        public Bundle(string path)
        {
            _path = path;
            _archive = ZipFile.OpenRead(path);
        }

        public override byte[]? Read(string path)
        {
            lock (_lock)
            {
                if (_archive.GetEntry(path) is not { } entry)
                {
                    return null;
                }

                var bytes = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(bytes);
                return bytes;
            }
        }

        public override IReadOnlyList<string> List(string folder) =>
            [.. _archive.Entries.Select(entry => entry.FullName).Where(name => name.StartsWith(folder + "/", StringComparison.Ordinal)).Order(StringComparer.Ordinal)];

        public override string ToString() => _path;
    }
}
