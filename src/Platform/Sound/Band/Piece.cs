using System.Xml.Linq;
using Skivo.Platform.Sound.Synth;

namespace Skivo.Platform.Sound.Band;

/// <summary>A piece for a trio, written as chords and a tune; the trio plays it a little differently every time.</summary>
internal sealed class Piece
{
    private const int LongestNote = 6 * Mix.Frequency;
    private const float EndSeconds = 3.2f;

    private readonly IReadOnlyDictionary<string, Body> _bodies;
    private readonly List<(Bar Bar, bool Tune)> _bars = [];
    private readonly string _lead;
    private readonly int _beats;
    private readonly float _tempo;
    private readonly float _swing;
    private readonly float _gain;
    private int _evening;

    public Piece(XElement recipe, IReadOnlyDictionary<string, Body> bodies)
    {
        _bodies = bodies;
        _lead = recipe.Text("lead");
        _beats = (int)recipe.Number("beats", 4, least: 1, most: 12);
        _tempo = recipe.Number("tempo", 70, least: 30, most: 300);
        _swing = recipe.Number("swing", 0.6f);
        _gain = MathF.Pow(10, recipe.Number("gain", 0) / 20);
        var parts = recipe.Elements("Part").ToDictionary(part => part.Text("name"), part => part.Elements("Bar")
            .Select(bar => Bar.Parse(bar.Text("chords"), bar.Attribute("tune")?.Value ?? "", _beats)).ToArray());
        foreach (var word in Recipe.Words(recipe.Text("form")))
        {
            _bars.AddRange(parts[word.TrimEnd('*')].Select(bar => (bar, word.EndsWith('*'))));
            if (_bars.Count > Limits.Parts)
            {
                throw new FormatException("The piece is too long");
            }
        }

        // Played over and over, nothing at all would keep a core busy.
        if (_bars.Count == 0)
        {
            throw new FormatException("The piece has no bars");
        }
    }

    /// <summary>The piece as stereo samples at 48 kHz, one bar after the other; each lies in the same memory as the last.</summary>
    public IEnumerable<ReadOnlyMemory<short>> Perform()
    {
        var barLength = (int)(_beats * 60 / _tempo * Mix.Frequency) & ~15;
        var mix = new Mix(barLength + LongestNote);
        var room = new Room(1, 1.1f, 0.3f);
        var session = new Session(mix, new Chance(++_evening), _tempo, _swing, _bodies);
        var (keys, bass, brushes) = (new Keys(), new DoubleBass(), new Brushes());
        var samples = new short[2 * Math.Max(barLength, (int)(EndSeconds * Mix.Frequency) & ~15)];
        for (var i = 0; i < _bars.Count; i++)
        {
            var (bar, tune) = _bars[i];
            var last = i == _bars.Count - 1;
            keys.Play(bar, last, session);
            bass.Play(bar, _bars[(i + 1) % _bars.Count].Bar.Chords[0], last, session);
            if (!last)
            {
                brushes.Play(_beats, session);
            }

            if (tune)
            {
                Lead(bar, session);
            }

            yield return Record(mix, room, samples.AsMemory(0, 2 * (last ? samples.Length / 2 : barLength)), last);
        }
    }

    private void Lead(Bar bar, Session session)
    {
        foreach (var note in bar.Tune)
        {
            // Behind the beat, and the high notes a little stronger, as one would sing them.
            var force = 0.34f + (note.Key - 72) * 0.006f + 0.04f * session.Chance.Noise();
            session.Play(_lead, session.Frame(note.Beat, 0.025f), note.Key, note.Length + 0.7f, force, 0.22f);
        }
    }

    private ReadOnlyMemory<short> Record(Mix mix, Room room, Memory<short> target, bool fade)
    {
        var frames = target.Length / 2;
        room.Add(mix, frames, 0.16f);
        var samples = target.Span;
        for (var i = 0; i < frames; i++)
        {
            var gain = fade ? _gain * Math.Min(1, 1.5f * (frames - i) / frames) : _gain;
            samples[2 * i] = Tape(mix.Left[i] * gain);
            samples[2 * i + 1] = Tape(mix.Right[i] * gain);
        }

        mix.Advance(frames);
        return target;
    }

    // Loud moments are pressed together softly, as on tape, and never clip.
    private static short Tape(float sample) => (short)(sample / (1 + 0.35f * Math.Abs(sample)) * 0.5f * short.MaxValue);
}
