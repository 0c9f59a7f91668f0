/*
 * Reads the style sheet of the current content on the first query and answers from memory until
 * Reload. Colours become values while the sheet is read. Other elements stay XML until Get asks
 * for one: it creates the object by reflection, lets Fill set the properties and keeps the result.
 * Callers that ask for the same type and name therefore share one object until Reload.
 */
using System.Reflection;
using System.Xml.Linq;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Colours and looks by name, from "templates/styles.xml". An element such as &lt;Box name="panel" base="plate" corner="16"/&gt;
/// is a <see cref="BoxStyle"/> whose properties are the attributes; base takes over those of another.
/// </summary>
public sealed class StyleSheet(Resources resources)
{
    internal const string File = "templates/styles.xml";

    private readonly Dictionary<string, SKColor> _colors = [];
    private readonly Dictionary<(string Kind, string Name), XElement> _elements = [];
    private readonly Dictionary<(Type Type, string Name), object> _styles = [];
    private bool _isRead;

    /// <summary>A colour by its name, or written as #RRGGBB or #RRGGBBAA; "cream/40" is cream at 40 % opacity.</summary>
    public SKColor Color(string name)
    {
        Read();
        if (name.IndexOf('/') is > 0 and var slash)
        {
            // WithAlpha replaces the opacity of the named colour and does not multiply it. The
            // clamp keeps the cast within a byte: "cream/40" gives 40 * 2.55 = 102.
            return Color(name[..slash]).WithAlpha((byte)MathF.Round(Math.Clamp(NodePlace.Number(name[(slash + 1)..]), 0, 100) * 2.55f));
        }

        if (_colors.TryGetValue(name, out var color))
        {
            return color;
        }

        // Skia has the opacity in the top byte. #112233 becomes 0xFF112233; #11223380 is shifted
        // right to 0x00112233 and left to 0x80000000, together 0x80112233.
        return name.StartsWith('#') && name.Length is 7 or 9 && uint.TryParse(name.AsSpan(1), System.Globalization.NumberStyles.HexNumber, null, out var value)
            ? name.Length == 7 ? new SKColor(value | 0xFF000000) : new SKColor((value >> 8) | (value << 24))
            : throw new KeyNotFoundException($"there is no colour \"{name}\"");
    }

    /// <summary>A look by its name.</summary>
    public T Get<T>(string name) => (T)Get(typeof(T), name);

    /// <summary>Whether there is a look of that name.</summary>
    internal bool Has<T>(string name)
    {
        Read();
        return _elements.ContainsKey((KindOf(typeof(T)), name));
    }

    /// <summary>The names of all looks of a kind.</summary>
    internal IEnumerable<string> Names<T>()
    {
        Read();
        return _elements.Keys.Where(key => key.Kind == KindOf(typeof(T))).Select(key => key.Name);
    }

    /// <summary>
    /// Nothing is read here: the next query does that, so resources.Content must be the new content
    /// by then, as Resources.Use sees to.
    /// </summary>
    internal void Reload()
    {
        _colors.Clear();
        _elements.Clear();
        _styles.Clear();
        _isRead = false;
    }

    internal object Get(Type type, string name)
    {
        Read();
        if (_styles.TryGetValue((type, name), out var style))
        {
            return style;
        }

        var kind = KindOf(type);
        if (!_elements.TryGetValue((kind, name), out var element))
        {
            throw new KeyNotFoundException($"there is no {kind.ToLowerInvariant()} style \"{name}\"");
        }

        style = Activator.CreateInstance(type)!;
        Fill(style, type, kind, element, 0);
        // Stored after Fill has succeeded, so a style with an error throws at each request and is
        // never handed out half filled.
        return _styles[(type, name)] = style;
    }

    private static string KindOf(Type type) => type.Name.EndsWith("Style", StringComparison.Ordinal) ? type.Name[..^5] : type.Name;

    private void Fill(object style, Type type, string kind, XElement element, int depth)
    {
        if (depth > Limits.Depth)
        {
            throw new TemplateException(File, element, "the style is its own base, or has too many");
        }

        if (element.Attribute("base")?.Value is { } name)
        {
            // The base goes first so that the element's own attributes overwrite it: corner 8 from
            // the base, then 16 from the element, leaves 16. A base is looked up within the same
            // kind and may stand anywhere in the sheet. A circle of bases ends at the depth limit.
            Fill(style, type, kind, _elements.GetValueOrDefault((kind, name)) ?? throw new TemplateException(File, element, $"there is no style \"{name}\""), depth + 1);
        }

        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is "name" or "base")
            {
                continue;
            }

            var property = type.GetProperty(attribute.Name.LocalName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase)
                ?? throw new TemplateException(File, attribute, $"{type.Name} has no \"{attribute.Name.LocalName}\"");
            try
            {
                // A nullable value type is read as the type inside it, float? as float. Reflection
                // can also set init properties, which the style records have.
                property.SetValue(style, TemplateValues.Read(resources, Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType, attribute.Value));
            }
            catch (Exception exception) when (exception is FormatException or KeyNotFoundException)
            {
                throw new TemplateException(File, attribute, exception.Message, exception);
            }
        }
    }

    private void Read()
    {
        if (_isRead)
        {
            return;
        }

        // Set before the sheet is parsed, because Color calls Read again for each colour below;
        // otherwise the two would call each other without end.
        _isRead = true;
        if (resources.Content.Read(File) is not { } bytes)
        {
            return;
        }

        foreach (var element in XmlFile.Read(File, bytes).Elements())
        {
            var name = element.Attribute("name")?.Value ?? throw new TemplateException(File, element, "a style needs a name");
            if (element.Name.LocalName == "Color")
            {
                // Resolved at once, so a colour can build on another one only if that stands above
                // it in the sheet.
                _colors[name] = Color(element.Attribute("value")?.Value ?? throw new TemplateException(File, element, "a colour needs a value"));
            }
            else
            {
                _elements[(element.Name.LocalName, name)] = element;
            }
        }
    }
}
