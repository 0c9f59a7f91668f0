using SDL;
using Skivo.Platform.Input;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>The pointer's shape: a bar over text that can be edited, as in every program.</summary>
public sealed unsafe partial class DesktopWindow
{
    private SDL_Cursor* _textPointer;
    private bool _isOverText;

    private void ShapePointer()
    {
        var isOverText = _stage.Input.Hovered?.Get<IFocusTarget>() is { TakesText: true };
        if (isOverText == _isOverText)
        {
            return;
        }

        _isOverText = isOverText;
        if (_textPointer == null)
        {
            _textPointer = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT);
        }

        SDL_SetCursor(isOverText ? _textPointer : SDL_GetDefaultCursor());
    }
}
