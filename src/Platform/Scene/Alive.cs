namespace Skivo.Platform.Scene;

/// <summary>Tests references that may outlive what they point to.</summary>
public static class AliveExtensions
{
    /// <summary>The object, or null once it is destroyed.</summary>
    public static SceneObject? Alive(this SceneObject? value) => value is { IsDestroyed: false } ? value : null;

    /// <summary>The component, or null once it or its object is destroyed.</summary>
    public static T? Alive<T>(this T? value)
        where T : Component => value is { IsDestroyed: false } ? value : null;
}
