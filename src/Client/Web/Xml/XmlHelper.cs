using System.Xml;
using System.Xml.Serialization;

namespace Skivo.Client.Web.Xml;

/// <summary>Turns objects into XML and back.</summary>
public static class XmlHelper
{
    /// <summary>Reads an object; a text that is no such object is an <see cref="InvalidOperationException"/>.</summary>
    public static object Deserialize(string xml, Type type)
    {
        using var reader = XmlReader.Create(new StringReader(xml));
        return new XmlSerializer(type).Deserialize(reader)!;
    }

    public static T Deserialize<T>(string xml) => (T)Deserialize(xml, typeof(T));

    public static object DeserializeFile(string path, Type type) => Deserialize(File.ReadAllText(path), type);

    public static T DeserializeFile<T>(string path) => (T)DeserializeFile(path, typeof(T));

    /// <summary>Writes an object to a file; false without a path.</summary>
    public static bool Serialize(string? path, object value, Type type)
    {
        if (string.IsNullOrEmpty(path))
        {
            return false;
        }

        using var writer = new StreamWriter(path);
        new XmlSerializer(type).Serialize(writer, value);
        return true;
    }

    public static bool Serialize<T>(string? path, T value)
        where T : notnull => Serialize(path, value, typeof(T));

    /// <summary>What follows the last occurrence of the marker; the whole text without one.</summary>
    public static string SubString(string source, string marker) =>
        source.LastIndexOf(marker, StringComparison.Ordinal) is >= 0 and var at ? source[(at + marker.Length)..] : source;

    /// <summary>What follows the first occurrence of the marker; the whole text without one.</summary>
    public static string SubStringFirst(string source, string marker) =>
        source.IndexOf(marker, StringComparison.Ordinal) is >= 0 and var at ? source[(at + marker.Length)..] : source;
}
