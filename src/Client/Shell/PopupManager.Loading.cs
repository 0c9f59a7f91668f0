using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>The loading indicator: it stands while requests are under way, and keeps touches from all but the boxes that come later.</summary>
public sealed partial class PopupManager
{
    private const float _LOADING_LIMIT_TIME = 15;

    private readonly List<LoadingHold> _holds = [];
    private SceneObject? _goCurrentLoading;
    private int _iLoadingCnt;
    private float _fLoadingTime;

    /// <summary>How many requests the player waits for.</summary>
    public int LoadingCount => _iLoadingCnt + _holds.Count + (AwaitsTable ? 1 : 0);

    /// <summary>A table is on its way. Nothing else ends the wait for it. Another lost one may have a question meanwhile.</summary>
    public bool AwaitsTable
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                ShowLoading();
                if (value)
                {
                    PutLoadingBehindBoxes();
                }
            }
        }
    }

    /// <summary>One more request is under way.</summary>
    public void AddLoading()
    {
        _iLoadingCnt++;
        ShowLoading();
    }

    /// <summary>A request that was counted by <see cref="AddLoading"/> has ended.</summary>
    public void DeleteLoading()
    {
        _iLoadingCnt = Math.Max(0, _iLoadingCnt - 1);
        ShowLoading();
    }

    /// <summary>
    /// One more request is under way, until the result is disposed. That ends this wait and no other, however late it comes. A
    /// lasting one is for a screen where there is nothing else to do meanwhile: it isn't given up.
    /// </summary>
    public IDisposable HoldLoading(bool isLasting = false)
    {
        var hold = new LoadingHold(this, isLasting);
        _holds.Add(hold);
        ShowLoading();
        return hold;
    }

    /// <summary>Nothing is waited for any more, but for a table that is on its way.</summary>
    public void ClearLoading()
    {
        _iLoadingCnt = 0;
        _holds.Clear();
        ShowLoading();
    }

    /// <summary>The boxes that stand there have nothing to do with what is waited for: they can be answered meanwhile.</summary>
    public void PutLoadingBehindBoxes() => (_goCurrentLoading?.Widget as Panel)?.LayerDepth = _iPanelStartNum - 1;

    /// <summary>Gives up on answers that never come. The time adds up over all waits, so a later one may end sooner.</summary>
    internal void CountLoadingTime(float seconds)
    {
        _fLoadingTime += seconds;
        if (_fLoadingTime > _LOADING_LIMIT_TIME)
        {
            (_iLoadingCnt, _fLoadingTime) = (0, 0);
            _holds.RemoveAll(hold => !hold.IsLasting);
            ShowLoading();
        }
    }

    private void ShowLoading()
    {
        if (LoadingCount == 0)
        {
            _goCurrentLoading?.Destroy();
            _goCurrentLoading = null;
        }
        else if (_goCurrentLoading == null)
        {
            _goCurrentLoading = App.Stage.Instantiate("Loading", Layer.Object);
            ((Panel)_goCurrentLoading.Widget!).LayerDepth = NextDepth;
        }
    }

    private sealed class LoadingHold(PopupManager popups, bool isLasting) : IDisposable
    {
        public bool IsLasting => isLasting;

        public void Dispose()
        {
            popups._holds.Remove(this);
            popups.ShowLoading();
        }
    }
}
