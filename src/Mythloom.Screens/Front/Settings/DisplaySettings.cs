using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Settings;

/// <summary>The fields for full screen and resolution. They follow the window, which the operating system can change as well.</summary>
public sealed class DisplaySettings
{
    readonly Choice _full, _window;
    readonly ToggleGroup _modes = new();
    readonly FieldDropdown _resolution;
    IReadOnlyList<SKSizeI> _sizes = [];

    public DisplaySettings()
    {
        Mode = new Node().With(
            _full = new() { AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.Top, SizeOffset = new(-4, 0), Group = _modes, Changed = SetFullscreen },
            _window = new() { AnchorMin = Anchor.Bottom, AnchorMax = Anchor.TopRight, SizeOffset = new(-4, 0), Group = _modes });
        Resolution = _resolution = new() { Changed = SetRes };
    }

    public Node Mode { get; }

    public Node Resolution { get; }

    /// <summary>Sets the window as it was chosen last, for when the file with its place is missing or damaged.</summary>
    public static void Restore()
    {
        if (Preferences.GetInt(GameSettingConfig.FULLSCREEN_MODE) == 1) Window.IsFullScreen = true;
        int size = Preferences.GetInt(GameSettingConfig.SCREEN_RESOLUTION, -1);
        if (size >= 0 && size < Window.Sizes.Count) Window.Resize(Window.Sizes[size]);
    }

    public void WriteTexts()
    {
        _full.Caption.Text = Texts.General("full_screen");
        _window.Caption.Text = Texts.General("window_mode");
    }

    public void Show()
    {
        (Window.IsFullScreen ? _full : _window).SetSilently(true);
        _sizes = Window.Sizes;
        SKSizeI current = new((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        // Adds the current size if the window was resized manually.
        if (!_sizes.Contains(current)) _sizes = [current, .. _sizes];
        _resolution.Options = [.. _sizes.Select(size => $"{size.Width} x {size.Height}")];
        _resolution.ShowSilently(_sizes.ToList().IndexOf(current));
    }

    public void Follow(Vector2 windowSize) => Show();

    static void SetFullscreen(bool isFull)
    {
        if (Window.IsFullScreen == isFull) return;
        Window.IsFullScreen = isFull;
        Preferences.SetInt(GameSettingConfig.FULLSCREEN_MODE, isFull ? 1 : 0);
    }

    void SetRes(int choice)
    {
        var size = _sizes[choice];
        if (Window.Sizes.ToList().IndexOf(size) is >= 0 and var known) Preferences.SetInt(GameSettingConfig.SCREEN_RESOLUTION, known);
        Window.Resize(size);
    }
}
