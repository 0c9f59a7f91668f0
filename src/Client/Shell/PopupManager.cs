using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>Every popup and message box, in the order in which they were opened: the newest lies on top and is closed first.</summary>
public sealed partial class PopupManager(App app) : AppService(app)
{
    private readonly List<SceneObject> _listPop = [];
    private PopupLayer? _layer;

    /// <summary>The one who wants to know that a popup comes in.</summary>
    public Action<bool>? onPopupOpen { get; set; }

    /// <summary>The curtains that are drawn now, the topmost one last.</summary>
    internal List<Curtain> Curtains { get; } = [];

    /// <summary>The parent of all popups.</summary>
    private PopupLayer Layer => _layer.Alive() ?? (_layer = App.Stage.Instantiate<PopupLayer>("PopupLayer"));

    /// <summary>Opens a popup, or returns the one of that type that is open; null when the type has no template.</summary>
    public PopupBase? CreatePopup(Popup_Type createType)
    {
        App.Log.Info($"PopupManager::CreatePopup name:{createType}");
        if (GetPopupByType(createType) is { } open)
        {
            return open;
        }

        var name = createType.ToString();
        if (createType == Popup_Type.None || !App.Stage.Resources.Templates.Has(name))
        {
            App.Log.Warning($"There is no popup {name}");
            return null;
        }

        return Open(name, createType);
    }

    /// <summary>The same for a type whose template has that component.</summary>
    public T CreatePopup<T>(Popup_Type createType) where T : PopupBase => (T)CreatePopup(createType)!;

    /// <summary>Opens the popup whose template has the name of its class, or returns the one that is open.</summary>
    public T CreatePopup<T>() where T : PopupBase => GetPopup<T>() ?? (T)Open(typeof(T).Name, Popup_Type.None);

    /// <summary>The open popup of that class.</summary>
    public T? GetPopup<T>() where T : PopupBase => _listPop.Select(popup => popup.Get<T>()).FirstOrDefault(popup => popup != null);

    /// <summary>The open popup of that type.</summary>
    public PopupBase? GetPopupByType(Popup_Type type) =>
        type == Popup_Type.None ? null : _listPop.Select(popup => popup.Get<PopupBase>()).FirstOrDefault(popup => popup?.popupType == type);

    /// <summary>The open popups whose component is of that kind, as they stand now.</summary>
    public List<T> OpenPopups<T>()
        where T : class => [.. _listPop.Select(popup => popup.Get<T>()).OfType<T>()];

    /// <summary>Closes a popup with its motion; one that is closing already is left alone.</summary>
    public void ClosePopup(PopupBase target)
    {
        App.Log.Info($"OnClose Popup:{target.Object.Name}");
        if (target.IsClosed)
        {
            return;
        }

        Unlist(target);
        App.WebApiManager.DropAll(target.Object);
        if (target._actionType == Popup_ActionType.None)
        {
            DestroyPopup(target);
            return;
        }

        target._subCourtain.Alive()?.Open();
        target._subCourtain = null;

        // While the popup leaves, it takes no more clicks, and lets none through to what it covers.
        var cover = target._container.Object.AddChild("cover").Add<Widget>();
        (cover.Size, cover.Depth, cover.Touchable) = (target._container.Size, int.MaxValue, true);
        PopupMotion.Close(target._container, target._actionType).Then(() => DestroyPopup(target));
    }

    /// <summary>Closes a popup at once.</summary>
    public void ImmediateClosePopup(PopupBase? target)
    {
        if (target.Alive() != null)
        {
            Unlist(target!);
            DestroyPopup(target!);
        }
    }

    /// <summary>Ends a popup that has been closed.</summary>
    public void DestroyPopup(PopupBase target)
    {
        target.OnDestroyPopup();
        target.Object.DestroyNow();
    }

    /// <summary>Removes all popups at the end of the frame, without a motion.</summary>
    public void CloseAllPopup()
    {
        _listPop.ForEach(popup => popup.Destroy());
        _listPop.Clear();
    }

    /// <summary>Removes all popups at once.</summary>
    public void CloseAllPopupImmediate()
    {
        while (_listPop.Count > 0)
        {
            var popup = _listPop[0];
            _listPop.RemoveAt(0);
            popup.DestroyNow();
        }
    }

    private PopupBase Open(string name, Popup_Type type)
    {
        var popup = App.Stage.Instantiate<PopupBase>(name, Layer.Object);
        popup.popupType = type;
        ((Panel)popup.Object.Widget!).LayerDepth = NextDepth;
        List(popup);
        if (popup._actionType != Popup_ActionType.None)
        {
            PopupMotion.Open(popup._container, popup._actionType);
            onPopupOpen?.Invoke(true);
        }

        return popup;
    }

    // Curtain and focus: a key that was meant for what is covered now must not press it.
    private void List(PopupBase popup)
    {
        SetPopupCurtain(popup.Object);
        _listPop.Add(popup.Object);
        popup.FocusBefore = App.Stage.Input.Focus;
        App.Stage.Input.FocusOn(null);
    }

    private void Unlist(PopupBase popup)
    {
        popup.IsClosed = true;
        _listPop.Remove(popup.Object);
        var input = App.Stage.Input;
        if (popup.FocusBefore.Alive() is { IsActive: true } before && (input.Focus.Alive() is not { } focus || focus.GetAbove<PopupBase>() == popup))
        {
            input.FocusOn(before);
        }
    }
}
