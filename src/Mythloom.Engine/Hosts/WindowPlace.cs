using System.Globalization;

namespace Mythloom.Engine;

/// <summary>How the player left the window, in a file of its own that outlives a wipe of the preferences.</summary>
/// <param name="X">In points of the desktop, like all of these; with the size that the window has when it is not maximised.</param>
readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised, bool IsFullScreen)
{
    /// <summary>A window with a shorter side was put out of the way rather than sized: nobody would find it again.</summary>
    const int ShortestSide = 180;

    public bool IsUsable => Width >= ShortestSide && Height >= ShortestSide;

    /// <summary>None before the first start, or when the file is damaged.</summary>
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
            File.WriteAllText(path, string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {(IsMaximised ? 1 : 0)} {(IsFullScreen ? 1 : 0)}"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place cannot be kept in {path}: {error.Message}");
        }
    }
}
