/*
 * Draws the stage with Skia through an OpenGL context that belongs to the window. The order is
 * fixed: Prepare before the window is created, TryMake with that window, then Draw and Present for
 * each picture. TryMake gives null, with its context already destroyed, when the window should be
 * drawn by the processor instead. Draw paints the whole picture into the back buffer, and Present
 * swaps it to the front.
 */
using System.Runtime.InteropServices;
using SDL;
using Skivo.Platform.Scene;
using SkiaSharp;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>Draws by the graphics processor.</summary>
internal sealed unsafe class GlSurface : ScreenSurface
{
    private const uint Rgba8 = 0x8058;
    private const int RendererName = 0x1F01;
    /// <summary>
    /// 134,217,728 bytes; beyond this Skia drops cached textures that aren't in use.
    /// </summary>
    private const long CacheBytes = 128 << 20;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRGlInterface _interface;
    private readonly GRContext _context;
    /// <summary>
    /// Both wrap the window's own framebuffer at one size, are null until the first Draw and are
    /// replaced together.
    /// </summary>
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;

    /// <summary>
    /// Takes over the context and both Skia objects, which Dispose releases; the window stays with
    /// the caller.
    /// </summary>
    private GlSurface(SDL_Window* window, SDL_GLContextState* gl, GRGlInterface glInterface, GRContext context, string renderer)
    {
        _window = window;
        _gl = gl;
        _interface = glInterface;
        _context = context;
        _context.SetResourceCacheLimit(CacheBytes);
        Kind = $"OpenGL ({renderer})";
    }

    public override string Kind { get; }

    public override bool WaitsForDisplay => true;

    /// <summary>Whether a graphics processor may be there; looking is much quicker than making a context.</summary>
    public static bool IsWorthTrying() =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl");

    /// <summary>What the window needs to know before it is made.</summary>
    public static void Prepare()
    {
        // SDL reads these when it creates the window, so later calls would not change its pixel
        // format. The 8 stencil bits must agree with the render target in Draw.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    /// <summary>Makes the surface; null where there is no OpenGL or only one that the processor imitates, which is slower than drawing by hand.</summary>
    public static GlSurface? TryMake(SDL_Window* window)
    {
        // The new context is also made current on this thread, which glGetString and Skia both
        // rely on.
        var gl = SDL_GL_CreateContext(window);
        if (gl == null)
        {
            return null;
        }

        var getString = (delegate* unmanaged<int, byte*>)SDL_GL_GetProcAddress("glGetString");
        var renderer = getString == null ? "" : Marshal.PtrToStringUTF8((nint)getString(RendererName)) ?? "";
        // A name such as "llvmpipe (LLVM)" is refused. An empty one, when the function or its
        // answer is missing, passes as a real processor.
        if (IsImitation(renderer))
        {
            SDL_GL_DestroyContext(gl);
            return null;
        }

        // Skia asks for functions of another window system too and crashes when it is given them.
        var glInterface = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        var context = glInterface == null ? null : GRContext.CreateGl(glInterface);
        if (context == null)
        {
            glInterface?.Dispose();
            SDL_GL_DestroyContext(gl);
            return null;
        }

        // One swap per refresh of the display: WaitsForDisplay rests on this, as the loop adds no
        // delay of its own.
        SDL_GL_SetSwapInterval(1);
        return new GlSurface(window, gl, glInterface!, context, renderer);
    }

    public override bool Draw(Stage stage, int width, int height)
    {
        // A target has a fixed size, so a resized window needs a new one. The old surface goes
        // first, since it draws into the old target.
        if (_surface == null || _target!.Width != width || _target.Height != height)
        {
            _surface?.Dispose();
            _target?.Dispose();
            _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }

        // No picture this time; as the surface is still null, the next Draw tries again.
        if (_surface == null)
        {
            return false;
        }

        // After a swap the back buffer's content is undefined, so everything is cleared and drawn,
        // not just the changes.
        _surface.Canvas.Clear(SKColors.Black);
        stage.Draw(_surface.Canvas);
        return true;
    }

    public override void Present()
    {
        // Skia gathers its commands; unflushed, they would miss the swap.
        _context.Flush();
        SDL_GL_SwapWindow(_window);
    }

    public override void Dispose()
    {
        // From the inside out: Skia frees its textures and buffers through the context, which
        // therefore has to go last.
        _surface?.Dispose();
        _target?.Dispose();
        _context.Dispose();
        _interface.Dispose();
        SDL_GL_DestroyContext(_gl);
    }

    private static bool IsImitation(string renderer) =>
        renderer.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) || renderer.Contains("softpipe", StringComparison.OrdinalIgnoreCase)
        || renderer.Contains("software", StringComparison.OrdinalIgnoreCase) || renderer.Contains("GDI Generic", StringComparison.OrdinalIgnoreCase);
}
