using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Skivo.Platform.Scene;
using SkiaSharp;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>How the window opens.</summary>
/// <param name="Title">The words in its title bar.</param>
/// <param name="Width">Its width on the desktop.</param>
/// <param name="Height">Its height on the desktop.</param>
/// <param name="IsFullScreen">Whether it fills the display.</param>
public sealed record WindowOptions(string Title, int Width = 1280, int Height = 720, bool IsFullScreen = false);

/// <summary>
/// The program's one window and its frame loop. The loop waits for input and draws only when something has changed:
/// at the display's rate while something moves, not at all while the window is hidden.
/// </summary>
public sealed unsafe partial class DesktopWindow : IDisposable
{
    private const double FrameTime = 1.0 / 60;

    // The tables go on while nobody looks: with longer rests their routines and tweens would fall behind.
    private const double HiddenRest = 0.05;

    private readonly Stage _stage;
    private readonly SDL_Window* _window;
    private readonly ScreenSurface _surface;
    private readonly uint _wakeEvent;
    private readonly GCHandle _self;
    private bool _isHidden;
    private bool _isShown;
    private bool _isClosing;
    private int _pixelWidth;
    private int _pixelHeight;

    /// <summary>Opens the window for a stage; it appears with its first picture.</summary>
    public DesktopWindow(Stage stage, WindowOptions options)
    {
        _stage = stage;
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        SDL_SetHint(SDL_HINT_APP_NAME, options.Title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new InvalidOperationException($"no window can be opened: {SDL_GetError()}");
        }

        _window = Open(options, out _surface);
        SDL_SetWindowMinimumSize(_window, 640, 360);
        _wakeEvent = SDL_RegisterEvents(1);
        _self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(_self));
        stage.Wake = Wake;
        stage.Input.Clipboard = new SystemClipboard();
        stage.Input.FocusChanged += UpdateTextInput;
        stage.Log.Info($"the window is drawn by {_surface.Kind}");
        Fit();
    }

    /// <summary>Called when the player closes the window; without a listener it closes.</summary>
    public Action? CloseRequested { get; set; }

    /// <summary>Called once, after the first picture can be seen.</summary>
    public event Action? FirstShown;

    /// <summary>Runs frames until <see cref="Close"/> is called.</summary>
    public void Run()
    {
        while (!_isClosing)
        {
            var begun = _stage.Clock.GetTimestamp();
            WaitForEvents(_isHidden && !_stage.HasWork ? HiddenRest : _stage.RestTime());
            _stage.Frame();
            _stage.CatchUp();
            ShapePointer();
            if (_isHidden || !_stage.NeedsDraw)
            {
                continue;
            }

            Draw();
            if (!_surface.WaitsForDisplay)
            {
                var rest = FrameTime - _stage.Clock.GetElapsedTime(begun).TotalSeconds;
                if (rest > 0)
                {
                    SDL_DelayPrecise((ulong)(rest * 1e9));
                }
            }
        }
    }

    /// <summary>Ends <see cref="Run"/> after the frame.</summary>
    public void Close()
    {
        _isClosing = true;
        Wake();
    }

    /// <summary>Fills the display or goes back to a window.</summary>
    public void ToggleFullScreen() =>
        SDL_SetWindowFullscreen(_window, (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(_self));
        _self.Free();
        _stage.Wake = null;
        _surface.Dispose();
        SDL_DestroyCursor(_textPointer);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static SDL_Window* Open(WindowOptions options, out ScreenSurface surface)
    {
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN
            | (options.IsFullScreen ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : 0);
        if (GlSurface.IsWorthTrying())
        {
            GlSurface.Prepare();
            var window = SDL_CreateWindow(options.Title, options.Width, options.Height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window != null)
            {
                if (GlSurface.TryMake(window) is { } gl)
                {
                    surface = gl;
                    return window;
                }

                SDL_DestroyWindow(window);
            }
        }

        // Otherwise SDL hands the picture to an imitated graphics processor, which takes 5 ms instead of 0.1.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        var plain = SDL_CreateWindow(options.Title, options.Width, options.Height, flags);
        if (plain == null)
        {
            throw new InvalidOperationException($"no window can be opened: {SDL_GetError()}");
        }

        surface = new RasterSurface(plain);
        return plain;
    }

    // While the border is dragged some systems hold the loop up and only tell that the window wants a picture.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1 && GCHandle.FromIntPtr(self).Target is DesktopWindow window)
        {
            window.Fit();
            window.Draw();
        }

        return true;
    }

    private void Draw()
    {
        if (!_surface.Draw(_stage, _pixelWidth, _pixelHeight))
        {
            return;
        }

        _surface.Present();
        if (!_isShown)
        {
            _isShown = true;
            SDL_ShowWindow(_window);
            _surface.Present();
            FirstShown?.Invoke();
        }
    }

    private void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        (_pixelWidth, _pixelHeight) = (width, height);
        _stage.Resize(width, height);
        _stage.Redraw();
    }

    private void Wake()
    {
        var e = new SDL_Event { type = _wakeEvent };
        SDL_PushEvent(&e);
    }
}
