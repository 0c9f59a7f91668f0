/*
 * Collects the nodes of one template while it is built and ties them together at the end. Enter
 * and Leave keep the path of objects around the current place, and Add stores a copy of that path
 * with each node. Bind works on what was added until then, so it comes after the last Add: it
 * fills component fields from node names, checks that no required field is left empty, then runs
 * the actions put off with Later. Find and FindReceiver search the same list.
 */
using System.Reflection;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>The nodes of one template while it is built: it fills the components' fields and finds handlers by name.</summary>
internal sealed class TemplateScope(Template template)
{
    /// <summary>
    /// Above runs from the outermost object to the nearest. The tuple is a value type, so a search
    /// without a hit gives one whose Built and Above are null, and the lookups then return null
    /// instead of failing.
    /// </summary>
    private readonly List<(TemplateNode Node, SceneObject Built, string? Name, SceneObject[] Above)> _nodes = [];
    private readonly List<SceneObject> _path = [];
    private readonly List<Action> _later = [];

    public void Enter(SceneObject built) => _path.Add(built);

    public void Leave() => _path.RemoveAt(_path.Count - 1);

    /// <summary>
    /// The path is copied because Enter and Leave go on changing the list.
    /// </summary>
    public void Add(TemplateNode node, SceneObject built, string? name) => _nodes.Add((node, built, name, [.. _path]));

    /// <summary>Runs after all nodes are built, before any component's first step.</summary>
    public void Later(Action action) => _later.Add(action);

    /// <summary>The node of that name in this template.</summary>
    public SceneObject? Find(string name) => _nodes.Find(node => node.Name == name).Built;

    /// <summary>The nearest object around a node with a component that has the method.</summary>
    public SceneObject? FindReceiver(SceneObject from, string method)
    {
        bool Has(SceneObject candidate) => candidate.Components.Any(component => Messages.Has(component.GetType(), method));
        // The object itself comes first, then those above it from the nearest outward. Above is
        // known only once the object was added.
        return Has(from) ? from : _nodes.Find(node => node.Built == from).Above?.LastOrDefault(Has);
    }

    public void Bind()
    {
        foreach (var (node, built, name, above) in _nodes)
        {
            if (name != null)
            {
                BindName(node, built, name, above);
            }
        }

        // This needs a loop of its own, since a field may be filled by a node that stands later in
        // the list.
        foreach (var (node, built, _, _) in _nodes)
        {
            // What a using template adds is complete only with that template's own nodes.
            foreach (var component in built.Components.Take(node.ComponentCount))
            {
                foreach (var field in NodeFields.Of(component.GetType()))
                {
                    if (!field.IsOptional && field.Info.GetValue(component) is null or Array { Length: 0 })
                    {
                        throw node.Error($"{component.GetType().Name} in template \"{template.Name}\" misses its node \"{field.Info.Name}\"");
                    }
                }
            }
        }

        // An action must not call Later: changing the list during this loop makes it throw.
        foreach (var action in _later)
        {
            action();
        }
    }

    /// <summary>
    /// A name that matches no field is no error, since Find can still look it up.
    /// </summary>
    private static void BindName(TemplateNode node, SceneObject built, string name, SceneObject[] above)
    {
        var bracket = name.IndexOf('[');
        var field = bracket < 0 ? name : name[..bracket];
        // The first round, with i equal to above.Length, stands for the node itself; the others go
        // from the nearest object outward, and the first component with such a field wins.
        for (var i = above.Length; i >= 0; i--)
        {
            foreach (var component in (i == above.Length ? built : above[i]).Components)
            {
                if (NodeFields.Of(component.GetType()).FirstOrDefault(f => f.Info.Name == field) is { } target)
                {
                    // For "slots[2]" the bracket is at 5, so the field is "slots" and the one
                    // character from place 6 gives index 2. Without a bracket, -1 marks a plain
                    // field.
                    Fill(node, built, component, target.Info, bracket < 0 ? -1 : int.Parse(name.AsSpan(bracket + 1, name.Length - bracket - 2)));
                    return;
                }
            }
        }
    }

    private static void Fill(TemplateNode node, SceneObject built, Component component, FieldInfo field, int index)
    {
        var type = field.FieldType;
        if (index < 0)
        {
            field.SetValue(component, Part(node, built, type, field));
            return;
        }

        var element = type.GetElementType() ?? throw node.Error($"{component.GetType().Name}.{field.Name} is no array");
        // Checked before the array is made, so that a name can't ask for one of any size.
        if (index > Limits.Parts)
        {
            throw node.Error($"no array has a place {index}");
        }

        var old = (Array?)field.GetValue(component);
        // The array grows as places are named, in any order: index 4 on a length of 2 gives 5,
        // index 0 on a length of 5 keeps 5.
        var array = Array.CreateInstance(element, Math.Max(index + 1, old?.Length ?? 0));
        old?.CopyTo(array, 0);
        array.SetValue(Part(node, built, element, field), index);
        field.SetValue(component, array);
    }

    private static object Part(TemplateNode node, SceneObject built, Type type, FieldInfo field) =>
        type == typeof(SceneObject)
            ? built
            : built.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw node.Error($"\"{built.Name}\" has no {type.Name} for {field.DeclaringType!.Name}.{field.Name}");
}
