using System.Globalization;

namespace Skivo.Platform.Motions;

/// <summary>How a motion spends its time: takes the part of the time that has gone and gives the part of the way.</summary>
public sealed class Curve
{
    private const float Overshoot = 1.70158f;

    private static readonly Dictionary<string, Curve> Named = new()
    {
        ["linear"] = new(t => t),
        ["sine-in"] = new(t => 1 - MathF.Cos(t * MathF.PI / 2)),
        ["sine-out"] = new(t => MathF.Sin(t * MathF.PI / 2)),
        ["sine-in-out"] = new(t => 0.5f - (MathF.Cos(t * MathF.PI) / 2)),
        ["quad-in"] = new(t => t * t),
        ["quad-out"] = new(t => t * (2 - t)),
        ["cubic-in-out"] = new(t => t < 0.5f ? 4 * t * t * t : 1 - (MathF.Pow(2 - (2 * t), 3) / 2)),
        ["expo-in"] = new(t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1))),
        ["expo-out"] = new(t => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t)),
        ["back-in"] = new(t => t * t * (((Overshoot + 1) * t) - Overshoot)),
        ["back-out"] = new(t => 1 + ((t - 1) * (t - 1) * (((Overshoot + 1) * (t - 1)) + Overshoot))),
        ["elastic-out"] = new(t => t is <= 0 or >= 1 ? t : (MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * 2 * MathF.PI / 0.3f)) + 1),
        ["bounce-out"] = new(Bounce),
    };

    private readonly Func<float, float> _shape;

    /// <summary>Makes a curve from a function of 0..1.</summary>
    public Curve(Func<float, float> shape) => _shape = shape;

    /// <summary>The same speed all the way.</summary>
    public static Curve Linear => Named["linear"];

    /// <summary>A gentle start.</summary>
    public static Curve SineIn => Named["sine-in"];

    /// <summary>A gentle stop.</summary>
    public static Curve SineOut => Named["sine-out"];

    /// <summary>A gentle start and stop: what a motion does when nothing else is said.</summary>
    public static Curve Gentle => Named["sine-in-out"];

    /// <summary>Speeds up.</summary>
    public static Curve QuadIn => Named["quad-in"];

    /// <summary>Slows down.</summary>
    public static Curve QuadOut => Named["quad-out"];

    /// <summary>A marked start and stop.</summary>
    public static Curve CubicInOut => Named["cubic-in-out"];

    /// <summary>Leaves ever faster.</summary>
    public static Curve ExpoIn => Named["expo-in"];

    /// <summary>Arrives with a long, soft stop.</summary>
    public static Curve ExpoOut => Named["expo-out"];

    /// <summary>Takes a step back first.</summary>
    public static Curve BackIn => Named["back-in"];

    /// <summary>Goes a little too far and comes back.</summary>
    public static Curve BackOut => Named["back-out"];

    /// <summary>Swings around the end.</summary>
    public static Curve ElasticOut => Named["elastic-out"];

    /// <summary>Bounces at the end.</summary>
    public static Curve BounceOut => Named["bounce-out"];

    /// <summary>A curve by name ("expo-out") or by points of time and way ("0:0 0.4:1 1:1"), joined by straight lines.</summary>
    public static Curve Parse(string text)
    {
        if (Named.TryGetValue(text, out var named))
        {
            return named;
        }

        if (!text.Contains(':'))
        {
            throw new FormatException($"\"{text}\" is no curve");
        }

        return FromPoints([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(point => point.Split(':'))
            .Select(pair => (float.Parse(pair[0], CultureInfo.InvariantCulture), float.Parse(pair[^1], CultureInfo.InvariantCulture)))]);
    }

    /// <summary>A curve through points of time and way, ordered by time.</summary>
    public static Curve FromPoints(params (float Time, float Way)[] points) => new(t =>
    {
        var next = Array.FindIndex(points, point => point.Time >= t);
        if (next <= 0)
        {
            return next < 0 ? points[^1].Way : points[0].Way;
        }

        var (from, to) = (points[next - 1], points[next]);
        return from.Way + ((to.Way - from.Way) * (t - from.Time) / (to.Time - from.Time));
    });

    /// <summary>The part of the way after this part of the time.</summary>
    public float At(float time) => _shape(time);

    private static float Bounce(float t)
    {
        const float strength = 7.5625f, beat = 2.75f;
        return t switch
        {
            < 1 / beat => strength * t * t,
            < 2 / beat => (strength * (t -= 1.5f / beat) * t) + 0.75f,
            < 2.5f / beat => (strength * (t -= 2.25f / beat) * t) + 0.9375f,
            _ => (strength * (t -= 2.625f / beat) * t) + 0.984375f,
        };
    }
}
