using Skivo.Client.Shell;
using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Social.Notices;

/// <summary>The notice board: the latest news and the events on one page, and on the other what was chosen there. The player can send it away for a day.</summary>
public sealed class Notice : PopupBase, IBackTarget
{
    private const string DayKey = "NoticeDay";
    private const float SlideTime = 0.5f;

    [Node] private readonly SceneObject _tpPage;
    [Node] private readonly NoticeList _list;
    [Node] private readonly NoticeText _text;
    [Node] private readonly SceneObject _btnBack;
    [Node] private readonly Toggle _tglDontShow;

    private bool _isListReq;

    public static bool IsHiddenToday(App app) => app.Preferences.GetInt(DayKey) == Today(app);

    /// <summary>Shows the page with all notices.</summary>
    public void OnListPage()
    {
        Slide(_list.Object, _text.Object);
        OnApiNoticeListReq();
    }

    /// <summary>Shows one notice.</summary>
    public void OnExplanationPage(int seq)
    {
        Slide(_text.Object, _list.Object);
        _text.OnApiNoticeInfoReq(seq);
    }

    // The tick counts however the board is left.
    public override void OnDestroyPopup()
    {
        if (_tglDontShow.IsChecked)
        {
            App.Preferences.SetInt(DayKey, Today(App));
        }
    }

    void IBackTarget.OnBack()
    {
        if (_btnBack.ActiveSelf)
        {
            OnListPage();
        }
        else
        {
            ClosePopup();
        }
    }

    protected override void Started() => OnListPage();

    private static int Today(App app) => app.Stage.Clock.GetLocalNow().Day;

    // The list stays as it came; one that has failed is asked for again.
    private void OnApiNoticeListReq()
    {
        if (!_isListReq)
        {
            _isListReq = true;
            NoticeService.AskForList(App, this)?.WithIndicator().Then(answer => _list.Show(NoticeService.ReadList(answer)), failure =>
            {
                _isListReq = false;
                App.PopupManager.TellFailure(failure);
            });
        }
    }

    private void Slide(SceneObject page, SceneObject other)
    {
        page.SetActive(true);
        _btnBack.SetActive(page == _text.Object);
        _tpPage.StopTweens();
        _tpPage.MoveToX(-page.X, SlideTime).By(Curve.ExpoOut).Then(() => other.SetActive(false));
    }
}
