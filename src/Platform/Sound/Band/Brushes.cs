/*
 * Mixes one bar of brush sounds straight into the session's mix, beat by beat: a stir on each, a
 * tap and hat on the weak ones, and by chance a tap between.
 */
using Skivo.Platform.Sound.Synth;

namespace Skivo.Platform.Sound.Band;

/// <summary>The drummer, with brushes: a slow stir on the skin, light taps on the weak beats.</summary>
internal sealed class Brushes
{
    private static readonly Rub Tap = new(0.11f, 3600, 1500, 0.8f, 0.3f, 0.03f);
    private static readonly Rub Hat = new(0.045f, 8200, 6800, 1.2f, 0.1f, 0.05f);

    public void Play(int beats, Session session)
    {
        var chance = session.Chance;
        for (var beat = 0; beat < beats; beat++)
        {
            var away = beat % 2 == 0;
            // Lasting 1.15 beats, each stir overlaps the next, so no gap is heard.
            var stir = new Rub(session.BeatSeconds * 1.15f, away ? 1500 : 2600, away ? 2700 : 1400, 0.7f, 0.25f, 0.45f);
            stir.Add(session.Mix, session.Frame(beat), chance.Between(0.3f, 0.42f), away ? -0.3f : 0.3f, chance);

            // Counted from 0, beats 1 and 2 of three are weak, else the odd ones.
            var weak = beats == 3 ? beat > 0 : beat % 2 == 1;
            if (weak)
            {
                Tap.Add(session.Mix, session.Frame(beat, 0.006f), chance.Between(0.65f, 0.9f), 0.12f, chance);
                Hat.Add(session.Mix, session.Frame(beat), 0.28f, 0.3f, chance);
            }

            if (chance.Happens(weak ? 0.45f : 0.12f))
            {
                // Frame swings the half: at swing 0.6 it falls 0.6 into the beat.
                Tap.Add(session.Mix, session.Frame(beat + 0.5f), chance.Between(0.18f, 0.4f), -0.1f, chance);
            }
        }
    }
}
