/*
 * Holds the XML element of one effect and plays its parts into a mix. Perform repeats each child
 * element with changing time, force and place, and Sound chooses by element name whether to rub,
 * hit or play notes. Apart from the index, attributes are read only on use, so a bad value throws
 * during rendering. One seeded source of chance runs through all parts: the effect sounds the same
 * each time, but inserting a part shifts the accidents of later ones.
 */
using System.Xml.Linq;

namespace Skivo.Platform.Sound.Synth;

/// <summary>One effect as data: what is struck, rubbed and played, and how loud the whole shall seem.</summary>
internal sealed class EffectRecipe
{
    private readonly XElement _recipe;
    private readonly IReadOnlyDictionary<string, Body> _bodies;

    public EffectRecipe(XElement recipe, IReadOnlyDictionary<string, Body> bodies)
    {
        _recipe = recipe;
        _bodies = bodies;
        Index = (int)recipe.Number("index", -1);
    }

    public int Index { get; }

    public float Loudness => _recipe.Number("loudness", -24);

    public float Room => _recipe.Number("room", 0.12f);

    public float Vary => _recipe.Number("vary", 0);

    public void Perform(Mix mix)
    {
        var chance = new Chance(Index + 1);
        foreach (XElement part in _recipe.Elements())
        {
            float at = part.Number("at", 0);
            float gap = part.Number("every", 0);
            float force = part.Number("force", 0.7f);
            float pan = part.Number("pan", 0);
            float loose = part.Number("loose", 0);
            float slower = part.Number("slower", 1);
            float fade = part.Number("fade", 1);
            // A list of notes sets the number of repeats, and "times" is then ignored.
            var notes = part.Attribute("notes") is { } played ? Recipe.Words(played.Value) : [];
            int times = notes.Length > 0 ? notes.Length : (int)part.Number("times", 1, least: 0, most: 200);
            for (int i = 0; i < times; i++)
            {
                // The jitter is not added to the running time, so it never accumulates; the clamp
                // keeps the start from falling before frame 0.
                int start = (int)(Math.Max(0, at + loose * chance.Noise()) * Mix.Frequency);
                var place = times > 1 ? pan + loose * 4 * chance.Noise() : pan;
                Sound(part, mix, start, force, place, notes.ElementAtOrDefault(i), chance);
                at += gap;
                // The gaps grow or shrink geometrically: "every" 0.1 and "slower" 1.5 give starts
                // at 0, 0.1, 0.25 and 0.475 seconds.
                gap *= slower;
                force *= fade;
            }
        }
    }

    private void Sound(XElement part, Mix mix, int start, float force, float pan, string? notes, Chance chance)
    {
        switch (part.Name.LocalName)
        {
            case "Rub":
                var rub = new Rub(part.Number("length", 0.1f), part.Number("from", 3000), part.Number("to", 3000),
                    part.Number("width", 1), part.Number("rough", 0.3f), part.Number("swell", 0.3f));
                rub.Add(mix, start, force, pan, chance);
                break;
            case "Hit":
                _bodies[part.Text("on")].Strike(mix, start, new Stroke(part.Number("pitch", 1), force, pan), chance);
                break;
            case "Play":
                float ring = part.Number("ring", 0.5f);
                // Notes joined by "+" start together as a chord, such as "C4+E4"; the next word is
                // the next repeat.
                foreach (string note in notes!.Split('+'))
                {
                    var stroke = new Stroke(Recipe.Pitch(Recipe.Key(note)), force, pan) { Ring = ring };
                    _bodies[part.Text("on")].Strike(mix, start, stroke, chance);
                }

                break;
            default:
                throw new FormatException($"Effect {Index} has an unknown part: {part}");
        }
    }
}
