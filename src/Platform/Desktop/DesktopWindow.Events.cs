/*
 * Waits for SDL's events and hands them on as pointer moves, key presses, text and window state.
 * Run calls WaitForEvents once per frame; it sleeps until the first event, then lets Take handle
 * each one that is queued. Positions are turned from window units, with y down from the top left
 * corner, into stage units, with y up from the centre, and PlaceTextInput goes the other way for
 * the caret. Text input follows the focus: UpdateTextInput starts it anew, and a delayed
 * StopTextInput ends it once no field takes text.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Skivo.Platform.Input;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>Turns the system's events into the stage's input.</summary>
public sealed unsafe partial class DesktopWindow
{
    // A window manager of X11 looks at a press before it hands it on. SDL has told the click by then, from the newer events, and tells
    // it again. Without those touchpads would scroll by notches. No hand clicks again so soon, in nanoseconds.
    private const ulong EchoTime = 20_000_000;

    /// <summary>
    /// SDL's time stamp of the last left release, in nanoseconds, to be compared with EchoTime.
    /// </summary>
    private ulong _releasedAt;
    /// <summary>
    /// The area SDL was last told, so that it is told again only after a change.
    /// </summary>
    private SDL_Rect _textArea;
    private bool _isPaused;

    private void WaitForEvents(double seconds)
    {
        SDL_Event e;

        // Rounded up: else the loop would run without a pause through the last part of a millisecond.
        var milliseconds = (int)Math.Ceiling(seconds * 1000);
        // 0.0004 seconds become 1 ms. Zero only polls, so a stage that wants its next frame at
        // once isn't held up.
        var any = milliseconds > 0 ? SDL_WaitEventTimeout(&e, milliseconds) : SDL_PollEvent(&e);
        while (any)
        {
            Take(&e);
            any = SDL_PollEvent(&e);
        }

        // The caret may have moved without a change of focus, so its place is looked at after each
        // wait.
        if (_stage.Input.TakesText)
        {
            PlaceTextInput();
        }
    }

    private void Take(SDL_Event* e)
    {
        var input = _stage.Input;
        switch (e->Type)
        {
            // A listener replaces Close: the window then stays open until the listener calls it.
            case SDL_EventType.SDL_EVENT_QUIT:
                (CloseRequested ?? Close)();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                Fit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                _isHidden = false;
                _stage.Redraw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                // Before the first picture the window is hidden by design, and it is Draw that
                // shows it. Taken as hidden then, the loop would not draw and the window would not
                // appear.
                _isHidden = _isShown;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                _isHidden = true;
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                _isHidden = false;
                Pause(false);
                _stage.Redraw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.LeavePointer();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.MovePointer(ToStage(e->motion.x, e->motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e->button.Button == SDLButton.SDL_BUTTON_LEFT:
                // Moved first, so that the press meets what lies under this point even if no
                // motion was told before.
                input.MovePointer(ToStage(e->button.x, e->button.y));
                // After a release at 1,000,000,000 a press at 1,005,000,000 is only 5 ms later and
                // is dropped as an echo; one at 1,100,000,000 counts.
                if (e->button.timestamp - _releasedAt > EchoTime)
                {
                    input.PressPointer();
                }

                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e->button.Button == SDLButton.SDL_BUTTON_LEFT:
                input.MovePointer(ToStage(e->button.x, e->button.y));
                input.ReleasePointer();
                _releasedAt = e->button.timestamp;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // A flipped wheel reports the opposite sign; turned back, both kinds mean the same
                // to the stage.
                input.TurnWheel(e->wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -e->wheel.y : e->wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                PressKey(e->key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.TypeText(Marshal.PtrToStringUTF8((nint)e->text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Compose(Marshal.PtrToStringUTF8((nint)e->edit.text) ?? "", e->edit.start, e->edit.length);
                break;
        }
    }

    // A window that was made smaller is "restored" too, and one that comes back may be "shown" before that.
    private void Pause(bool isPaused)
    {
        // Only a change is passed on, so the stage gets pauses and resumptions in turn, however
        // often the system repeats itself.
        if (_isPaused != isPaused)
        {
            _isPaused = isPaused;
            _stage.Pause(isPaused);
        }
    }

    private void PressKey(SDL_KeyboardEvent e)
    {
        var alt = (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        var command = (e.mod & (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0;
        var key = KeyOf(e.key);
        // Only the first press switches and is kept from the stage. Repeats of a held key go on as
        // ordinary presses, else the window would flicker between both states.
        if (!e.repeat && (key == Key.F11 || (key == Key.Enter && alt)))
        {
            ToggleFullScreen();
            return;
        }

        _stage.Input.PressKey(new KeyPress(key, (e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, command, alt, e.repeat));
    }

    /// <summary>
    /// Mouse events come in window units, not pixels, so the window's size is the measure here.
    /// With a window of 1280 x 720 and a stage of 1600 x 900, the point (960, 180) becomes (0.75 -
    /// 0.5) * 1600 = 400 and (0.5 - 0.25) * 900 = 225.
    /// </summary>
    private Vector2 ToStage(float x, float y)
    {
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        return new Vector2(((x / width) - 0.5f) * _stage.Size.X, (0.5f - (y / height)) * _stage.Size.Y);
    }

    /// <summary>
    /// Runs at each change of focus. Going from one field to another stops and restarts the input,
    /// so that no composition is carried over.
    /// </summary>
    private void UpdateTextInput()
    {
        if (!_stage.Input.TakesText && !SDL_TextInputActive(_window))
        {
            return;
        }

        // Stopping ends what was being composed; the field that was left has kept it.
        SDL_StopTextInput(_window);
        // Placed before the start, so that the input method knows the caret's area when it begins.
        // Without a text field in focus this changes nothing.
        PlaceTextInput();
        SDL_StartTextInput(_window);
        if (!_stage.Input.TakesText)
        {
            // An input method that can't hand over the rest of its text spoils the next word.
            _stage.After(InputRouter.LeftoverTime, StopTextInput);
        }
    }

    private void StopTextInput()
    {
        // The focus may have reached another field during the delay, which then needs the input to
        // stay on.
        if (!_stage.Input.TakesText && !_isClosing)
        {
            SDL_StopTextInput(_window);
        }
    }

    // The window of the input method stands beside the caret, in units of the desktop.
    private void PlaceTextInput()
    {
        if (_stage.Input.Focus?.Get<IFocusTarget>() is not { TakesText: true } target)
        {
            return;
        }

        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        // The unit is desktop units per stage unit: 1280 / 1600 = 0.8. An area with Left 100,
        // edges at 50 and 20 and Width 2 gives x = 640 + 80 = 720, y = 360 - 40 = 320, h = 24 and
        // w = 1. The greater edge is the upper one, as y grows upwards on the stage; a caret
        // without width still gets 1.
        var (area, unit) = (target.TextArea, width / _stage.Size.X);
        var place = new SDL_Rect
        {
            x = (int)((width / 2f) + (area.Left * unit)),
            y = (int)((height / 2f) - (Math.Max(area.Top, area.Bottom) * unit)),
            w = Math.Max(1, (int)(area.Width * unit)),
            h = Math.Max(1, (int)(Math.Abs(area.Height) * unit)),
        };
        if (place.x != _textArea.x || place.y != _textArea.y || place.w != _textArea.w || place.h != _textArea.h)
        {
            _textArea = place;
            SDL_SetTextInputArea(_window, &place, 0);
        }
    }

    /// <summary>
    /// Keys of the number pad count as their twins, and the equals key as plus, since a key code
    /// doesn't tell Shift. The ranges need A to Z and D0 to D9 to stand in unbroken order in Key:
    /// SDLK_C is 2 after SDLK_A and gives Key.A + 2. Other keys become None and are still sent to
    /// the stage.
    /// </summary>
    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_COMMA => Key.Comma,
        SDL_Keycode.SDLK_MINUS or SDL_Keycode.SDLK_KP_MINUS => Key.Minus,
        SDL_Keycode.SDLK_PLUS or SDL_Keycode.SDLK_EQUALS or SDL_Keycode.SDLK_KP_PLUS => Key.Plus,
        SDL_Keycode.SDLK_F11 => Key.F11,
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.D0 + (int)(code - SDL_Keycode.SDLK_0),
        _ => Key.None,
    };
}
