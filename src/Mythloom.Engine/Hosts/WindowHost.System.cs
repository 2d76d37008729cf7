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

    internal override bool IsPlaceKnown { get; }

    internal override bool IsFullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            // A resolution may have been chosen before there was another display.
            if (value && IsResolutionFixed) SDL_SetWindowFullscreenMode(_window, null);
            SDL_SetWindowFullscreen(_window, value);
        }
    }

    internal override IReadOnlyList<SKSizeI> Sizes
    {
        get
        {
            var display = SDL_GetDisplayForWindow(_window);
            List<SKSizeI> sizes = [];
            if (SDL_GetCurrentDisplayMode(display) is var current && current != null) sizes.Add(SizeOf(*current));
            using var modes = IsFullScreen && IsResolutionFixed ? null : SDL_GetFullscreenDisplayModes(display);
            for (int i = 0; i < modes?.Count; i++) sizes.Add(SizeOf(modes[i]));
            // By their numbers, because the hash code of a size would need OpenSSL.
            return [.. sizes.DistinctBy(size => (size.Width, size.Height)).OrderByDescending(size => size.Width).ThenByDescending(size => size.Height)];
        }
    }

    internal override string CultureName
    {
        get
        {
            if (OperatingSystem.IsLinux()) return LocaleVariables.FindCulture(Environment.GetEnvironmentVariable);
            using var locales = SDL_GetPreferredLocales();
            if (locales is not { Count: > 0 }) return "en";
            string language = Marshal.PtrToStringUTF8((nint)locales[0].language) ?? "en";
            return Marshal.PtrToStringUTF8((nint)locales[0].country) is { } country ? $"{language}-{country}" : language;
        }
    }

    internal override string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    /// <summary>
    /// On X11, SDL changes the resolution as if there were no other display. Beside one, the picture can then lie outside of the desktop, at the latest when
    /// the old resolution returns, and the display stays off.
    /// </summary>
    static bool IsResolutionFixed
    {
        get
        {
            using var displays = SDL_GetDisplays();
            return displays is { Count: > 1 } && SDL_GetCurrentVideoDriver() == "x11";
        }
    }

    /// <summary>Sets the icon for the title bar and the task bar from a picture file. If it cannot be read, the system's icon stays.</summary>
    public void SetIcon(string path)
    {
        using var picture = SKImage.FromEncodedData(path);
        if (picture == null) return;
        var surface = CopyToSurface(picture);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    internal override void ReleaseMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    internal override void OpenLink(string address)
    {
        if (!SDL_OpenURL(address)) Log.Error($"{address} cannot be shown: {SDL_GetError()}");
    }

    internal override void Resize(SKSizeI size)
    {
        float density = SDL_GetWindowPixelDensity(_window);
        if (!IsFullScreen)
        {
            // A maximised window would take the size only later, when the player restores it.
            if (Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
            {
                SDL_RestoreWindow(_window);
                SDL_SyncWindow(_window);
            }
            ResizeAroundMiddle((int)(size.Width / density), (int)(size.Height / density));
            return;
        }
        SDL_DisplayMode mode;
        bool isKnown = !IsResolutionFixed && SDL_GetClosestFullscreenDisplayMode(SDL_GetDisplayForWindow(_window), size.Width, size.Height, 0, true, &mode);
        SDL_SetWindowFullscreenMode(_window, isKnown ? &mode : null);
    }

    protected override void ComeToFront()
    {
        // It would also shrink a maximised window.
        if (_isMinimised) SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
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
        var display = SDL_GetPrimaryDisplay();
        if (!SDL_GetDisplayUsableBounds(display, &desktop)) return new((int)canvas.X, (int)canvas.Y);
        // Windows and X11 count in pixels, of which a sharp display has more than a desktop is wide to the eye.
        float scale = MathF.Min(MathF.Max(1, SDL_GetDisplayContentScale(display)), FirstShare * MathF.Min(desktop.w / canvas.X, desktop.h / canvas.Y));
        return new((int)(canvas.X * scale), (int)(canvas.Y * scale));
    }

    void ResizeAroundMiddle(int width, int height)
    {
        int x, y, oldWidth, oldHeight, top, left, bottom, right;
        SDL_GetWindowPosition(_window, &x, &y);
        SDL_GetWindowSize(_window, &oldWidth, &oldHeight);
        // All of them are 0 if the system does not know them.
        SDL_GetWindowBordersSize(_window, &top, &left, &bottom, &right);
        var place = new WindowPlace(x + (oldWidth - width) / 2, y + (oldHeight - height) / 2, width, height, false, false);
        place = MoveOntoDisplay(place, new(left, top, right, bottom));
        SDL_SetWindowSize(_window, place.Width, place.Height);
        SDL_SetWindowPosition(_window, place.X, place.Y);
    }

    /// <summary>Moves the place onto the nearest display, and makes it smaller if it must be.</summary>
    /// <param name="borders">The width of the window's border on each side.</param>
    static WindowPlace MoveOntoDisplay(WindowPlace place, SKRectI borders)
    {
        SDL_Rect window = new() { x = place.X, y = place.Y, w = place.Width, h = place.Height }, desktop;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&window), &desktop)) return place;
        return place.Within(new(desktop.x + borders.Left, desktop.y + borders.Top, desktop.x + desktop.w - borders.Right,
            desktop.y + desktop.h - borders.Bottom));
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
