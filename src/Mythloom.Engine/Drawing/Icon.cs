using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>An icon of the icon set in one colour, as large as the node allows.</summary>
public class Icon : Node
{
    readonly SKPaint _paint = new() { IsAntialias = true };

    public Icon(MaterialIconKind kind, float size, SKColor colour)
    {
        Kind = kind;
        Colour = colour;
        Size = new(size);
    }

    public MaterialIconKind Kind { get; set => SetLook(ref field, value); }

    public SKColor Colour { get; set => SetLook(ref field, value); }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        _paint.Color = Colour.Thin(DrawnAlpha);
        Icons.Draw(canvas, Kind, size / 2, MathF.Min(size.X, size.Y), _paint);
    }
}

/// <summary>An icon for use in texts, in the colour of the text.</summary>
public sealed class IconSprite(MaterialIconKind kind) : ITextSprite
{
    [ThreadStatic] static SKPaint? _paint;

    public float Aspect => 1;

    public void Draw(SKCanvas canvas, SKRect box, SKColor text)
    {
        var paint = _paint ??= new() { IsAntialias = true };
        paint.Color = text;
        Icons.Draw(canvas, kind, new(box.MidX, box.MidY), box.Height, paint);
    }
}
