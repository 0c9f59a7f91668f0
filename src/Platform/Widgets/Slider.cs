using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>
/// A knob on a track, for a value from 0 to 1. It is moved by dragging, by a click on the track, by the wheel and by keys.
/// Its handlers get the slider's object.
/// </summary>
public class Slider : Control, IDragTarget, IWheelTarget
{
    private const float Knob = 28, Track = 8, Dot = 10, Tick = 4;

    private readonly SKPaint _tickPaint = new() { IsAntialias = true };
    private float _value;
    private float _grip;
    private float _step = 0.05f;
    private float[] _ticks = [];

    /// <summary>Where it stands, from 0 to 1. Every real change is told, also one made by code, but none while it is hidden.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (SetSilently(value) && Object.IsActive)
            {
                Stage.Input.Invoke(Object, Change, Object);
            }
        }
    }

    /// <summary>How far a key or a notch of the wheel moves it.</summary>
    public float Step
    {
        get => _step;
        set => _step = value;
    }

    /// <summary>
    /// Takes the steps of wheel and keys, forward or back, in place of the slider: for values that do not grow evenly along it.
    /// </summary>
    public Action<float>? TakeSteps { get; set; }

    /// <summary>Values that are marked on the track.</summary>
    public float[] Ticks
    {
        get => _ticks;
        set => Set(ref _ticks, value);
    }

    /// <summary>What is called when the value has changed.</summary>
    public List<Handler> Change { get; set; } = [];

    /// <summary>What is called when the player takes hold of it.</summary>
    public List<Handler> Press { get; set; } = [];

    /// <summary>What is called when the player lets it go.</summary>
    public List<Handler> Release { get; set; } = [];

    protected internal override bool DrawsShapes => true;

    protected internal override SKRect DrawnBounds => base.DrawnBounds.Grown(Knob / 2);

    private protected override SKRect TouchBounds => Bounds with { Left = Bounds.Left - (Knob / 2), Right = Bounds.Right + (Knob / 2) };

    /// <inheritdoc/>
    public override bool KeepsFocusOfClick => true;

    /// <summary>Moves it up by a step; for a plus key that stands on the slider's node.</summary>
    public void StepUp() => MoveBy(1);

    /// <summary>Moves it down by a step; for a minus key that stands on the slider's node.</summary>
    public void StepDown() => MoveBy(-1);

    /// <summary>Moves it without telling anybody; true if it was a change.</summary>
    public bool SetSilently(float value) => Set(ref _value, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1));

    protected override void TakePress(bool pressed)
    {
        base.TakePress(pressed);
        if (!IsEnabled)
        {
            return;
        }

        if (pressed)
        {
            // Held by the knob it stays under the pointer as it was taken; a press beside it makes it jump there.
            var beside = PointerX() - (_value * Width);
            _grip = Math.Abs(beside) <= Knob / 2 ? beside : 0;
            Stage.Input.Invoke(Object, Press, Object);
            Follow();
        }
        else
        {
            Stage.Input.Invoke(Object, Release, Object);
        }
    }

    void IDragTarget.OnDrag(Vector2 distance)
    {
        // A drag that began on a key of the slider is none of the knob.
        if (IsPressed)
        {
            Follow();
        }
    }

    bool IWheelTarget.OnWheel(float notches)
    {
        if (IsEnabled)
        {
            MoveBy(notches);
        }

        return IsEnabled;
    }

    protected override bool TakeKey(KeyPress key)
    {
        if (!IsEnabled)
        {
            return false;
        }

        switch (key.Key)
        {
            case Key.Left or Key.Down or Key.Minus:
                StepDown();
                return true;
            case Key.Right or Key.Up or Key.Plus:
                StepUp();
                return true;
            case Key.Home or Key.End:
                Value = key.Key == Key.Home ? 0 : 1;
                return true;
            default:
                return false;
        }
    }

    protected override void Clicked()
    {
    }

    protected internal override void Draw(Painter painter)
    {
        var bounds = Bounds;
        var track = SKRect.Create(bounds.Left, bounds.MidY - (Track / 2), bounds.Width, Track);
        var x = track.Left + (track.Width * _value);
        OpenGreyed(painter);
        painter.Box(track, "track");
        if (x > track.Left)
        {
            painter.Box(track with { Right = x }, "track-filled");
        }

        DrawTicks(painter, track);
        var knob = SKRect.Create(x - (Knob / 2), bounds.MidY - (Knob / 2), Knob, Knob);
        painter.Box(knob, "knob");
        painter.Box(SKRect.Create(x - (Dot / 2), bounds.MidY - (Dot / 2), Dot, Dot), "knob-dot");
        CloseGreyed(painter);
        DrawFocus(painter, knob, Knob / 2);
    }

    private void DrawTicks(Painter painter, SKRect track)
    {
        foreach (var tick in _ticks)
        {
            _tickPaint.Color = painter.Fade(painter.Resources.Styles.Color(tick <= _value ? "ember-ink" : "ink400"));
            painter.Canvas.DrawCircle(track.Left + (track.Width * tick), track.MidY, Tick / 2, _tickPaint);
        }
    }

    private void MoveBy(float steps)
    {
        if (TakeSteps != null)
        {
            TakeSteps(steps);
        }
        else
        {
            Value += steps * _step;
        }
    }

    private void Follow() => Value = (PointerX() - _grip) / Width;

    private float PointerX() => Object.FromWorld(Stage.Input.Pointer).X - Bounds.Left;
}
