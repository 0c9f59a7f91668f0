using Skivo.Platform.Sound.Synth;

namespace Skivo.Platform.Sound.Band;

/// <summary>What the players of one performance share: the tape, the beat and the accidents of the evening.</summary>
internal sealed class Session(Mix mix, Chance chance, float tempo, float swing, IReadOnlyDictionary<string, Body> bodies)
{
    private readonly float _beat = 60 / tempo * Mix.Frequency;

    public Mix Mix { get; } = mix;

    public Chance Chance { get; } = chance;

    public float BeatSeconds => _beat / Mix.Frequency;

    /// <summary>The frame of a place in the bar: the second half of each beat comes late, and nobody plays like a clock.</summary>
    public int Frame(float beat, float late = 0)
    {
        var whole = MathF.Floor(beat);
        var part = beat - whole;
        part = part < 0.5f ? part * 2 * swing : swing + (part - 0.5f) * 2 * (1 - swing);
        var seconds = late + 0.007f * Chance.Noise();
        return Math.Max(0, (int)((whole + part) * _beat + seconds * Mix.Frequency));
    }

    /// <summary>Plays a note and lets it go after some beats.</summary>
    public void Play(string instrument, int frame, int key, float beats, float force, float pan)
    {
        var stroke = new Stroke(Recipe.Pitch(key), force, pan) { Ring = 2, Held = beats * BeatSeconds };
        bodies[instrument].Strike(Mix, frame, stroke, Chance);
    }
}
