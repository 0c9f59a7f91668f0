using System.Reflection;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>Finds widget and component types by their simple names.</summary>
public sealed class TemplateTypes
{
    private readonly Dictionary<string, Type> _types = [];

    internal TemplateTypes() => Add(typeof(TemplateTypes).Assembly);

    /// <summary>Makes the components of an assembly known to templates.</summary>
    public void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (!type.IsAbstract && type.IsAssignableTo(typeof(Component)))
            {
                _types[type.Name] = type;
            }
        }
    }

    /// <summary>The type of that name, if it is a component.</summary>
    public Type? Find(string name) => _types.GetValueOrDefault(name);
}
