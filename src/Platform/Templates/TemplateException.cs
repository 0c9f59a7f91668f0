using System.Xml;
using System.Xml.Linq;

namespace Skivo.Platform.Templates;

/// <summary>Says what is wrong in a template, with its file and line.</summary>
public sealed class TemplateException(string file, int line, string problem, Exception? inner = null)
    : Exception($"{file}:{line}: {problem}", inner)
{
    internal TemplateException(string file, XObject at, string problem, Exception? inner = null)
        : this(file, ((IXmlLineInfo)at).LineNumber, problem, inner)
    {
    }
}
