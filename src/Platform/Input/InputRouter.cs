using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Input;

/// <summary>Hands the one pointer and the keyboard to the components that they are meant for.</summary>
public sealed partial class InputRouter(Stage stage)
{
    /// <summary>How long a widget must have stood where it is before a press on it counts.</summary>
    public const double StandingTime = 0.3;

    /// <summary>How soon after a click another one at its place is meant for the same thing: who clicks twice means one.</summary>
    public const double SecondClickTime = 0.5;

    /// <summary>Whoever still clicks there after so long means what he sees.</summary>
    internal const double LongestWish = 1.5;

    private const double DoubleClickTime = 0.4;
    private const float DragDistance = 6;

    private readonly List<SceneObject> _under = [];
    private Widget? _hovered;
    private Widget? _pressed;
    private SceneObject? _dragged;
    private Vector2 _pressedAt;
    private double _pressTime;
    private Vector2 _draggedTo;
    private Widget? _lastClicked;
    private double _lastClickAt;
    private (Widget? Hit, Vector2 At, double Time) _click = (null, default, double.NegativeInfinity);
    private double _clicksOnUntil = double.NegativeInfinity;
    private bool _isInside;

    /// <summary>Where the pointer is: origin in the middle of the screen, y up.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The object under the pointer that takes touches.</summary>
    public SceneObject? Hovered => _hovered?.Alive()?.Object;

    /// <summary>Whether the button went down on something and is not up again.</summary>
    public bool IsPressing => _pressed != null;

    /// <summary>The object whose handler is running now, for handlers that go by its name.</summary>
    public SceneObject? Current { get; private set; }

    /// <summary>Called for every press, with the object that it hit, also for one that does not count.</summary>
    public event Action<SceneObject?>? Pressed;

    /// <summary>Called for every control that was clicked and can be used, before its handlers run; for the sound of it.</summary>
    public event Action<SceneObject>? Clicked;

    /// <summary>The pointer has moved to a point of the screen.</summary>
    public void MovePointer(Vector2 point)
    {
        _isInside = true;
        Pointer = point;
        Hover();
        if (_hovered != null)
        {
            Tell<IPointerTarget>(_hovered.Object, static t => t.OnMove());
        }

        if (_pressed == null)
        {
            return;
        }

        if (_dragged == null && Vector2.Distance(point, _pressedAt) >= DragDistance && Nearest<IDragTarget>(_pressed.Object) is { } target)
        {
            _dragged = target;
            _draggedTo = _pressedAt;
            Tell<IDragTarget>(target, static t => t.OnDragStart());
        }

        if (_dragged.Alive() is { } dragged)
        {
            var distance = point - _draggedTo;
            _draggedTo = point;
            foreach (var component in dragged.Components)
            {
                if (component is IDragTarget drag)
                {
                    stage.Guard((drag, distance), static pair => pair.drag.OnDrag(pair.distance), nameof(IDragTarget.OnDrag));
                }
            }
        }
    }

    /// <summary>The pointer has left the window.</summary>
    public void LeavePointer()
    {
        _isInside = false;
        Hover();
    }

    /// <summary>The pointer's button went down.</summary>
    public void PressPointer()
    {
        ShowsFocus = false;
        Hover();
        Pressed?.Invoke(Hovered);
        var widget = _hovered;
        if (widget == null || TakesPress(widget))
        {
            FocusByPointer(widget == null ? null : Nearest<IFocusTarget>(widget.Object));
        }
        else
        {
            // A row that still runs takes no press, but its list can be held and drawn on.
            widget = Nearest<IDragTarget>(widget.Object)?.Widget;
        }

        if (ClicksOn)
        {
            _clicksOnUntil = Math.Max(_clicksOnUntil, Math.Min(stage.SeenTime + StandingTime, _click.Time + LongestWish));
        }

        if (widget == null || !TakesPress(widget))
        {
            return;
        }

        _pressed = widget;
        _pressedAt = Pointer;
        _pressTime = stage.SeenTime;
        Tell<IPointerTarget>(widget.Object, static t => t.OnPress(true));
    }

    /// <summary>The pointer's button went up.</summary>
    public void ReleasePointer()
    {
        var (pressed, dragged) = (_pressed.Alive(), _dragged.Alive());
        _pressed = null;
        _dragged = null;
        if (pressed == null)
        {
            return;
        }

        Tell<IPointerTarget>(pressed.Object, static t => t.OnPress(false));
        if (dragged != null)
        {
            Tell<IDragTarget>(dragged, static t => t.OnDragEnd());
            Drop(dragged);
            return;
        }

        // What stands there now may have become something else, such as a row of a list.
        Hover();
        if (pressed.Alive() is not { IsOn: true } || _hovered != pressed || pressed.Object.StandsSince > _pressTime)
        {
            return;
        }

        var twice = _lastClicked == pressed && stage.Now - _lastClickAt <= DoubleClickTime;
        _lastClicked = twice ? null : pressed;
        _lastClickAt = stage.Now;
        if (pressed is Control { IsEnabled: true })
        {
            _click = (pressed, Pointer, stage.SeenTime);
            _clicksOnUntil = stage.SeenTime + SecondClickTime;
        }

        Tell<IPointerTarget>(pressed.Object, static t => t.OnClick());
        if (twice && pressed.Alive() != null)
        {
            Tell<IPointerTarget>(pressed.Object, static t => t.OnDoubleClick());
        }
    }

