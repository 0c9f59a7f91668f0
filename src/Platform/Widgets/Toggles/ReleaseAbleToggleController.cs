using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A bar of which at most one element is active; a tap on the active one releases it, unless the bar is static.</summary>
public sealed class ReleaseAbleToggleController : Component
{
    [Node] private Obj_ToggleElements[] toggleGroup = [];

    /// <summary>Called with the tapped object after a change.</summary>
    public delegate void OnClickDelegate(SceneObject tapped);

    /// <summary>Called after a tap has changed the bar.</summary>
    public OnClickDelegate? onClick_Toggle { get; set; }

    /// <summary>Whether a tap on the active element does nothing.</summary>
    public bool bStatic { get; set; }

    /// <summary>Releases every element.</summary>
    public void Deactive(bool isAnim)
    {
        foreach (var element in toggleGroup)
        {
            element.DeActive(isAnim);
        }
    }

    /// <summary>Activates an element and leaves the others as they are.</summary>
    public void SetSelectedButton(int buttonIndex)
    {
        Log.Info($"SetSelectedButton{buttonIndex}");
        toggleGroup[buttonIndex].Active(true);
    }

    /// <summary>Changes the bar by the element that is being tapped; bound to every element.</summary>
    public void OnClick()
    {
        if (Stage.Input.Current?.Get<Obj_ToggleElements>() is not { } tapped || (tapped.isActive && bStatic))
        {
            return;
        }

        if (tapped.isActive)
        {
            tapped.DeActive(true);
        }
        else
        {
            tapped.Active(true);
        }

        foreach (var element in toggleGroup)
        {
            if (element != tapped && element.isActive)
            {
                element.DeActive(true);
            }
        }

        onClick_Toggle?.Invoke(tapped.Object);
    }

    /// <summary>Switches the touch areas of all elements on or off.</summary>
    public void SetClickAble(bool isEnable)
    {
        foreach (var element in toggleGroup)
        {
            element.Object.Widget?.Touchable = isEnable;
        }
    }

    protected internal override void Created()
    {
        Log.Info("SetSelectedButton Start");
        Deactive(false);
    }
}
