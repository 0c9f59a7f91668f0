using System.Security.Cryptography;
using System.Text;
using Skivo.Client.Core;
using Skivo.Platform.Diagnostics;

namespace Skivo.Client.Shell.Startup;

/// <summary>Downloaded bundles on disk, each in a folder of its own by address and version.</summary>
internal sealed class BundleCache(string folder, Log log)
{
    /// <summary>What all bundles together may take, in bytes.</summary>
    private const long Limit = 1_024_000_000;

    private string Shared => Path.Combine(folder, "Shared");

    public string PathOf(string address, int version)
    {
        var key = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{version} {address}")))[..32];
        return Path.Combine(Shared, key, $"{version}-{address[(address.LastIndexOf('/') + 1)..]}");
    }

    public bool Has(string address, int version) => File.Exists(PathOf(address, version));

    /// <summary>Keeps a bundle. It stands there whole or not at all.</summary>
    public void Write(string address, int version, byte[] bytes)
    {
        var path = PathOf(address, version);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        File.WriteAllBytes(fresh, bytes);
        File.Move(fresh, path, overwrite: true);
        Shrink(path);
    }

    /// <summary>Removes every kept version of a bundle.</summary>
    public void Delete(string name)
    {
        try
        {
            foreach (var bundle in Bundles().Where(bundle => bundle.EnumerateFiles().Any(file => file.Name.Contains("-" + name, StringComparison.Ordinal))))
            {
                bundle.Delete(recursive: true);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Warning("AssetBundleManager::deleteOldAsset ErrorMsg:" + exception.Message);
        }
    }

    private IEnumerable<DirectoryInfo> Bundles() => Directory.Exists(Shared) ? new DirectoryInfo(Shared).EnumerateDirectories() : [];

    private void Shrink(string newest)
    {
        var bundles = Bundles().OrderByDescending(bundle => bundle.LastWriteTimeUtc).ToList();
        var size = 0L;
        foreach (var bundle in bundles)
        {
            size += bundle.EnumerateFiles().Total(file => file.Length);
            if (size > Limit && !newest.StartsWith(bundle.FullName, StringComparison.Ordinal))
            {
                bundle.Delete(recursive: true);
            }
        }
    }
}
