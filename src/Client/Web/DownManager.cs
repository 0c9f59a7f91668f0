using System.Security.Cryptography;
using System.Text;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Web;

/// <summary>
/// The queue of web requests. Those about one subject run one at a time, in the order added, and hold up nothing else; whoever
/// asked is told by the name of a method, which gets the item.
/// </summary>
public sealed class DownManager(App app) : AppService(app)
{
    /// <summary>Downloads under way at once; calls of web services don't count.</summary>
    public const int MAX_DOWN_COUNT = 3;

    /// <summary>Failures of one item that are told.</summary>
    public const int ERROR_POPUP_COUNT = 10000;

    private readonly List<CDownManagerItem> _listCDownManagerItem = [];

    /// <summary>Tries for each item.</summary>
    public int TRY_COUNT { get; set; } = 1;

    /// <summary>Seconds before another try.</summary>
    public double RETRY_DELAY { get; set; } = 1;

    /// <summary>Whether copies on disk are passed over.</summary>
    public bool FORCE_DOWNLOAD { get; set; }

    /// <summary>Handed over in place of a picture that can't be had; without one the widget shows its default.</summary>
    public Texture? texFailTexture { get; set; }

    internal DownloadCache Cache { get; } = new(app);

    internal WebClient Client => App.WebClient;

    internal Stage Stage => App.Stage;

    internal Log Log => App.Log;

    /// <summary>Adds a request: what it fetches, whether others about its subject may run beside it, and who is told by which methods.</summary>
    public CDownManagerItem? Add(EDownManagerType type, string? address, bool allowOther, object? target, string? success, string? fail) =>
        Add(type, address, null, allowOther, 0, target, success, fail);

    /// <summary>Adds a request that sends a form.</summary>
    public CDownManagerItem? Add(EDownManagerType type, string? address, WebForm? form, bool allowOther, object? target, string? success, string? fail) =>
        Add(type, address, form, allowOther, 0, target, success, fail);

    /// <summary>Adds a request whose answer must have a certain size.</summary>
    public CDownManagerItem? Add(EDownManagerType type, string? address, bool allowOther, int bytes, object? target, string? success, string? fail) =>
        Add(type, address, null, allowOther, bytes, target, success, fail);

    /// <summary>Adds a request. Patience says how long the server may be silent, if not as long as usual; the subject, which others it waits for.</summary>
    public CDownManagerItem? Add(
        EDownManagerType type, string? address, WebForm? form, bool allowOther, int bytes, object? target, string? success, string? fail, TimeSpan? patience = null,
        string subject = "")
    {
        if (address == null)
        {
            return null;
        }

        if (type is not (EDownManagerType.API or EDownManagerType.TEXTURE2D_FORCEDOWN) && Join(address, new CDownManagerCallback(target, success)) is { } shared)
        {
            return shared;
        }

        if (_listCDownManagerItem.Find(item => item.IsFinished) is { } finished)
        {
            _listCDownManagerItem.Remove(finished);
        }

        var added = new CDownManagerItem(this, type, address, form, allowOther, bytes, new CDownManagerCallback(target, success, fail), patience)
        {
            Subject = subject,
        };
        _listCDownManagerItem.Add(added);
        PickItem();
        return added;
    }

    /// <summary>Starts waiting items as far as the limits allow.</summary>
    public void PickItem()
    {
        foreach (var item in _listCDownManagerItem.ToArray())
        {
            if (item.eStatus == EDownManagerStatus.NONE && MayStart(item))
            {
                item.Start();
            }
        }
    }

    /// <summary>Starts an item again at once.</summary>
    public void RetryItem(CDownManagerItem item) => item.Start();

    /// <summary>Empties the queue; what is under way goes on.</summary>
    public void Clear() => _listCDownManagerItem.Clear();

    /// <summary>The SHA-256 of a text in lower-case hexadecimal digits.</summary>
    public static string SHA(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    internal void Run(IEnumerator<Wait> download) => StartRoutine(download);

    internal Job<object> Work(Func<object> job) => App.Work(job);

    private bool MayStart(CDownManagerItem item)
    {
        var running = _listCDownManagerItem.Where(other => other.IsRunning).ToList();
        return (item.eType == EDownManagerType.API || running.Count(other => other.eType != EDownManagerType.API) < MAX_DOWN_COUNT)
            && (item.bAllowOtherDown || running.TrueForAll(other => other.bAllowOtherDown || other.Subject != item.Subject));
    }

    // Whoever joins is told of a success only.
    private CDownManagerItem? Join(string address, CDownManagerCallback callback)
    {
        var name = address[(address.LastIndexOf('/') + 1)..];
        var shared = _listCDownManagerItem.Find(item => item.FileName == name && item.eStatus is not (EDownManagerStatus.FAIL or EDownManagerStatus.UNLOADED));
        if (shared is { eStatus: EDownManagerStatus.SUCCESS })
        {
            callback.Run(Stage, shared);
        }
        else
        {
            shared?.listCDownManagerCallback.Add(callback);
        }

        return shared;
    }
}
