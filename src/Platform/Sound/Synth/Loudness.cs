namespace Skivo.Platform.Sound.Synth;

/// <summary>How loud a sound seems: its energy as the ear weighs it, in the loudest fifth of a second.</summary>
internal static class Loudness
{
    private const int Step = Mix.Frequency / 20;

    /// <summary>Decibels below full scale; a short sound counts less than a long one of the same peak.</summary>
    public static float Of(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        Span<double> energies = new double[left.Length / Step + 4];
        // The weighting of ITU-R BS.1770 at 48 kHz: the head lifts the treble, deep bass hardly counts.
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
        for (int i = 0; i < left.Length; i++)
        {
            var x = (left[i] + right[i]) * 0.70710678;
            var y = 1.53512485958697 * x - 2.69169618940638 * x1 + 1.19839281085285 * x2
                + 1.69065929318241 * y1 - 0.73248077421585 * y2;
            var z = y - 2 * y1 + y2 + 1.99004745483398 * z1 - 0.99007225036621 * z2;
            (x2, x1, y2, y1, z2, z1) = (x1, x, y1, y, z1, z);
            energies[i / Step + 3] += z * z;
        }

        var loudest = 1e-12;
        for (int i = 3; i < energies.Length; i++)
        {
            loudest = Math.Max(loudest, energies[i] + energies[i - 1] + energies[i - 2] + energies[i - 3]);
        }

        return (float)(10 * Math.Log10(loudest / (4 * Step)) - 0.691);
    }
}
