using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>One element of a bar, with one object for each of its two looks.</summary>
public sealed class Obj_ToggleElements : Component
{
    [Node] private SceneObject ActiveObject = null!;
    [Node] private SceneObject DeActiveObject = null!;

    /// <summary>Whether it is the active one.</summary>
    public bool isActive { get; private set; }

    /// <summary>Shows the active look.</summary>
    public void Active(bool isAnimate)
    {
        Change(ActiveObject, DeActiveObject, isAnimate);
        isActive = true;
    }

    /// <summary>Shows the look at rest.</summary>
    public void DeActive(bool isAnimate)
    {
        Change(DeActiveObject, ActiveObject, isAnimate);
        isActive = false;
    }

    private static void Change(SceneObject to, SceneObject from, bool isAnimate)
    {
        to.SetActive(true);
        if (isAnimate)
        {
            to.Get<TweenAnim_Active>()?.StartAction();
            from.Get<TweenAnim_Active>()?.StopAction();
        }

        from.SetActive(false);
    }
}
