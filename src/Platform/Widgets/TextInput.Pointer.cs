/*
 * Turns presses, double clicks and drags into caret moves and selections in _editor, and flips
 * _isRevealed when the eye is pressed. OnDoubleClick leaves its time in _doubleClickAt and OnFocus
 * leaves its own in _focusedAt; OnPress compares both with Stage.Now to choose between selecting
 * everything and placing the caret. All three handlers do nothing while the field is not editable
 * or text is being composed.
 */
using System.Numerics;
using Skivo.Platform.Input;

namespace Skivo.Platform.Widgets;

/// <summary>The pointer places the caret and selects; a click on the eye shows a password.</summary>
public sealed partial class TextInput : IPointerTarget, IDragTarget
{
    private const double TripleClickTime = 0.4;

    /// <summary>
    /// Negative infinity makes the elapsed time infinite, so no press passes for a triple click
    /// before there was a double click.
    /// </summary>
    private double _doubleClickAt = double.NegativeInfinity;
    private double _focusedAt = double.NegativeInfinity;
    private bool _isRevealed;

    bool IPointerTarget.TakesPressAtOnce => true;

    void IPointerTarget.OnPress(bool pressed)
    {
        // While text is composed the caret belongs to the input method.
        if (!pressed || !_isEditable || IsComposing)
        {
            return;
        }

        if (_isPassword && Pointer.X > EyeArea.Left)
        {
            _isRevealed = !_isRevealed;
            Edited();
        }
        else if (Stage.Now - _doubleClickAt < TripleClickTime || (SelectsAll && Stage.Now == _focusedAt))
        {
            SelectAll();
        }
        else
        {
            _editor.MoveTo(CharAt(Pointer));
            Edited();
        }
    }

    void IPointerTarget.OnDoubleClick()
    {
        if (IsComposing || !_isEditable || (_isPassword && Pointer.X > EyeArea.Left))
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
            _editor.SelectWord(CharAt(Pointer));
            Edited();
        }
    }

    void IDragTarget.OnDrag(Vector2 distance)
    {
        if (_isEditable && !IsComposing)
        {
            _editor.MoveTo(CharAt(Pointer), select: true);
            Edited();
        }
    }

    // As the field draws: y down.
    private Vector2 Pointer => Object.FromWorld(Stage.Input.Pointer) * new Vector2(1, -1);
}
