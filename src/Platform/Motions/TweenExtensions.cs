using System.Numerics;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Motions;

/// <summary>Starts tweens: <c>card.MoveTo(place, 0.25f).By(Curve.SineOut).Then(Land)</c>. Several may run on one object.</summary>
public static class TweenExtensions
{
    /// <summary>Moves to a place seen from the parent.</summary>
    public static Tween MoveTo(this SceneObject target, Vector2 place, float seconds)
    {
        target.BeginMoving();
        return target.Lead(seconds, () => target.Position, place, Vector2.Lerp, value => target.Position = value);
    }

    /// <summary>Moves to the left or right only.</summary>
    public static Tween MoveToX(this SceneObject target, float x, float seconds)
    {
        target.BeginMoving();
        return target.Lead(seconds, () => target.X, x, float.Lerp, value => target.X = value);
    }

    /// <summary>Moves up or down only.</summary>
    public static Tween MoveToY(this SceneObject target, float y, float seconds)
    {
        target.BeginMoving();
        return target.Lead(seconds, () => target.Y, y, float.Lerp, value => target.Y = value);
    }

    /// <summary>Slides to so far from its place: in to nothing, or out.</summary>
    public static Tween ShiftTo(this SceneObject target, Vector2 shift, float seconds)
    {
        target.BeginMoving();
        return target.Lead(seconds, () => target.Shift, shift, Vector2.Lerp, value => target.Shift = value);
    }

    /// <summary>Moves to a place on the screen.</summary>
    public static Tween MoveToWorld(this SceneObject target, Vector2 place, float seconds) =>
        target.Lead(seconds, () => target.WorldPosition, place, Vector2.Lerp, value => target.WorldPosition = value);

    /// <summary>Grows or shrinks.</summary>
    public static Tween ScaleTo(this SceneObject target, float scale, float seconds) => target.ScaleTo(new Vector2(scale), seconds);

    /// <summary>Grows or shrinks by different factors.</summary>
    public static Tween ScaleTo(this SceneObject target, Vector2 scale, float seconds)
    {
        target.BeginReshaping();
        return target.Lead(seconds, () => target.Scale, scale, Vector2.Lerp, value => target.Scale = value);
    }

    /// <summary>Turns to an angle in degrees.</summary>
    public static Tween RotateTo(this SceneObject target, float degrees, float seconds) =>
        target.Lead(seconds, () => target.Rotation, degrees, float.Lerp, value => target.Rotation = value);

    /// <summary>Fades the object's widget, and all below it, to an opacity.</summary>
    public static Tween FadeTo(this SceneObject target, float alpha, float seconds) =>
        target.Lead(seconds, () => target.Widget!.Alpha, alpha, float.Lerp, value => target.Widget!.Alpha = value);

    /// <summary>Tints the object's widget.</summary>
    public static Tween ColorTo(this SceneObject target, SKColor color, float seconds) =>
        target.Lead(seconds, () => target.Widget!.Color, color, Mix, value => target.Widget!.Color = value);

    /// <summary>Changes the size of the object's widget.</summary>
    public static Tween SizeTo(this SceneObject target, Vector2 size, float seconds) =>
        target.Lead(seconds, () => target.Widget!.Size, size, Vector2.Lerp, value => target.Widget!.Size = value);

    /// <summary>Leads a number and hands it to a call at every step.</summary>
    public static Tween ValueTo(this SceneObject target, float from, float to, float seconds, Action<float> step) =>
        target.Lead(seconds, () => from, to, float.Lerp, step);

    /// <summary>Stops all motions of the object where they are.</summary>
    public static void StopTweens(this SceneObject target) => target.Stage.StopMotions(target);

    /// <summary>The time that a way takes at a speed in units or degrees a second.</summary>
    public static float SecondsFor(float way, float speed) => MathF.Abs(way) / speed;

    private static Tween Lead<T>(this SceneObject target, float seconds, Func<T> start, T end, Func<T, T, float, T> mix, Action<T> set)
    {
        var from = end;
        var tween = new Tween(seconds, () => from = start(), part => set(mix(from, end, part)));
        if (target.IsActive)
        {
            target.Stage.Run(tween, target);
        }

        return tween;
    }

    private static SKColor Mix(SKColor from, SKColor to, float part)
    {
        byte Channel(byte a, byte b) => (byte)Math.Clamp(float.Lerp(a, b, part), 0, 255);
        return new SKColor(Channel(from.Red, to.Red), Channel(from.Green, to.Green), Channel(from.Blue, to.Blue), Channel(from.Alpha, to.Alpha));
    }
}
