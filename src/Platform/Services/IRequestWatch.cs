namespace Skivo.Platform.Services;

/// <summary>A clock that stands still while web requests are answered. It is told of each one, on any thread.</summary>
public interface IRequestWatch
{
    /// <summary>A request begins; it carries the returned header, by which a server on the same clock can name it.</summary>
    KeyValuePair<string, string> Begin(WebRequest request);

    /// <summary>A request is being given up, which is work even if its server holds it; it may have ended already.</summary>
    void GiveUp(WebRequest request);

    /// <summary>A request is done.</summary>
    void End(WebRequest request);
}
