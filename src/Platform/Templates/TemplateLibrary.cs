using System.Xml.Linq;
using Skivo.Platform.Drawing;

namespace Skivo.Platform.Templates;

/// <summary>All templates of the content, read when first asked for.</summary>
public sealed class TemplateLibrary(Resources resources)
{
    private readonly Dictionary<string, Template> _templates = [];
    private bool _isComplete;

    /// <summary>The types that templates name.</summary>
    public TemplateTypes Types { get; } = new();

    /// <summary>The names of all templates that can be built.</summary>
    public IEnumerable<string> Names
    {
        get
        {
            ReadAll();
            return _templates.Values.Where(template => !template.IsBase).Select(template => template.Name);
        }
    }

    /// <summary>Whether there is a template of that name.</summary>
    public bool Has(string name) => Find(name) != null;

    /// <summary>The template of that name.</summary>
    public Template Get(string name) => Find(name) ?? throw new KeyNotFoundException($"there is no template \"{name}\"");

    /// <summary>Forgets everything read, so that changed files are seen.</summary>
    public void Reload()
    {
        _templates.Clear();
        _isComplete = false;
    }

    /// <summary>Takes the templates of one more file.</summary>
    public void Add(string file, string xml)
    {
        XElement root;
        try
        {
            root = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
        }
        catch (System.Xml.XmlException exception)
        {
            throw new TemplateException(file, exception.LineNumber, exception.Message, exception);
        }

        foreach (var element in root.Name.LocalName == "Template" ? [root] : root.Elements("Template"))
        {
            var name = element.Attribute("name")?.Value ?? throw new TemplateException(file, element, "a template needs a name");
            if (!_templates.TryAdd(name, new Template(resources, name, file, element)))
            {
                throw new TemplateException(file, element, $"there is another template \"{name}\"");
            }
        }
    }

    private Template? Find(string name)
    {
        if (!_templates.TryGetValue(name, out var template))
        {
            ReadAll();
            _templates.TryGetValue(name, out template);
        }

        return template;
    }

    private void ReadAll()
    {
        if (_isComplete)
        {
            return;
        }

        _isComplete = true;
        foreach (var file in resources.Content.List("templates"))
        {
            if (file.EndsWith(".xml", StringComparison.Ordinal) && !file.EndsWith("/styles.xml", StringComparison.Ordinal))
            {
                Add(file, System.Text.Encoding.UTF8.GetString(resources.Content.Read(file)!).TrimStart('\uFEFF'));
            }
        }
    }
}
