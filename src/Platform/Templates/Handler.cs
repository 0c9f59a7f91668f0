using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>What a widget calls when something happens to it: a method by name on an object, or an action.</summary>
public sealed class Handler
{
    private readonly Action<object?>? _action;

    /// <summary>Calls the named method on every component of the target that has it.</summary>
    public Handler(SceneObject target, string method)
    {
        Target = target;
        Method = method;
    }

    /// <summary>Calls an action.</summary>
    public Handler(Action<object?> action)
    {
        _action = action;
    }

    /// <summary>The object whose method is called.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>The name of the method.</summary>
    public string Method { get; } = "";

    /// <summary>Makes the call; a destroyed target gets nothing.</summary>
    public void Invoke(object? argument = null)
    {
        if (_action != null)
        {
            _action(argument);
        }
        else
        {
            Target?.Send(Method, argument);
        }
    }
}
