namespace Skivo.Platform.Services;

/// <summary>
/// A file of the data folder while it is written. It takes the old one's place only when it is finished, so that neither a crash
/// nor a full disk leaves half of it. Only the user can read it.
/// </summary>
public sealed class FileDraft : IDisposable
{
    private static readonly TimeSpan LongestPause = TimeSpan.FromDays(1);

    private readonly DataFolder _folder;
    private readonly string _name;
    private FileStream? _file;

    internal FileDraft(DataFolder folder, string name)
    {
        _folder = folder;
        _name = name;
    }

    /// <summary>Whether the disk has refused a step.</summary>
    public bool IsRefused { get; private set; }

    /// <summary>Writes the next piece; false when the disk refuses it.</summary>
    public bool Add(ReadOnlyMemory<byte> piece) => Step((file, _) => file.Write(piece.Span));

    /// <summary>Puts the file in its place; false when the disk refuses that.</summary>
    public bool Finish(bool isLasting = false) => Step((file, path) =>
    {
        file.Flush(isLasting);
        file.Dispose();
        File.Move(file.Name, path, overwrite: true);
        _file = null;
    });

    /// <summary>Throws away what was not finished.</summary>
    public void Dispose()
    {
        if (Interlocked.Exchange(ref _file, null) is { } file)
        {
            file.Dispose();
            _folder.Change(_name, _ => File.Delete(file.Name));
        }
    }

    private bool Step(Action<FileStream, string> step)
    {
        IsRefused = IsRefused || !_folder.Change(_name, path => step(_file ??= Create(path), path));
        return !IsRefused;
    }

    // Each has a name of its own: two programs may write the same file at the same time.
    private static FileStream Create(string path)
    {
        var (folder, name) = (Path.GetDirectoryName(path)!, Path.GetFileName(path));
        Directory.CreateDirectory(folder);
        foreach (var left in Directory.EnumerateFiles(folder, $"{name}*.new"))
        {
            // By a program that has crashed.
            if (TimeProvider.System.GetUtcNow() - File.GetLastWriteTimeUtc(left) > LongestPause)
            {
                File.Delete(left);
            }
        }

        // Without a buffer, which a full disk would refuse once more when the file is closed.
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return new FileStream($"{path}.{Path.GetRandomFileName()}.new", options);
    }
}
