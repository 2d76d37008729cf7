using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Shadow, glow, linen and metal, which make an outline look like an object in front of a lamp. Slow; for pictures that are kept.</summary>
public static class Surfaces
{
    /// <summary>A texture of woven threads, repeated over any surface.</summary>
    static readonly Lazy<SKShader> Linen = new(WeaveLinen);

    public static void DrawShadow(this SKCanvas canvas, SKPath path, float blur = 10, float down = 6, float opacity = .55f)
    {
        canvas.Save();
        canvas.Translate(0, down);
        canvas.DrawGlow(path, Lamplight.Ink, blur, opacity);
        canvas.Restore();
    }

    public static void DrawGlow(this SKCanvas canvas, SKPath path, SKColor colour, float blur = 16, float opacity = .6f)
    {
        using var paint = Brush.Fill(colour.Fade(opacity));
        canvas.DrawSoft(path, paint, blur / 2);
    }

    public static void DrawLinen(this SKCanvas canvas, SKPath path, float opacity = .3f)
    {
        using var paint = Brush.Fill(SKColors.White.Fade(opacity));
        paint.Shader = Linen.Value;
        paint.BlendMode = SKBlendMode.SoftLight;
        canvas.FillPath(path, paint);
    }

    /// <summary>A line of metal along an outline, on a dark background line.</summary>
    public static void DrawMetal(this SKCanvas canvas, SKPath path, SKColor[] metal, float width = 3)
    {
        canvas.StrokePath(path, Lamplight.Ink, width + 3);
        var box = path.Bounds;
        var shine = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Left + box.Width * .45f, box.Bottom), metal, SKShaderTileMode.Clamp);
        canvas.StrokePath(path, shine, width);
    }

    static SKShader WeaveLinen()
    {
        var size = new SKSizeI(256, 256);
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        Weave(SKShader.CreatePerlinNoiseFractalNoise(.06f, .85f, 2, 7, size), 1);
        Weave(SKShader.CreatePerlinNoiseFractalNoise(.85f, .06f, 2, 9, size), .5f);
        return SKShader.CreateImage(surface.Snapshot(), SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);

        void Weave(SKShader noise, float opacity)
        {
            // Converts the red channel of the noise to a grey with more contrast.
            using var grey = SKColorFilter.CreateColorMatrix([1.5f, 0, 0, 0, -.25f, 1.5f, 0, 0, 0, -.25f, 1.5f, 0, 0, 0, -.25f, 0, 0, 0, 0, opacity]);
            using var paint = new SKPaint { Shader = noise, ColorFilter = grey };
            surface.Canvas.DrawPaint(paint);
            noise.Dispose();
        }
    }
}
