/*
 * Reads an element of template XML into a tree of nodes once, and builds scene objects from that
 * tree as often as asked. Read resolves types and parses values, going down into child elements
 * and into the root of a used template. Build then makes the object with its widget and
 * components, applies the setters, places it and fills it with children. A node that uses a
 * template hands itself to that template's root as overrides, then adds its own setters and
 * children to the object that comes back. Both passes enter the library's one Nesting, so a ring
 * of templates ends in a TemplateException.
 */
using System.Xml.Linq;
using SkiaSharp;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Templates;

/// <summary>One element of a template, read once: what to make and what to set on it.</summary>
internal sealed class TemplateNode
{
    private readonly Nesting _nesting;
    private readonly string _file;
    private readonly XElement _element;
    private readonly string? _name;
    private readonly string? _host;
    private readonly bool _isHidden;
    private readonly Type _widget = typeof(Widget);
    /// <summary>
    /// With a used template these begin with its root's components, in the same order; Build relies
    /// on that to find the added ones.
    /// </summary>
    private readonly Type[] _components = [];
    private readonly Template? _nested;
    private readonly NodePlace? _place;
    private readonly NodeSize? _size;
    private readonly List<TemplateSetter> _setters = [];
    private readonly List<TemplateNode> _children = [];

    private TemplateNode(Resources resources, string file, XElement element)
    {
        _nesting = resources.Templates.Nesting;
        // File and element are set before anything below can fail, because Error reads both.
        _file = file;
        _element = element;
        var types = resources.Templates.Types;
        var tag = element.Name.LocalName;
        if (tag == "Use" || element.Attribute("template") != null)
        {
            var name = element.Attribute("template")?.Value ?? throw Error("<Use> needs the name of a template");
            // Asking Has first lets a missing template be reported with this element's file and
            // line, not as Get's KeyNotFoundException.
            _nested = resources.Templates.Has(name) ? resources.Templates.Get(name) : throw Error($"there is no template \"{name}\"");
            // Root reads the used template here if that hasn't happened yet. Its place and size
            // become defaults, which "at" and "size" below replace.
            _widget = _nested.Root._widget;
            _components = _nested.Root._components;
            (_place, _size) = (_nested.Root._place, _nested.Root._size);
        }
        else if (tag is not ("Node" or "Template") || element.Attribute("widget") != null)
        {
            var widget = tag is "Node" or "Template" ? element.Attribute("widget")!.Value : tag;
            _widget = types.Find(widget) is { } type && type.IsAssignableTo(typeof(Widget)) ? type : throw Error($"there is no widget \"{widget}\"");
        }

        if (element.Attribute("component")?.Value is { } components)
        {
            _components = [.. _components, .. components.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(name => types.Find(name) ?? throw Error($"there is no component \"{name}\""))];
        }

        foreach (var attribute in element.Attributes())
        {
            var (name, value) = (attribute.Name.LocalName, attribute.Value);
            try
            {
                switch (name)
                {
                    case "component" or "widget" or "template" or "base":
                        break;
                    case "name":
                        _name = value;
                        break;
                    case "in":
                        _host = value;
                        break;
                    case "active":
                        _isHidden = value == "false";
                        break;
                    case "at":
                        _place = NodePlace.Parse(value);
                        break;
                    case "size":
                        _size = NodeSize.Parse(value);
                        break;
                    default:
                        // Widget and components are settled before this loop, so a setter can be
                        // made wherever its attribute stands in the element.
                        _setters.Add(TemplateSetter.Make(resources, _widget, _components, file, attribute));
                        break;
                }
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or KeyNotFoundException)
            {
                throw new TemplateException(file, attribute, exception.Message, exception);
            }
        }

        foreach (var child in element.Elements())
        {
            _children.Add(Read(resources, file, child));
        }
    }

    /// <summary>How many components the node has from here, its widget included; a node that uses this one may add more.</summary>
    public int ComponentCount => _components.Length + 1;

    public static TemplateNode Read(Resources resources, string file, XElement element)
    {
        using var step = resources.Templates.Nesting.Enter(file, element);
        return new TemplateNode(resources, file, element);
    }

    /// <summary>
    /// Returns the object without a parent; the caller attaches it. The overrides are the outermost
    /// using node, whose name, size and place win over this node's.
    /// </summary>
    public SceneObject Build(Stage stage, SKRect parentBounds, TemplateScope scope, TemplateNode? overrides = null)
    {
        using var step = _nesting.Enter(_file, _element);
        if (_nested != null)
        {
            var inner = new TemplateScope(_nested);
            // If A uses B and B's root uses C, then C's root gets A as overrides, not B: A took
            // over B's components, place and size when it was read.
            var nested = _nested.Root.Build(stage, parentBounds, inner, overrides ?? this);
            inner.Bind();
            scope.Add(this, nested, _name);
            Apply(nested, scope);
            BuildChildren(nested, scope);
            return nested;
        }

        var built = new SceneObject(stage, overrides?._name ?? _name ?? _element.Name.LocalName);
        var widget = (Widget)Activator.CreateInstance(_widget)!;
        widget.Object = built;
        built.Add(widget);
        foreach (var component in _components)
        {
            built.Add((Component)Activator.CreateInstance(component)!);
        }

        if (overrides != null)
        {
            // Skips what the loop above has added: with [P] here and [P, Q] in the overrides, the
            // span from index 1 holds just Q.
            foreach (var extra in overrides._components.AsSpan(_components.Length))
            {
                built.Add((Component)Activator.CreateInstance(extra)!);
            }
        }

        var size = overrides?._size ?? _size;
        if (size != null)
        {
            // Comes before placing and children, which depend on this size. In a parent 400 wide,
            // "*-32 48" gives 368 by 48.
            widget.Size = size.In(parentBounds);
        }

        scope.Add(this, built, _name);
        Apply(built, scope);
        (overrides?._place ?? _place ?? NodePlace.Center).Set(built, widget, parentBounds, size);
        BuildChildren(built, scope);
        if (overrides?._isHidden ?? _isHidden)
        {
            built.SetActive(false);
        }

        return built;
    }

    public TemplateException Error(string problem) => new(_file, _element, problem);

    private void Apply(SceneObject built, TemplateScope scope)
    {
        foreach (var setter in _setters)
        {
            setter.Apply(built, scope, this);
        }
    }

    private void BuildChildren(SceneObject built, TemplateScope scope)
    {
        if (_children.Count == 0)
        {
            return;
        }

        scope.Enter(built);
        foreach (var child in _children)
        {
            // A child with "in" goes into the named node and is measured by that node's bounds.
            // Earlier siblings are already attached, so it can name one of them, or a node of the
            // used template.
            var parent = child._host == null ? built : built.FindAnywhere(child._host) ?? throw child.Error($"there is no node \"{child._host}\" to stand in");
            child.Build(built.Stage, parent.Widget!.Bounds, scope).SetParent(parent);
        }

        scope.Leave();
    }
}
