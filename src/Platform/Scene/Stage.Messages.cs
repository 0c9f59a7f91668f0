namespace Skivo.Platform.Scene;

public sealed partial class Stage
{
    /// <summary>
    /// Calls the method on whatever asked for an answer: all components of an object, one component, or any other class.
    /// What was destroyed meanwhile gets nothing; a missing method leaves one log line.
    /// </summary>
    public bool Send(object? target, string method, object? argument = null)
    {
        switch (target)
        {
            case null or SceneObject { IsDestroyed: true } or Component { IsDestroyed: true }:
                return false;
            case SceneObject group:
                return group.Send(method, argument, required: true);
        }

        try
        {
            if (Messages.Call(target, method, argument, out _))
            {
                return true;
            }

            Log.Error($"{target.GetType().Name} has no receiver for \"{method}\"");
            return false;
        }
        catch (Exception exception) when (Keeps(exception, $"{target.GetType().Name}.{method}"))
        {
            return true;
        }
    }
}
