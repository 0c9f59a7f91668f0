using System.Numerics;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Input;

/// <summary>A component that hears what the pointer does to the widget of its object.</summary>
public interface IPointerTarget
{
    /// <summary>Whether presses count at once, without the widget having stood there for a moment; for things that are dragged.</summary>
    bool TakesPressAtOnce => false;

    /// <summary>The pointer has come onto the widget, or what stands below it in the tree, or has left it.</summary>
    void OnHover(bool over)
    {
    }

    /// <summary>The pointer has moved on the widget.</summary>
    void OnMove()
    {
    }

    /// <summary>The button went down on the widget, or up again wherever the pointer is then.</summary>
    void OnPress(bool pressed)
    {
    }

    /// <summary>Pressed and released on the widget.</summary>
    void OnClick()
    {
    }

    /// <summary>A second click soon after the first; it comes after that click.</summary>
    void OnDoubleClick()
    {
    }
}

/// <summary>A component that is dragged. Without one on the pressed object the nearest above it gets the drag.</summary>
public interface IDragTarget
{
    /// <summary>The pointer has moved far enough with the button down.</summary>
    void OnDragStart()
    {
    }

    /// <summary>The pointer has moved on by so many units.</summary>
    void OnDrag(Vector2 distance);

    /// <summary>The button went up.</summary>
    void OnDragEnd()
    {
    }
}

/// <summary>A component that other objects can be dropped on.</summary>
public interface IDropTarget
{
    /// <summary>An object was dragged here and let go.</summary>
    void OnDrop(SceneObject dragged);
}

/// <summary>A component that takes the mouse wheel. The nearest one above the pointer gets it.</summary>
public interface IWheelTarget
{
    /// <summary>Turned by so many notches, up being positive; false hands it on to what lies above.</summary>
    bool OnWheel(float notches);
}

/// <summary>A component that can have the keyboard's attention.</summary>
public interface IFocusTarget
{
    /// <summary>Whether it can take the attention now.</summary>
    bool CanFocus { get; }

    /// <summary>Whether a click leaves the attention with it. A key doesn't keep it: Enter is then meant for something else.</summary>
    bool KeepsFocusOfClick => true;

    /// <summary>Whether it takes typed text, so that the system's input method is switched on.</summary>
    bool TakesText => false;

    /// <summary>Whether typed text stands in it.</summary>
    bool HoldsText => false;

    /// <summary>Where text is typed, on the screen, for the input method's window.</summary>
    SkiaSharp.SKRect TextArea => default;

    /// <summary>It got the attention or lost it.</summary>
    void OnFocus(bool focused);

    /// <summary>A key went down; false hands it on.</summary>
    bool OnKey(KeyPress key);

    /// <summary>Text was typed and is final.</summary>
    void OnText(string text)
    {
    }

    /// <summary>Text that is still being composed, with the part that the caret stands at, counted in characters.</summary>
    void OnComposition(string text, int start, int length)
    {
    }
}
