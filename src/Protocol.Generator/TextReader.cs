/*
 * Generates the read and write calls for one text field. Find reads the attribute and settles
 * whether the length is a fixed number of bytes or an earlier field; Add then appends the lines to
 * the class's Code. With a length elsewhere, Add also has that field set from the text before
 * anything is written.
 */
using Microsoft.CodeAnalysis;

namespace Skivo.Protocol.Generator;

/// <summary>How one text travels: its encoding and where its length stands.</summary>
internal sealed class TextReader
{
    private static readonly string[] Kinds = ["Text", "Utf8", "Utf16"];

    private string _kind = "", _label = "", _keep = "";
    private int _bytes;
    private bool _terminated;
    private (string Expression, string Type)? _count;
    private CountFinder _counts = null!;

    public bool IsFixed => _bytes > 0;

    /// <summary>
    /// A text whose length stands elsewhere may be empty, so its minimum is 0.
    /// </summary>
    public string Size => $"{_bytes}";

    /// <summary>The member's text attribute; null when there is none, or when its length can't be found.</summary>
    public static TextReader? Find(ISymbol member, INamedTypeSymbol type, CountFinder counts)
    {
        var kind = Kinds.FirstOrDefault(each => member.Find(each) is not null);
        if (kind is null)
        {
            return null;
        }

        var attribute = member.Find(kind)!;
        var text = new TextReader
        {
            _kind = kind,
            _label = $"\"{type.Name}.{member.Name}\"",
            _keep = attribute.Named("Keep") is int keep ? $", {keep}" : "",
            _bytes = attribute.Size(),
            _terminated = attribute.Named("Terminated") is true,
            _counts = counts,
        };
        // A positive number in the attribute is the size; otherwise its names must lead to an
        // earlier number. Without either there is no usable length, and the caller reports the
        // problem.
        text._count = text._bytes > 0 ? null : counts.Find(attribute.Values<string>());
        return text._bytes > 0 || text._count is not null ? text : null;
    }

    public string? Add(Code code, string name)
    {
        if (_count is { } count)
        {
            // UTF-16 is counted in characters, other text in UTF-8 bytes: "é" counts 1 in the
            // first case, 2 in the second. A terminated text adds one for its final zero.
            var length = _kind == "Utf16"
                ? $"{name}.Length{(_terminated ? " + 1" : "")}"
                : $"global::System.Text.Encoding.UTF8.GetByteCount({name})";
            // One field can't be set from two texts, so the second is refused before any line is
            // added.
            if (!_counts.IsFirst(count.Expression))
            {
                return "another array or text has the same count";
            }

            code.Counts.Append($"        {count.Expression} = writer.Count<{count.Type}>({length}, {_label});\n");
        }

        code.Read.Append($"        {Read(name)};\n");
        code.Write.Append($"        {Write(name)};\n");
        code.Sizes.Add(Size);
        return null;
    }

    /// <summary>
    /// Text and Utf8 are read alike and differ only in writing. A count n of UTF-16 characters is
    /// read as 2L * n bytes, so that doubling a large uint doesn't overflow.
    /// </summary>
    public string Read(string name) => $"{name} = reader.{(_kind == "Utf16" ? "Utf16" : "Utf8")}({Width("L")}{_keep})";

    public string Write(string name) => $"writer.{(_kind == "Text" ? "Ascii" : _kind)}({name}, {Width("")}, {_label})";

    // A length that stands elsewhere counts characters of UTF-16 text.
    private string Width(string suffix) => _count is not { } count ? $"{_bytes}"
        : _kind == "Utf16" ? $"2{suffix} * {count.Expression}" : count.Expression;
}
