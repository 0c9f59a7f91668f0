/*
 * Splits the work on an attribute in two. Make runs once per attribute: it finds the member,
 * checks text keys and picture names, and reads the value. Apply runs for each object built and
 * sets the member on the matching component. Handlers depend on the objects around the built one,
 * so Apply looks them up itself; references to nodes wait in the scope until all nodes are there.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Xml.Linq;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>One attribute of a template element, read once: the property or field that it sets, and the value.</summary>
internal sealed class TemplateSetter
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.IgnoreCase | BindingFlags.DeclaredOnly;

    // Looking a member up takes longer than all else about an attribute, and most templates set the same ones.
    private static readonly ConcurrentDictionary<(Type Owner, string Name), Member?> Known = [];

    private readonly MemberInfo _member;
    private readonly Type _type;
    private readonly string _text;
    /// <summary>
    /// Null for late members. Otherwise the same instance goes to each object that Apply serves, so
    /// an array in it is shared between them.
    /// </summary>
    private readonly object? _value;
    /// <summary>
    /// The type of what a handler is given, or null if it is given nothing.
    /// </summary>
    private readonly Type? _argument;

    private TemplateSetter(Member member, string text, object? value)
    {
        (_member, _type, _argument) = (member.Info, member.Type, member.Argument);
        _text = text;
        _value = value;
    }

    public static TemplateSetter Make(Resources resources, Type widget, Type[] components, string file, XAttribute attribute)
    {
        var (name, text) = (attribute.Name.LocalName, attribute.Value);
        void Report(string problem) => resources.Report(new TemplateException(file, attribute, problem).Message);
        // The widget's own members go before those of the components, which follow in their order.
        // Failed lookups are kept as null too, so they aren't repeated either.
        var member = components.Prepend(widget).Select(type => Known.GetOrAdd((type, name), static key => Find(key.Owner, key.Name))).FirstOrDefault(found => found != null)
            ?? throw new FormatException($"{widget.Name} has no \"{name}\"");
        // An unknown text or picture is only reported and the setter is still made, while an
        // unknown member or an unreadable value throws. Empty text counts as no key.
        if (member.IsTextKey && text.Length > 0 && !resources.Texts.Has(text))
        {
            Report($"there is no text \"{text}\"");
        }

        if (member.IsPicture && text.Length > 0 && !resources.Pictures.Has(text))
        {
            Report($"there is no picture \"{text}\"");
        }

        return new TemplateSetter(member, text, IsLate(member.Type) ? null : TemplateValues.Read(resources, member.Type, text));
    }

    public void Apply(SceneObject built, TemplateScope scope, TemplateNode node)
    {
        // The member may be declared by a base class, so the target is the first component that is
        // of the declaring type or derives from it.
        var target = built.Components.First(_member.DeclaringType!.IsInstanceOfType);
        if (!IsLate(_type))
        {
            Set(target, _value);
        }
        else if (_type == typeof(SceneObject) || _type.IsAssignableTo(typeof(Component)))
        {
            // The named node may stand further down in the template and not exist yet. A wrong
            // name therefore throws only when the scope runs its actions.
            scope.Later(() =>
            {
                var found = scope.Find(_text) ?? throw node.Error($"there is no node \"{_text}\"");
                Set(target, _type == typeof(SceneObject) ? found : found.Components.First(_type.IsInstanceOfType));
            });
        }
        else
        {
            // This needs no delay, as only the object and those above it are searched; they must
            // have their components by now, and the object must have been added to the scope.
            var receiver = scope.FindReceiver(built, _text) ?? throw node.Error($"no component around it has a method \"{_text}\"");
            // A method of the right name isn't enough: one component of the receiver must also
            // take the argument, or the template fails here and not silently at the first click.
            if (!receiver.Components.Any(component => Messages.Takes(component.GetType(), _text, _argument)))
            {
                throw node.Error($"\"{_text}\" would never be called: it is given {_argument?.Name ?? "nothing"}");
            }

            var handler = new Handler(receiver, _text);
            // A list is replaced, not added to, so handlers that the member held before are gone.
            Set(target, _type == typeof(Handler) ? handler : new List<Handler> { handler });
        }
    }

    // Handlers and references to other nodes are looked up each time that the template is built.
    private static bool IsLate(Type type) =>
        type == typeof(Handler) || type == typeof(List<Handler>) || type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));

    private static Member? Find(Type type, string name)
    {
        // Each class is searched by itself, from the type towards its bases. So the most derived
        // member wins, a hidden one causes no ambiguity, and private members of base classes are
        // found as well.
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            var renamed = at.GetProperties(Members).FirstOrDefault(p => p.GetCustomAttribute<TemplateNameAttribute>()?.Name == name);
            // A property with a template name answers only to that name, in exact case: "enabled"
            // finds Control.IsEnabled, but "isEnabled" doesn't. Names without such a mark ignore
            // case.
            if ((renamed ?? at.GetProperty(name, Members)) is { CanWrite: true } property && (property == renamed || !property.IsDefined(typeof(TemplateNameAttribute))))
            {
                return new Member(property, property.PropertyType);
            }

            if (at.GetField(name, Members) is { IsInitOnly: false } field)
            {
                return new Member(field, field.FieldType);
            }
        }

        return null;
    }

    private void Set(Component target, object? value)
    {
        if (_member is PropertyInfo property)
        {
            // This runs the property's setter with its effects; what the setter throws arrives
            // wrapped in a TargetInvocationException.
            property.SetValue(target, value);
        }
        else
        {
            ((FieldInfo)_member).SetValue(target, value);
        }
    }

    /// <summary>What an attribute sets, with all that its marks tell.</summary>
    private sealed class Member(MemberInfo info, Type type)
    {
        public MemberInfo Info { get; } = info;

        /// <summary>
        /// For a float? this is float, so the value is read as a plain number; reflection accepts
        /// it for the nullable member.
        /// </summary>
        public Type Type { get; } = Nullable.GetUnderlyingType(type) ?? type;

        public bool IsTextKey { get; } = info.IsDefined(typeof(TextKeyAttribute));

        public bool IsPicture { get; } = info.IsDefined(typeof(PictureNameAttribute));

        /// <summary>
        /// Without the mark a handler is given the object; a mark whose argument is null means that
        /// it is given nothing.
        /// </summary>
        public Type? Argument { get; } = info.GetCustomAttribute<CalledWithAttribute>() is { } called ? called.Argument : typeof(SceneObject);
    }
}
