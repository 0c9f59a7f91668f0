/*
 * Runs one text endlessly over a bar by means of two equal labels that stand one pass apart.
 * SetMsg fills and measures them, restarts the timer that ends the whole notice, and opens the
 * bar. OnClickShow and OnClickHide swap the bar for the blinking sign, with _isShown as their
 * shared state, while the timer runs on.
 */
using System.Numerics;
using System.Text;
using Skivo.Client.Table;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Notices;

/// <summary>An urgent notice of the service runs over the table, again and again, until the player hides it or ten minutes have passed.</summary>
public sealed class NoticeEmergency : AppComponent, INoticeTicker
{
    private const string Marker = "<cr>", _strHighLightColor = "[FFFFFF]", _strDefaultColor = "[29ab5f]", ColorEnd = "[-]";
    private const float _iStartXPos0 = -400, ShortestPass = 800, Gap = 50, Speed = 100, SlideTime = 0.1f;
    private const double Rest = 3, Life = 600;

    [Node] private readonly SceneObject _objStick;
    [Node] private readonly SceneObject _tpMove;
    [Node] private readonly SceneObject _sprBlink;

    // The second follows the first, and stands in its place when a pass ends.
    [Node] private readonly Label[] _lblMsg;

    private float _iWidth;
    private bool _isShown;

    public void SetMsg(string text)
    {
        Object.SetActive(true);
        var marked = Marked(text);
        Array.ForEach(_lblMsg, label => label.Text = marked);
        // This is both the distance between the labels and the length of a pass: a label 600 wide
        // gives 800, one 1000 wide gives 1050.
        _iWidth = _lblMsg[0].Width <= ShortestPass ? ShortestPass : _lblMsg[0].Width + Gap;
        _tpMove.Widget!.Width = 2 * (_iStartXPos0 + (2 * _iWidth));
        // The old timer must go first, or it would cut the new message short.
        StopRoutine(nameof(IEDelayDisable));
        StartRoutine(IEDelayDisable());
        // Cleared so that OnClickShow does not return early when the bar is already open.
        _isShown = false;
        OnClickShow();
    }

    public void OnClickShow()
    {
        if (_isShown)
        {
            return;
        }

        // Ends the earlier Flow and tweens, which would otherwise work against the ones started
        // below.
        Turn(isShown: true);
        _objStick.SetActive(true);
        _objStick.Scale = new(1, 0);
        _objStick.ScaleTo(1, SlideTime);
        _tpMove.X = 0;
        (_lblMsg[0].Object.X, _lblMsg[1].Object.X) = (_iStartXPos0, _iStartXPos0 + _iWidth);
        StartRoutine(Flow());
    }

    public void OnClickHide()
    {
        Turn(isShown: false);
        _objStick.ScaleTo(new Vector2(1, 0), SlideTime).Then(() => _objStick.SetActive(false));
    }

    // The bar has one line.
    private static string Marked(string text)
    {
        var marked = new StringBuilder(_strDefaultColor);
        foreach (var (index, piece) in text.ReplaceLineEndings(" ").Split(Marker).Index())
        {
            // Odd pieces are highlighted, even ones return to the default: "a<cr>b<cr>c" becomes
            // "[29ab5f]a[FFFFFF]b[-]c[-]".
            marked.Append(index == 0 ? "" : index % 2 == 1 ? _strHighLightColor : ColorEnd).Append(piece);
        }

        return marked.Append(ColorEnd).ToString();
    }

    private void Turn(bool isShown)
    {
        _isShown = isShown;
        _sprBlink.SetActive(!isShown);
        StopRoutine(nameof(Flow));
        _tpMove.StopTweens();
        _objStick.StopTweens();
    }

    private IEnumerator<Wait> Flow()
    {
        while (true)
        {
            yield return Wait.Seconds(Rest);
            // After a pass the second label stands where the first began, so this jump back is not
            // seen.
            _tpMove.X = 0;
            yield return _tpMove.MoveToX(-_iWidth, _iWidth / Speed).By(Curve.Linear).Ended();
        }
    }

    private IEnumerator<Wait> IEDelayDisable()
    {
        yield return Wait.Seconds(Life);
        Object.SetActive(false);
    }
}
