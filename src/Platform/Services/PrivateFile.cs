namespace Skivo.Platform.Services;

/// <summary>Writes files that only the user can read.</summary>
internal static class PrivateFile
{
    /// <summary>Writes the whole file or leaves the old one.</summary>
    public static void Write(string path, byte[] bytes)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var draft = path + ".new";
        File.Delete(draft);
        using (var file = new FileStream(draft, options))
        {
            file.Write(bytes);
        }

        File.Move(draft, path, overwrite: true);
    }
}
