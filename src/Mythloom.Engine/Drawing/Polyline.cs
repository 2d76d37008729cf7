using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A line through points, solid or dashed, and the area inside. For a curve, take the points from a <see cref="WayPath"/>.</summary>
public class Polyline : Node
{
    readonly SKPaint _line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
    readonly SKPaint _inside = new() { IsAntialias = true };
    SKPath _path = new();

    /// <summary>0 for no line.</summary>
    public float Thickness { get; set => SetLook(ref field, value); }

    public SKColor Colour { get; set => SetLook(ref field, value); } = SKColors.White;

    /// <summary>The colour of the polygon that the points enclose.</summary>
    public SKColor? Filling { get; set => SetLook(ref field, value); }

    /// <summary>Sets the points, relative to the pivot.</summary>
    public void SetPoints(ReadOnlySpan<Vector2> points, bool closed = false)
    {
        using var path = new SKPathBuilder();
        for (int i = 0; i < points.Length; i++)
            if (i == 0) path.MoveTo(points[i].X, -points[i].Y);
            else path.LineTo(points[i].X, -points[i].Y);
        if (closed) path.Close();
        _path.Dispose();
        _path = path.Detach();
        LookChanged();
    }

    /// <summary>Lengths of strokes and gaps in turn; none for a solid line.</summary>
    public void SetDashes(params float[] lengths)
    {
        _line.PathEffect?.Dispose();
        _line.PathEffect = lengths.Length == 0 ? null : SKPathEffect.CreateDash(lengths, 0);
        LookChanged();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        canvas.Translate(Pivot.X * size.X, (1 - Pivot.Y) * size.Y);
        if (Filling is { } filling)
        {
            _inside.Color = filling.Thin(DrawnAlpha);
            canvas.DrawPath(_path, _inside);
        }
        if (Thickness > 0)
        {
            _line.StrokeWidth = Thickness;
            _line.Color = Colour.Thin(DrawnAlpha);
            canvas.DrawPath(_path, _line);
        }
        canvas.Translate(-Pivot.X * size.X, (Pivot.Y - 1) * size.Y);
    }
}
