namespace Skivo.Platform.Services;

/// <summary>What the machine does for the program outside its window.</summary>
public abstract class Device
{
    /// <summary>The language of the system, such as "ko-KR"; empty when it is unknown.</summary>
    public abstract string Language { get; }

    /// <summary>What keeps keys for programs; null where none runs.</summary>
    public virtual IKeyStore? KeyStore => null;

    /// <summary>Opens a web page in the system's browser. Other addresses could start programs: they open nothing.</summary>
    public bool OpenPage(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || (page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps))
        {
            return false;
        }

        Open(page);
        return true;
    }

    /// <summary>Lets the player pick a picture file. Its path comes on the main thread, null when none was picked, or what went wrong.</summary>
    public abstract void PickPicture(string title, Action<string?> picked, Action<string> failed);

    /// <summary>Hands a checked address to the browser.</summary>
    protected abstract void Open(Uri page);
}
