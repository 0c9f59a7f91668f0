namespace Skivo.Platform.Templates;

/// <summary>
/// Marks a component's field that the template fills with the node of the same name: the object, its widget or a component on it.
/// An array takes the nodes "name[0]", "name[1]" and so on.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NodeAttribute : Attribute
{
    /// <summary>Whether a template may leave the node out.</summary>
    public bool Optional { get; set; }
}

/// <summary>Marks a property that takes a key of the string table.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Marks a property that takes the name of a picture.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PictureNameAttribute : Attribute;

/// <summary>Says what the handlers of a property are called with, where that is not the widget's object; null is nothing.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CalledWithAttribute(Type? argument) : Attribute
{
    /// <summary>The type of the argument.</summary>
    public Type? Argument { get; } = argument;
}

/// <summary>Gives a property the name that templates use for it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TemplateNameAttribute(string name) : Attribute
{
    /// <summary>The name in templates.</summary>
    public string Name { get; } = name;
}
