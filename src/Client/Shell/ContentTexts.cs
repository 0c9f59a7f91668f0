using System.Text;
using Skivo.Client.Core;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell;

/// <summary>The string table as it stands in the content: one file for each subject.</summary>
public static class ContentTexts
{
    /// <summary>All texts of a language, by key.</summary>
    public static IReadOnlyDictionary<string, string> Read(Content content, E_LANGUAGE language, Log log) =>
        content.List("texts").Where(path => path.EndsWith(".xml", StringComparison.Ordinal))
            .SelectMany(path => XmlIO.Read(Encoding.UTF8.GetString(content.Read(path)!), language, log) ?? throw new InvalidDataException($"{path} is no string table"))
            .ToDictionary(text => text.Key, text => WithWholePlaces(text.Value));

    // A place such as "{0" throws here, and not later in the middle of a hand.
    private static string WithWholePlaces(string text) => text.AsSpan().ContainsAny('{', '}') ? CompositeFormat.Parse(text).Format : text;
}
