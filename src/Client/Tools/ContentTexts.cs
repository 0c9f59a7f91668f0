using System.Xml.Linq;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;

namespace Skivo.Client.Tools;

/// <summary>The string table as it stands in the content: one file for each subject.</summary>
public static class ContentTexts
{
    /// <summary>All texts of a language, by key.</summary>
    public static IReadOnlyDictionary<string, string> Read(Content content, TextLanguage language)
    {
        var texts = new Dictionary<string, string>();
        foreach (var path in content.List("texts").Where(path => path.EndsWith(".xml", StringComparison.Ordinal)))
        {
            using var file = new MemoryStream(content.Read(path)!);
            foreach (var item in XDocument.Load(file).Root!.Elements())
            {
                texts[item.Attribute("ID")!.Value] = item.Element(language.Element)?.Value ?? "";
            }
        }

        return texts;
    }
}
