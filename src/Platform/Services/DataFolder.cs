using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Services;

/// <summary>
/// The folder of all that outlives the run, for any thread. Its disk may be full, locked or gone: the program then goes on
/// without what it can't read or keep. Files are named from here, as in "Downloads/a.png".
/// </summary>
public sealed class DataFolder(string path, Log log)
{
    private readonly string _root = Path.GetFullPath(path);
    private volatile bool _hasRefused;

    /// <summary>Whether the disk has refused a file in this run.</summary>
    public bool HasRefused => _hasRefused;

    /// <summary>Whether an exception says that the disk has failed, and not the program.</summary>
    public static bool IsDiskFault(Exception exception) => exception is IOException or UnauthorizedAccessException;

    /// <summary>Whether a text from outside names a file, and leads out of no folder.</summary>
    public static bool IsFileName(string name) =>
        name.Length is > 0 and <= 80 && name is not ("." or "..") && !name.AsSpan().ContainsAny(Path.GetInvalidFileNameChars());

    /// <summary>The bytes of any file; one that is longer than the limit is an <see cref="IOException"/>.</summary>
    public static byte[] ReadFile(string path, int mostBytes)
    {
        using var file = File.OpenRead(path);
        var bytes = file.CanSeek && file.Length is var length && length <= mostBytes ? new byte[length] : throw new IOException($"{path} is too long");
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Where a file or folder stands on the disk.</summary>
    public string PathOf(string name) => Path.Combine(_root, name);

    /// <summary>Whether there is such a file.</summary>
    public bool Has(string name) => File.Exists(PathOf(name));

    /// <summary>The bytes of a file; null when it is missing, can't be read or is longer than the limit.</summary>
    public byte[]? Read(string name, int mostBytes)
    {
        try
        {
            return Has(name) ? ReadFile(PathOf(name), mostBytes) : null;
        }
        catch (Exception exception) when (IsDiskFault(exception))
        {
            log.Warning($"{name} can't be read: {exception.Message}");
            return null;
        }
    }

    /// <summary>Writes the whole file or leaves the old one, and tells which. A lasting one outlives a power cut, and takes longer.</summary>
    public bool Write(string name, byte[] bytes, bool isLasting = false)
    {
        using var draft = Begin(name);
        return draft.Add(bytes) && draft.Finish(isLasting);
    }

    /// <summary>Begins a file that is written piece by piece.</summary>
    public FileDraft Begin(string name) => new(this, name);

    /// <summary>Removes a file, if there is one.</summary>
    public void Delete(string name) => Change(name, path =>
    {
        if (File.Exists(path))
        {
            File.Delete(path);
        }
    });

    /// <summary>Gives a file that can't be read another name, so that nothing is written over it; false when the disk refuses it.</summary>
    public bool SetAside(string name) => Change(name, path =>
    {
        var number = 1;
        while (File.Exists($"{path}.damaged{number}"))
        {
            number++;
        }

        File.Move(path, $"{path}.damaged{number}");
    });

    /// <summary>Does something to the path of a file or folder; false when the disk refuses it.</summary>
    public bool Change(string name, Action<string> change)
    {
        try
        {
            change(PathOf(name));
            return true;
        }
        catch (Exception exception) when (IsDiskFault(exception))
        {
            _hasRefused = true;
            log.Warning($"{name} can't be written: {exception.Message}");
            return false;
        }
    }
}
