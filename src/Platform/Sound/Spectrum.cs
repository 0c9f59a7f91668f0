/*
 * Turns 1024 samples into the strengths of 512 frequencies by a Fourier transform. The constructor
 * works out window and rotations once; Read weighs the samples, stores them in bit-reversed order,
 * merges them in ten passes and keeps the magnitudes. Its working array belongs to the instance,
 * so calls must not overlap.
 */
using System.Numerics;

namespace Skivo.Platform.Sound;

/// <summary>Splits a moment of sound into 512 bins of pitch, with a Blackman-Harris window.</summary>
internal sealed class Spectrum
{
    public const int Bins = 512;
    public const int Length = 2 * Bins;

    private readonly float[] _window = new float[Length];
    private readonly Complex[] _turns = new Complex[Bins];
    private readonly Complex[] _values = new Complex[Length];

    public Spectrum()
    {
        double sum = 0;
        for (var i = 0; i < Length; i++)
        {
            var turn = 2 * Math.PI * i / Length;
            _window[i] = (float)(0.35875 - 0.48829 * Math.Cos(turn) + 0.14128 * Math.Cos(2 * turn) - 0.01168 * Math.Cos(3 * turn));
            sum += _window[i];
        }

        // A real tone splits evenly between a positive and a negative frequency, so the weights
        // must add up to 2, not 1.
        for (var i = 0; i < Length; i++)
        {
            _window[i] *= (float)(2 / sum);
        }

        for (var i = 0; i < Bins; i++)
        {
            _turns[i] = Complex.FromPolarCoordinates(1, -2 * Math.PI * i / Length);
        }
    }

    /// <summary>Fills the bins; a full-scale tone gives 1 in its bin.</summary>
    public void Read(ReadOnlySpan<short> samples, Span<float> bins)
    {
        var bits = BitOperations.Log2(Length);
        for (var i = 0; i < Length; i++)
        {
            var mirrored = 0;
            for (var bit = 0; bit < bits; bit++)
            {
                // Reverses the ten bits of the index, as merging in place needs: 1 goes to 512, 3
                // to 768.
                mirrored |= (i >> bit & 1) << (bits - 1 - bit);
            }

            _values[mirrored] = samples[i] / 32768f * _window[i];
        }

        for (var half = 1; half < Length; half *= 2)
        {
            for (var start = 0; start < Length; start += 2 * half)
            {
                for (var i = 0; i < half; i++)
                {
                    var other = _values[start + half + i] * _turns[i * (Bins / half)];
                    // The difference comes first, as it needs the sum's place still unchanged.
                    _values[start + half + i] = _values[start + i] - other;
                    _values[start + i] += other;
                }
            }
        }

        for (var i = 0; i < Math.Min(Bins, bins.Length); i++)
        {
            bins[i] = (float)_values[i].Magnitude;
        }
    }
}
