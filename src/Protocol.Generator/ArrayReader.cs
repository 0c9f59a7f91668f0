/*
 * Generates the source lines that read and write one array member of a protocol type. Add picks
 * the route: [Length] leads to Fixed, while [Count] ties the array to a number found by the
 * CountFinder. Both append to the shared Code buffers for counts, reading, writing and sizes, so
 * the order of calls sets the order of the generated lines. The result is null on success,
 * otherwise a message saying why the member can't be handled.
 */
using Microsoft.CodeAnalysis;

namespace Skivo.Protocol.Generator;

/// <summary>Adds the lines for an array, fixed or counted.</summary>
internal sealed class ArrayReader(ISymbol member, INamedTypeSymbol type, IArrayTypeSymbol array, Code code, CountFinder counts)
{
    private readonly ITypeSymbol _element = array.ElementType;
    private readonly string _elementName = Wire.Name(array.ElementType);
    private readonly string _label = $"\"{type.Name}.{member.Name}\"";

    public string? Add(string name)
    {
        var isNumber = Wire.Width(_element) > 0;
        var size = isNumber ? $"{Wire.Width(_element)}" : $"{_elementName}.MinimumSize";
        if (member.Find("Length") is { } length)
        {
            return Fixed(name, length.Lengths(), size, isNumber);
        }

        // Without [Length], just one-dimensional arrays of numbers or records get through.
        if (array.Rank > 1 || (!isNumber && !Wire.IsRecord(_element)))
        {
            return "an array of this type needs [Length]";
        }

        if (member.Find("Count") is not { } counted || counts.Find(counted.Values<string>()) is not { } count)
        {
            return "an array needs [Length], or [Count] with an earlier number";
        }

        // The first array that uses a count sets it from its own length when writing; later arrays
        // sharing the count must match it.
        code.Counts.Append(counts.IsFirst(count.Expression)
            ? $"        {count.Expression} = writer.Count<{count.Type}>({name}.Length, {_label});\n"
            : $"        writer.Expect({name}.Length, (int){count.Expression}, {_label});\n");
        code.Read.Append($"        {name} = reader.List<{_elementName}>({count.Expression}, {size});\n");
        // A counted array may be empty, so it adds nothing to the size.
        code.Sizes.Add("0");
        if (isNumber)
        {
            Numbers(name);
        }
        else
        {
            // The list is filled with new records here, whereas Fixed reads into elements that
            // must already exist.
            code.Read.Append($"        for (var i = 0; i < {name}.Length; i++) {{ ({name}[i] = new()).ReadContents(ref reader); }}\n");
            WriteRecords(name);
        }

        return null;
    }

    private string? Fixed(string name, IReadOnlyList<string> sizes, string size, bool isNumber)
    {
        // A size that doesn't parse as a number, such as the name of a constant, passes this check
        // unexamined.
        if (sizes.Count != array.Rank || sizes.Any(each => int.TryParse(each, out var number) && number < 1))
        {
            return "[Length] needs one size above 0 for each dimension";
        }

        var total = string.Join(" * ", sizes);
        code.Write.Append($"        writer.Expect({name}.Length, {total}, {_label});\n");
        // AsSpan covers one dimension only. For sizes 2 and 3 the span starts at a reference to
        // element [0, 0] and runs over all 6 elements, which lie in one block.
        var span = array.Rank == 1
            ? $"{name}.AsSpan()"
            : $"global::System.Runtime.InteropServices.MemoryMarshal.CreateSpan(ref {name}[{string.Join(", ", sizes.Select(_ => "0"))}], {name}.Length)";
        if (isNumber)
        {
            Numbers(span);
        }
        else if (array.Rank == 1 && Wire.IsRecord(_element))
        {
            code.Read.Append($"        foreach (var each in {name}) {{ each.ReadContents(ref reader); }}\n");
            WriteRecords(name);
        }
        else if (array.Rank == 1 && _element.SpecialType == SpecialType.System_String && TextReader.Find(member, type, counts) is { IsFixed: true } text)
        {
            code.Read.Append($"        for (var i = 0; i < {name}.Length; i++) {{ {text.Read($"{name}[i]")}; }}\n");
            code.Write.Append($"        foreach (var each in {name}) {{ {text.Write("each")}; }}\n");
            // For texts the fixed width replaces the element size worked out in Add.
            size = text.Size;
        }
        else
        {
            return $"an array of {_element.Name} with these dimensions can't travel; texts also need a fixed width";
        }

        if (isNumber && member.Most(_element) is { } most)
        {
            // The upper limit is applied after reading; values being written are left as they are.
            code.Read.Append($"        foreach (ref var each in {span}) {{ each = global::System.Math.Min(each, {most}); }}\n");
        }

        // Only the class that fills in the length knows how much that is; a list's count is then checked less closely.
        code.Sizes.Add(member.Find("Length")!.ConstructorArguments[0].Kind == TypedConstantKind.Array ? $"({total} * {size})" : "0");
        return null;
    }

    /// <summary>
    /// Takes an expression, either the array's name or a span over it, and puts it into both
    /// generated calls, so reading and writing cover the same elements.
    /// </summary>
    private void Numbers(string name)
    {
        code.Read.Append($"        reader.Numbers<{_elementName}>({name});\n");
        code.Write.Append($"        writer.Numbers<{_elementName}>({name});\n");
    }

    private void WriteRecords(string name) =>
        code.Write.Append($"        foreach (var each in {name}) {{ each.WriteContents(writer); }}\n");
}
