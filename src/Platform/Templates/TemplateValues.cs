/*
 * Chooses by the target type how a text is read: plain values here, colours, curves, tracks and
 * templates by their own readers, arrays word by word through Read itself. A type that no branch
 * knows is taken as a style and looked up by name. TemplateSetter.Make calls this once per
 * attribute, so a bad value fails before any object is built from it.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using SkiaSharp;

namespace Skivo.Platform.Templates;

/// <summary>Turns the text of an attribute into a value of the property's type.</summary>
internal static class TemplateValues
{
    public static object Read(Resources resources, Type type, string text)
    {
        if (type == typeof(string))
        {
            // A backslash followed by an n in the attribute becomes a line break.
            return text.Replace("\\n", "\n");
        }

        if (type == typeof(bool))
        {
            return text switch { "true" => true, "false" => false, _ => throw new FormatException($"\"{text}\" is neither true nor false") };
        }

        if (type == typeof(float))
        {
            return NodePlace.Number(text);
        }

        if (type == typeof(int) || type == typeof(long) || type == typeof(byte) || type == typeof(double))
        {
            // The invariant culture keeps "1.5" the same number on each system. A number too large
            // for the type throws, such as 300 for a byte.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }

        if (type == typeof(Vector2))
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // One word serves both axes: "4" gives (4, 4), while "4 8" gives (4, 8).
            return new Vector2(NodePlace.Number(words[0]), NodePlace.Number(words[^1]));
        }

        if (type.IsEnum)
        {
            return Enum.TryParse(type, text, true, out var value) ? value! : throw new FormatException($"\"{text}\" is no {type.Name}");
        }

        if (type == typeof(SKColor))
        {
            return resources.Styles.Color(text);
        }

        if (type == typeof(Curve))
        {
            return Curve.Parse(text);
        }

        if (type == typeof(Track))
        {
            return Track.Parse(text);
        }

        if (type == typeof(Template))
        {
            return resources.Templates.Get(text);
        }

        if (type.IsArray)
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(type.GetElementType()!, words.Length);
            for (var i = 0; i < words.Length; i++)
            {
                // "1 2 3" for a float[] gives three places and empty text an empty array. An
                // element can't contain a space.
                array.SetValue(Read(resources, type.GetElementType()!, words[i]), i);
            }

            return array;
        }

        // Must stay last: a new kind of value needs its branch above, or its text is taken for the
        // name of a style.
        return resources.Styles.Get(type, text);
    }
}
