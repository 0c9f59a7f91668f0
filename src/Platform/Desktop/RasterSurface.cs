/*
 * Lays a Skia surface over the memory of SDL's window surface, so that drawing needs no copy. Draw
 * checks that memory each time, wraps it anew when it has changed, and keeps the list of areas the
 * stage has redrawn. Present then sends just those areas to the screen. It needs a Draw before it
 * that returned true.
 */
using SDL;
using Skivo.Platform.Scene;
using SkiaSharp;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>Draws by the processor, straight into the memory that the window shows. The last picture is still there: only what has changed is drawn, and shown anew.</summary>
internal sealed unsafe class RasterSurface(SDL_Window* window) : ScreenSurface
{
    private SKSurface? _surface;
    /// <summary>
    /// Kept after Present, so that a second Present shows the same areas again, as happens when the
    /// window first appears.
    /// </summary>
    private IReadOnlyList<SKRectI> _drawn = [];
    private nint _pixels;
    private (int Width, int Height) _size;

    public override string Kind => "the processor";

    public override bool Draw(Stage stage, int width, int height)
    {
        // Asked for each picture, because SDL replaces this memory when the window's size changes.
        // The size comes from here too, not from the parameters.
        var shown = SDL_GetWindowSurface(window);
        if (shown == null || shown->pixels == 0)
        {
            return false;
        }

        if (_surface == null || _pixels != shown->pixels || _size != (shown->w, shown->h))
        {
            _surface?.Dispose();
            _pixels = shown->pixels;
            _size = (shown->w, shown->h);
            // Skia must write the bytes in the window's order, or red and blue would be swapped.
            // These two formats begin with red; others are taken to begin with blue.
            var colors = shown->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 ? SKColorType.Rgba8888 : SKColorType.Bgra8888;
            _surface = SKSurface.Create(new SKImageInfo(shown->w, shown->h, colors, SKAlphaType.Opaque), _pixels, shown->pitch);
            // New memory doesn't hold the last picture, so changes alone would leave gaps.
            stage.Redraw();
        }

        if (_surface == null)
        {
            return false;
        }

        _drawn = stage.DrawChanges(_surface.Canvas);
        return true;
    }

    public override void Present()
    {
        _surface?.Flush();
        if (_drawn.Count == 0)
        {
            return;
        }

        var areas = stackalloc SDL_Rect[_drawn.Count];
        for (var i = 0; i < _drawn.Count; i++)
        {
            areas[i] = new SDL_Rect { x = _drawn[i].Left, y = _drawn[i].Top, w = _drawn[i].Width, h = _drawn[i].Height };
        }

        SDL_UpdateWindowSurfaceRects(window, areas, _drawn.Count);
    }

    /// <summary>
    /// Frees only the wrapper; the pixels belong to the window.
    /// </summary>
    public override void Dispose() => _surface?.Dispose();
}
