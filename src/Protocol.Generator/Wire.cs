using Microsoft.CodeAnalysis;

namespace Skivo.Protocol.Generator;

/// <summary>What the generator knows about the types that can travel.</summary>
internal static class Wire
{
    public static string Name(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    public static bool IsDeclared(ITypeSymbol type) =>
        type.GetAttributes().Any(attribute => attribute.AttributeClass?.Name is "LayoutAttribute" or "MessageAttribute");

    public static bool IsRecord(ITypeSymbol type) =>
        type.TypeKind == TypeKind.Class && type.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "LayoutAttribute");

    /// <summary>The width of a number or enumeration in bytes, 0 for anything else.</summary>
    public static int Width(ITypeSymbol type) => type.SpecialType switch
    {
        SpecialType.System_Byte or SpecialType.System_SByte => 1,
        SpecialType.System_UInt16 or SpecialType.System_Int16 => 2,
        SpecialType.System_UInt32 or SpecialType.System_Int32 => 4,
        SpecialType.System_UInt64 or SpecialType.System_Int64 => 8,
        _ => type is INamedTypeSymbol { EnumUnderlyingType: { } underlying } ? Width(underlying) : 0,
    };

    public static AttributeData? Find(this ISymbol member, string attribute) =>
        member.GetAttributes().FirstOrDefault(each => each.AttributeClass?.Name == $"{attribute}Attribute");

    public static object? Named(this AttributeData attribute, string name) =>
        attribute.NamedArguments.FirstOrDefault(argument => argument.Key == name).Value.Value;

    /// <summary>The attribute's list argument: sizes, or the names that lead to a count.</summary>
    public static List<T> Values<T>(this AttributeData attribute) =>
        attribute.ConstructorArguments[0] is { Kind: TypedConstantKind.Array } list ? [.. list.Values.Select(each => (T)each.Value!)] : [];

    /// <summary>The sizes of a fixed array as expressions: numbers, or the property that each derived class fills in.</summary>
    public static IReadOnlyList<string> Lengths(this AttributeData length) =>
        length.ConstructorArguments[0].Kind == TypedConstantKind.Array
            ? [.. length.Values<int>().Select(size => $"{size}")]
            : [$"this.{length.ConstructorArguments[0].Value}"];

    /// <summary>The largest value that a number may have, as an expression of its type; null without a limit.</summary>
    public static string? Most(this ISymbol member, ITypeSymbol number) => member.Find("Max")?.ConstructorArguments[0].Value switch
    {
        string counted => $"({Name(number)})this.{counted}.Length",
        int most => $"({Name(number)}){most}",
        _ => null,
    };

    /// <summary>The attribute's number, 0 when it names a field instead.</summary>
    public static int Size(this AttributeData attribute) =>
        attribute.ConstructorArguments[0] is { Kind: TypedConstantKind.Primitive, Value: int size } ? size : 0;
}
