using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>The window's size and position, and functions of the desktop.</summary>
public sealed unsafe partial class WindowHost
{
    /// <summary>The share of the desktop that the first window covers.</summary>
    const float FirstShare = 0.9f;

    SDL_Cursor* _cursor;

    internal override bool HasGraphicsCard => _windowSurface is GraphicsCardSurface;

    internal override bool IsFullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(_window, value);
    }

    internal override IReadOnlyList<SKSizeI> Sizes
    {
        get
        {
            var display = SDL_GetDisplayForWindow(_window);
            var sizes = new HashSet<SKSizeI>();
            if (SDL_GetCurrentDisplayMode(display) is var current && current != null) sizes.Add(SizeOf(*current));
            using var modes = SDL_GetFullscreenDisplayModes(display);
            for (int i = 0; i < modes?.Count; i++) sizes.Add(SizeOf(modes[i]));
            return [.. sizes.OrderByDescending(size => size.Width).ThenByDescending(size => size.Height)];
        }
    }

    internal override string CultureName
    {
        get
        {
            using var locales = SDL_GetPreferredLocales();
            if (locales is not { Count: > 0 }) return "en";
            string language = Marshal.PtrToStringUTF8((nint)locales[0].language) ?? "en";
            return Marshal.PtrToStringUTF8((nint)locales[0].country) is { } country ? $"{language}-{country}" : language;
        }
    }

    internal override string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    /// <summary>Sets the icon for the title bar and the task bar from a picture file. If it cannot be read, the system's icon stays.</summary>
    public void SetIcon(string path)
    {
        using var picture = SKImage.FromEncodedData(path);
        if (picture == null) return;
        var surface = CopyToSurface(picture);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    internal override void OpenLink(string address)
    {
        if (!SDL_OpenURL(address)) Log.Error($"{address} cannot be shown: {SDL_GetError()}");
    }

    internal override void Resize(SKSizeI size)
    {
        float density = SDL_GetWindowPixelDensity(_window);
        if (!IsFullScreen)
        {
            SDL_SetWindowSize(_window, (int)(size.Width / density), (int)(size.Height / density));
            return;
        }
        SDL_DisplayMode mode;
        bool isKnown = SDL_GetClosestFullscreenDisplayMode(SDL_GetDisplayForWindow(_window), size.Width, size.Height, 0, true, &mode);
        SDL_SetWindowFullscreenMode(_window, isKnown ? &mode : null);
    }

    internal override void SetCursor(SKImage picture)
    {
        var surface = CopyToSurface(picture);
        var cursor = SDL_CreateColorCursor(surface, 0, 0);
        SDL_DestroySurface(surface);
        if (cursor == null) return;
        SDL_SetCursor(cursor);
        if (_cursor != null) SDL_DestroyCursor(_cursor);
        _cursor = cursor;
    }

    /// <summary>The caller destroys the surface.</summary>
    static SDL_Surface* CopyToSurface(SKImage picture)
    {
        var surface = SDL_CreateSurface(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        SKImageInfo format = new(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        if (surface != null) picture.ReadPixels(format, surface->pixels, surface->pitch, 0, 0);
        return surface;
    }

    static SKSizeI SizeOf(in SDL_DisplayMode mode) => new((int)(mode.w * mode.pixel_density), (int)(mode.h * mode.pixel_density));

    /// <summary>The largest widescreen size that fits on the desktop beside its bars, up to the size for which everything is drawn.</summary>
    static SKSizeI FirstSize()
    {
        SDL_Rect desktop;
        var canvas = Stage.CanvasSize;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desktop)) return new((int)canvas.X, (int)canvas.Y);
        float scale = MathF.Min(1, FirstShare * MathF.Min(desktop.w / canvas.X, desktop.h / canvas.Y));
        return new((int)(canvas.X * scale), (int)(canvas.Y * scale));
    }

    /// <summary>The display with the window's last place may be gone, or smaller than before.</summary>
    static bool IsOnDisplay(WindowPlace place)
    {
        using var displays = SDL_GetDisplays();
        for (int i = 0; i < displays?.Count; i++)
        {
            SDL_Rect desktop;
            if (SDL_GetDisplayBounds(displays[i], &desktop) && place.Width <= desktop.w && place.Height <= desktop.h
                && place.X + place.Width / 2 is var middle && middle >= desktop.x && middle < desktop.x + desktop.w
                && place.Y >= desktop.y && place.Y < desktop.y + desktop.h)
                return true;
        }
        return false;
    }

    /// <summary>Stores the place to which a maximised or full-screen window returns, which is the one it had before.</summary>
    void RememberPlace()
    {
        bool isMaximised = Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
        if (isMaximised || IsFullScreen || _isMinimised)
        {
            if (!_isMinimised) _place = _place is { } before ? before with { IsMaximised = isMaximised, IsFullScreen = IsFullScreen } : null;
            return;
        }
        int x, y, width, height;
        SDL_GetWindowPosition(_window, &x, &y);
        SDL_GetWindowSize(_window, &width, &height);
        var place = new WindowPlace(x, y, width, height, false, false);
        if (place.IsUsable) _place = place;
    }

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(_window) & flag) != 0;
}
