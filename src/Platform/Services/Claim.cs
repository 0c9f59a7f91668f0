namespace Skivo.Platform.Services;

/// <summary>
/// A name in the data folder that only one program has at a time, until it lets go or ends in whatever way. Where the disk takes
/// no files, everybody gets it: there is nothing to protect.
/// </summary>
public sealed class Claim : IDisposable
{
    private const string Folder = "Locks";
    private const int NextTry = 10;

    // It is held for moments. A program that was stopped meanwhile must not keep the others from saving.
    private const int MostTries = 200;

    private readonly FileStream? _file;

    private Claim(FileStream? file) => _file = file;

    /// <summary>Takes the name; null when another program has it.</summary>
    public static Claim? Take(DataFolder folder, string name)
    {
        var path = folder.PathOf($"{Folder}/{name}");
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            return new Claim(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
        catch (Exception exception) when (DataFolder.IsDiskFault(exception))
        {
            return new Claim(null);
        }
    }

    /// <summary>Takes the name as soon as the program that has it lets go.</summary>
    public static Claim Await(DataFolder folder, string name)
    {
        using var pause = new ManualResetEventSlim();
        for (var tries = 0; tries < MostTries; tries++)
        {
            if (Take(folder, name) is { } claim)
            {
                return claim;
            }

            pause.Wait(NextTry);
        }

        return new Claim(null);
    }

    public void Dispose() => _file?.Dispose();
}
