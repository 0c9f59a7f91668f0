using Skivo.Platform.Sound.Synth;

namespace Skivo.Platform.Sound.Band;

/// <summary>One bar of a piece: the chord of each beat, and what the tune does.</summary>
internal sealed record Bar(Chord[] Chords, Note[] Tune)
{
    /// <param name="chords">"Dm9", or "Dm9 G13" for half a bar each.</param>
    /// <param name="tune">Notes with their beats, such as "-:1 C5:1.5 A4:1.5"; "-" is a rest.</param>
    public static Bar Parse(string chords, string tune, int beats)
    {
        Chord[] changes = [.. Recipe.Words(chords).Select(Chord.Parse)];
        var notes = new List<Note>();
        float beat = 0;
        foreach (var word in Recipe.Words(tune))
        {
            var parts = word.Split(':');
            var length = Recipe.Number(parts[1]);
            if (parts[0] != "-")
            {
                notes.Add(new Note(beat, length, Recipe.Key(parts[0])));
            }

            beat += length;
        }

        return new Bar([.. Enumerable.Range(0, beats).Select(i => changes[i * changes.Length / beats])], [.. notes]);
    }

    /// <summary>The beats on which a chord begins, with their number of beats.</summary>
    public IEnumerable<(int Beat, int Length)> Changes()
    {
        for (int start = 0, end; start < Chords.Length; start = end)
        {
            end = start + 1;
            while (end < Chords.Length && Chords[end] == Chords[start])
            {
                end++;
            }

            yield return (start, end - start);
        }
    }
}
