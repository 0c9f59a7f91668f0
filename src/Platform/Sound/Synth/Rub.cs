namespace Skivo.Platform.Sound.Synth;

/// <summary>
/// Noise in a moving band: a card over felt, a brush on a drum, the breath of a contact.
/// <paramref name="Rough"/> breaks it into grains, as cloth does; <paramref name="Swell"/> is the share of the length before the peak.
/// </summary>
internal sealed record Rub(float Length, float From, float To, float Width, float Rough, float Swell)
{
    private const int Stretch = 32;

    public void Add(Mix mix, int start, float gain, float pan, Chance chance)
    {
        int total = Math.Max(1, (int)(Length * Mix.Frequency));
        int length = mix.Reserve(start, total);
        (float left, float right) = Pan(gain, pan);
        Span<float> leftSide = mix.Left.AsSpan(start, length);
        Span<float> rightSide = mix.Right.AsSpan(start, length);
        float damping = 1 / Math.Max(0.05f, 1 / Width);
        float first = 0, second = 0, grain = 1;
        float soft = 0;
        for (int block = 0; block < length; block += Stretch)
        {
            var place = (float)block / total;
            float band = From * MathF.Pow(To / From, place);
            float g = MathF.Tan(MathF.PI * Math.Min(band, 20_000) / Mix.Frequency);
            var a1 = 1 / (1 + g * (g + damping));
            var a2 = g * a1;
            var a3 = g * a2;
            var size = Shape(place);
            float slope = (Shape(Math.Min(1, (float)(block + Stretch) / total)) - size) / Stretch;
            float wanted = 1 - Rough + Rough * 2.2f * MathF.Pow(chance.Between(0, 1), 3);
            int end = Math.Min(length, block + Stretch);
            for (int i = block; i < end; i++)
            {
                var input = chance.Noise() - second;
                var middle = a1 * first + a2 * input;
                var low = second + a2 * first + a3 * input;
                first = 2 * middle - first;
                second = 2 * low - second;
                grain += (wanted - grain) * 0.08f;
                // A second, gentler slope takes the hiss off the top.
                soft += (middle * damping - soft) * 0.6f;
                var sample = soft * size * grain;
                leftSide[i] += sample * left;
                rightSide[i] += sample * right;
                size += slope;
            }
        }
    }

    public static (float Left, float Right) Pan(float gain, float pan)
    {
        float angle = (Math.Clamp(pan, -1, 1) + 1) * MathF.PI / 4;
        return (gain * MathF.Cos(angle), gain * MathF.Sin(angle));
    }

    private float Shape(float place)
    {
        if (place < Swell)
        {
            var rise = place / Swell;
            return rise * rise * (3 - 2 * rise);
        }

        var fall = (1 - place) / (1 - Swell);
        return fall * fall;
    }
}
