using Skivo.Platform.Widgets;

namespace Skivo.Platform.Scene;

/// <summary>A named node of the scene: it has a parent, ordered children, a place and components.</summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;

    internal SceneObject(Stage stage, string name)
    {
        Stage = stage;
        Name = name;
    }

    /// <summary>The stage that the object belongs to.</summary>
    public Stage Stage { get; }

    /// <summary>The name; some owners read it as data.</summary>
    public string Name { get; set; }

    /// <summary>The object above, or null for the root and for a detached object.</summary>
    public SceneObject? Parent { get; private set; }

    /// <summary>The objects below, in order: later ones are drawn over earlier ones.</summary>
    public IReadOnlyList<SceneObject> Children => _children;

    /// <summary>All components, in the order in which they were added.</summary>
    public IReadOnlyList<Component> Components => _components;

    /// <summary>The widget that this object shows, if it has one.</summary>
    public Widget? Widget { get; private set; }

    /// <summary>True once the object was destroyed.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The object's own switch, whatever its parents' are.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>True while the object and all above it are switched on and stand on the stage.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Switches the object on or off; its components' steps run inside the call.</summary>
    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed)
        {
            return;
        }

        _activeSelf = active;
        RefreshActivity();
    }

    /// <summary>Moves the object below another parent, as its last child. Its place on the screen is kept on request.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPosition = false)
    {
        var world = keepWorldPosition ? WorldPosition : default;
        if (Parent != parent)
        {
            Parent?._children.Remove(this);
            Parent = parent;
            parent?._children.Add(this);
            Stage.ScheduleLayout();
            InvalidateTransform();
            RefreshActivity();
        }

        if (keepWorldPosition)
        {
            WorldPosition = world;
        }
    }

    /// <summary>Makes a new empty object below this one.</summary>
    public SceneObject AddChild(string name)
    {
        var child = new SceneObject(Stage, name);
        child.SetParent(this);
        return child;
    }

    /// <summary>Adds a component. On an active object its first steps run inside the call.</summary>
    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component made by the caller.</summary>
    public Component Add(Component component)
    {
        component.Object = this;
        _components.Add(component);
        if (component is Widget widget && Widget == null)
        {
            Widget = widget;
            Stage.ScheduleLayout();
        }

        if (IsActive)
        {
            Create(component);
            RefreshSteps(component);
        }

        return component;
    }

    /// <summary>The first component of that type on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The component of that type on this object, added when missing.</summary>
    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The component of that type on this object or the nearest one above.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first component of that type on this object or below it, hidden ones only on request.</summary>
    public T? GetBelow<T>(bool includeHidden = false)
        where T : class => AllBelow<T>(includeHidden).FirstOrDefault();

    /// <summary>All components of that type on this object and below it, in order.</summary>
    public IEnumerable<T> AllBelow<T>(bool includeHidden = false)
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                yield return found;
            }
        }

        foreach (var child in _children)
        {
            if (includeHidden || child._activeSelf)
            {
                foreach (var found in child.AllBelow<T>(includeHidden))
                {
                    yield return found;
                }
            }
        }
    }

    /// <summary>Whether an object is this one or stands somewhere below it.</summary>
    public bool Holds(SceneObject? other)
    {
        while (other != null && other != this)
        {
            other = other.Parent;
        }

        return other == this;
    }

    /// <summary>The object at a path of names below this one, such as "panel/btnOk".</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at._children.Find(child => child.Name == name);
            if (at == null)
            {
                return null;
            }
        }

        return at;
    }

    /// <summary>The nearest object of that name anywhere below, hidden ones too.</summary>
    public SceneObject? FindAnywhere(string name) =>
        _children.Find(child => child.Name == name) ?? _children.Select(child => child.FindAnywhere(name)).FirstOrDefault(found => found != null);

    /// <summary>Calls the method on every component that has it, at once. Only a required message logs that nobody took it.</summary>
    public bool Send(string method, object? argument = null, bool required = false)
    {
        var taken = false;
        if (!IsDestroyed)
        {
            for (var i = 0; i < _components.Count; i++)
            {
                var component = _components[i];
                try
                {
                    taken |= Messages.Call(component, method, argument, out _);
                }
                catch (Exception exception) when (Stage.Keeps(exception, $"{component.GetType().Name}.{method}"))
                {
                    taken = true;
                }
            }
        }

        if (required && !taken)
        {
            Stage.Log.Error($"{Name} has no receiver for \"{method}\"");
        }

        return taken;
    }

    public override string ToString() => Name;
}
