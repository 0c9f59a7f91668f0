using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Table;

/// <summary>The base of the side panels: it slides in from the left edge and is switched off once it has left.</summary>
public abstract class BaseGameLeftPopup : AppComponent, ISidePanel
{
    private const float SlideTime = 0.3f;

    /// <summary>What slides; it stands at its place in the template while the panel is open.</summary>
    [Node] protected readonly SceneObject _objPanel;

    // From the left edge of the screen, which may be wider when the panel opens again.
    private float _margin;

    /// <summary>What the panel's own close key calls.</summary>
    [CalledWith(null)]
    public List<Handler> Close { get; set; } = [];

    /// <summary>Whether the panel is open or on its way in.</summary>
    protected bool _isShow { get; private set; }

    bool IBackTarget.IsOpen => _isShow;

    public virtual void SetActive(bool isShow)
    {
        if (isShow == _isShow)
        {
            return;
        }

        _isShow = isShow;
        _objPanel.StopTweens();
        var openX = _margin - (_objPanel.Parent!.Widget!.Width / 2);
        var outside = openX - _objPanel.Widget!.Width;
        if (isShow)
        {
            _objPanel.X = _objPanel.ActiveSelf ? _objPanel.X : outside;
            _objPanel.SetActive(true);
            _objPanel.MoveToX(openX, SlideTime).By(Curve.ExpoOut);
        }
        else
        {
            _objPanel.MoveToX(outside, SlideTime).By(Curve.QuadIn).Then(() => _objPanel.SetActive(false));
        }
    }

    /// <summary>The close key.</summary>
    public void OnClickClose() => Stage.Input.Invoke(Object, Close);

    void IBackTarget.OnBack() => OnClickClose();

    protected override void Created()
    {
        _margin = _objPanel.X + (_objPanel.Parent!.Widget!.Width / 2);
        _objPanel.SetActive(false);
    }
}
