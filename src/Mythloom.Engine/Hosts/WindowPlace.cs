using System.Globalization;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The last place and state of the window. It has a separate file, so that it is kept when the preferences are deleted.</summary>
/// <param name="X">In points of the desktop, like all of these values. They describe the window when it is not maximised.</param>
readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised, bool IsFullScreen)
{
    /// <summary>A window with a shorter side was moved out of the way rather than resized, and the player would not find it again.</summary>
    const int ShortestSide = 180;

    public bool IsUsable => Width >= ShortestSide && Height >= ShortestSide;

    /// <summary>The nearest place inside the area. Only a window that is too large for it shrinks, and keeps its shape.</summary>
    public WindowPlace Within(SKRectI area)
    {
        float scale = MathF.Min(1, MathF.Min((float)area.Width / Width, (float)area.Height / Height));
        int width = (int)(Width * scale), height = (int)(Height * scale);
        return this with
        {
            X = Math.Clamp(X + (Width - width) / 2, area.Left, area.Right - width),
            Y = Math.Clamp(Y + (Height - height) / 2, area.Top, area.Bottom - height),
            Width = width,
            Height = height,
        };
    }

    /// <summary>Null before the first start, or if the file is damaged.</summary>
    public static WindowPlace? Read(string path)
    {
        try
        {
            if (!File.Exists(path)) return null;
            int[] numbers = Array.ConvertAll(File.ReadAllText(path).Split(' '), number => int.Parse(number, CultureInfo.InvariantCulture));
            if (numbers is not [int x, int y, int width, int height, int maximised, int fullScreen]) return null;
            var place = new WindowPlace(x, y, width, height, maximised != 0, fullScreen != 0);
            return place.IsUsable ? place : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public void Write(string path)
    {
        try
        {
            string text = string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {(IsMaximised ? 1 : 0)} {(IsFullScreen ? 1 : 0)}");
            // On a full disk, writing to the file itself would leave it empty.
            File.WriteAllText(path + ".new", text);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place cannot be kept in {path}: {error.Message}");
        }
    }
}
