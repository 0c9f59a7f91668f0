using System.Numerics;
using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Lists;

/// <summary>Shows a part of its content, which is its first child, and moves it by wheel, drag and code.</summary>
public sealed class ScrollView : Panel, IDragTarget, IWheelTarget
{
    private const float WheelStep = 63;
    private const float WheelSeconds = 0.18f;

    // Past its ends the content follows the pointer at a third of the way.
    private const float Resistance = 1 / 3f;

    // What was held still for so long before it is let go stays where it is.
    private const double HeldStill = 0.1;

    private SceneObject? _content;
    private Tween? _tween;
    private float _offset;
    private float _speed;
    private float _frameWay;
    private double _draggedAt;
    private bool _isDragged;

    public ScrollView()
    {
        Clips = true;
        Touchable = true;
    }

    /// <summary>Whether it moves sideways instead of up and down.</summary>
    public bool IsHorizontal { get; set; }

    /// <summary>Whether the player can move it; code always can.</summary>
    public bool CanDrag { get; set; } = true;

    /// <summary>Called when a drag of the content starts.</summary>
    [CalledWith(null)]
    public List<Handler> DragStarted { get; set; } = [];

    /// <summary>Called when a drag of the content ends.</summary>
    [CalledWith(null)]
    public List<Handler> DragEnded { get; set; } = [];

    /// <summary>Called after the content has moved.</summary>
    public event Action? Moved;

    /// <summary>The object that is moved: its widget's size is the length of the content.</summary>
    public SceneObject Content
    {
        get => _content ??= Object.Children[0];
        set
        {
            _content = value;
            Refresh();
        }
    }

    /// <summary>How far the content is moved from its start.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            Put();
        }
    }

    /// <summary>How far it can be moved; 0 while all of it fits.</summary>
    public float Range => Math.Max(0, Length(Content.Widget!) - Length(this));

    /// <summary>The place as a part of the range: 0 at the start, 1 at the end. Ignored while all fits.</summary>
    public float Position
    {
        get => Range == 0 ? 0 : _offset / Range;
        set
        {
            if (Range > 0)
            {
                Halt();
                Offset = Math.Clamp(value, 0, 1) * Range;
            }
        }
    }

    /// <summary>Back to the start.</summary>
    public void Reset()
    {
        Halt();
        Offset = 0;
    }

    /// <summary>Moves on by so many units, softly or at once.</summary>
    public void ScrollBy(float distance, bool softly = false) => ScrollTo(_offset + distance, softly);

    /// <summary>Moves to a distance from the start, never past the ends.</summary>
    public void ScrollTo(float offset, bool softly = false)
    {
        Halt();
        offset = Math.Clamp(offset, 0, Range);
        if (softly)
        {
            _tween = Object.ValueTo(_offset, offset, WheelSeconds, value => Offset = value).By(Curve.QuadOut);
        }
        else
        {
            Offset = offset;
        }
    }

    /// <summary>Puts the content to its place again after its size has changed, inside its bounds.</summary>
    public void Refresh() => Offset = Math.Clamp(_offset, 0, Range);

    public void OnDragStart()
    {
        _isDragged = CanDrag && Range > 0;
        if (_isDragged)
        {
            Halt();
            (_draggedAt, _frameWay) = (Stage.Now, 0);
            Stage.Input.Invoke(Object, DragStarted);
        }
    }

    public void OnDrag(Vector2 distance)
    {
        if (!_isDragged)
        {
            return;
        }

        var way = IsHorizontal ? -distance.X : distance.Y;
        var isOutside = _offset < 0 || _offset > Range;
        Offset += isOutside ? way * Resistance : way;

        // A mouse may tell of many small moves in a frame: only all of them together have the speed.
        if (Stage.Now > _draggedAt)
        {
            _speed = float.Lerp(_speed, _frameWay / (float)(Stage.Now - _draggedAt), 0.4f);
            (_draggedAt, _frameWay) = (Stage.Now, 0);
        }

        _frameWay += way;
    }

    public void OnDragEnd()
    {
        if (_isDragged)
        {
            _isDragged = false;
            _speed = Stage.Now - _draggedAt > HeldStill ? 0 : _speed;
            Stage.Run(new Glide(this), Object);
            Stage.Input.Invoke(Object, DragEnded);
        }
    }

    public bool OnWheel(float notches)
    {
        if (!CanDrag || Range == 0)
        {
            return false;
        }

        var goal = _tween is { IsRunning: true } ? _wheelGoal : _offset;
        _wheelGoal = Math.Clamp(goal - (notches * WheelStep), 0, Range);
        ScrollTo(_wheelGoal, softly: true);
        return true;
    }

    private float _wheelGoal;

    protected internal override void BecameActive() => Refresh();

    protected override void Resized(Vector2 oldSize)
    {
        base.Resized(oldSize);
        if (Object is { Children.Count: > 0 })
        {
            Refresh();
        }
    }

    private float Length(Widget widget) => IsHorizontal ? widget.Width : widget.Height;

    private void Halt()
    {
        _tween?.Stop();
        _speed = 0;
    }

    private void Put()
    {
        var (content, view) = (Content.Widget!, Bounds);
        if (IsHorizontal)
        {
            Content.X = view.Left + (content.Pivot.X * content.Width) - _offset;
        }
        else
        {
            Content.Y = -view.Top - (content.Pivot.Y * content.Height) + _offset;
        }

        Moved?.Invoke();
    }

    /// <summary>Lets the content run out after a drag and brings it back inside its bounds.</summary>
    private sealed class Glide(ScrollView view) : Motion
    {
        protected internal override bool Step(float seconds)
        {
            if (view._isDragged || view._tween is { IsRunning: true })
            {
                return true;
            }

            var bound = Math.Clamp(view._offset, 0, view.Range);
            if (view._offset != bound)
            {
                view._speed = 0;
                var next = bound + ((view._offset - bound) * MathF.Exp(-14 * seconds));
                view.Offset = Math.Abs(next - bound) < 0.5f ? bound : next;
                return view._offset == bound;
            }

            view.Offset += view._speed * seconds;
            view._speed *= MathF.Exp(-4 * seconds);
            if (Math.Abs(view._speed) > 12 || view._offset < 0 || view._offset > view.Range)
            {
                return false;
            }

            view.Offset = MathF.Round(view._offset);
            return true;
        }
    }
}
