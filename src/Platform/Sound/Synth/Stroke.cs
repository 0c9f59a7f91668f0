namespace Skivo.Platform.Sound.Synth;

/// <summary>One stroke on a thing or an instrument.</summary>
/// <param name="Unit">Hertz of the note; 1 for a thing, more or less for a smaller or larger one.</param>
/// <param name="Force">0 to 1: a harder stroke is louder and brighter.</param>
/// <param name="Pan">From -1, left, to 1, right.</param>
internal readonly record struct Stroke(float Unit, float Force, float Pan)
{
    /// <summary>1 lets it ring as it does by itself, less damps it.</summary>
    public float Ring { get; init; } = 1;

    /// <summary>The seconds after which the key is let go and the tone ends softly.</summary>
    public float Held { get; init; } = float.PositiveInfinity;
}
