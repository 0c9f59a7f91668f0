using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>The loading indicator: it stands while requests are under way, and keeps touches from all but the boxes that come later.</summary>
public sealed partial class PopupManager
{
    private const float _LOADING_LIMIT_TIME = 15;

    private SceneObject? _goCurrentLoading;
    private float _fLoadingTime;

    /// <summary>How many requests the player waits for.</summary>
    public int LoadingCount { get; private set; }

    /// <summary>One more request is under way.</summary>
    public void AddLoading()
    {
        if (LoadingCount++ == 0)
        {
            _goCurrentLoading = App.Stage.Instantiate("Loading", Layer.Object);
            ((Panel)_goCurrentLoading.Widget!).LayerDepth = NextDepth;
        }
    }

    /// <summary>A request has ended.</summary>
    public void DeleteLoading()
    {
        if (--LoadingCount <= 0)
        {
            ClearLoading();
        }
    }

    /// <summary>Nothing is waited for any more.</summary>
    public void ClearLoading()
    {
        LoadingCount = 0;
        _goCurrentLoading?.Destroy();
        _goCurrentLoading = null;
    }

    /// <summary>Gives up on answers that never come. The time adds up over all waits, so a later one may end sooner.</summary>
    internal void CountLoadingTime(float seconds)
    {
        _fLoadingTime += seconds;
        if (_fLoadingTime > _LOADING_LIMIT_TIME)
        {
            ClearLoading();
            _fLoadingTime = 0;
        }
    }
}
