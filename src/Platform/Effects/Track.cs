using System.Globalization;
using Skivo.Platform.Motions;

namespace Skivo.Platform.Effects;

/// <summary>
/// A value over time, written as "0 0.1, 0.3 1.2 back-out, 0.5 1": at 0 s it is 0.1, at 0.3 s 1.2, reached by that curve, and so on.
/// One number alone holds all the time.
/// </summary>
public sealed class Track
{
    private readonly (float Time, float Value, Curve Curve)[] _keys;

    private Track((float Time, float Value, Curve Curve)[] keys) => _keys = keys;

    /// <summary>A value that never changes.</summary>
    public static Track Constant(float value) => new([(0, value, Curve.Gentle)]);

    /// <summary>Reads a track as it is written.</summary>
    public static Track Parse(string text)
    {
        var keys = text.Split(',').Select(key => Key(key, text)).ToArray();
        for (var i = 1; i < keys.Length; i++)
        {
            if (keys[i].Time < keys[i - 1].Time)
            {
                throw new FormatException($"\"{text}\" goes back in time");
            }
        }

        return new Track(keys);
    }

    /// <summary>The value at a time.</summary>
    public float At(float time)
    {
        if (time <= _keys[0].Time)
        {
            return _keys[0].Value;
        }

        for (var i = 1; i < _keys.Length; i++)
        {
            var (end, value, curve) = _keys[i];
            if (time < end)
            {
                var (start, from, _) = _keys[i - 1];
                return from + ((value - from) * curve.At((time - start) / (end - start)));
            }
        }

        return _keys[^1].Value;
    }

    private static (float Time, float Value, Curve Curve) Key(string key, string text)
    {
        var words = key.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 1 && text == key)
        {
            return (0, Number(words[0]), Curve.Gentle);
        }

        return words.Length is 2 or 3
            ? (Number(words[0]), Number(words[1]), words.Length == 3 ? Curve.Parse(words[2]) : Curve.Gentle)
            : throw new FormatException($"\"{key}\" is no time and value");
    }

    private static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{word}\" is no number");
}
