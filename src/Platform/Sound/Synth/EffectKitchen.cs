/*
 * Performs a recipe into a mix, adds the room's echo, scales the result to the wanted loudness and
 * packs it as interleaved 16-bit stereo. Mix and room are reused and cleared for each effect, so
 * renders must follow one another; the samples returned are a new array.
 */
namespace Skivo.Platform.Sound.Synth;

/// <summary>Turns effect recipes into clips that all fit together in loudness.</summary>
internal sealed class EffectKitchen
{
    private const float Highest = 0.89f;
    private const float Silence = 0.0006f;
    private const int Longest = 4 * Mix.Frequency;
    private const int FadeOut = Mix.Frequency / 100;

    private readonly Mix _mix = new(Longest);
    private readonly Room _room = new(0.62f, 0.36f, 0.42f);

    public SoundClip Render(EffectRecipe recipe)
    {
        _mix.Clear();
        _room.Clear();
        recipe.Perform(_mix);
        // Leaves a third of a second for the echo, rounded down to the multiple of 16 that
        // Room.Add needs: an end at 10005 gives 26000.
        int length = Math.Min(Longest, (_mix.End + Mix.Frequency / 3) & ~15);
        _room.Add(_mix, length, recipe.Room);

        Span<float> left = _mix.Left.AsSpan(0, length);
        Span<float> right = _mix.Right.AsSpan(0, length);
        // Settle changes the sides in place, so it must precede the loudness measurement; the
        // floor keeps silence from dividing by zero.
        float peak = Math.Max(1e-6f, Math.Max(Settle(left), Settle(right)));
        float gain = MathF.Pow(10, (recipe.Loudness - Loudness.Of(left, right)) / 20);
        // The peak limit outranks the wanted loudness and keeps the casts to short in range.
        gain = Math.Min(gain, Highest / peak);

        while (length > FadeOut && Math.Abs(left[length - 1] * gain) < Silence && Math.Abs(right[length - 1] * gain) < Silence)
        {
            length--;
        }

        var samples = new short[length * 2];
        for (int i = 0; i < length; i++)
        {
            float size = gain * short.MaxValue * Math.Min(1, (float)(length - i) / FadeOut);
            samples[2 * i] = (short)MathF.Round(left[i] * size);
            samples[2 * i + 1] = (short)MathF.Round(right[i] * size);
        }

        return new SoundClip(samples, 2, Mix.Frequency) { Vary = recipe.Vary };
    }

    // Strokes that die within a few waves leave the middle line: takes everything below hearing away, returns the peak.
    private static float Settle(Span<float> side)
    {
        float middle = 0, peak = 0;
        for (int i = 0; i < side.Length; i++)
        {
            middle += (side[i] - middle) * 0.004f;
            side[i] -= middle;
            peak = Math.Max(peak, Math.Abs(side[i]));
        }

        return peak;
    }
}
