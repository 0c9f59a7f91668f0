using Skivo.Platform.Services;

namespace Skivo.Client.Web;

/// <summary>Downloaded files, kept on disk by the last part of their address. The disk is used away from the main thread.</summary>
internal sealed class DownloadCache(App app) : AppService(app)
{
    /// <summary>Whether there is a copy.</summary>
    public bool Has(string name) => DataFolder.IsFileName(name) && App.DataFolder.Has(PathOf(name));

    /// <summary>Reads the copy and makes something of it. One that is no use is removed, so that the next request fetches the file anew.</summary>
    public Job<object> Read(string name, int mostBytes, Func<byte[], object> take) => App.Work(() =>
    {
        try
        {
            return take(App.DataFolder.Read(PathOf(name), mostBytes) ?? throw new InvalidDataException("ERROR : the kept file can't be read"));
        }
        catch (InvalidDataException)
        {
            App.DataFolder.Delete(PathOf(name));
            throw;
        }
    });

    /// <summary>Makes something of a download and, if it is of use, keeps a copy. That none can be written hinders nobody.</summary>
    public Job<object> Keep(string name, byte[] bytes, Func<byte[], object> take) => App.Work(() =>
    {
        var taken = take(bytes);
        if (DataFolder.IsFileName(name))
        {
            App.DataFolder.Write(PathOf(name), bytes);
        }

        return taken;
    });

    private static string PathOf(string name) => "Downloads/" + name;
}
