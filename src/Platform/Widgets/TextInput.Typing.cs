/*
 * Brings keys, final text and compositions into _editor. Methods that may change the text hand the
 * editor's result to Edit, which on a real change clears the error and calls the Change handlers;
 * mere caret moves call Edited alone. An open composition is kept in _composition beside the text:
 * while it is not empty, OnKey takes every key without acting on it and the pointer handlers do
 * nothing.
 */
using System.Numerics;
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Keys, typed text, and text that an input method is still composing. That one stays outside the field's text.</summary>
public sealed partial class TextInput : IFocusTarget
{
    private string _composition = "";
    private int _compositionCaret;
    /// <summary>
    /// Char indices into _composition, converted from the code points that OnComposition gets; both
    /// are 0 when there is no clause.
    /// </summary>
    private (int Start, int End) _clause;

    bool IFocusTarget.CanFocus => _isEditable && IsOn;

    bool IFocusTarget.TakesText => _isEditable;

    bool IFocusTarget.HoldsText => Text.Length > 0 || IsComposing;

    SKRect IFocusTarget.TextArea => CaretArea();

    /// <summary>The text that is not final yet.</summary>
    internal string Composition => _composition;

    private bool IsComposing => _composition.Length > 0;

    void IFocusTarget.OnFocus(bool focused)
    {
        if (focused)
        {
            _focusedAt = Stage.Now;
            SelectAll();
            return;
        }

        // A Korean syllable is complete as it stands: leaving the field must not lose it.
        var composed = _composition;
        // Emptied before the insertion, so that the Change handlers called by Edit no longer find
        // a composition open.
        _composition = "";
        Edit(composed.Length > 0 && _editor.Insert(composed));
        _editor.MoveTo(_editor.Caret);
        Edited();
        Tell(Deselect);
    }

    void IFocusTarget.OnText(string text) => Edit(_editor.Insert(text));

    void IFocusTarget.OnComposition(string text, int start, int length)
    {
        if (text.Length > 0 && _editor.Start != _editor.End)
        {
            // The composed text replaces the selection, which therefore goes at the first letter
            // composed, and not only when the text becomes final.
            Edit(_editor.Insert(""));
        }

        _composition = text;
        _clause = length > 0 && start >= 0 ? (CharAt(text, start), CharAt(text, start + length)) : default;

        // Some input methods say 0 although their caret stands at the end.
        _compositionCaret = length > 0 ? _clause.End : start > 0 ? CharAt(text, start) : text.Length;
        Edited();
    }

    bool IFocusTarget.OnKey(KeyPress key)
    {
        // These keys are meant for the input method.
        if (IsComposing)
        {
            return true;
        }

        switch (key)
        {
            // Words can't be told apart in a password, nor shall they be.
            case { Key: Key.Left or Key.Right, Command: true } or { Key: Key.Left or Key.Right, Alt: true } when _isPassword:
                _editor.MoveTo(key.Key == Key.Left ? 0 : Text.Length, key.Shift);
                Edited();
                return true;
            case { Key: Key.Left or Key.Right }:
                _editor.Step(key.Key == Key.Left ? -1 : 1, key.Command || key.Alt, key.Shift);
                Edited();
                return true;
            case { Key: Key.Up or Key.Down } when _wraps:
                Lay();
                // Aims at the middle of the neighbouring line, measured from the top of the
                // caret's line: with a line height of 20, Up looks 10 above that top and Down 30
                // below it.
                _editor.MoveTo(CharAt(PointOf(CaretPlace) + new Vector2(0, _style.Type.LineHeight * (key.Key == Key.Up ? -0.5f : 1.5f))), key.Shift);
                Edited();
                return true;
            case { Key: Key.Home or Key.End }:
                _editor.MoveTo(key.Key == Key.Home ? 0 : Text.Length, key.Shift);
                Edited();
                return true;
            case { Key: Key.Backspace or Key.Delete }:
                Edit(_editor.Delete(key.Key == Key.Backspace ? -1 : 1, (key.Command || key.Alt) && !_isPassword));
                return true;
            // Stands before the case for new lines, so a field with Submit handlers submits on
            // Enter even if it takes lines.
            case { Key: Key.Enter } when Submit.Count > 0:
                Tell(Submit);
                return true;
            case { Key: Key.Enter } when TakesLines:
                Edit(_editor.Insert("\n"));
                return true;
            case { Key: Key.Escape } when EscapeLeaves:
                IsSelected = false;
                return true;
            case { Command: true, Alt: false }:
                return OnShortcut(key);
            default:
                // Keys from Space upward except F11, and None, are reported as taken although
                // nothing is done with them here; other keys are left to the caller.
                return key.Key is >= Key.Space and not Key.F11 || key.Key == Key.None;
        }
    }

    // SDL counts code points, strings count chars.
    private static int CharAt(string text, int letter)
    {
        var at = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (letter-- <= 0)
            {
                break;
            }

            at += rune.Utf16SequenceLength;
        }

        return at;
    }

    private bool OnShortcut(KeyPress key)
    {
        var clipboard = Stage.Input.Clipboard;
        switch (key.Key)
        {
            case Key.A:
                SelectAll();
                return true;
            case Key.C or Key.X:
                if (_editor.Selected.Length > 0 && !_isPassword)
                {
                    clipboard.Text = _editor.Selected;
                    // Delete runs only for X; for C the condition is already false and Edit does
                    // nothing.
                    Edit(key.Key == Key.X && _editor.Delete(1));
                }

                return true;
            case Key.V:
                Edit(_editor.Insert(clipboard.Text));
                return true;
            case Key.Z or Key.Y:
                Edit(key.Key == Key.Y || key.Shift ? _editor.Redo() : _editor.Undo());
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Takes whether the editor really changed something; on false the error stays and nobody is
    /// told. The Text setter goes round this method, so text set by code does not call Change.
    /// </summary>
    private void Edit(bool changed)
    {
        if (changed)
        {
            _error = "";
            Edited();
            Tell(Change);
        }
    }

    private void Tell(List<Handler> handlers) => Stage.Input.Invoke(Object, handlers, Text);
}
