namespace Skivo.Protocol;

// The words with which messages are declared. README.md has an example of each.

/// <summary>The server families whose connections decode an id as the class.</summary>
[Flags]
public enum Family
{
    None = 0,
    Velora = 1,
    Quarmel = 2,
    Both = Velora | Quarmel,
}

/// <summary>A message, its id and who decodes it. The first one gives new objects their id.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class MessageAttribute(ushort group, ushort id, Family family) : Attribute
{
    public ushort Group { get; } = group;
    public ushort Id { get; } = id;
    public Family Family { get; } = family;

    /// <summary>The client never decodes it: only a server does.</summary>
    public bool ServerOnly { get; set; }

    /// <summary>Taken only for packets of exactly this length, header included.</summary>
    public int Length { get; set; }
}

/// <summary>A record, or a message class without an id.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class LayoutAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class FieldAttribute : Attribute;

/// <summary>Text written as ASCII, read as UTF-8.</summary>
public sealed class TextAttribute : FieldAttribute
{
    public TextAttribute(int bytes) => Bytes = bytes;
    public TextAttribute(params string[] length) => LengthIn = length;

    public int Bytes { get; }
    public string[]? LengthIn { get; }
    public int Keep { get; set; }
}

/// <summary>Text written and read as UTF-8.</summary>
public sealed class Utf8Attribute : FieldAttribute
{
    public Utf8Attribute(int bytes) => Bytes = bytes;
    public Utf8Attribute(params string[] length) => LengthIn = length;

    public int Bytes { get; }
    public string[]? LengthIn { get; }
    public int Keep { get; set; }
}

/// <summary>UTF-16 text; a length that stands in another field counts characters, not bytes.</summary>
public sealed class Utf16Attribute : FieldAttribute
{
    public Utf16Attribute(int bytes) => Bytes = bytes;
    public Utf16Attribute(params string[] length) => LengthIn = length;

    public int Bytes { get; }
    public string[]? LengthIn { get; }
    public int Keep { get; set; }

    /// <summary>The length counts a final zero character, which also travels.</summary>
    public bool Terminated { get; set; }
}

/// <summary>A fixed array; with several sizes the last index runs fastest.</summary>
public sealed class LengthAttribute : FieldAttribute
{
    public LengthAttribute(params int[] sizes) => Sizes = sizes;

    /// <summary>The length is a property to which each derived class gives its own number.</summary>
    public LengthAttribute(string property) => (Sizes, Property) = ([], property);

    public int[] Sizes { get; }
    public string? Property { get; }
}

/// <summary>An array whose count stands in an earlier field, or in a field of an earlier record.</summary>
public sealed class CountAttribute(params string[] countIn) : FieldAttribute
{
    public string[] CountIn { get; } = countIn;
}

/// <summary>Larger received values are cut to this one, or to the length of the array that the field counts.</summary>
public sealed class MaxAttribute : FieldAttribute
{
    public MaxAttribute(int value) => Value = value;
    public MaxAttribute(string array) => Array = array;

    public int Value { get; }
    public string? Array { get; }
}

/// <summary>Unsigned 32-bit on the wire, in thousands.</summary>
public sealed class ThousandsAttribute : FieldAttribute;

/// <summary>Bytes after the field that nobody reads.</summary>
public sealed class SkipAfterAttribute(int bytes) : FieldAttribute
{
    public int Bytes { get; } = bytes;
}

/// <summary>Never shown in a dump.</summary>
public sealed class SecretAttribute : FieldAttribute;

public sealed class NotOnWireAttribute : FieldAttribute;

/// <summary>The class reads and writes the field itself, in Read_field and Write_field.</summary>
public sealed class ByHandAttribute : FieldAttribute;
