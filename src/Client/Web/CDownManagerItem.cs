using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Web;

/// <summary>One web request of the queue. Whoever asked for it gets it back and reads <see cref="objDownloaded"/>.</summary>
public sealed partial class CDownManagerItem
{
    private const float SpinnerSize = 64;

    private readonly DownManager _manager;
    private readonly TimeSpan? _patience;
    private WebRequest? _request;
    private WebForm? _form;
    private SceneObject? _goLoadingCircle;

    internal CDownManagerItem(DownManager manager, EDownManagerType type, string address, WebForm? form, bool allowOther, int bytes, CDownManagerCallback creator, TimeSpan? patience)
    {
        _manager = manager;
        _form = form;
        _patience = patience;
        eType = type;
        ResourcePath = address;
        FileName = address[(address.LastIndexOf('/') + 1)..];
        bAllowOtherDown = allowOther;
        nBytesforCheck = bytes;
        listCDownManagerCallback = [creator];
    }

    public EDownManagerType eType { get; }

    /// <summary>The address. It may carry secrets: mask it before it is shown.</summary>
    public string ResourcePath { get; }

    /// <summary>What stands after the last "/" of the address.</summary>
    public string FileName { get; }

    /// <summary>Whether other requests about its subject may start while this one is under way.</summary>
    public bool bAllowOtherDown { get; }

    /// <summary>What it is about, for those that wait for one another.</summary>
    public string Subject { get; init; } = "";

    /// <summary>The size that the data must have; 0 takes any.</summary>
    public int nBytesforCheck { get; }

    /// <summary>Who is told: the creator first, then those who joined.</summary>
    public List<CDownManagerCallback> listCDownManagerCallback { get; }

    public EDownManagerStatus eStatus { get; private set; }

    /// <summary>Whether the current try reads the copy on disk.</summary>
    public bool IsLoadFromFile { get; private set; }

    /// <summary>Set once a try has ended: the next one goes to the network.</summary>
    public bool bForceDownload { get; private set; }

    /// <summary>How many failures were told.</summary>
    public int nErrorPopupCount { get; private set; }

    /// <summary>Tries since the last failure that was told.</summary>
    public int nTriedCount { get; private set; }

    /// <summary>The reply, text, picture or content; after a failure the error message.</summary>
    public object? objDownloaded { get; private set; }

    /// <summary>The reply as a text.</summary>
    public string Text => objDownloaded as string ?? "";

    /// <summary>How much of the answer has arrived, from 0 to 1.</summary>
    public float Progress => _request?.Progress ?? 0;

    internal bool IsRunning => eStatus is EDownManagerStatus.DOWNLOADING or EDownManagerStatus.WAITING_RETRY;

    internal bool IsFinished => eStatus is EDownManagerStatus.SUCCESS or EDownManagerStatus.FAIL or EDownManagerStatus.UNLOADED;

    /// <summary>Shows on the parent that something is being fetched, until it has come.</summary>
    public SceneObject? Show_LoadingCircle(SceneObject? parent, float size)
    {
        if (_goLoadingCircle == null && parent.Alive() != null && !IsFinished)
        {
            _goLoadingCircle = parent!.AddChild(nameof(Spinner));
            _goLoadingCircle.Add<Spinner>().Size = new Vector2(SpinnerSize * size);
        }

        return _goLoadingCircle.Alive();
    }

    /// <summary>Releases the request in flight and the form.</summary>
    public void Clear_www()
    {
        _request?.Dispose();
        _request = null;
        _form = null;
    }

    /// <summary>Lets go of everything that the item holds.</summary>
    public void Unload()
    {
        eStatus = EDownManagerStatus.UNLOADED;
        Clear_www();
        objDownloaded = null;
    }
}
