using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Input;

/// <summary>The keyboard: focus, the way from one field to the next, and the keys that nobody took.</summary>
public sealed partial class InputRouter
{
    /// <summary>How long an input method may take to hand over what it was composing when its field was left.</summary>
    internal const double LeftoverTime = 0.5;

    /// <summary>After so long without a key, nobody is typing on in an empty field.</summary>
    internal const double TypingPause = 2;

    // Tab goes on from what was clicked last, also if that has not kept the attention.
    private SceneObject? _clicked;
    private bool _isComposing;
    private double _leftoverUntil;
    private double _keyAt;

    /// <summary>The object that has the keyboard's attention.</summary>
    public SceneObject? Focus { get; private set; }

    /// <summary>Whether the focused component takes typed text.</summary>
    public bool TakesText => Focus.Alive()?.Get<IFocusTarget>() is { TakesText: true };

    /// <summary>Copied text; the window puts the system's clipboard here.</summary>
    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>Whether the keyboard was used last, so that controls show which of them has its attention.</summary>
    public bool ShowsFocus { get; private set; }

    /// <summary>Called with a key that no focused component took: Escape, the console's comma, and the shortcuts of screens.</summary>
    public event Action<KeyPress>? KeyPressed;

    /// <summary>Called after another object got the attention, or none.</summary>
    public event Action? FocusChanged;

    /// <summary>Gives the attention to an object, or to none.</summary>
    public void FocusOn(SceneObject? target)
    {
        if (target?.Get<IFocusTarget>() is { CanFocus: false })
        {
            target = null;
        }

        var before = Focus.Alive();
        if (before == target)
        {
            return;
        }

        Focus = target;
        _leftoverUntil = _isComposing ? stage.Now + LeftoverTime : 0;
        _isComposing = false;
        if (before != null)
        {
            Tell<IFocusTarget>(before, static t => t.OnFocus(false));
        }

        if (target != null)
        {
            Tell<IFocusTarget>(target, static t => t.OnFocus(true));
        }

        FocusChanged?.Invoke();
    }

    /// <summary>A key went down.</summary>
    public void PressKey(KeyPress key)
    {
        _leftoverUntil = 0;
        ShowsFocus = true;

        // A key that has left the screen is not pressed unseen. A line that is being typed goes on: its letters are no shortcuts.
        if (Focus.Alive() is { } left && !IsOnScreen(left) && !IsTyping)
        {
            FocusOn(null);
        }

        _keyAt = stage.Now;

        if (Focus.Alive() is { IsActive: true } focus && focus.Get<IFocusTarget>() is { } target && Takes(target, key))
        {
            return;
        }

        if (key is { Key: Key.Tab, Command: false, Alt: false })
        {
            FocusNext(key.Shift ? -1 : 1);
            return;
        }

        if (key is { Key: Key.Enter, Command: false, Alt: false } && stage.WidgetsFromTop().FirstOrDefault(IsMainAnswer) is Button answer)
        {
            if (!key.IsRepeat)
            {
                ClickFor(answer);
            }

            return;
        }

        stage.Guard((this, key), static pair => pair.Item1.KeyPressed?.Invoke(pair.key), "key");
    }

    /// <summary>
    /// Whether the pointer could click a control now: it can be used, nothing covers it, and it has stood there long enough for
    /// the player to mean it.
    /// </summary>
    public bool CanClick(Control control) => control is { IsOn: true, IsEnabled: true } && IsReachable(control.Object) && CountsNow(control);

    /// <summary>Clicks a control for a shortcut, if the pointer could do so too.</summary>
    public bool ClickFor(Control control)
    {
        var counts = CanClick(control);
        if (counts)
        {
            Tell<IPointerTarget>(control.Object, static t => t.OnClick());
        }

        return counts;
    }

    /// <summary>Gives the back key to what lies on top of all that is open on the screen; false when nothing is.</summary>
    public bool CloseTop()
    {
        var top = stage.WidgetsFromTop().Select(widget => OpenAround(widget.Object)).FirstOrDefault(open => open != null);
        top?.OnBack();
        return top != null;
    }

    /// <summary>Final text was typed.</summary>
    public void TypeText(string text)
    {
        // The field that was left has kept what was composed in it: it doesn't belong into this one.
        if (stage.Now < _leftoverUntil)
        {
            _leftoverUntil = 0;
            return;
        }

        if (Focus.Alive()?.Get<IFocusTarget>() is { } target)
        {
            stage.Guard((target, text), static pair => pair.target.OnText(pair.text), nameof(IFocusTarget.OnText));
        }
    }

    /// <summary>The input method shows text that is not final yet.</summary>
    public void Compose(string text, int start, int length)
    {
        _isComposing = text.Length > 0;
        _leftoverUntil = _isComposing ? 0 : _leftoverUntil;
        if (Focus.Alive()?.Get<IFocusTarget>() is { } target)
        {
            stage.Guard((target, text, start, length), static t => t.target.OnComposition(t.text, t.start, t.length), nameof(IFocusTarget.OnComposition));
        }
    }

    private bool IsTyping => Focus.Alive()?.Get<IFocusTarget>() is { TakesText: true } line && (line.HoldsText || stage.Now - _keyAt < TypingPause);

    private bool IsMainAnswer(Widget widget) => widget is Button { TakesEnter: true } key && CanClick(key);

    // What is parked beside the screen is not in the player's way.
    private IBackTarget? OpenAround(SceneObject part)
    {
        for (var at = part; at != null; at = at.Parent)
        {
            if (at.Get<IBackTarget>() is { IsOpen: true } open)
            {
                return IsOnScreen(at) ? open : null;
            }
        }

        return null;
    }

    private bool IsOnScreen(SceneObject target) =>
        MathF.Abs(target.WorldPosition.X) <= stage.Size.X / 2 && MathF.Abs(target.WorldPosition.Y) <= stage.Size.Y / 2;

    private void FocusByPointer(SceneObject? target)
    {
        _clicked = target;
        FocusOn(target?.Get<IFocusTarget>() is { KeepsFocusOfClick: true } ? target : null);
    }

    private bool Takes(IFocusTarget target, KeyPress key)
    {
        try
        {
            return target.OnKey(key);
        }
        catch (Exception exception) when (stage.Keeps(exception, nameof(IFocusTarget.OnKey)))
        {
            return true;
        }
    }

    // Only what can be reached with the pointer too: nothing that a popup covers.
    private void FocusNext(int step)
    {
        var targets = stage.Root.AllBelow<IFocusTarget>().Where(target => target is Component { IsOn: true } component && target.CanFocus && IsReachable(component.Object)).ToList();
        if (targets.Count > 0)
        {
            var at = targets.FindIndex(target => ((Component)target).Object == (Focus ?? _clicked));
            var next = at < 0 ? (step > 0 ? 0 : targets.Count - 1) : (at + step + targets.Count) % targets.Count;
            FocusOn(((Component)targets[next]).Object);
        }
    }

    /// <summary>Whether the pointer could hit a widget, or a part of it: it is on the screen and nothing covers its middle.</summary>
    public bool IsReachable(SceneObject target) =>
        target.Widget is { } widget && IsOnScreen(target) && target.Holds(stage.WidgetAt(widget.WorldMiddle)?.Object);
}
