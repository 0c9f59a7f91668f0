/*
 * Reads an effect's file the first time its name is asked for and keeps the outcome until Reload.
 * Get goes through ReadOrNone, which turns an exception into a report and no clips, to Read, which
 * makes the clips, and on to ReadPart, which sets a part's properties from its attributes by
 * reflection. One bad attribute therefore costs the whole file, while a missing picture is only
 * reported.
 */
using System.Reflection;
using System.Xml.Linq;
using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Effects;

/// <summary>
/// Effects by name: each file "effects/{name}.xml" holds the clips of one, and each clip its pictures and sparks.
/// A clip with for="gold iron" is made once for each of these words, which "{0}" stands for; "{1}" is its first letter.
/// </summary>
public sealed class EffectLibrary(Resources resources)
{
    private readonly Dictionary<string, Dictionary<string, EffectClip>> _effects = [];

    /// <summary>The clips of an effect; none, and a report, when there is no effect of that name.</summary>
    public IReadOnlyDictionary<string, EffectClip> Get(string effect)
    {
        if (!_effects.TryGetValue(effect, out var clips))
        {
            // An empty outcome is kept too, so a missing or broken file is not read and reported
            // again at each call.
            _effects[effect] = clips = ReadOrNone($"effects/{effect}.xml");
            if (clips.Count == 0)
            {
                resources.Report($"there is no effect \"{effect}\"");
            }
        }

        return clips;
    }

    internal void Reload() => _effects.Clear();

    // A hand goes on without its fireworks.
    private Dictionary<string, EffectClip> ReadOrNone(string file)
    {
        try
        {
            return Read(file);
        }
        catch (Exception exception)
        {
            resources.Report(exception.Message);
            return [];
        }
    }

    private Dictionary<string, EffectClip> Read(string file)
    {
        // A long, since a few large spark counts would overflow an int before the limit is
        // checked.
        var parts = 0L;
        var clips = new Dictionary<string, EffectClip>();
        if (resources.Content.Read(file) is { } bytes)
        {
            foreach (var element in XmlFile.Read(file, bytes).Elements())
            {
                // Without "for" there is one empty word, with which Fill changes nothing. With
                // for="gold iron", the name "{0}-{1}" gives the clips "gold-g" and "iron-i".
                foreach (var word in element.Attribute("for")?.Value.Split(' ') ?? [""])
                {
                    string Fill(string text) => word.Length == 0 ? text : text.Replace("{0}", word).Replace("{1}", word[..1]);
                    var name = Fill(element.Attribute("name")?.Value ?? throw new TemplateException(file, element, "a clip needs a name"));
                    var length = element.Attribute("length") ?? throw new TemplateException(file, element, "a clip needs a length");
                    // A name that comes again replaces the earlier clip, though both count towards
                    // the limit.
                    clips[name] = new EffectClip(name, NodePlace.Number(length.Value), [.. element.Elements().Select(part => ReadPart(file, part, Fill))]);
                    // Two pictures and 20 sparks add 23: 1 for the clip, 2 and 20. Sparks count at
                    // least 1, so a negative Count wins back no room.
                    if ((parts += 1 + clips[name].Parts.Sum(part => part is SparksPart sparks ? Math.Max(1L, sparks.Count) : 1)) > Limits.Parts)
                    {
                        throw new TemplateException(file, element, "the effect has too many parts");
                    }
                }
            }
        }

        return clips;
    }

    private EffectPart ReadPart(string file, XElement element, Func<string, string> fill)
    {
        EffectPart part = element.Name.LocalName switch
        {
            "Picture" => new PicturePart(),
            "Sparks" => new SparksPart(),
            var other => throw new TemplateException(file, element, $"an effect has no \"{other}\""),
        };
        foreach (var attribute in element.Attributes())
        {
            // A part's picture is called its name, as in templates everywhere.
            var name = attribute.Name.LocalName == "name" ? nameof(EffectPart.Picture) : attribute.Name.LocalName;
            // Case is ignored, so "scale" finds Scale.
            var property = part.GetType().GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase)
                ?? throw new TemplateException(file, attribute, $"{element.Name.LocalName} has no \"{name}\"");
            try
            {
                // Only the compiler enforces init, so reflection can still set these properties
                // after construction.
                property.SetValue(part, TemplateValues.Read(resources, property.PropertyType, fill(attribute.Value)));
            }
            catch (Exception exception) when (exception is FormatException or KeyNotFoundException)
            {
                throw new TemplateException(file, attribute, exception.Message, exception);
            }
        }

        // The part stays in its clip: its Draw looks the picture up each time and shows nothing
        // without it.
        if (!resources.Pictures.Has(part.Picture))
        {
            resources.Report($"{file}: there is no picture \"{part.Picture}\"");
        }

        return part;
    }
}
