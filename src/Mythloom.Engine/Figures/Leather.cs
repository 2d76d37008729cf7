using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>What is punched or inlaid along the edge of a piece.</summary>
public enum LeatherEdge { None, Line, Bead, Slot, Teeth, Petal }

/// <summary>The pattern that is punched all over a piece.</summary>
public enum LeatherTexture { None, Scale, Feather, Dots, Mail, Stripe }

/// <summary>
/// The material of all figures, emblems and items: dyed leather, dark at the cut edge, lighter where the lamp stands behind it,
/// and punched so that light comes through. Painting is slow, so callers should keep the picture.
/// </summary>
public sealed record Leather(SKColor Dye, LeatherEdge Edge = LeatherEdge.None, LeatherTexture Texture = LeatherTexture.None,
    IReadOnlyList<LeatherMark>? Marks = null)
{
    const float FigureCut = 2.6f;

    /// <summary>Pieces thinner than this have no room for an inlaid line.</summary>
    const float ThinnestWithLine = 16;

    /// <param name="canvas">Where to paint.</param>
    /// <param name="shape">A closed outline that runs clockwise.</param>
    /// <param name="cut">Width of the dark edge outside the shape.</param>
    public void Paint(SKCanvas canvas, SKPath shape, float cut = FigureCut)
    {
        var box = shape.Bounds;
        float thickness = shape.Thickness();
        canvas.StrokePath(shape, Lamplight.Ink, cut * 2);
        using (var body = Body(box)) PaintBody(canvas, shape, body, thickness);
        using (var rim = Rim(box)) PaintInside(canvas, shape, rim, thickness);
        foreach (var mark in Marks ?? []) mark.Paint(canvas, Dye.Deep);
    }

    void PaintBody(SKCanvas canvas, SKPath shape, SKShader body, float thickness)
    {
        using var paint = Brush.Fill(body);
        canvas.DrawPath(shape, paint);
        if (Edge != LeatherEdge.Line || thickness <= ThinnestWithLine) return;
        // A light line a little inside: a wide light stroke, covered again by a narrower one of the body.
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        canvas.StrokePath(shape, Punched, 15);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 11.6f;
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }

    void PaintInside(SKCanvas canvas, SKPath shape, SKShader rim, float thickness)
    {
        SpareCores.StandBack();
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        using (var thick = Brush.Line(Dye.Deep.Fade(.6f), Math.Min(10, thickness * .5f)))
        using (thick.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Math.Clamp(thickness * .17f, .6f, 3.5f))) canvas.DrawPath(shape, thick);
        LeatherPunch.Paint(canvas, shape, Texture, Punched);
        LeatherPunch.Paint(canvas, shape, Edge, Punched);
        using (var lit = Brush.Line(rim, Math.Min(5, thickness * .35f))) canvas.DrawPath(shape, lit);
        canvas.Restore();
    }

    SKColor Punched => Dye.Hot.Nearer(.5f);

    /// <summary>The lamp stands behind the upper front of every piece.</summary>
    SKShader Body(SKRect box) => SKShader.CreateRadialGradient(
        new(box.Left + box.Width * .62f, box.Top + box.Height * .36f),
        Math.Max(box.Width, box.Height) * .78f,
        [Dye.Hot, Dye, Dye.Deep], [0, .5f, 1], SKShaderTileMode.Clamp);

    /// <summary>Light on the edge that faces the lamp.</summary>
    static SKShader Rim(SKRect box) => SKShader.CreateLinearGradient(
        new(box.Right, box.Top),
        new(box.Left + box.Width * .35f, box.Top + box.Height * .65f),
        [Lamplight.Glow.Fade(.95f), Lamplight.Lamp.Fade(.5f), Lamplight.Lamp.Fade(0)], [0, .35f, 1], SKShaderTileMode.Clamp);
}

/// <summary>A mark on a piece of leather: a hole through which the lamp shines, or paint.</summary>
public sealed record LeatherMark(SKPath Shape, SKColor Colour, bool Lit)
{
    public void Paint(SKCanvas canvas, SKColor rim)
    {
        if (Lit)
        {
            SpareCores.StandBack();
            using var light = Brush.Fill(Lamplight.Lamp.Fade(.8f));
            using (light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5)) canvas.DrawPath(Shape, light);
            using var edge = Brush.Line(rim, 2.2f);
            edge.Style = SKPaintStyle.StrokeAndFill;
            canvas.DrawPath(Shape, edge);
        }
        canvas.FillPath(Shape, Colour);
    }

    /// <summary>"dye shape | lit shape | ink shape", painted in this order.</summary>
    public static LeatherMark[] Read(string? text, Func<string, SKColor> dye) => text == null ? [] : [.. text.Split('|').Select(one =>
    {
        string[] parts = one.Trim().Split(' ', 2);
        if (parts.Length != 2) throw new FormatException($"“{one}” needs a dye and a shape");
        var colour = parts[0] switch { "lit" => Lamplight.Glow, "ink" => Lamplight.Ink, _ => dye(parts[0]) };
        return new LeatherMark(ShapeText.Read(parts[1]), colour, parts[0] == "lit");
    })];
}
