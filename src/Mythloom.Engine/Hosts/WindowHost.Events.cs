using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Events of the player and the system for the window. Only here, positions of the desktop with y down are converted to pixels with y up.</summary>
public sealed unsafe partial class WindowHost
{
    bool _isMinimised;
    bool _isReading;
    IKeyboardHandler? _typing;

    void ReadEvents()
    {
        FollowKeyboard();
        SDL_Event next;
        _isReading = true;
        while (SDL_PollEvent(&next)) HandleEvent(next);
        _isReading = false;
    }

    /// <summary>
    /// Some systems do not return from the call for the next event while the player holds the window's edge. Without frames from here, the picture would
    /// freeze, and the game would treat this as a pause.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool PaintWhileResizing(nint data, SDL_Event* next)
    {
        bool isHeld = (SDL_EventType)next->type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && next->window.data1 != 0;
        if (!isHeld || Current is not WindowHost { _isReading: true } host) return true;
        // A frame that changes the window itself must not be interrupted by the next one.
        host._isReading = false;
        try
        {
            host.FollowSize();
            host.RunFrame(host._pace.Next(), DateTime.UtcNow, host.Paint);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        host._isReading = true;
        return true;
    }

    void HandleEvent(in SDL_Event next)
    {
        switch ((SDL_EventType)next.type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED when !IsUnattended:
            // On a Mac, the player quits with Command+Q, the menu or the Dock. Elsewhere, this event means that the system ends the game.
            case SDL_EventType.SDL_EVENT_QUIT when !IsUnattended && OperatingSystem.IsMacOS():
                Close();
                break;
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                _isMinimised = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                _isMinimised = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Repaint.Ask();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                RememberPlace();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                FollowSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when !IsUnattended:
                SetFocus((SDL_EventType)next.type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Pointer.Move(ToPixels(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Pointer.Leave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Pointer.Move(ToPixels(next.button.x, next.button.y));
                if (next.button.down) Pointer.Press();
                else Pointer.Release();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Pointer.Move(ToPixels(next.wheel.mouse_x, next.wheel.mouse_y));
                Pointer.Wheel(new(next.wheel.x, next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Keyboard.Type(Marshal.PtrToStringUTF8((nint)next.text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(next.key);
                break;
        }
    }

    Vector2 ToPixels(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(_window), height = _size.Height;
        // The window's upper edge still belongs to it.
        return new(x * density, y == 0 ? MathF.BitDecrement(height) : height - y * density);
    }

    void FollowSize()
    {
        _size = MeasureWindow();
        Stage.Resize(new(_size.Width, _size.Height));
        // A resting mouse may be at another place of the window now, which SDL only tells when it moves.
        Pointer.Leave();
    }

    SKSizeI MeasureWindow()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        return new(width, height);
    }

    /// <summary>The system only composes letters, and shows its on-screen keyboard or choices, while text input is active.</summary>
    void FollowKeyboard()
    {
        if (_typing == Keyboard.Focus) return;
        _typing = Keyboard.Focus;
        if (_typing == null)
        {
            SDL_StopTextInput(_window);
            return;
        }
        if (_typing is Node field)
        {
            var (bottomLeft, _, topRight, _) = field.ScreenCorners;
            float density = SDL_GetWindowPixelDensity(_window);
            var size = (topRight - bottomLeft) / density;
            var area = new SDL_Rect { x = (int)(bottomLeft.X / density), y = (int)((_size.Height - topRight.Y) / density), w = (int)size.X, h = (int)size.Y };
            SDL_SetTextInputArea(_window, &area, 0);
        }
        SDL_StartTextInput(_window);
    }

    static void Press(in SDL_KeyboardEvent press)
    {
        var key = press.key switch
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
            SDL_Keycode.SDLK_A => Key.A,
            SDL_Keycode.SDLK_C => Key.C,
            SDL_Keycode.SDLK_V => Key.V,
            SDL_Keycode.SDLK_X => Key.X,
            _ => Key.None,
        };
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        if (key != Key.None) Keyboard.Press(new(key, (press.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, (press.mod & command) != 0, press.repeat));
    }
}
