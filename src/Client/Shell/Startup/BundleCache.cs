using System.Security.Cryptography;
using System.Text;
using Skivo.Client.Core;
using Skivo.Platform;
using Skivo.Platform.Services;

namespace Skivo.Client.Shell.Startup;

/// <summary>Downloaded bundles on disk, each in a folder of its own by address and version.</summary>
internal sealed class BundleCache(DataFolder folder)
{
    /// <summary>What all bundles together may take, in bytes.</summary>
    private const long Limit = 1_024_000_000;

    private const string Shared = "Bundles/Shared";

    public bool Has(string address, int version) => folder.Has(NameOf(address, version));

    /// <summary>The bundle; null when it can't be read.</summary>
    public byte[]? Read(string address, int version) => folder.Read(NameOf(address, version), Limits.Bundle);

    /// <summary>Keeps a bundle, whole or not at all, and tells which.</summary>
    public bool Write(string address, int version, byte[] bytes) => folder.Write(NameOf(address, version), bytes) && folder.Change(Shared, Shrink);

    /// <summary>Removes every kept version of a bundle.</summary>
    public void Delete(string name) => folder.Change(Shared, path =>
    {
        foreach (var bundle in Bundles(path).Where(bundle => bundle.EnumerateFiles().Any(file => file.Name.Contains("-" + name, StringComparison.Ordinal))))
        {
            bundle.Delete(recursive: true);
        }
    });

    private static string NameOf(string address, int version)
    {
        var key = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{version} {address}")))[..32];
        return $"{Shared}/{key}/{version}-{address[(address.LastIndexOf('/') + 1)..]}";
    }

    private static IEnumerable<DirectoryInfo> Bundles(string path) => Directory.Exists(path) ? new DirectoryInfo(path).EnumerateDirectories() : [];

    private static void Shrink(string path)
    {
        var size = 0L;
        foreach (var bundle in Bundles(path).OrderByDescending(bundle => bundle.LastWriteTimeUtc).ToList())
        {
            size += bundle.EnumerateFiles().Total(file => file.Length);
            if (size > Limit)
            {
                bundle.Delete(recursive: true);
            }
        }
    }
}
