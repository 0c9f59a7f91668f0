using Skivo.Platform.Drawing;

namespace Skivo.Platform.Templates;

/// <summary>All templates of the content, read when first asked for.</summary>
public sealed class TemplateLibrary(Resources resources)
{
    private readonly Dictionary<string, Template> _templates = [];
    private bool _isComplete;
    private int _elements;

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

    /// <summary>What was wrong with the first template of this content that could not be had or built; null while all is well.</summary>
    public string? Damage { get; internal set; }

    /// <summary>Counts templates that are read, or built, inside one another.</summary>
    internal Nesting Nesting { get; } = new();

    /// <summary>Whether there is a template of that name.</summary>
    public bool Has(string name) => Find(name) != null;

    /// <summary>The template of that name.</summary>
    public Template Get(string name)
    {
        if (Find(name) is { } template)
        {
            return template;
        }

        var problem = $"there is no template \"{name}\"";
        Damage ??= problem;
        throw new KeyNotFoundException(problem);
    }

    /// <summary>Forgets everything read, so that changed files are seen.</summary>
    public void Reload()
    {
        _templates.Clear();
        _isComplete = false;
        _elements = 0;
        Damage = null;
    }

    /// <summary>Takes the templates of one more file.</summary>
    public void Add(string file, string xml)
    {
        var root = XmlFile.Read(file, xml);
        if ((_elements += root.Descendants().Count()) > Limits.XmlNodes)
        {
            throw new TemplateException(file, root, "the templates have too many elements");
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
        try
        {
            foreach (var file in resources.Content.List("templates"))
            {
                if (file.EndsWith(".xml", StringComparison.Ordinal) && !file.EndsWith("/styles.xml", StringComparison.Ordinal))
                {
                    Add(file, System.Text.Encoding.UTF8.GetString(resources.Content.Read(file)!));
                }
            }
        }
        catch (TemplateException exception)
        {
            Damage ??= exception.Message;
            throw;
        }
    }
}
