using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A sign of the icon set in one colour, as large as the node lets it be.</summary>
public class Icon : Node
{
    readonly SKPaint _paint = new() { IsAntialias = true };
    MaterialIconKind _kind;
    SKColor _colour;

    public Icon(MaterialIconKind kind, float size, SKColor colour)
    {
        _kind = kind;
        _colour = colour;
        Size = new(size);
    }

    public MaterialIconKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            LookChanged();
        }
    }

    public SKColor Colour
    {
        get => _colour;
        set
        {
            _colour = value;
            LookChanged();
        }
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        _paint.Color = _colour.Fade(_colour.Alpha / 255f * DrawnAlpha);
        Icons.Draw(canvas, _kind, size / 2, MathF.Min(size.X, size.Y), _paint);
    }
}

/// <summary>An icon for use in texts; it takes their colour.</summary>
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
