using System.Xml.Linq;

namespace Skivo.Platform.Sound.Synth;

/// <summary>
/// Something that rings when it is struck: a chip, a table top, the bar of a vibraphone. Its modes are in hertz for
/// things, and in multiples of the note for instruments.
/// </summary>
internal sealed class Body
{
    private readonly record struct Mode(float Ratio, float Ring, float Strength);

    private readonly Mode[] _modes;
    private readonly float _attack;
    private readonly float _scatter;
    private readonly float _detune;
    private readonly float _bright;
    private readonly float _shorten;
    private readonly Rub? _touch;
    private readonly float _touchGain;

    public Body(XElement recipe)
    {
        Name = recipe.Text("name");
        _attack = recipe.Number("attack", 0);
        _scatter = recipe.Number("scatter", 0);
        _detune = recipe.Number("detune", 0);
        _bright = recipe.Number("bright", 0.5f);
        _shorten = recipe.Number("shorten", 0);
        _modes = [.. recipe.Text("modes").Split(',').Select(text =>
        {
            var numbers = Recipe.Numbers(text);
            return new Mode(numbers[0], numbers[1], numbers[2]);
        })];
        if (recipe.Attribute("touch") is { } touch)
        {
            var numbers = Recipe.Numbers(touch.Value);
            _touch = new Rub(numbers[1], numbers[0], numbers[0] * 0.7f, 0.8f, 0, 0.08f);
            _touchGain = numbers[2];
        }
    }

    public string Name { get; }

    public void Strike(Mix mix, int start, Stroke stroke, Chance chance)
    {
        // Higher notes of an instrument ring shorter, as shorter strings and bars do.
        float length = _shorten == 0 ? stroke.Ring : stroke.Ring * MathF.Pow(262 / stroke.Unit, _shorten);
        var size = 1 + _scatter * chance.Noise();
        foreach (Mode mode in _modes)
        {
            var frequency = mode.Ratio * stroke.Unit * size * (1 + _scatter * 0.3f * chance.Noise());
            float octaves = MathF.Log2(Math.Max(1, mode.Ratio / _modes[0].Ratio));
            float gain = mode.Strength * MathF.Pow(stroke.Force, 1 + _bright * octaves) * (1 + _scatter * 4 * chance.Noise());
            var seconds = mode.Ring * length;
            if (_detune == 0)
            {
                Add(mix, start, frequency, seconds, stroke.Held, gain, stroke.Pan);
            }
            else
            {
                // Two strings a hair apart, one to each side: the slow beating is what makes it warm.
                float apart = MathF.Pow(2, _detune / 1200);
                Add(mix, start, frequency * apart, seconds, stroke.Held, gain * 0.6f, stroke.Pan - 0.4f);
                Add(mix, start, frequency / apart, seconds, stroke.Held, gain * 0.5f, stroke.Pan + 0.4f);
            }
        }

        _touch?.Add(mix, start, _touchGain * MathF.Pow(stroke.Force, 1.4f), stroke.Pan, chance);
    }

    private void Add(Mix mix, int start, float frequency, float ring, float held, float gain, float pan)
    {
        (float left, float right) = Rub.Pan(gain, pan);
        mix.AddRinging(start, frequency, ring, held, left, right);
        if (_attack > 0)
        {
            // A soft mallet lets the tone grow: the same tone, dying at once, is taken away from its start.
            mix.AddRinging(start, frequency, Math.Min(_attack, ring * 0.5f), held, -left, -right);
        }
    }
}
