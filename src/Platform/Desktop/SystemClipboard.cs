using Skivo.Platform.Input;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>The clipboard that all programs of the desktop share.</summary>
internal sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }
}
