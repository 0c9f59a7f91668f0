using Skivo.Client.Core;
using Skivo.Platform.Input;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>
/// The component of a popup. Its template is a panel over the whole screen, in which the node "_container" is the popup that is seen:
/// as a rule one of the frames of "templates/kit.xml".
/// </summary>
public abstract class PopupBase : AppComponent, IBackTarget
{
    /// <summary>What the opening and closing motions move.</summary>
    [Node]
    protected internal Widget _container = null!;

    /// <summary>How the popup comes and goes.</summary>
    public PopupManager.Popup_ActionType _actionType { get; set; } = PopupManager.Popup_ActionType.ScaleAction;

    /// <summary>The type that it was opened as; none for boxes and for what was opened by its class.</summary>
    public PopupManager.Popup_Type popupType { get; internal set; }

    /// <summary>Title, icon and light of a popup that stands in a frame.</summary>
    protected PopupFrame Frame => _container.Object.Get<PopupFrame>()!;

    /// <summary>What dims the screen behind it.</summary>
    internal Curtain? _subCourtain { get; set; }

    /// <summary>What had the keyboard's attention before the popup came.</summary>
    internal SceneObject? FocusBefore { get; set; }

    /// <summary>Its closing has begun.</summary>
    internal bool IsClosed { get; set; }

    /// <summary>False once it has been closed, while it may still be seen leaving.</summary>
    public virtual bool IsOpen => !IsClosed;

    /// <summary>The table whose way it is about, if it is.</summary>
    internal virtual TargetGameTable? Way => null;

    /// <summary>Closes the popup with its motion; also what the back key does.</summary>
    public virtual void ClosePopup() => App.PopupManager.ClosePopup(this);

    /// <summary>Closes the popup at once.</summary>
    public void ImmediateClosePopup() => App.PopupManager.ImmediateClosePopup(this);

    /// <summary>Runs just before a closed popup is destroyed.</summary>
    public virtual void OnDestroyPopup()
    {
    }

    void IBackTarget.OnBack() => ClosePopup();
}
