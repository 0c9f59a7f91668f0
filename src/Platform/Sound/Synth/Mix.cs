using System.Numerics;

namespace Skivo.Platform.Sound.Synth;

/// <summary>A stereo sheet of sound that everything struck, rubbed or played is added to.</summary>
internal sealed class Mix(int frames)
{
    public const int Frequency = 48_000;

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

    /// <summary>Adds a sine that starts at zero and fades by 60 dB within <paramref name="ring"/> seconds.</summary>
    public void AddRinging(int start, float frequency, float ring, float left, float right)
    {
        if (frequency >= Frequency * 0.45f || ring <= 0)
        {
            return;
        }
        int width = Vector<float>.Count;
        int length = Reserve(start, (int)(ring * 1.25f * Frequency)) / width * width;

        // Each lane holds one of the next samples, so that one rotation moves all of them on at once.
        double turn = 2 * Math.PI * frequency / Frequency;
        double fade = Math.Pow(10, -3 / (ring * (double)Frequency));
        Span<float> cosines = stackalloc float[width];
        Span<float> sines = stackalloc float[width];
        for (int i = 0; i < width; i++)
        {
            double size = Math.Pow(fade, i);
            cosines[i] = (float)(size * Math.Cos(turn * i));
            sines[i] = (float)(size * Math.Sin(turn * i));
        }
        double stepSize = Math.Pow(fade, width);
        var stepCosine = new Vector<float>((float)(stepSize * Math.Cos(turn * width)));
        var stepSine = new Vector<float>((float)(stepSize * Math.Sin(turn * width)));
        var cosine = new Vector<float>(cosines);
        var sine = new Vector<float>(sines);
        var leftGain = new Vector<float>(left);
        var rightGain = new Vector<float>(right);
        Span<float> leftSide = Left.AsSpan(start, length);
        Span<float> rightSide = Right.AsSpan(start, length);
        for (int i = 0; i < length; i += width)
        {
            Span<float> l = leftSide.Slice(i, width);
            Span<float> r = rightSide.Slice(i, width);
            (new Vector<float>(l) + sine * leftGain).CopyTo(l);
            (new Vector<float>(r) + sine * rightGain).CopyTo(r);
            Vector<float> next = cosine * stepCosine - sine * stepSine;
            sine = cosine * stepSine + sine * stepCosine;
            cosine = next;
        }
    }
}
