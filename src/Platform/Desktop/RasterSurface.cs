using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>Draws by the processor, straight into the memory that the window shows.</summary>
internal sealed unsafe class RasterSurface(SDL_Window* window) : ScreenSurface
{
    private SKSurface? _surface;
    private nint _pixels;
    private (int Width, int Height) _size;

    public override string Kind => "the processor";

    public override SKCanvas? Begin(int width, int height)
    {
        var shown = SDL_GetWindowSurface(window);
        if (shown == null || shown->pixels == 0)
        {
            return null;
        }

        if (_surface == null || _pixels != shown->pixels || _size != (shown->w, shown->h))
        {
            _surface?.Dispose();
            _pixels = shown->pixels;
            _size = (shown->w, shown->h);
            var colors = shown->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 ? SKColorType.Rgba8888 : SKColorType.Bgra8888;
            _surface = SKSurface.Create(new SKImageInfo(shown->w, shown->h, colors, SKAlphaType.Opaque), _pixels, shown->pitch);
        }

        return _surface?.Canvas;
    }

    public override void Present()
    {
        _surface?.Flush();
        SDL_UpdateWindowSurface(window);
    }

    public override void Dispose() => _surface?.Dispose();
}
