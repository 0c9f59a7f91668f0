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

    /// <summary>The attribute's number, 0 when it names a field instead.</summary>
    public static int Size(this AttributeData attribute) =>
        attribute.ConstructorArguments[0] is { Kind: TypedConstantKind.Primitive, Value: int size } ? size : 0;
}
