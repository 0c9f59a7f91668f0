using System.Collections.Concurrent;
using System.Reflection;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>The fields of a component type that a template fills, those of its bases included.</summary>
internal static class NodeFields
{
    private static readonly ConcurrentDictionary<Type, NodeField[]> Known = new();

    public static NodeField[] Of(Type type) => Known.GetOrAdd(type, static type => [.. Find(type)]);

    private static IEnumerable<NodeField> Find(Type type)
    {
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
        {
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.GetCustomAttribute<NodeAttribute>() is { } node)
                {
                    yield return new NodeField(field, node.Optional);
                }
            }
        }
    }
}

/// <summary>A field that a template fills.</summary>
internal sealed record NodeField(FieldInfo Info, bool IsOptional);
