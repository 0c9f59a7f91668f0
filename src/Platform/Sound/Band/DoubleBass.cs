/*
 * Plays the bass line of a bar, chord change by chord change; Pluck turns each tone into a key
 * near the previous one, which _last carries across bars.
 */
namespace Skivo.Platform.Sound.Band;

/// <summary>The bass: the root where a chord begins, the fifth half way, now and then a step towards the next root.</summary>
internal sealed class DoubleBass
{
    private const int Lowest = 28;
    private const int Highest = 45;

    private int _last = 36;

    public void Play(Bar bar, Chord next, bool last, Session session)
    {
        foreach (var (start, length) in bar.Changes())
        {
            var chord = bar.Chords[start];
            Pluck(chord.Root, start, last ? 5 : Math.Min(length, 2.3f), 0.72f, session);
            // A fifth two beats in would run into the next chord of a two-beat change.
            if (last || length < 3)
            {
                continue;
            }

            if (session.Chance.Happens(0.7f))
            {
                Pluck(session.Chance.Happens(0.75f) ? chord.Fifth : chord.Root, start + 2, 1.5f, 0.6f, session);
            }

            if (next.Root != chord.Root && session.Chance.Happens(0.35f))
            {
                // A semitone above or below the next root; adding 11 instead of -1 avoids
                // negatives.
                Pluck((next.Root + (session.Chance.Happens(0.5f) ? 1 : 11)) % 12, start + length - 0.5f, 0.5f, 0.4f, session);
            }
        }
    }

    private void Pluck(int tone, float beat, float length, float force, Session session)
    {
        // Lowest key from 28 up with this tone: 9 gives 33, or 45 if that is nearer to _last.
        var key = Lowest + (tone - Lowest + 120) % 12;
        if (key + 12 <= Highest && Math.Abs(key + 12 - _last) < Math.Abs(key - _last))
        {
            key += 12;
        }

        _last = key;
        session.Play("bass", session.Frame(beat), key, length, force, 0.05f);
    }
}
