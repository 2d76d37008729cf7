using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

public enum PictureMode
{
    /// <summary>Stretched to the size of the node.</summary>
    Stretched,

    /// <summary>As large as the node allows without distortion.</summary>
    Whole,

    /// <summary>Borders and corners keep their thickness, only the area between them is stretched.</summary>
    Sliced,

    /// <summary>Repeated as often as it fits into the node.</summary>
    Tiled,
}

public enum PictureFill { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }

/// <summary>Shows an artwork, or a rectangle of its colour. It has the artwork's size unless another size is set.</summary>
public class Picture : Node
{
    readonly SKPaint _paint = new();
    Artwork? _art;
    SKColor _colour = SKColors.White;
    (Vector2 Size, float Filled, PictureFill From) _cut;
    SKPath? _pie;

    public Picture(Artwork? art = null)
    {
        _art = art;
        FitsContent = Axes.Both;
    }

    public Picture(SKColor colour) : this() => Colour = colour;

    public Artwork? Art
    {
        get => _art;
        set
        {
            if (_art == value) return;
            _art = value;
            Tint();
            ContentChanged();
        }
    }

    /// <summary>Multiplied into the artwork: white leaves it as it is, black makes a silhouette.</summary>
    public SKColor Colour
    {
        get => _colour;
        set
        {
            if (_colour == value) return;
            _colour = value;
            Tint();
        }
    }

    public PictureMode Mode { get; set => SetLook(ref field, value); }

    /// <summary>Thickness of the borders of a sliced picture.</summary>
    public RectOffset Slices { get; set => SetLook(ref field, value); }

    public float TileScale { get; set => SetLook(ref field, value); } = 1;

    /// <summary>The visible part, 0 to 1, for bars and rings.</summary>
    public float Filled { get; set => SetLook(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>The side from which the visible part begins. Rings begin at the top.</summary>
    public PictureFill FillFrom { get; set => SetLook(ref field, value); }

    /// <summary>The size at which the artwork was drawn.</summary>
    public Vector2 NativeSize => _art == null ? Vector2.Zero : new(_art.Box.Width, _art.Box.Height);

    protected internal override Room ContentWidth() => new(NativeSize.X, NativeSize.X);

    protected internal override Room ContentHeight(float width) => new(NativeSize.Y, NativeSize.Y);

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (Filled <= 0 || size.X <= 0 || size.Y <= 0) return;
        // Upright edges are aligned to whole pixels; only slanted ones need smoothing.
        _paint.IsAntialias = canvas.TotalMatrix.SkewX != 0;
        int saved = canvas.Save();
        if (Filled < 1) Cut(canvas, size);
        if (_art == null)
        {
            _paint.Color = _colour.Thin(DrawnAlpha);
            canvas.DrawRect(0, 0, size.X, size.Y, _paint);
        }
        else
        {
            _paint.Color = SKColors.White.Fade(_colour.Alpha / 255f * DrawnAlpha);
            DrawArt(canvas, size, _art);
        }
        canvas.RestoreToCount(saved);
    }

    void DrawArt(SKCanvas canvas, Vector2 size, Artwork art)
    {
        var native = NativeSize;
        switch (Mode)
        {
            case PictureMode.Stretched:
                DrawTile(canvas, art, Vector2.Zero, size / native);
                break;
            case PictureMode.Whole:
                var scale = new Vector2(MathF.Min(size.X / native.X, size.Y / native.Y));
                DrawTile(canvas, art, (size - native * scale) / 2, scale);
                break;
            case PictureMode.Sliced:
                art.DrawSliced(canvas, Slices, size, _paint);
                break;
            case PictureMode.Tiled:
                canvas.ClipRect(new(0, 0, size.X, size.Y));
                var tile = native * TileScale;
                for (float y = 0; y < size.Y; y += tile.Y)
                    for (float x = 0; x < size.X; x += tile.X)
                        DrawTile(canvas, art, new(x, y), new(TileScale));
                break;
        }
    }

    void DrawTile(SKCanvas canvas, Artwork art, Vector2 place, Vector2 scale)
    {
        int saved = canvas.Save();
        canvas.Translate(place.X, place.Y);
        if (scale != Vector2.One) canvas.Scale(scale.X, scale.Y);
        canvas.Translate(-art.Box.Left, -art.Box.Top);
        art.Draw(canvas, _paint);
        canvas.RestoreToCount(saved);
    }

    void Cut(SKCanvas canvas, Vector2 size)
    {
        var (width, height) = (size.X * Filled, size.Y * Filled);
        switch (FillFrom)
        {
            case PictureFill.FromLeft:
                canvas.ClipRect(new(0, 0, width, size.Y));
                break;
            case PictureFill.FromRight:
                canvas.ClipRect(new(size.X - width, 0, size.X, size.Y));
                break;
            case PictureFill.FromBottom:
                canvas.ClipRect(new(0, size.Y - height, size.X, size.Y));
                break;
            case PictureFill.FromTop:
                canvas.ClipRect(new(0, 0, size.X, height));
                break;
            default:
                if (_cut != (size, Filled, FillFrom)) CutPie(size);
                canvas.ClipPath(_pie, antialias: true);
                break;
        }
    }

    void CutPie(Vector2 size)
    {
        _cut = (size, Filled, FillFrom);
        float reach = size.Length();
        using var pie = new SKPathBuilder();
        pie.MoveTo(size.X / 2, size.Y / 2);
        var circle = SKRect.Create(size.X / 2 - reach, size.Y / 2 - reach, 2 * reach, 2 * reach);
        pie.ArcTo(circle, -90, 360 * Filled * (FillFrom == PictureFill.Clockwise ? 1 : -1), false);
        pie.Close();
        _pie?.Dispose();
        _pie = pie.Detach();
    }

    void Tint()
    {
        var full = _colour.WithAlpha(255);
        _paint.ColorFilter?.Dispose();
        _paint.ColorFilter = _art == null || full == SKColors.White ? null : SKColorFilter.CreateLighting(full, SKColors.Black);
        LookChanged();
    }
}
