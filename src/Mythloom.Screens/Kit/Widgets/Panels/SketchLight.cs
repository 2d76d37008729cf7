using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// The light in a window that has no picture yet. Each colour is painted once, because a new screen can have ten such windows, and without a graphics card a
/// gradient takes more than ten times as long as a picture.
/// </summary>
static class SketchLight
{
    const int Radius = 128;

    static readonly Dictionary<SKColor, SKImage> Pictures = [];

    public static void Fill(SKCanvas canvas, SKPath window, SKPoint middle, float radius, SKColor colour, float alpha)
    {
        if (!Pictures.TryGetValue(colour, out var picture)) Pictures[colour] = picture = Paint(colour);
        float scale = radius / Radius;
        using var shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Nearest),
            SKMatrix.CreateScaleTranslation(scale, scale, middle.X - radius, middle.Y - radius));
        using var light = Brush.Fill(shader);
        light.Color = SKColors.White.Fade(alpha);
        canvas.DrawPath(window, light);
    }

    static SKImage Paint(SKColor colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(2 * Radius, 2 * Radius));
        using var light = Brush.Fill(Brush.Ball(Radius, Radius, Radius, colour, Colour.Dusk, Colour.Plum));
        surface.Canvas.DrawPaint(light);
        return surface.Snapshot();
    }
}
