using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets;

/// <summary>A key with a text, an icon or both. Its handlers get the button's object.</summary>
public class Button : TextControl
{
    private const float HoldTime = 0.5f;

    private static readonly ButtonStyle Unstyled = new();

    private ButtonStyle _style = Unstyled;
    private string _picture = "";
    private Routine? _hold;
    private bool _wasHeld;

    /// <summary>Its kind: "neutral", "main", "go", "danger", "offer", "quiet", "icon" ...</summary>
    public ButtonStyle Style
    {
        get => _style;
        set => Set(ref _style, value);
    }

    /// <summary>The name of a picture that is the whole button, in place of a key; it takes the button's colour.</summary>
    [PictureName]
    public string Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
    }

    /// <summary>Whether it is the main answer of what it stands in, which Enter gives wherever the keyboard's attention is.</summary>
    public bool TakesEnter { get; set; }

    /// <summary>What is called when it is clicked.</summary>
    public List<Handler> Click { get; set; } = [];

    /// <summary>What is called when it is held down for a while; letting go is then no click.</summary>
    public List<Handler> Hold { get; set; } = [];

    /// <summary>What is called when it goes down.</summary>
    public List<Handler> Press { get; set; } = [];

    /// <summary>What is called when it is let go, wherever the pointer is then.</summary>
    public List<Handler> Release { get; set; } = [];

    private protected override TextStyle OwnType => _style.LookAt(Height).Text;

    protected override void TakePress(bool pressed)
    {
        base.TakePress(pressed);
        _hold?.Stop();
        if (!IsEnabled)
        {
            return;
        }

        if (pressed)
        {
            _wasHeld = false;
            if (Hold.Count > 0)
            {
                _hold = StartRoutine(WaitForHold());
            }
        }

        Stage.Input.Invoke(Object, pressed ? Press : Release, Object);
    }

    protected override void TakeClick()
    {
        if (!_wasHeld)
        {
            base.TakeClick();
        }
    }

    protected override bool TakeKey(KeyPress key)
    {
        _wasHeld = false;
        return base.TakeKey(key);
    }

    protected override void Clicked() => Stage.Input.Invoke(Object, Click, Object);

    protected internal override void Draw(Painter painter)
    {
        if (_picture.Length > 0)
        {
            DrawPicture(painter);
        }
        else
        {
            DrawKey(painter, _style);
        }
    }

    private void DrawPicture(Painter painter)
    {
        const float hoverLight = 0.1f, pressedLight = 0.88f, corner = 8;
        var (bounds, hover, press) = (Bounds, HoverPart(), PressPart());
        painter.Picture(_picture, bounds, Color.Lit(float.Lerp(1, pressedLight, press)), grey: !IsEnabled);
        if (hover > 0 && press == 0)
        {
            painter.OpenGroup(bounds, hoverLight * hover, addsLight: true);
            painter.Picture(_picture, bounds, Color);
            painter.CloseGroup();
        }

        DrawFocus(painter, bounds, corner);
        DrawContent(painter, bounds, _style.LookAt(Height).ColorAt(IsEnabled, hover, press));
    }

    private IEnumerator<Wait> WaitForHold()
    {
        yield return Wait.Seconds(HoldTime);
        _wasHeld = true;
        Stage.Input.Invoke(Object, Hold, Object);
    }
}
