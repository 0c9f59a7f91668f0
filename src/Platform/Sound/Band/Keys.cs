namespace Skivo.Platform.Sound.Band;

/// <summary>The electric piano: quiet chords whose notes move as little as they can from one to the next.</summary>
internal sealed class Keys
{
    private const int Lowest = 50;
    private const int Middle = 61;

    // Where a chord of a whole bar is struck, and for how many beats.
    private static readonly (float Beat, float Length)[][] Rhythms =
    [
        [(0, 4)],
        [(0, 2.4f), (2.5f, 1.5f)],
        [(0, 1.4f), (1.5f, 2.5f)],
        [(0.5f, 3.5f)],
        [(0, 3), (3.5f, 0.5f)],
    ];

    private int[] _held = [53, 57, 60, 64];

    public void Play(Bar bar, bool last, Session session)
    {
        foreach (var (start, length) in bar.Changes())
        {
            Lead(bar.Chords[start].Colours);
            var rhythm = Rhythms[last || length < 3 ? 0 : (int)session.Chance.Between(0, Rhythms.Length - 0.01f)];
            foreach (var (beat, beats) in rhythm)
            {
                if (beat < length)
                {
                    Strike(start + beat, last ? 6 : Math.Min(beats, length - beat), beat == 0 ? 0.4f : 0.3f, session);
                }
            }
        }
    }

    private void Strike(float beat, float length, float force, Session session)
    {
        var frame = session.Frame(beat, 0.012f);
        var roll = (int)session.Chance.Between(100, 900);
        for (var i = 0; i < _held.Length; i++)
        {
            var touch = force * session.Chance.Between(0.85f, 1.1f);
            session.Play("rhodes", frame + i * roll, _held[i], length, touch, -0.25f + i * 0.1f);
        }
    }

    // Of all close positions of the new chord, the one that lies nearest to the last.
    private void Lead(int[] colours)
    {
        int[] sorted = [.. colours.Order()];
        var best = float.MaxValue;
        var chosen = _held;
        for (var first = 0; first < sorted.Length; first++)
        {
            var notes = new int[sorted.Length];
            var note = Lowest - 1;
            for (var i = 0; i < notes.Length; i++)
            {
                var colour = sorted[(first + i) % sorted.Length];
                note += 1 + (colour - note - 1 + 120) % 12;
                notes[i] = note;
            }

            var distance = notes.Zip(_held, (a, b) => Math.Abs(a - b)).Sum() + 0.7f * Math.Abs((float)notes.Average() - Middle);
            // Two neighbours at the bottom would grumble.
            distance += notes[1] - notes[0] < 3 ? 4 : 0;
            if (distance < best)
            {
                (best, chosen) = (distance, notes);
            }
        }

        _held = chosen;
    }
}
