using System.Numerics;

namespace Skivo.Platform.Sound.Synth;

/// <summary>A small furnished room: sound is scattered, then wanders between eight echoes that lose their treble first.</summary>
internal sealed class Room
{
    private const int Lines = 8;
    private const int Stretch = 512;
    private const float Scattering = 0.6f;

    private static readonly int[] ScatterTimes = [211, 158, 561, 410];
    private static readonly int[] EchoTimes = [887, 1033, 1187, 1319, 1481, 1627, 1783, 1949];

    // Each line holds what is still under way, oldest first, and behind it the place for the stretch that enters now.
    // So all of them are read and written in straight runs.
    private readonly float[][] _scatter = [.. ScatterTimes.Select(time => new float[time + Stretch])];
    private readonly float[][] _echo;
    private readonly float[] _input = new float[Stretch];
    private readonly float[] _keep = new float[Lines];
    private readonly float _dull;
    private float _soft;
    private float _deep;

    /// <param name="size">1 for a card room, more for a larger one.</param>
    /// <param name="seconds">The time in which the room falls silent (by 60 dB).</param>
    /// <param name="cloth">What curtains and people swallow of the treble, 0 to 0.5.</param>
    public Room(float size, float seconds, float cloth)
    {
        _dull = cloth;
        _echo = [.. EchoTimes.Select(time => new float[1 + Math.Max(Stretch, (int)(time * size)) + Stretch])];
        for (int i = 0; i < Lines; i++)
        {
            var time = _echo[i].Length - 1 - Stretch;
            _keep[i] = MathF.Pow(10, -3f * time / (seconds * Mix.Frequency)) / MathF.Sqrt(Lines);
        }
    }

    public void Clear()
    {
        foreach (float[] line in _scatter.Concat(_echo))
        {
            Array.Clear(line);
        }

        _soft = 0;
        _deep = 0;
    }

    /// <summary>Adds the room's answer to the first frames; their number is a multiple of 16.</summary>
    public void Add(Mix mix, int frames, float amount)
    {
        for (int start = 0; start < frames; start += Stretch)
        {
            int length = Math.Min(Stretch, frames - start);
            Span<float> left = mix.Left.AsSpan(start, length);
            Span<float> right = mix.Right.AsSpan(start, length);
            for (int i = 0; i < length; i++)
            {
                // Bass would boom, and the sharpest treble would hiss.
                _soft += ((left[i] + right[i]) * 0.5f - _soft) * 0.5f;
                _deep += (_soft - _deep) * 0.04f;
                _input[i] = _soft - _deep;
            }

            Scatter(length);
            Echo(left, right, amount * 2.8f);
        }
    }

    private void Scatter(int length)
    {
        foreach (float[] line in _scatter)
        {
            var delay = line.Length - Stretch;
            for (int i = 0; i < length; i += Vector<float>.Count)
            {
                var old = new Vector<float>(line, i);
                Vector<float> stored = new Vector<float>(_input, i) + old * Scattering;
                stored.CopyTo(line, delay + i);
                (old - stored * Scattering).CopyTo(_input, i);
            }

            Array.Copy(line, length, line, 0, delay);
        }
    }

    private void Echo(Span<float> left, Span<float> right, float amount)
    {
        for (int i = 0; i < left.Length; i += Vector<float>.Count)
        {
            Vector<float> a = Heard(0, i), b = Heard(1, i), c = Heard(2, i), d = Heard(3, i);
            Vector<float> e = Heard(4, i), f = Heard(5, i), g = Heard(6, i), h = Heard(7, i);
            Span<float> l = left.Slice(i, Vector<float>.Count);
            Span<float> r = right.Slice(i, Vector<float>.Count);
            (new Vector<float>(l) + (a + c - e + g) * amount).CopyTo(l);
            (new Vector<float>(r) + (b - d + f + h) * amount).CopyTo(r);

            // Every echo feeds every other one with equal strength; what is lost on the way is in _keep.
            (a, b, c, d, e, f, g, h) = (a + b, a - b, c + d, c - d, e + f, e - f, g + h, g - h);
            (a, b, c, d, e, f, g, h) = (a + c, b + d, a - c, b - d, e + g, f + h, e - g, f - h);
            var input = new Vector<float>(_input, i);
            Enter(0, i, input + a + e);
            Enter(1, i, input + b + f);
            Enter(2, i, input + c + g);
            Enter(3, i, input + d + h);
            Enter(4, i, input + a - e);
            Enter(5, i, input + b - f);
            Enter(6, i, input + c - g);
            Enter(7, i, input + d - h);
        }

        foreach (float[] line in _echo)
        {
            Array.Copy(line, left.Length, line, 0, line.Length - Stretch);
        }
    }

    private Vector<float> Heard(int line, int at) =>
        (new Vector<float>(_echo[line], at + 1) * (1 - _dull) + new Vector<float>(_echo[line], at) * _dull) * _keep[line];

    private void Enter(int line, int at, Vector<float> samples) =>
        samples.CopyTo(_echo[line], _echo[line].Length - Stretch + at);
}
