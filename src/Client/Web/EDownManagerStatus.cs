namespace Skivo.Client.Web;

/// <summary>How far a web request has come.</summary>
public enum EDownManagerStatus
{
    /// <summary>Waits in the queue.</summary>
    NONE = 0,
    DOWNLOADING = 1,
    WAITING_RETRY = 2,
    SUCCESS = 3,
    FAIL = 4,
    UNLOADED = 5,
}
