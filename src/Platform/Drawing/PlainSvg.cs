using System.Text.RegularExpressions;
using System.Xml.Linq;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Lets through only SVG pictures that are shapes and nothing else. The reader would fetch whatever a picture refers to, on the
/// web or on the disk, and follow references inside it without an end.
/// </summary>
internal sealed partial class PlainSvg
{
    private static readonly string[] Elements =
    [
        "svg", "g", "defs", "use", "title", "desc", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon",
        "linearGradient", "radialGradient", "stop", "clipPath", "mask",
    ];

    private readonly string _file;
    private readonly ILookup<string?, XElement> _byId;
    private int _parts;

    private PlainSvg(string file, XElement root)
    {
        _file = file;
        _byId = root.DescendantsAndSelf().ToLookup(element => element.Attribute("id")?.Value);
    }

    /// <summary>The picture's text, as it was checked. What is wrong with it is a <see cref="TemplateException"/>.</summary>
    public static string Read(string file, byte[] svg)
    {
        var root = XmlFile.Read(file, svg);
        new PlainSvg(file, root).Walk(root, 0);
        return root.ToString(SaveOptions.DisableFormatting);
    }

    // The way that drawing takes: into children and along references.
    private void Walk(XElement element, int depth)
    {
        if (!Elements.Contains(element.Name.LocalName))
        {
            throw new TemplateException(_file, element, $"a picture has no <{element.Name.LocalName}>, only {string.Join(", ", Elements)}");
        }

        // A long path is as much work as many short ones.
        _parts += 1 + (element.Attributes().Sum(attribute => attribute.Value.Length) / 100);
        if (depth > Limits.Depth || _parts > Limits.Parts)
        {
            throw new TemplateException(_file, element, "the picture uses itself, has too many shapes, or nests them too deeply");
        }

        foreach (var next in element.Attributes().SelectMany(Targets).Concat(element.Elements()))
        {
            Walk(next, depth + 1);
        }
    }

    private IEnumerable<XElement> Targets(XAttribute attribute)
    {
        var (name, value) = (attribute.Name.LocalName, attribute.Value);
        if (name is not ("href" or "style" or "base") && !value.Contains("url", StringComparison.OrdinalIgnoreCase))
        {
            return [];
        }

        return name is not ("style" or "base") && Reference().Match(value) is { Success: true } found && _byId.Contains(found.Groups["id"].Value)
            ? _byId[found.Groups["id"].Value]
            : throw new TemplateException(_file, attribute, $"a picture has no styles and refers only to its own shapes: \"{name}\" does not");
    }

    [GeneratedRegex(@"^(?:#(?<id>[A-Za-z0-9_-]+)|url\(#(?<id>[A-Za-z0-9_-]+)\))$")]
    private static partial Regex Reference();
}
