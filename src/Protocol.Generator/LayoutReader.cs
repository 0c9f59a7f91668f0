/*
 * Builds the generated half of one class as source text and returns it with the class's ids and
 * problems. Read checks the class, lets a FieldReader fill the shared Code from each member, and
 * only then calls Write, which puts the gathered pieces in order. Classes below the packet header
 * get ReadContent and WriteContent; other records get ReadContents, WriteContents and a
 * MinimumSize constant. Problems don't stop the work: they are collected and returned beside the
 * source.
 */
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Skivo.Protocol.Generator;

/// <summary>Turns one declared class into its generated half: constructor, reader and writer.</summary>
internal sealed class LayoutReader(INamedTypeSymbol type, IReadOnlyList<AttributeData> declared)
{
    private const string Header = "ZN_PK_HEADER";

    private readonly Code _code = new();
    private readonly List<Problem> _problems = [];

    public Declaration Read()
    {
        var isMessage = Bases(type).Any(each => each.Name == Header);
        var ids = declared.Where(attribute => attribute.AttributeClass!.Name == "MessageAttribute").ToList();
        CheckClass(isMessage, ids.Count > 0);

        var fields = new FieldReader(type, _code, _problems);
        // Fields must be added in this order, since it sets the order on the wire and decides
        // which counts stand earlier.
        foreach (var member in type.GetMembers())
        {
            fields.Add(member);
        }

        var file = Path.GetFileNameWithoutExtension(type.Locations[0].SourceTree!.FilePath);
        return new(type.ContainingNamespace.ToDisplayString(), file, Write(isMessage, ids), new([.. ids.Select(ToId)]), new(_problems));
    }

    private static IEnumerable<INamedTypeSymbol> Bases(INamedTypeSymbol type)
    {
        for (var each = type.BaseType; each is not null; each = each.BaseType)
        {
            yield return each;
        }
    }

    private void CheckClass(bool isMessage, bool hasId)
    {
        if (hasId && !isMessage)
        {
            _problems.Add(Problem.At(type, $"a message with an id derives from {Header}"));
        }

        if (type.ContainingType is not null || type.IsGenericType)
        {
            _problems.Add(Problem.At(type, "must not be generic or stand in another class"));
        }

        // The generated half is one more part of the class, and C# wants the modifier on every
        // part.
        if (!type.DeclaringSyntaxReferences.All(part => ((ClassDeclarationSyntax)part.GetSyntax()).Modifiers.Any(SyntaxKind.PartialKeyword)))
        {
            _problems.Add(Problem.At(type, "must be partial"));
        }

        // A class that declares no constructor has an implicit one, which is no obstacle; a
        // declared one without parameters would clash with the generated one.
        if (type.InstanceConstructors.Any(constructor => constructor.Parameters.IsEmpty && !constructor.IsImplicitlyDeclared))
        {
            _problems.Add(Problem.At(type, "its constructor without parameters is generated: give start values with initialisers"));
        }
    }

    private string Write(bool isMessage, List<AttributeData> ids)
    {
        // Only a base with a Layout or Message attribute has generated contents of its own to
        // call; the plain header doesn't count as one.
        var derives = Wire.IsDeclared(type.BaseType!);
        // A record that starts a hierarchy is virtual so that derived records can override it, but
        // a sealed class can't have virtual members, so it gets no modifier.
        var overrides = isMessage || derives ? "override" : type.IsSealed ? "" : "virtual";
        var suffix = isMessage ? "" : "s";
        var source = new StringBuilder($"partial class {type.Name}\n{{\n");
        if (!isMessage)
        {
            // A record without fields still needs a valid constant, hence the "0". One byte and
            // three longs give 1 + 8 + 8 + 8, which is 25.
            var size = string.Join(" + ", _code.Sizes.DefaultIfEmpty("0"));
            // A derived record adds its base's minimum to its own and hides the base's constant,
            // hence "new".
            source.Append($"    internal {(derives ? "new " : "")}const int MinimumSize = {(derives ? $"{Wire.Name(type.BaseType!)}.MinimumSize + " : "")}{size};\n\n");
        }

        source.Append($"    {(type.IsAbstract ? "protected" : "public")} {type.Name}()\n    {{\n");
        // Only the first id is given to new objects: group 0x100c with id 0x0001 sets HWord =
        // 0x100c and LWord = 0x0001. A class without an id leaves both alone.
        if (ids.Count > 0)
        {
            source.Append($"        HWord = 0x{ids[0].ConstructorArguments[0].Value:x4};\n        LWord = 0x{ids[0].ConstructorArguments[1].Value:x4};\n");
        }

        source.Append(_code.Create).Append("    }\n");
        source.Append($"\n    public {overrides} void ReadContent{suffix}(ref global::Skivo.Protocol.Wire.PacketReader reader)\n    {{\n");
        source.Append(derives ? $"        base.ReadContent{suffix}(ref reader);\n" : "").Append(_code.Read).Append("    }\n");
        source.Append($"\n    public {overrides} void WriteContent{suffix}(global::Skivo.Protocol.Wire.PacketWriter writer)\n    {{\n");
        // Counts come before the base call, because a count may be a field of the base and must be
        // right by the time the base writes it. Writing therefore changes the object's count
        // fields.
        source.Append(_code.Counts).Append(derives ? $"        base.WriteContent{suffix}(writer);\n" : "").Append(_code.Write).Append("    }\n}\n");
        return source.ToString();
    }

    private MessageId ToId(AttributeData attribute)
    {
        var arguments = attribute.ConstructorArguments;
        // The casts unbox, so they must match the attribute's parameter types exactly; the
        // enumeration arrives as its underlying int. Length is 0 when it isn't given.
        return new(
            Wire.Name(type), (ushort)arguments[0].Value!, (ushort)arguments[1].Value!, (int)arguments[2].Value!,
            attribute.Named("ServerOnly") is true, attribute.Named("Length") as int? ?? 0, Problem.At(type, ""));
    }
}
