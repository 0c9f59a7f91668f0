using Skivo.Platform.Diagnostics;
using Skivo.Platform.Templates;
using Skivo.Protocol.Frames;

namespace Skivo.Client.Web;

/// <summary>Downloaded files, kept on disk by the last part of their address.</summary>
internal sealed class DownloadCache(string folder, Log log, IWorkClock? work)
{
    /// <summary>Whether there is a copy.</summary>
    public bool Has(string name) => PathOf(name) is { } path && File.Exists(path);

    /// <summary>The address of the copy.</summary>
    public string AddressOf(string name) => new Uri(PathOf(name)!).AbsoluteUri;

    /// <summary>Keeps a copy. That it can't be written hinders nobody.</summary>
    public async Task WriteAsync(string name, byte[] bytes)
    {
        if (PathOf(name) is not { } path)
        {
            return;
        }

        work?.Begin();
        try
        {
            Directory.CreateDirectory(folder);

            // Under another name first, so that a program that ends here leaves no half file.
            var draft = $"{path}.{Guid.NewGuid():N}";
            await File.WriteAllBytesAsync(draft, bytes).ConfigureAwait(false);
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Warning($"a downloaded file can't be kept: {exception.Message}");
        }
        finally
        {
            work?.End();
        }
    }

    /// <summary>Opens the copy as packed content; null when it is none.</summary>
    public Content? Open(string name)
    {
        try
        {
            return PathOf(name) is { } path ? Content.FromBundle(path) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    // An address may end in something that is no name for a file, or that leads out of the folder.
    private string? PathOf(string name) =>
        name.Length is 0 or > 200 || name is "." or ".." || name.AsSpan().ContainsAny(Path.GetInvalidFileNameChars()) ? null : Path.Combine(folder, name);
}
