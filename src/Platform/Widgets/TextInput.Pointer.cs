using System.Numerics;
using Skivo.Platform.Input;

namespace Skivo.Platform.Widgets;

/// <summary>The pointer places the caret and selects; a click on the eye shows a password.</summary>
public sealed partial class TextInput : IPointerTarget, IDragTarget
{
    private const double TripleClickTime = 0.4;

    private double _doubleClickAt = double.NegativeInfinity;
    private bool _isRevealed;

    bool IPointerTarget.TakesPressAtOnce => true;

    void IPointerTarget.OnPress(bool pressed)
    {
        // While text is composed the caret belongs to the input method.
        if (!pressed || !_isEditable || IsComposing)
        {
            return;
        }

        if (_isPassword && PointerX > EyeArea.Left)
        {
            _isRevealed = !_isRevealed;
            Edited();
        }
        else if (Stage.Now - _doubleClickAt < TripleClickTime)
        {
            SelectAll();
        }
        else
        {
            _editor.MoveTo(CharAt(PointerX));
            Edited();
        }
    }

    void IPointerTarget.OnDoubleClick()
    {
        if (IsComposing || !_isEditable || (_isPassword && PointerX > EyeArea.Left))
        {
            return;
        }

        _doubleClickAt = Stage.Now;
        if (_isPassword)
        {
            SelectAll();
        }
        else
        {
            _editor.SelectWord(CharAt(PointerX));
            Edited();
        }
    }

    void IDragTarget.OnDrag(Vector2 distance)
    {
        if (_isEditable && !IsComposing)
        {
            _editor.MoveTo(CharAt(PointerX), select: true);
            Edited();
        }
    }

    private float PointerX => Object.FromWorld(Stage.Input.Pointer).X;
}
