/*
 * Generates the text that creates, reads and writes the fields of one class. LayoutReader calls
 * Add for its members in declaration order, which becomes their order on the wire. Add works out
 * the field's type, passes the member to ByHand or Travel, and turns any message that comes back
 * into a Problem. Line appends a read statement, its write statement and a size together, which
 * keeps the two directions in step.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Skivo.Protocol.Generator;

/// <summary>Adds the lines for one field after the other to the class's code.</summary>
internal sealed class FieldReader(INamedTypeSymbol type, Code code, List<Problem> problems)
{
    /// <summary>
    /// One finder serves the whole class, since it remembers which fields have passed and which
    /// counts an earlier text or array already sets.
    /// </summary>
    private readonly CountFinder _counts = new(type);

    public void Add(ISymbol member)
    {
        // A property takes part only when marked; methods, static members and constants, and
        // fields that aren't public give null and are left out.
        var field = member switch
        {
            IFieldSymbol { IsImplicitlyDeclared: false, IsStatic: false, DeclaredAccessibility: Accessibility.Public } each => each.Type,
            IPropertySymbol { IsStatic: false } property when IsMarked(property) => property.Type,
            _ => null,
        };
        if (field is null)
        {
            return;
        }

        var name = $"this.{member.Name}";
        var travels = member.Find("NotOnWire") is null;
        // NotOnWire wins over the other attributes. ByHand is tested before the type is looked at,
        // so such a field may have a type that Travel would refuse.
        var problem = (travels, member.Find("ByHand")) switch
        {
            (false, _) => null,
            (_, not null) => ByHand(member.Name),
            _ => Travel(member, field, name),
        };
        if (problem is not null)
        {
            problems.Add(Problem.At(member, problem));
        }

        // Fields that don't travel get a start value too. One with an initialiser is passed over,
        // because the constructor body runs after initialisers and would overwrite it.
        if (member is IFieldSymbol && !HasInitialiser(member) && Start(member, field) is { } start)
        {
            code.Create.Append($"        {name} = {start};\n");
            // A new array of a reference type holds only nulls: a string field with [Length(3)]
            // becomes new string[3], and this loop then puts "" in all three places.
            if (field is IArrayTypeSymbol { Rank: 1 } array && member.Find("Length") is not null && !array.ElementType.IsValueType)
            {
                var element = array.ElementType.SpecialType == SpecialType.System_String ? "\"\"" : "new()";
                code.Create.Append($"        for (var i = 0; i < {name}.Length; i++) {{ {name}[i] = {element}; }}\n");
            }
        }

        // The skipped bytes are zeros when written, and they count towards the minimum size.
        if (travels && member.Find("SkipAfter")?.ConstructorArguments[0].Value is int skipped)
        {
            Line($"reader.Skip({skipped})", $"writer.Zeros({skipped})", $"{skipped}");
        }

        _counts.Passed.Add(member.Name);
    }

    private static bool IsMarked(IPropertySymbol property) =>
        property.GetAttributes().Any(attribute => attribute.AttributeClass?.BaseType?.Name == "FieldAttribute");

    private static bool HasInitialiser(ISymbol member) =>
        member.DeclaringSyntaxReferences[0].GetSyntax() is VariableDeclaratorSyntax { Initializer: not null };

    /// <summary>
    /// Null leaves the field as it is. The order of cases matters: a nullable field stays null
    /// whatever its type, and [Length(2, 3)] on a byte array gives new byte[2, 3] before the plain
    /// array case could give [].
    /// </summary>
    private static string? Start(ISymbol member, ITypeSymbol field) => field switch
    {
        { NullableAnnotation: NullableAnnotation.Annotated } => null,
        { SpecialType: SpecialType.System_String } => "\"\"",
        IArrayTypeSymbol array when member.Find("Length") is { } length =>
            $"new {Wire.Name(array.ElementType)}[{string.Join(", ", length.Lengths())}]",
        IArrayTypeSymbol { Rank: 1 } => "[]",
        _ when Wire.IsRecord(field) && !field.IsAbstract => "new()",
        _ => null,
    };

    private string? Travel(ISymbol member, ITypeSymbol field, string name)
    {
        if (field.SpecialType == SpecialType.System_String)
        {
            return TextReader.Find(member, type, _counts) is { } text
                ? text.Add(code, name)
                : "a text needs [Text], [Utf8] or [Utf16] with its length, and a length that stands elsewhere an earlier number";
        }

        if (field is IArrayTypeSymbol array)
        {
            return new ArrayReader(member, type, array, code, _counts).Add(name);
        }

        return Single(member, field, name);
    }

    private string? Single(ISymbol member, ITypeSymbol field, string name)
    {
        // Tested before the width, because a long would otherwise travel as 8 bytes. The factor
        // 1000L makes the product a long: 5,000,000 on the wire becomes 5,000,000,000, which a
        // uint couldn't hold.
        if (member.Find("Thousands") is not null)
        {
            Line($"{name} = reader.Number<uint>() * 1000L", $"writer.Thousands({name}, \"{type.Name}.{member.Name}\")", "4");
            return field.SpecialType == SpecialType.System_Int64 ? null : "[Thousands] needs a long";
        }

        if (field.SpecialType == SpecialType.System_Boolean)
        {
            Line($"{name} = reader.Flag()", $"writer.Flag({name})", "1");
            return null;
        }

        if (Wire.Width(field) is > 0 and var width)
        {
            var number = $"reader.Number<{Wire.Name(field)}>()";
            // The limit applies to reading only; the value is written as it stands.
            var most = member.Most(field);
            Line($"{name} = {(most is null ? number : $"global::System.Math.Min({number}, {most})")}", $"writer.Number({name})", $"{width}");
            // An enumeration that names no type has int underneath, and one declared as int looks
            // the same here, so both are refused.
            return field is INamedTypeSymbol { EnumUnderlyingType.SpecialType: SpecialType.System_Int32 }
                ? "the enumeration must name its width on the wire, as in \": byte\"" : null;
        }

        if (Wire.IsRecord(field))
        {
            // The contents are read into the object already there, so the field must not be null;
            // the generated constructor normally creates it.
            Line($"{name}.ReadContents(ref reader)", $"{name}.WriteContents(writer)", $"{Wire.Name(field)}.MinimumSize");
            return null;
        }

        return $"{field.Name} is no number, text, array or [Layout] class";
    }

    private string? ByHand(string member)
    {
        // The size is 0 because the bytes taken by hand-written methods aren't known here, and the
        // minimum must not be too high.
        Line($"this.Read_{member}(ref reader)", $"this.Write_{member}(writer)", "0");
        return type.GetMembers($"Read_{member}").IsEmpty || type.GetMembers($"Write_{member}").IsEmpty
            ? $"[ByHand] needs the methods Read_{member} and Write_{member}" : null;
    }

    private void Line(string read, string write, string size)
    {
        code.Read.Append($"        {read};\n");
        code.Write.Append($"        {write};\n");
        code.Sizes.Add(size);
    }
}
