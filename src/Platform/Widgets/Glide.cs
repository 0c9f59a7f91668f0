using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets;

/// <summary>
/// A small change of a control's look, such as hovering: a number on its way to 0 or 1. It is worked out while drawing and
/// asks for the next frame itself, so that controls at rest cost nothing.
/// </summary>
internal struct Glide
{
    // The first frame after a change already shows something of it.
    private const double FirstStep = 1.0 / 60;

    private float _from;
    private float _target;
    private float _seconds;
    private double? _startedAt;

    /// <summary>Where it leads.</summary>
    public readonly float Target => _target;

    /// <summary>Sets out for another end, from where it is now.</summary>
    public void Lead(Widget widget, float target, float seconds)
    {
        if (target != _target)
        {
            _from = Part(widget.Stage);
            _target = target;
            _seconds = seconds;
            _startedAt = null;
            widget.Changed();
        }
    }

    /// <summary>Is there at once.</summary>
    public void Jump(float target)
    {
        _from = _target = target;
        _startedAt = null;
    }

    /// <summary>The value to draw now.</summary>
    public float Show(Widget widget)
    {
        if (_from == _target)
        {
            return _target;
        }

        _startedAt ??= widget.Stage.Now - FirstStep;
        var part = Part(widget.Stage);
        if (part == _target)
        {
            _from = _target;
        }
        else
        {
            widget.Changed();
        }

        return part;
    }

    private readonly float Part(Stage stage)
    {
        if (_from == _target || _startedAt is not { } start)
        {
            return _from;
        }

        var time = Math.Clamp((float)(stage.Now - start) / _seconds, 0, 1);
        return time >= 1 ? _target : _from + ((_target - _from) * time * (2 - time));
    }
}
