namespace Skivo.Platform.Sound.Synth;

/// <summary>A fast source of noise and small accidents that gives the same sound for the same seed.</summary>
internal sealed class Chance(int seed)
{
    private uint _state = (uint)seed * 2654435761u + 0x9E3779B9u;

    /// <summary>White noise between -1 and 1.</summary>
    public float Noise()
    {
        uint x = _state;
        x ^= x << 13;
        x ^= x >> 17;
        x ^= x << 5;
        _state = x;
        return (int)x * (1f / 2147483648f);
    }

    public float Between(float low, float high) => low + (high - low) * (Noise() * 0.5f + 0.5f);

    public bool Happens(float share) => Between(0, 1) < share;
}
