using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Skivo.Platform.Templates;

/// <summary>Reads XML that may come from anybody: without entities, which grow or lead elsewhere, and within the <see cref="Limits"/>.</summary>
public static class XmlFile
{
    private static readonly XmlReaderSettings Guarded = new()
    {
        DtdProcessing = DtdProcessing.Ignore,
        XmlResolver = null,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
    };

    /// <summary>The outermost element of a file. What is wrong with it is a <see cref="TemplateException"/>.</summary>
    public static XElement Read(string file, byte[] bytes) => Read(file, Encoding.UTF8.GetString(bytes));

    /// <summary>The outermost element of a text. What is wrong with it is a <see cref="TemplateException"/>.</summary>
    public static XElement Read(string file, string xml)
    {
        XmlReader Open() => XmlReader.Create(new StringReader(xml.TrimStart('\uFEFF')), Guarded);
        try
        {
            using (var scout = Open())
            {
                Measure(file, scout);
            }

            using var reader = Open();
            return XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw new TemplateException(file, exception.LineNumber, exception.Message, exception);
        }
    }

    private static void Measure(string file, XmlReader reader)
    {
        for (var nodes = 0; reader.Read();)
        {
            if (reader.NodeType is XmlNodeType.Element or XmlNodeType.CDATA && ((nodes += 1 + reader.AttributeCount) > Limits.XmlNodes || reader.Depth > Limits.Depth))
            {
                throw new TemplateException(file, ((IXmlLineInfo)reader).LineNumber, "the file has too many elements, or nests them too deeply");
            }
        }
    }
}
