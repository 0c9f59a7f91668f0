using System.Xml.Linq;

namespace Skivo.House.Web;

/// <summary>Joins the text files of the content folder into the one table that clients download.</summary>
internal static class StringTable
{
    public static string Join(string? content)
    {
        var folder = content is null ? null : Path.Combine(content, "texts");
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.xml").Order(StringComparer.Ordinal) : Enumerable.Empty<string>();
        var items = files.SelectMany(file => XElement.Load(file).Elements("StringItem"));
        return new XElement("StringList", items).ToString(SaveOptions.DisableFormatting);
    }
}
