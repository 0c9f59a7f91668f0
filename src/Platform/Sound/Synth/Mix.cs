using System.Numerics;

namespace Skivo.Platform.Sound.Synth;

/// <summary>A stereo sheet of sound that everything struck, rubbed or played is added to.</summary>
internal sealed class Mix(int frames)
{
    public const int Frequency = 48_000;
    private const float Release = 0.25f;

    public float[] Left { get; } = new float[frames];

    public float[] Right { get; } = new float[frames];

    /// <summary>The first frame that nothing has been added to yet, nor to any later one.</summary>
    public int End { get; private set; }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
        End = 0;
    }

    /// <summary>Drops the first frames and moves the rest forward: what still rings goes on in the next block.</summary>
    public void Advance(int count)
    {
        foreach (float[] side in (float[][])[Left, Right])
        {
            Array.Copy(side, count, side, 0, side.Length - count);
            Array.Clear(side, side.Length - count, count);
        }

        End = Math.Max(0, End - count);
    }

    /// <summary>Marks a stretch as used and returns how much of it fits.</summary>
    public int Reserve(int start, int length)
    {
        int fitting = Math.Clamp(length, 0, Math.Max(0, Left.Length - start));
        End = Math.Max(End, start + fitting);
        return fitting;
    }

    /// <summary>
    /// Adds a sine that starts at zero and fades by 60 dB within <paramref name="ring"/> seconds, or within
    /// a quarter of a second from the moment it is no longer <paramref name="held"/>.
    /// </summary>
    public void AddRinging(int start, float frequency, float ring, float held, float left, float right)
    {
        if (frequency >= Frequency * 0.45f || ring <= 0)
        {
            return;
        }

        var width = Vector<float>.Count;
        int length = Reserve(start, (int)(Math.Min(ring, held + Release) * 1.25f * Frequency)) / width * width;
        int free = (int)Math.Min(length, held * Frequency) / width * width;

        // Each lane holds one of the next samples, so that one rotation moves all of them on at once.
        var turn = 2 * Math.PI * frequency / Frequency;
        var fade = Fade(ring);
        Span<float> cosines = stackalloc float[width];
        Span<float> sines = stackalloc float[width];
        for (int i = 0; i < width; i++)
        {
            double size = Math.Pow(fade, i);
            cosines[i] = (float)(size * Math.Cos(turn * i));
            sines[i] = (float)(size * Math.Sin(turn * i));
        }

        var cosine = new Vector<float>(cosines);
        var sine = new Vector<float>(sines);
        Ring(start, free, Math.Pow(fade, width), turn * width, left, right, ref cosine, ref sine);
        Ring(start + free, length - free, Math.Pow(Fade(Math.Min(ring, Release)), width), turn * width, left, right, ref cosine, ref sine);
    }

    private static double Fade(float seconds) => Math.Pow(10, -3 / (seconds * (double)Frequency));

    private void Ring(int start, int length, double fade, double turn, float left, float right,
        ref Vector<float> cosine, ref Vector<float> sine)
    {
        var width = Vector<float>.Count;
        var stepCosine = new Vector<float>((float)(fade * Math.Cos(turn)));
        var stepSine = new Vector<float>((float)(fade * Math.Sin(turn)));
        var leftGain = new Vector<float>(left);
        var rightGain = new Vector<float>(right);
        (Vector<float> c, Vector<float> s) = (cosine, sine);
        Span<float> leftSide = Left.AsSpan(start, length);
        Span<float> rightSide = Right.AsSpan(start, length);
        for (int i = 0; i < length; i += width)
        {
            Span<float> l = leftSide.Slice(i, width);
            Span<float> r = rightSide.Slice(i, width);
            (new Vector<float>(l) + s * leftGain).CopyTo(l);
            (new Vector<float>(r) + s * rightGain).CopyTo(r);
            (c, s) = (c * stepCosine - s * stepSine, c * stepSine + s * stepCosine);
        }

        (cosine, sine) = (c, s);
    }
}
