namespace Skivo.House;

/// <summary>
/// Chance that can be played again: the same question has the same answer, whoever asks first. A row of random numbers would
/// depend on the order of the threads that take them.
/// </summary>
internal readonly struct Dice(int seed)
{
    /// <summary>From 0 to less than 1.</summary>
    public double Throw(params ReadOnlySpan<long> question)
    {
        var mixed = Mix((uint)seed);
        foreach (var part in question)
        {
            mixed = Mix(mixed ^ (ulong)part);
        }

        return (mixed >> 11) * (1.0 / (1L << 53));
    }

    private static ulong Mix(ulong value)
    {
        value += 0x9E3779B97F4A7C15;
        value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9;
        value = (value ^ (value >> 27)) * 0x94D049BB133111EB;
        return value ^ (value >> 31);
    }
}
