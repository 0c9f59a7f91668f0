using System.Xml.Linq;
using Skivo.Client.Core;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell;

/// <summary>The file of the string table: every text key with its text in each language.</summary>
public static class XmlIO
{
    private const string Table = "StringList", Item = "StringItem", Key = "ID";

    /// <summary>The texts of one language by key; null when the text is no string table.</summary>
    public static Dictionary<string, string>? Read(string xml, E_LANGUAGE lan, Log log)
    {
        if (Items(xml) is not { } items)
        {
            return null;
        }

        var texts = new Dictionary<string, string>();
        var language = ElementOf(lan);
        foreach (var item in items)
        {
            // A text that is missing in this language counts as missing; the others stay.
            if (item.Attribute(Key)?.Value is { } key && item.Descendants(language).FirstOrDefault()?.Value is { } text && !texts.TryAdd(key, text))
            {
                log.Error($"String Xml Error Same Name:{key}");
            }
        }

        return texts;
    }

    /// <summary>All keys with their texts; null when the text is no string table. The Russian texts are left out: nobody shows them.</summary>
    public static List<StringItem>? GetConvertList(string xml) => Items(xml)?.Where(item => item.Attribute(Key) != null).Select(item =>
    {
        string? Text(string language) => item.Descendants(language).FirstOrDefault()?.Value;
        return new StringItem(item.Attribute(Key)!.Value)
        {
            Value_Ko = Text("Ko"),
            Value_En = Text("En"),
            Value_Ct = Text("Ct"),
            Value_Cs = Text("Cs"),
            Value_Jp = Text("Jp"),
        };
    }).ToList();

    /// <summary>Writes the file. The one that was there before is replaced only once the new one is complete.</summary>
    public static void Write(IEnumerable<StringItem> itemList, DataFolder folder, string filePath, Log log)
    {
        log.Info($"XmlIO::Write Path:{filePath}");
        var document = new XDocument(new XElement(Table, itemList.Select(item => new XElement(
            Item,
            new XAttribute(Key, item.Name),
            Text("Ko", item.Value_Ko),
            Text("En", item.Value_En),
            Text("Ct", item.Value_Ct),
            Text("Cs", item.Value_Cs),
            Text("Ru", item.Value_Ru),
            Text("Jp", item.Value_Jp)))));
        using var bytes = new MemoryStream();
        document.Save(bytes);
        folder.Write(filePath, bytes.ToArray());
    }

    private static XElement? Text(string language, string? text) => text == null ? null : new XElement(language, text);

    private static IEnumerable<XElement>? Items(string xml)
    {
        try
        {
            var root = XmlFile.Read("the string table", xml);
            return root.Name.LocalName == Table && root.Elements(Item).Any() ? root.Elements(Item) : null;
        }
        catch (TemplateException)
        {
            return null;
        }
    }

    private static string ElementOf(E_LANGUAGE language) => language switch
    {
        E_LANGUAGE.eLanguage_Kor => "Ko",
        E_LANGUAGE.eLanguage_Chn_TC => "Ct",
        E_LANGUAGE.eLanguage_Chn_SC => "Cs",
        E_LANGUAGE.eLanguage_JP => "Jp",
        _ => "En",
    };
}
