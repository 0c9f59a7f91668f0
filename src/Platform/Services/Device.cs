namespace Skivo.Platform.Services;

/// <summary>What the machine does for the program outside its window.</summary>
public abstract class Device
{
    /// <summary>What keeps keys for programs; null where none runs.</summary>
    public virtual IKeyStore? KeyStore => null;

    /// <summary>The tag of the system's language, such as "en-US".</summary>
    public virtual string Language => "en";

    /// <summary>Lets the player pick a picture file. Its path comes on the main thread, null when none was picked, or what went wrong.</summary>
    public abstract void PickPicture(string title, Action<string?> picked, Action<string> failed);

    /// <summary>Hands a web page to the browser, or a folder to the file manager. Other addresses could start programs: the caller checks them.</summary>
    public abstract void Open(Uri address);
}
