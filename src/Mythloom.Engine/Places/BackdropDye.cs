using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Colours that are multiplied into each sheet of a place when it is painted. Over the finished picture, that would take longer in each frame than all the
/// rest.
/// </summary>
/// <param name="Top">Where the first colour ends, as a share of the height, y down.</param>
/// <param name="Bottom">Where the last one begins.</param>
/// <param name="Colours">From the upper edge down.</param>
sealed record BackdropDye(float Top, float Bottom, SKColor[] Colours)
{
    public void Paint(SKCanvas canvas, float height)
    {
        using var shader = Brush.Down(height * Top, height * Bottom, Colours);
        // Leaves transparent parts as they are.
        using SKPaint paint = new() { Shader = shader, BlendMode = SKBlendMode.Modulate };
        canvas.InStrips(canvas.LocalClipBounds, strip => strip.DrawPaint(paint));
    }
}
