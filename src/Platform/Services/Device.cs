namespace Skivo.Platform.Services;

/// <summary>What the machine does for the program outside its window.</summary>
public abstract class Device
{
    /// <summary>A page that hosts the program has called one of its methods by name, with a text.</summary>
    public event Action<string, string>? PageCalled;

    /// <summary>A page that the program shows has posted a text to it.</summary>
    public event Action<string>? PagePosted;

    /// <summary>What keeps keys for programs; null where none runs.</summary>
    public virtual IKeyStore? KeyStore => null;

    /// <summary>The tag of the system's language, such as "en-US".</summary>
    public virtual string Language => "en";

    /// <summary>Lets the player pick a picture file. Its path comes on the main thread, null when none was picked, or what went wrong.</summary>
    public abstract void PickPicture(string title, Action<string?> picked, Action<string> failed);

    /// <summary>Hands a web page to the browser, or a folder to the file manager. Other addresses could start programs: the caller checks them.</summary>
    public abstract void Open(Uri address);

    /// <summary>Calls a function of the page that hosts the program; where none does, nothing happens.</summary>
    public virtual void CallPage(string function, params string[] arguments)
    {
    }

    /// <summary>Hands on a call of the hosting page, on the main thread.</summary>
    public void TakePageCall(string method, string text = "") => PageCalled?.Invoke(method, text);

    /// <summary>Hands on what a shown page has posted, on the main thread.</summary>
    public void TakePagePost(string text) => PagePosted?.Invoke(text);
}