    /// <summary>
    /// Takes a press on an object, or on a part of it, out of the player's hand, without a click or a drop. For what goes away
    /// under the pointer: a slider would else follow it to its end.
    /// </summary>
    public void LetGo(SceneObject holder)
    {
        if (_pressed.Alive() is not { } pressed || !holder.Holds(pressed.Object))
        {
            return;
        }

        var dragged = _dragged.Alive();
        _pressed = null;
        _dragged = null;
        Tell<IPointerTarget>(pressed.Object, static t => t.OnPress(false));
        if (dragged != null && holder.Holds(dragged))
        {
            Tell<IDragTarget>(dragged, static t => t.OnDragEnd());
        }
    }

    /// <summary>The wheel was turned by so many notches, up being positive.</summary>
    public void TurnWheel(float notches)
    {
        for (var at = _hovered?.Object; at != null; at = at.Parent)
        {
            if (at.Get<IWheelTarget>() is { } target && target.OnWheel(notches))
            {
                return;
            }
        }
    }

    /// <summary>Looks again at what lies under the pointer: things move under it while it rests.</summary>
    internal void Update()
    {
        if (stage.NeedsDraw)
        {
            Hover();
        }
    }

    /// <summary>Runs a widget's handlers with that widget as <see cref="Current"/>.</summary>
    public void Invoke(SceneObject source, IReadOnlyList<Templates.Handler> handlers, object? argument = null)
    {
        var before = Current;
        Current = source;
        try
        {
            for (var i = 0; i < handlers.Count; i++)
            {
                stage.Guard((handlers[i], argument), static pair => pair.Item1.Invoke(pair.argument), source.Name);
            }
        }
        finally
        {
            Current = before;
        }
    }

    internal void ReportClick(SceneObject control) => Clicked?.Invoke(control);

    /// <summary>Whether a widget has stood there long enough for a press to be meant for it, at its middle or another point.</summary>
    internal bool CountsNow(Widget widget, Vector2? point = null) => TakesPressAtOnce(widget)
        || (stage.SeenTime - widget.Object.StandsSince >= StandingTime && widget.Contains((point ?? widget.WorldMiddle) + widget.Object.WorldShift));

    /// <summary>Whether a press of the pointer counts for the widget on which it is.</summary>
    public bool TakesPress(Widget widget) => CountsNow(widget, Pointer) && (TakesPressAtOnce(widget) || !IsMeantForAnother(widget));

    // Clicks in quick succession at one place are one wish, however many they are.
    private bool ClicksOn => stage.SeenTime <= _clicksOnUntil && Vector2.Distance(Pointer, _click.At) < DragDistance;

    private static bool TakesPressAtOnce(Widget widget) => widget.Object.Get<IPointerTarget>() is { TakesPressAtOnce: true };

    // A second click follows the first one blindly: what that has uncovered, or brought there, is not what it means.
    private bool IsMeantForAnother(Widget widget) => ClicksOn && (widget != _click.Hit || widget.Object.StandsSince >= _click.Time);

    private void Drop(SceneObject dragged)
    {
        var under = stage.WidgetAt(Pointer, dragged.Widget);
        if (under != null && Nearest<IDropTarget>(under.Object) is { } target)
        {
            foreach (var component in target.Components)
            {
                if (component is IDropTarget drop)
                {
                    stage.Guard((drop, dragged), static pair => pair.drop.OnDrop(pair.dragged), nameof(IDropTarget.OnDrop));
                }
            }
        }
    }

    private void Hover()
    {
        var widget = _isInside ? stage.WidgetAt(Pointer) : null;
        if (widget == _hovered)
        {
            return;
        }

        _hovered = widget;
        for (var i = _under.Count - 1; i >= 0; i--)
        {
            var left = _under[i];
            if (!left.Holds(widget?.Object))
            {
                _under.RemoveAt(i);
                if (!left.IsDestroyed)
                {
                    Tell<IPointerTarget>(left, static t => t.OnHover(false));
                }
            }
        }

        // A row stays under the pointer while that is on a key of the row.
        for (var at = widget?.Object; at != null; at = at.Parent)
        {
            if (at.Widget is { Touchable: true } && !_under.Contains(at))
            {
                _under.Add(at);
                Tell<IPointerTarget>(at, static t => t.OnHover(true));
            }
        }
    }

    private void Tell<T>(SceneObject target, Action<T> what)
        where T : class
    {
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is T listener)
            {
                stage.Guard(listener, what, target.Name);
            }
        }
    }

    private static SceneObject? Nearest<T>(SceneObject from)
        where T : class
    {
        for (var at = from; at != null; at = at.Parent)
        {
            if (at.Get<T>() != null)
            {
                return at;
            }
        }

        return null;
    }
}
