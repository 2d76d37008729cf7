using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Shortcuts for paints and gradients. Code that draws in every frame should keep them, code that paints once should dispose them.</summary>
public static class Brush
{
    public static SKPaint Fill(SKColor colour) => new() { IsAntialias = true, Color = colour };

    public static SKPaint Fill(SKShader shader) => new() { IsAntialias = true, Shader = shader };

    public static SKPaint Line(SKColor colour, float width) => new()
    {
        IsAntialias = true,
        Color = colour,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    public static SKPaint Line(SKShader shader, float width)
    {
        var paint = Line(SKColors.White, width);
        paint.Shader = shader;
        return paint;
    }

    /// <summary>From the upper edge to the lower one.</summary>
    public static SKShader Down(SKRect box, params SKColor[] colours) => Down(box.Top, box.Bottom, colours);

    public static SKShader Down(float top, float bottom, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colours, SKShaderTileMode.Clamp);

    public static SKShader Across(float left, float right, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(left, 0), new(right, 0), colours, SKShaderTileMode.Clamp);

    /// <summary>From a point outwards.</summary>
    public static SKShader Ball(float x, float y, float radius, params SKColor[] colours) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colours, SKShaderTileMode.Clamp);

    public static void FillPath(this SKCanvas canvas, SKPath path, SKColor colour)
    {
        using var paint = Fill(colour);
        canvas.FillPath(path, paint);
    }

    /// <summary>Fills and disposes the gradient.</summary>
    public static void FillPath(this SKCanvas canvas, SKPath path, SKShader shader)
    {
        using (shader)
        using (var paint = Fill(shader)) canvas.FillPath(path, paint);
    }

    internal static void FillPath(this SKCanvas canvas, SKPath path, SKPaint paint) => canvas.InStrips(path.Bounds, strip => strip.DrawPath(path, paint));

    public static void StrokePath(this SKCanvas canvas, SKPath path, SKColor colour, float width)
    {
        SpareCores.StandBack();
        using var paint = Line(colour, width);
        canvas.DrawPath(path, paint);
    }

    public static void StrokePath(this SKCanvas canvas, SKPath path, SKShader shader, float width)
    {
        SpareCores.StandBack();
        using (shader)
        using (var paint = Line(shader, width)) canvas.DrawPath(path, paint);
    }
}
