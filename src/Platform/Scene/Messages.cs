using System.Collections.Concurrent;
using System.Reflection;

namespace Skivo.Platform.Scene;

/// <summary>Calls methods by name. Each type's method is looked up once.</summary>
internal static class Messages
{
    private const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // A cache of facts about types, not state.
    private static readonly ConcurrentDictionary<(Type Type, string Method), Receiver?> Receivers = new();

    /// <summary>Whether the type, or a type it derives from, has a method of that name with at most one parameter.</summary>
    public static bool Has(Type type, string method) => Find(type, method) != null;

    /// <summary>Whether it has the method, and that can be called with an argument of this type; null stands for no argument.</summary>
    public static bool Takes(Type type, string method, Type? argument) =>
        Find(type, method) is { } receiver && (receiver.Parameter == null || receiver.Parameter.IsAssignableFrom(argument));

    /// <summary>Calls the method; false when the target has none of that name or it can't take the argument.</summary>
    public static bool Call(object target, string method, object? argument, out object? result)
    {
        result = null;
        if (Find(target.GetType(), method) is not { } receiver)
        {
            return false;
        }

        if (receiver.Parameter == null)
        {
            result = receiver.Invoker.Invoke(target);
            return true;
        }

        if (argument == null ? receiver.Parameter.IsValueType : !receiver.Parameter.IsInstanceOfType(argument))
        {
            return false;
        }

        result = receiver.Invoker.Invoke(target, argument);
        return true;
    }

    private static Receiver? Find(Type type, string method) =>
        Receivers.GetOrAdd((type, method), static key =>
        {
            for (var type = key.Type; type != null && type != typeof(object); type = type.BaseType)
            {
                var found = type.GetMethods(Instance).Where(m => m.Name == key.Method && m.GetParameters().Length <= 1)
                    .MaxBy(m => m.GetParameters().Length);
                if (found != null)
                {
                    return new Receiver(MethodInvoker.Create(found), found.GetParameters().FirstOrDefault()?.ParameterType);
                }
            }

            return null;
        });

    private sealed record Receiver(MethodInvoker Invoker, Type? Parameter);
}
