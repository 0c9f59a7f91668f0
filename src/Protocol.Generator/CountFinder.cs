using Microsoft.CodeAnalysis;

namespace Skivo.Protocol.Generator;

/// <summary>Finds the earlier number that counts an array or a text: in the class itself, its bases or a record of theirs.</summary>
internal sealed class CountFinder(INamedTypeSymbol type)
{
    private readonly HashSet<string> _counted = [];

    /// <summary>The class's own fields that stand before the one at hand.</summary>
    public HashSet<string> Passed { get; } = [];

    public (string Expression, string Type)? Find(IReadOnlyList<string> path)
    {
        var expression = "this";
        ITypeSymbol? at = type;
        foreach (var name in path)
        {
            var member = Member(at, name);
            if (member is null || (at!.Equals(type, SymbolEqualityComparer.Default) && IsOwn(name) && !Passed.Contains(name)))
            {
                return null;
            }

            expression += $".{name}";
            at = member.Type;
        }

        return path.Count > 0 && at is not null && at.TypeKind != TypeKind.Enum && Wire.Width(at) > 0 ? (expression, Wire.Name(at)) : null;
    }

    /// <summary>True the first time: that array sets the count, the others must agree with it.</summary>
    public bool IsFirst(string count) => _counted.Add(count);

    private static IFieldSymbol? Member(ITypeSymbol? at, string name)
    {
        for (; at is not null; at = at.BaseType)
        {
            if (at.GetMembers(name).OfType<IFieldSymbol>().FirstOrDefault() is { } field)
            {
                return field;
            }
        }

        return null;
    }

    private bool IsOwn(string name) => !type.GetMembers(name).IsEmpty;
}
