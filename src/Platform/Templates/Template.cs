using System.Xml.Linq;
using SkiaSharp;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>A screen, popup, row or card as data: it can be built on the stage any number of times.</summary>
public sealed class Template
{
    private readonly Resources _resources;
    private readonly XElement _element;

    internal Template(Resources resources, string name, string file, XElement element)
    {
        Name = name;
        File = file;
        IsBase = element.Attribute("base")?.Value == "true";
        _resources = resources;
        _element = element;
    }

    /// <summary>The name by which the template is found.</summary>
    public string Name { get; }

    /// <summary>The file that it stands in.</summary>
    public string File { get; }

    /// <summary>
    /// True for what several templates share, base="true": each of them names it, as in template="PokerTable", and adds
    /// the component that it is made for. It can't be built alone.
    /// </summary>
    public bool IsBase { get; }

    internal TemplateNode Root => field ??= TemplateNode.Read(_resources, File, _element);

    /// <summary>
    /// Builds the template as the parent's last child: all nodes are bound first, then the components' first steps run,
    /// and after them the caller may name, set up and message the object before its components are started.
    /// </summary>
    public SceneObject Instantiate(SceneObject parent, string? name = null)
    {
        try
        {
            // The first steps count too: a component may build further templates in them.
            using var step = _resources.Templates.Nesting.Enter(File, _element);
            var scope = new TemplateScope(this);
            var screen = parent.Stage.Size;
            var built = Root.Build(parent.Stage, parent.Widget?.Bounds ?? SKRect.Create(-screen.X / 2, -screen.Y / 2, screen.X, screen.Y), scope);
            scope.Bind();
            built.Name = name ?? built.Name;
            built.SetParent(parent);
            return built;
        }
        catch (Exception exception)
        {
            _resources.Templates.Damage ??= exception.Message;
            throw;
        }
    }
}
