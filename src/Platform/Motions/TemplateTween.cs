using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Motions;

/// <summary>What a template's tween leads.</summary>
public enum TweenKind
{
    Move,
    Scale,
    Rotate,
    Fade,
    Size,
}

/// <summary>A tween set up in a template: code gives it new ends, plays it on or from its beginning.</summary>
public sealed class TemplateTween : Component
{
    private Tween? _tween;

    /// <summary>What it leads.</summary>
    public TweenKind Kind { get; set; }

    /// <summary>The beginning; a single number stands for both parts.</summary>
    public Vector2 From { get; set; }

    /// <summary>The end.</summary>
    public Vector2 To { get; set; }

    /// <summary>How long it takes.</summary>
    public float Seconds { get; set; } = 1;

    /// <summary>How long it waits first.</summary>
    public float Delay { get; set; }

    /// <summary>How it spends its time.</summary>
    public Curve Curve { get; set; } = Curve.Gentle;

    /// <summary>What it does at its end.</summary>
    public TweenLoop Loop { get; set; }

    /// <summary>Whether it plays each time that the object appears.</summary>
    public bool Auto { get; set; } = true;

    /// <summary>Called at the end.</summary>
    [CalledWith(null)]
    public List<Handler> Finished { get; set; } = [];

    /// <summary>Plays from the beginning.</summary>
    public void Restart()
    {
        Set(From);
        Play();
    }

    /// <summary>Plays from where the object is.</summary>
    public void Play()
    {
        _tween?.Stop();
        _tween = Start().After(Delay).By(Curve).Loop(Loop).Then(() => Stage.Input.Invoke(Object, Finished));
    }

    /// <summary>Stops where it is.</summary>
    public void Stop() => _tween?.Stop();

    protected internal override void BecameActive()
    {
        if (Auto)
        {
            Restart();
        }
    }

    private Tween Start() => Kind switch
    {
        TweenKind.Move => Object.MoveTo(To, Seconds),
        TweenKind.Scale => Object.ScaleTo(To, Seconds),
        TweenKind.Rotate => Object.RotateTo(To.X, Seconds),
        TweenKind.Fade => Object.FadeTo(To.X, Seconds),
        _ => Object.SizeTo(To, Seconds),
    };

    private void Set(Vector2 value)
    {
        switch (Kind)
        {
            case TweenKind.Move:
                Object.Position = value;
                break;
            case TweenKind.Scale:
                Object.Scale = value;
                break;
            case TweenKind.Rotate:
                Object.Rotation = value.X;
                break;
            case TweenKind.Fade:
                Object.Widget!.Alpha = value.X;
                break;
            default:
                Object.Widget!.Size = value;
                break;
        }
    }
}
